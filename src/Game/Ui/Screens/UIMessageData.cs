using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>A note to read. Whoever shows it writes the texts and changes to its state.</summary>
public sealed class UIMessageData : UIGenericData
{
    [Authored]
    public LocaleKey title { get; set; } = new();

    [Authored]
    public LocaleKey message { get; set; } = new();

    public Action? afterClosing;

    /// <summary>What it is about, such as the thing that it came with.</summary>
    public Sprite? picture;

    public override void LoadGameData(DAO db) { }
}
