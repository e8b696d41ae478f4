using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Turns faint while it lies over the player, over what they are offered to use and its neighbours, or over whoever they hand something.</summary>
public sealed class MakesWay : Component
{
    /// <summary>What is left of it meanwhile, and how much of it comes or goes in a second.</summary>
    const float Faint = 0.3f,
        FadeSpeed = 3;

    /// <summary>Metres that count of a face, and of somebody else or a thing below its top.</summary>
    static readonly Vector3 face = new(0.2f),
        upperHalf = new(0.5f, 1, 0.1f);

    /// <summary>Metres from one end of a table of wares to the other: whoever picks from it compares them all.</summary>
    const float Table = 1.4f;

    protected override void EachFrame()
    {
        var group = Get<CanvasGroup>()!;
        group.Alpha = MathF.Max(Faint, group.Alpha + (IsInTheWay() ? -1 : 1) * FadeSpeed * Host.Clock.RealDelta);
    }

    bool IsInTheWay()
    {
        if (PlayerManager.get.CharacterBase.OrNull() is not { } player)
            return false;
        var receiver = GameStateManager.get.currentState is GameStateGift gift ? NPCManager.get.GetNPC(gift.ClipcasterId)?.CharBase : null;
        var offered = PlayerManager.get.Interactor.OrNull()?.CurrentIteractive.OrNull()?.Get<InteractiveSpot>();
        return Covers(player.Crown, face)
            || (receiver != null && Covers(receiver.Crown, upperHalf))
            || (offered != null && CoversAnyBeside(offered.Object.Position));
    }

    bool CoversAnyBeside(Vector3 offered)
    {
        foreach (var spot in Host.Get<InteractiveSpots>().Spots)
            if (Vector3.Distance(spot.Object.Position, offered) < Table && Covers(spot.HintPoint, upperHalf))
                return true;
        return false;
    }

    /// <summary>Whether it lies over something of this size below its top.</summary>
    bool Covers(Vector3 top, Vector3 size)
    {
        var area = Get<Area>()!;
        return BehindPanel.Find(area, Bounds.Around(top - Vector3.UnitY * size.Y / 2, size)) is { IsEmpty: false } picture
            && picture.IntersectsWith(area.Bounds);
    }
}
