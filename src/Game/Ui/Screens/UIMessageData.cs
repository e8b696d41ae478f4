namespace Clipcaster.Game.Ui;

/// <summary>A note to read. Whoever shows it writes the texts and changes to its state.</summary>
public sealed class UIMessageData : UIGenericData
{
    [Authored]
    public LocaleKey title { get; set; } = new();

    [Authored]
    public LocaleKey message { get; set; } = new();

    public Action? afterClosing;

    public override void LoadGameData(DAO db) { }
}
