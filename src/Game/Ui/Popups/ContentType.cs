namespace Clipcaster.Game.Ui;

public enum ContentType
{
    VERTICAL_LAYOUT = 0,
    HORIZONTAL_LAYOUT = 1,
    GRID_LAYOUT = 2,
}
