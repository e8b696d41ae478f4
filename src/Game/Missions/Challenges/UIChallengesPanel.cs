using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The open challenges, a card each. One that the player does not like can be swapped for another.</summary>
public sealed class UIChallengesPanel : Component
{
    readonly List<UIChallengesBox> challengeBoxes = [];

    [Authored]
    UIScreen parentScreen = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    Template challengeBoxPrefab = null!;

    UIChallengesBox? focused;

    protected override void WhenEnabled()
    {
        // A slot stays empty when no challenge was left for it, so each opening looks again.
        MissionManager.get.GenerateInitialChallenges();
        foreach (var challenge in MissionManager.get.GetActiveChallenges())
        {
            var box = challengeBoxPrefab.Instantiate<UIChallengesBox>(Object)!;
            box.Initialize(() => Focus(box), () => AskToDiscard(box));
            box.Show(challenge);
            challengeBoxes.Add(box);
        }
        if (challengeBoxes is not [var first, ..])
            return;
        Focus(first);
        parentScreen.SetFirstSelected(first.Object, forceSelection_keyboard: true);
    }

    protected override void WhenDisabled()
    {
        challengeBoxes.ForEach(box => box.OrNull()?.Object.Destroy());
        challengeBoxes.Clear();
    }

    void Focus(UIChallengesBox box)
    {
        if (box == focused)
            return;
        focused = box;
        var swap = InputManager.inputs.UI.AlternateButton2;
        shortcuts.HideShortcut(swap);
        shortcuts.ShowShortcut(swap, "_ui_shortcuts_swap", () => AskToDiscard(box));
    }

    void AskToDiscard(UIChallengesBox box)
    {
        // A failed challenge is discarded without asking, since nothing is lost with it.
        if (box.Challenge.missionState!.complete)
            Discard(box);
        else
            UIManager.get.popups.Ask(
                $"{LocaleManager.getLiteral("_ui_challenges_discard_sure")}\n{box.Challenge.GetTitle()}",
                "_common_yes",
                "_common_no",
                () => Discard(box),
                () => parentScreen.SetFirstSelected(box.Object, forceSelection_keyboard: true),
                losesSomething: true
            );
    }

    void Discard(UIChallengesBox box)
    {
        if (MissionManager.get.DiscardChallenge(box.Challenge) is ChallengeLogic next)
            box.SwapFor(next);
        else
        {
            challengeBoxes.Remove(box);
            box.Object.Destroy();
            shortcuts.HideShortcut(InputManager.inputs.UI.AlternateButton2);
        }
        parentScreen.SetFirstSelected((box.OrNull() ?? challengeBoxes.FirstOrDefault())?.Object, forceSelection_keyboard: true);
    }
}
