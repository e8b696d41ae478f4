using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>Requests to one body that come before the last one is done.</summary>
public class BodyTests
{
    static TestGame AtHome(out CharacterBase body)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(0.5f);
        body = PlayerManager.get.CharacterBase!;
        return game;
    }

    static DialogueEmotion Emotion(TestGame game, string animation) =>
        (DialogueEmotion)
            game.Assets.ReadText($"<DialogueEmotion name='{animation}'><animation animator='AC_Main_Player' animation='{animation}' /></DialogueEmotion>")!;

    [Fact]
    public void Who_is_called_back_while_dissolving_stays()
    {
        using var game = AtHome(out var body);
        var heard = "";
        body.VanishOrShow(isHide: true, immediately: false, () => heard += "gone");
        body.VanishOrShow(isHide: false, immediately: false, () => heard += "back");
        game.Play(1);
        Assert.Equal(("back", 0f), (heard, body.playerVisibility!.vanish));
    }

    [Fact]
    public void An_emotion_lasts_as_long_as_asked_whatever_came_before_it()
    {
        using var game = AtHome(out var body);
        var heard = "";
        body.PlayEmotion(Emotion(game, "Think"), emotionDuration: 1, delayEmotion: 0.5f, () => heard += "first ");
        game.Play(0.2f);
        body.PlayEmotion(Emotion(game, "Phone"), emotionDuration: 7, delayEmotion: 0, () => heard += "second");
        // Long enough for someone idle to begin stretching.
        game.Play(6.5f);
        Assert.True(body.animator!.IsPlaying("Phone"));
        game.Play(1.5f);
        Assert.Equal("first second", heard);
        Assert.True(body.animator.IsPlaying("Grounded"));

        body.PlayEmotion(Emotion(game, "Sad"), emotionDuration: 0, delayEmotion: 0, null);
        game.Play(0.5f);
        Assert.False(body.thirdPersonCharacter!.Enabled);
        body.PlayEmotion(null, emotionDuration: 0, delayEmotion: 0, null);
        game.Play(0.5f);
        Assert.True(body.thirdPersonCharacter.Enabled && body.animator.IsPlaying("Grounded"));
    }

    [Fact]
    public void Of_two_who_feel_the_same_each_keeps_what_they_hold()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        game.PlayUntil(() => game.Scenes.FindAll<RandomCharacterController>().Count > 1, what: "Company");
        var people = game.Scenes.FindAll<RandomCharacterController>().Take(2).Select(person => person.Get<CharacterBase>()!).ToArray();
        var emotion = (DialogueEmotion)
            game.Assets.ReadText(
                "<DialogueEmotion><animation animator='AC_Main_Player' animation='Sad' /><hooks prefabHandR='PhoneProp' /></DialogueEmotion>"
            )!;
        foreach (var person in people)
            person.PlayEmotion(emotion, emotionDuration: 0, delayEmotion: 0, null);
        game.Frames(2);
        Assert.All(people, person => Assert.True(Holds(person)));
        people[0].CancelEmotion(resumeMovement: true);
        game.Frames(2);
        Assert.Equal((false, true), (Holds(people[0]), Holds(people[1])));

        static bool Holds(CharacterBase person) => person.hooksManager!.handR.GetAllInChildren<ModelRenderer>().Exists(prop => prop.Visible);
    }

    [Fact]
    public void Who_is_only_about_to_sit_down_can_be_set_free_at_once()
    {
        using var game = AtHome(out var body);
        var seat = game.Scenes.FindAll<PositionAnchor>().Find(anchor => anchor.animation.animation == "Sit")!;
        PlayerManager.get.WarpToPositionAnchor(seat, applyAnchorPosition: true);
        game.Frames(3);
        Assert.True(seat.IsOccupied);
        PlayerManager.get.RestoreFromPosAnchorToWalking(inmediate: true);
        Assert.False(seat.IsOccupied);
        game.Play(1);
        Assert.False(body.IsOnOrMovingToAnchor);
        Assert.True(body.thirdPersonCharacter!.Enabled && body.animator!.IsPlaying("Grounded"));
    }

    [Theory]
    [InlineData(SceneStyle.Outdoor, 1.2f)]
    [InlineData(SceneStyle.Indoor, 1)]
    public void A_place_without_scenery_sets_the_pace_too(SceneStyle style, float pace)
    {
        using var game = TestGame.WithoutScene();
        CustomThirdPersonUserControl.SpeedOnScene = 0;
        var place = ((Template)game.Assets.ReadText($"<Object name='Place'><SceneConfig sceneStyle='{style}' /></Object>")!).Instantiate<SceneConfig>()!;
        place.LoadSceneArt();
        Assert.Equal((true, pace), (place.sceneArtLoaded, CustomThirdPersonUserControl.SpeedOnScene));
    }
}
