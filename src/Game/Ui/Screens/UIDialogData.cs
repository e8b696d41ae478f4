namespace Clipcaster.Game.Ui;

/// <summary>The texts of a question.</summary>
public sealed class UIDialogData : UIGenericData
{
    [Authored]
    public LocaleKey message { get; set; } = new();

    [Authored]
    public LocaleKey title { get; set; } = new();

    [Authored]
    public LocaleKey positiveAnswer { get; set; } = new();

    [Authored]
    public LocaleKey negativeAnswer { get; set; } = new();

    public override void LoadGameData(DAO db) { }
}
