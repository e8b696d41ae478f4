using Clipcaster.Engine.Interface;
using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests.Ui;

public class TypedTextTests
{
    [Theory]
    [InlineData("<size=900>Big")]
    [InlineData(@"one\ntwo")]
    [InlineData("{he/she} {name:drone}")]
    [InlineData("_common_accept")]
    public void What_a_player_types_is_shown_and_saved_letter_by_letter(string typed)
    {
        using var game = TestGame.Empty();
        SavedGame.Load();
        var screen = (
            (Template)game.Assets.ReadText("<Object><Canvas /><Object><Area size='400 40' /><TextField /></Object><Object><Area /><Label /></Object></Object>")!
        ).Instantiate();
        var (field, label) = (screen.GetInChildren<TextField>()!, screen.GetInChildren<Label>()!);
        field.StartEdit();
        game.Frames(1);
        game.Type(typed);
        DataManager.get.db.VariableString.SetVariable("motto", field.Text);
        SavedGame.Save();
        DataManager.get.UpdateGameData(null);
        string kept = DataManager.get.db.VariableString.GetVariable("motto")!;

        foreach (
            string shown in (string[])
                [LocaleManager.getLiteral(kept), LocaleManager.getLiteral("_error_home_item_sent_to_storage", kept), LocaleManager.StripTags(kept)]
        )
        {
            Assert.Contains(typed, PlainText.AsTyped(shown), StringComparison.Ordinal);
            label.Text = shown;
            Assert.Equal(shown.Length, label.CharacterCount);
        }
    }
}
