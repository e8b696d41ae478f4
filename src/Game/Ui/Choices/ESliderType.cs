namespace Clipcaster.Game.Ui;

public enum ESliderType
{
    Numerable = 0,
    Procedural = 1,
}
