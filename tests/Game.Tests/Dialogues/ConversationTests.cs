using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Logic;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Dialogues;

public class ConversationTests
{
    static DialogueGraph Talk(TestGame game, string script, string name = "talk") =>
        game.Author<DialogueGraph>($"<DialogueGraph name='{name}'>{script}</DialogueGraph>");

    static string Line(string words) => $"<Line en='{words}' es='{words} (es)' />";

    static void Launch(DialogueGraph talk) => GameStateDialogue.LaunchDialogue(talk, ClipcasterID.Drone);

    [Theory]
    [InlineData(ClipcasterID.Drone, "morse morse morse morse_end")]
    [InlineData(ClipcasterID.Runa, "")]
    public void Only_the_drone_beeps_its_words(ClipcasterID speaker, string beeps)
    {
        using var game = Noting.Start();
        GameStateDialogue.LaunchDialogue(Talk(game, Line("Three small words.")), speaker, forceSpeaker: true);
        Assert.Equal(beeps, string.Join(' ', game.ListenFor(3).Where(sound => sound.StartsWith("morse", StringComparison.Ordinal))));
    }

    [Theory]
    [InlineData("An aria, a saga, a banana, a.", -2)]
    [InlineData("An aria, a saga, a banana, a?", 3)]
    public void A_sentence_falls_to_its_end_and_a_question_rises(string words, double semitones)
    {
        using var game = Noting.Start();
        GameStateDialogue.LaunchDialogue(Talk(game, Line(words)), ClipcasterID.Runa, forceSpeaker: true);
        var pitches = new List<float>();
        game.PlayUntil(() =>
        {
            if (!game.IsTalking || UIManager.get.currentScreen!.Object.GetInChildren<SpeechBox>() is not { } box)
                return false;
            if (box.Object.GetInChildren<DialogueAudio>()!.Get<AudioSource>() is { IsPlaying: true } voice)
                pitches.Add(voice.Pitch);
            return box.IsComplete && pitches.Count > 0;
        });
        Assert.Equal(semitones, 12 * Math.Log2(pitches[^1] / pitches[0]), 0.3);
    }

