using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Ui;

/// <summary>An entry of a <see cref="UICommonLiveSort"/>. It slides to its rank, and pulls out to overtake.</summary>
public abstract class UICommonLiveSortItem : Component
{
    /// <summary>The distance from one rank to the next.</summary>
    [Authored]
    float distance;

    [Authored]
    float timeMove = 0.2f;

    /// <summary>How far it pulls out, and the share of the move that this takes at each end.</summary>
    [Authored]
    float offsetValue = -30,
        offsetTransitionTimePercent = 0.1f;

    int index;

    public UICommonLifeSortItemData data { get; private set; } = null!;

    public abstract void ShowDataValue();

    public void Init(UICommonLifeSortItemData entry, int rank)
    {
        data = entry;
        ShowData();
        SetIndex(rank);
    }

    public void SetNewIndex(int newIndex)
    {
        if (newIndex == index)
            return;
        var (startPos, offset) = (Object.LocalPosition.Y, newIndex < index ? offsetValue : 0);
        index = newIndex;
        Tween.KillAll(this);
        Tween.Value(this, () => 0f, Place, 1, timeMove).Eased(Ease.Linear).WhenDone(() => SetIndex(newIndex));

        void Place(float done)
        {
            float aside = Math.Min(1, Math.Min(done, 1 - done) / offsetTransitionTimePercent);
            Object.LocalPosition = new Vector3(offset * aside, float.Lerp(startPos, distance * newIndex, done), 0);
        }
    }

    protected abstract void ShowData();

    protected virtual void SetIndex(int rank)
    {
        index = rank;
        Object.LocalPosition = new Vector3(0, distance * rank, 0);
        ShowDataValue();
    }
}
