using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Npcs;

/// <summary>The player hands what they hold to somebody.</summary>
public sealed class GameStateGift : GameStateBase
{
    public static readonly StateName State = new("GameStateGift");

    const float LongestTurn = 2,
        Afterglow = 1.5f,
        Turn = 0.1f,
        Fade = 0.25f;

    /// <summary>Seconds after which the other reaches for what is held out.</summary>
    const float Answer = 0.3f;

    NPCController? receiver;
    TwoShotCamera? camera;

    /// <summary>Shows the two from the side.</summary>
    [Authored]
    Template view = null!;

    public ClipcasterID ClipcasterId { get; set; }

    /// <summary>Called back in free roam, if the thing has changed hands.</summary>
    public Action? OnComplete { get; set; }

    public override void OnEnterImpl()
    {
        receiver = NPCManager.get.GetNPC(ClipcasterId);
        if (receiver == null)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        InputManager.get.EnableActionMap(null);
        (receiver as StoryNPCController)?.LockStoryNPC(GetHashCode(), 0);
        camera = view.Instantiate<TwoShotCamera>()!;
        camera.Frame(PlayerManager.get.CharacterBase!, receiver.CharBase);
        Run(HandOver(PlayerManager.get.CharacterBase!, receiver.CharBase));
    }

    public override void OnExitImpl()
    {
        // The camera stays a little longer, for the face that they make.
        if (camera.OrNull() is { } last)
            last.CallLater(Afterglow, last.Object.Destroy);
        // One who is torn away holds nothing for ever.
        receiver.OrNull()?.CharBase.itemsPicker?.ReceiveGiftedItem();
        (receiver as StoryNPCController)?.ReturnToPlayer(GetHashCode());
    }

    IEnumerator<Wait?> HandOver(CharacterBase player, CharacterBase other)
    {
        var clock = GameHost.Current.Clock;
        bool faces = false;
        double end = clock.Time + LongestTurn;
        receiver!.StartLookAt(player.Object, () => faces = true);
        yield return player.Object.TurnTo(NPCInteractor.GetDesiredRotation(player.Object.Position, other.Object.Position), Turn);
        yield return Wait.Until(() => faces || clock.Time >= end);

        // The animation calls the picker at the moment at which the hands meet.
        var item = PlayerManager.get.EquippedItem;
        player.itemsPicker!.Receiver = other;
        player.itemsPicker.GiftItemGetter = () => player.hooksManager!.EquippedItemInstance.OrNull()?.GetInChildren<Items.Item>() ?? item;
        other.DisableWalking(disableNavMesh: false);
        player.animator!.CrossFade(player.AnimGiftItem.animation, Fade);
        yield return Wait.Seconds(Answer);
        other.animator!.CrossFade(other.AnimReceiveItem.animation, Fade);
        yield return Wait.Seconds(MathF.Max(other.AnimReceiveItem.Duration, player.AnimGiftItem.Duration - Answer));

        other.EnableWalking(tired: false, Fade, resumeMovement: true);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        OnComplete?.Invoke();
    }
}
