using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>Lays a hand out as a fan, and tells the keys which card is beside which.</summary>
public sealed class UICardBender : Component
{
    /// <summary>Seconds between two cards being dealt.</summary>
    const float DealTime = 0.06f;

    /// <summary>The distance between the middles of two neighbouring cards.</summary>
    [Authored]
    float Spacing = 146;

    /// <summary>Degrees between two neighbours.</summary>
    [Authored]
    float BentAngle = 4;

    /// <summary>How much lower the neighbours of the middle card stand; those further out sink faster.</summary>
    [Authored]
    float Height = 4.5f;

    public void Bend(IReadOnlyList<UIReaction> cards)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            float fromMiddle = i - (cards.Count - 1) / 2f;
            cards[i].Deal(new Vector2(fromMiddle * Spacing, fromMiddle * fromMiddle * Height), fromMiddle * BentAngle, i * DealTime);
            cards[i].Navigation = new Navigation
            {
                Mode = NavigationMode.Explicit,
                Left = cards.ElementAtOrDefault(i - 1),
                Right = cards.ElementAtOrDefault(i + 1),
            };
        }
    }
}