    [Theory]
    [InlineData(ItemState.Fine, "Bread. Buns! More? Fixed!")]
    [InlineData(ItemState.Broken, "Bread. More? Fixed!")]
    public void A_broken_drone_is_silent_unless_somebody_speaks_for_it_or_the_talk_mends_it(ItemState drone, string heard)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.drone.DroneState = drone;
        string script =
            Line("Bread.")
            + Line("Buns!").Replace("<Line", "<Line who='Drone'")
            + Line("More?").Replace("<Line", "<Line who='Drone' whileBroken='you'")
            + Line("Fixed!").Replace("<Line", "<Line who='Drone' whileBroken='Drone'");
        GameStateDialogue.LaunchDialogue(Talk(game, script), ClipcasterID.Reme, forceSpeaker: true);
        Assert.Equal(heard, string.Join(' ', game.ReadTalk()));
    }

    [Fact]
    public void An_answer_sounds_once()
    {
        using var game = Noting.Start();
        Launch(Talk(game, $"{Line("Tea?")}<Answers><Answer en='Yes' es='Sí' /><Answer en='No' es='No' /></Answers>{Line("Good")}"));
        game.ReadTalk();
        // What was heard of the question is over.
        game.Play(2);
        game.Click("Yes");
        Assert.Equal(["dialogue_response_select"], game.ListenFor(0.2f).Where(sound => sound.Contains("response") || sound.Contains("Click")));
    }

    [Fact]
    public void A_conversation_branches_nests_and_acts_at_its_end()
    {
        using var game = Noting.Start();
        Talk(game, Line("Nested") + "<Noting what='inner' />", "inner");
        var talk = Talk(
            game,
            $"""
            <FirstTimeCondition id='once'>{Line("Greeting")}</FirstTimeCondition>
            <Noting what='outer' />
            <Line en='You have {"{0}"}.' es='Tienes {"{0}"}.'><p0><MoneyValue /></p0></Line>
            <Answers>
              <Answer en='Rich' es='Rico'><condition><HasMoneyCondition amount='2000' /></condition></Answer>
              <Answer en='More' es='Más'><Talk dialogue='inner' /></Answer>
              <Answer text='_dialogue_bye'><Stop /></Answer>
            </Answers>
            {Line("End")}
            """
        );
        DataManager.get.money.SetMoney(1500);
        Launch(talk);
        Assert.Equal(["Greeting", "You have 1,500."], game.ReadTalk());
        Assert.Equal(["More", "See you!"], game.Answers());
        game.Answer("More");
        Assert.Equal("", Noting.Taken());
        Assert.Equal(["Nested", "End"], game.ReadTalk());
        Assert.Equal("outer inner", Noting.Taken());
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);

        Launch(talk);
        Assert.Equal(["You have 1,500."], game.ReadTalk());
        game.Answer("See you!");
        Assert.False(game.IsTalking);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void One_press_completes_a_line_the_next_goes_on_and_an_answer_takes_one(string device)
    {
        using var game = Noting.Start(language: "es");
        string slow = "A line that takes its time. Its letters come one by one. Really.";
        Launch(Talk(game, $"{Line(slow)}{Line("Well?")}<Answers><Answer en='A' es='A'><Stop /></Answer><Answer en='B' es='B'>{Line(slow)}</Answer></Answers>"));
        var box = game.WaitForScreen<UITalking>().Object.GetInChildren<SpeechBox>()!;
        Assert.False(box.IsComplete);
        Press();
        Assert.Equal((slow + " (es)", true), (game.Line, box.IsComplete));
        Press();
        game.PlayUntil(() => game.Answers().Length == 2);
        game.Play(0.4f);
        if (device == "mouse")
            game.Point("B");
        else if (device == "pad")
            game.Press(GamepadButton.Down);
        else
            game.Press(Key.Down);
        Press();
        game.Play(0.2f);
        Assert.Equal((slow + " (es)", false), (game.Line, box.IsComplete));

        void Press()
        {
            if (device == "mouse")
                game.Click(game.Answers().Length == 0 ? "Line" : "B");
            else if (device == "pad")
                game.Press(GamepadButton.South);
            else
                game.Press(Key.Enter);
        }
    }

    [Fact]
    public void A_graph_waits_for_its_conversation_and_talks_that_meet_follow_each_other()
    {
        using var game = Noting.Start();
        var second = Talk(game, Line("Second"));
        game.RunSteps($"<DialogueAction clipcasterId='Drone'><dialogue>{Line("First")}</dialogue></DialogueAction><Noting what='after' />");
        Launch(second);
        game.Play(1);
        Assert.Equal("", Noting.Taken());
        Assert.Equal(["First", "Second"], game.ReadTalk());
        game.Frames(2);
        Assert.Equal("after", Noting.Taken());
    }

    [Fact]
    public void The_next_talk_begins_at_the_resume_point_and_an_action_may_lead_elsewhere()
    {
        using var game = Noting.Start();
        var talk = Talk(game, $"{Line("Once")}<ResumePoint id='known' />{Line("Always")}<ChangeStateAction gameState='GameStateUISettings' />");
        Launch(talk);
        Assert.Equal(["Once", "Always"], game.ReadTalk());
        Assert.Equal("GameStateUISettings", GameStateManager.get.currentState!.Name);
        game.Reload();
        Launch(talk);
        Assert.Equal(["Always"], game.ReadTalk());
    }

    [Fact]
    public void The_player_keeps_control_when_a_talk_has_nothing_to_say_fails_or_is_cut_short()
    {
        using var game = Noting.Start();
        Launch(Talk(game, "<Noting what='fail' /><Noting what='rest' />"));
        Assert.Equal(("rest", 1), (Noting.Taken(), game.TakeErrors().Length));
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);

        Launch(Talk(game, $"<Noting what='promised' />{Line("Wait")}"));
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.3f);
        Assert.False(game.IsTalking);
        game.Press(Key.Escape);
        Assert.Equal(["Wait"], game.ReadTalk());
        Assert.Equal("promised", Noting.Taken());
    }

    [Fact]
    public void A_plain_message_stays_while_its_answers_bring_new_ones()
    {
        using var game = Noting.Start();
        string chosen = "";
        Answer[] secondPage = [new("<b>Waltz</b>", () => chosen = "waltz")];
        GameStateDialogue.Instance.Initialize("Jukebox", "Pick a song.", null, [new("More", () => game.Scenes.Find<UITalking>()!.ForceNewAnswers(secondPage))]);
        GameStateManager.get.ChangeGameState(GameStateDialogue.AssetName);
        game.ReadTalk();
        game.Answer("More");
        Assert.Equal("Pick a song.", game.Line);
        game.Answer("Waltz");
        Assert.Equal(("waltz", false), (chosen, game.IsTalking));
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(5, false)]
    public void A_popup_line_that_a_screen_cuts_short_comes_again_unless_it_could_be_read(float seconds, bool comesAgain)
    {
        using var game = Noting.Start();
        UITalkingPopup.Show(new() { speaker = ClipcasterID.Drone, lines = [LocaleKey.Parse("_story_bedtime")] }, null);
        game.Play(seconds);
        Assert.True(UITalkingPopup.IsSpeaking);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.5f);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(1);
        Assert.Equal(comesAgain, UITalkingPopup.IsSpeaking);
    }

    [Fact]
    public void Popup_lines_come_in_turn_and_wait_behind_an_open_screen_unless_they_have_a_place_on_it()
    {
        using var game = Noting.Start();
        var read = new List<string>();
        foreach (string key in new[] { "_dialogue_yes", "_dialogue_no" })
            UITalkingPopup.Show(new() { speaker = ClipcasterID.Drone, lines = [LocaleKey.Parse(key)] }, () => read.Add(key));
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        UITalkingPopup.Show(new() { place = Engine.Interface.Anchor.TopRight, lines = [LocaleKey.Parse("_dialogue_bye")] }, () => read.Add("over the screen"));
        game.Play(5);
        Assert.Equal(["over the screen"], read);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.PlayUntil(() => !UIManager.get.popups.IsPopupActive(PopupType.UITalkingPopup));
        Assert.Equal(["over the screen", "_dialogue_yes", "_dialogue_no"], read);
    }
}
