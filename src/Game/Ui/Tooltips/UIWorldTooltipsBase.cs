using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Ui;

/// <summary>Something that stands over a thing in the world, goes with it, and hides when that thing is switched off or gone.</summary>
public class UIWorldTooltipsBase : PoolMember
{
    const float SecondsUntilHidden = 3;

    [Authored]
    Vector3 offset;

    UIWorldPosition? position;
    CharacterBase? person;
    double hidesAt = double.MaxValue;

    protected SceneObject? referenceGO { get; private set; }

    /// <summary>Whether it stays where it is when its thing is destroyed.</summary>
    protected virtual bool OutlivesReference => false;

    public UIWorldPosition Position => position ??= Object.GetOrAdd<UIWorldPosition>();

    public void SetTooltip(SceneObject? reference)
    {
        referenceGO = reference;
        person = reference?.Get<CharacterBase>();
        UpdatePosition();
    }

    /// <summary>Stands over a fixed point, as long as it follows nothing.</summary>
    public void ChangePivot(Vector3 point)
    {
        Position.PivotWorldPoint = point;
        UpdatePosition();
    }

    public void SetTooltipOffset(Vector3 value)
    {
        offset = value;
        UpdatePosition();
    }

    /// <summary>Lays it out and hides it again, so that showing it later finds everything made.</summary>
    public void Rehearse()
    {
        _ = Get<Area>()!.Extent;
        Hide();
    }

    public virtual void Hide()
    {
        StopTasks();
        Object.SetActive(false);
    }

    protected override void EachFrame()
    {
        UpdatePosition();
        if (Host.Clock.Time >= hidesAt)
            Hide();
    }

    /// <summary>The time also runs while the HUD is away, and this with it.</summary>
    protected void HideLater(bool wanted) => hidesAt = wanted ? Host.Clock.Time + SecondsUntilHidden : double.MaxValue;

    void UpdatePosition()
    {
        if (referenceGO is { IsDestroyed: true })
        {
            referenceGO = null;
            if (!OutlivesReference)
                Hide();
        }
        if (referenceGO == null)
            return;
        Position.PivotWorldPoint = referenceGO.Position + offset + Vector3.UnitY * (person.OrNull()?.Rise ?? 0);
        Position.IsVeiled = person is { playerVisibility.IsVeiled: true };
        if (!referenceGO.ActiveSelf && Object.ActiveSelf)
            Hide();
    }
}

/// <summary>Marks someone with a mission.</summary>
public sealed class UIWorldTooltipsQuest : UIWorldTooltipsBase
{
    [Authored]
    MissionLook look = null!;

    /// <summary>Wears the colour of the mission's box. Only for a mission that the player follows does it wait at the window's edge.</summary>
    public void Show(MissionLogic mission)
    {
        look.Show(mission.missionType);
        Position.OnlyInView = !mission.missionState!.tracking;
    }
}

/// <summary>Marks someone with an order.</summary>
public sealed class UIWorldTooltipsStoryOrder : UIWorldTooltipsBase;

/// <summary>Marks someone whose story the player does not know.</summary>
public sealed class UIWorldTooltipsStoryUnknown : UIWorldTooltipsBase;
