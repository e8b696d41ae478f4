using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>The hand, once cards can be played.</summary>
    public UIReactionOptions WaitForCards()
    {
        PlayUntil(() => Scenes.FindAll<UIReactionOptions>().Any(hand => hand.IsOpen), what: "A hand of cards");
        // Until the cards have come to rest.
        Play(0.6f);
        return Scenes.FindAll<UIReactionOptions>().Single(hand => hand.IsOpen);
    }

    /// <summary>Uses what the hint calls recording, and chooses a screenplay.</summary>
    public VODGame BeginTake(string screenplay = "JustChatting")
    {
        Use(LocaleManager.getLiteral("_ui_shortcuts_record_video"));
        return ChooseScreenplay(screenplay);
    }

    public VODGame ChooseScreenplay(string screenplay)
    {
        WaitForState(RecordingStates.Prepare);
        Play(0.4f);
        // The list follows the focus to a card further down.
        Scenes.FindAll<UIScreenplayInfoPanel>().Single(card => card.Name == screenplay).Get<UIButtonBase>()!.Select();
        Play(0.5f);
        Click(screenplay);
        WaitForState(RecordingStates.Cards);
        return VODGame.get!;
    }

    /// <summary>Clicks a card in every round until the results show: the best one, unless told otherwise.</summary>
    public void PlayTake(Func<VODGame, ReactionState>? choose = null)
    {
        while (true)
        {
            PlayUntil(() => VODGame.get == null || Scenes.FindAll<UIReactionOptions>().Any(hand => hand.IsOpen));
            if (VODGame.get is not { } take)
                break;
            var choice = (choose ?? Videos.CardPlayers.BestVisible)(take);
            Click(WaitForCards().Cards.Single(card => card.ReactionState == choice).Area);
        }
        Play(0.4f);
    }

    /// <summary>Keeps the take whose results show.</summary>
    public Video SaveTake()
    {
        Click("Save");
        WaitForState(FreeRoamStates.Idle);
        PlayUntil(() => !PlayerManager.get.CharacterBase!.IsOnOrMovingToAnchor, what: "Getting up");
        Play(0.5f);
        return DataManager.get.db.Video.Fill().MaxBy(video => video.id)!;
    }

    /// <summary>Records at the computer as a player does, and answers the project.</summary>
    public Video RecordVideo(string screenplay = "JustChatting")
    {
        BeginTake(screenplay);
        PlayTake();
        return SaveTake();
    }
}
