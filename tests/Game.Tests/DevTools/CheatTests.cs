using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.DevTools;

public partial class CheatTests
{
    static TestGame Open()
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(0.5f);
        game.Press(Key.F12);
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState!.Name);
        DataManager.get.vidoraChannel.name = SettingsManager.get.DeveloperCode;
        game.Press(Key.F12);
        game.Play(0.5f);
        Assert.IsType<UICheats>(UIManager.get.currentScreen);
        return game;
    }

    [Fact]
    public void Testers_with_a_gamepad_empty_their_hands_three_times_in_a_row()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(0.5f);
        DataManager.get.vidoraChannel.name = SettingsManager.get.DeveloperCode;
        Unequip(0.6f, 0.6f, 0.1f);
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState!.Name);
        game.Play(1.1f);
        Unequip(0.1f);
        Unequip(0.1f, 0.1f, 0.5f);
        Assert.Equal("GameStateCheats", GameStateManager.get.currentState!.Name);

        void Unequip(params float[] pauses)
        {
            foreach (float pause in pauses)
            {
                game.Press(GamepadButton.Down);
                game.Play(pause);
            }
        }
    }

    [Fact]
    public void Only_the_testers_channel_opens_the_levers_and_they_count_at_once()
    {
        using var game = Open();
        game.KeepPicture("cheats");
        var box = game.Scenes.FindAll<UICheatsBoxNumeric>()[0].Object;
        box.Find("Value")!.Get<TextField>()!.Text = "1234.5";
        game.Click(box.Find("Set")!.Get<Area>()!);
        game.Play(0.3f);
        Assert.Equal(1234.5f, DataManager.get.money.GetMoney());
        box.Find("Value")!.Get<TextField>()!.Text = "a lot";
        game.Click(box.Find("Add")!.Get<Area>()!);
        game.Play(0.3f);
        Assert.Equal(1234.5f, DataManager.get.money.GetMoney());
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState!.Name);
    }

    [Fact]
    public void Time_goes_to_any_hour_and_any_day()
    {
        using var game = Open();
        game.Click("Time");
        game.Play(0.3f);
        game.KeepPicture("cheats-time");
        game.Scenes.FindAll<UICheatsChangeTime>()[0].Object.Find("HourSlider")!.Get<Slider>()!.Value = 5;
        game.Click("SetHour");
        game.Play(0.3f);
        Assert.Equal((0, 5), ((int)TimeManager.get.Time.Value, TimeManager.get.Time.Hour));

        game.Click(game.Get<InterfaceStage>().Find("YearChoice").Object.Find("More")!.Get<Area>()!);
        game.Play(0.3f);
        game.Click("Go");
        game.PlayUntil(() => UIManager.get.currentScreen is Clipcaster.Game.FreeRoam.UIDailySummary);
        Assert.Equal((112, 0), ((int)TimeManager.get.Time.Value, TimeManager.get.Time.Hour));
        game.ReadSummary();
    }

    [Fact]
    public void Whoever_marries_the_player_moves_in_and_the_last_partner_moves_out()
    {
        using var game = Open();
        game.Click("People");
        game.Play(0.3f);
        var people = DataManager.get.db.Clipcaster;
        var (xavier, mayor) = (people.GetByID(ClipcasterID.Xavier)!, people.GetByID(ClipcasterID.Alcaldesa)!);
        var boxes = game.Scenes.FindAll<UICheatsBoxRelation>();
        Assert.False(boxes[1].Object.Find("Marry")!.ActiveSelf);
        Press("More");
        Assert.Equal(SocialRelationLevel.Acquaintance, xavier.relation_level);
        Press("Less");
        Assert.Equal(SocialRelationLevel.Hater, xavier.relation_level);
        Press("More");
        Press("Favour");
        // Only the first talk of a day counts.
        xavier.ApplySocialInteraction(SocialInteraction.Talk);
        xavier.ApplySocialInteraction(SocialInteraction.Talk);
        Assert.Equal((SocialRelationLevel.Acquaintance, 31), (xavier.relation_level, xavier.relation_points));
        mayor.living_with_player = true;
        Press("Marry");
        game.KeepPicture("cheats-people");
        Assert.Equal(
            (xavier, SocialRelationLevel.Married, ClipcasterID.Xavier),
            (people.GetHousemate(), xavier.relation_level, DataManager.get.saveGame.home_companion)
        );

        void Press(string button)
        {
            game.Click(boxes[0].Object.Find(button)!.Get<Area>()!);
            game.Play(0.2f);
        }
    }
}
