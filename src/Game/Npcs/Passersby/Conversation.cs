using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Whoever stands or sits at the places below this object talks to the others there: one speaks, the rest listen, and now
/// and then all laugh. Someone alone does what the place is for.
/// </summary>
public sealed class Conversation : Component
{
    const float Fade = 0.35f;

    [Authored]
    AnimationName talk = "Talk",
        listen = "Listen",
        laugh = "Laugh";

    /// <summary>Least and most seconds that one speaks.</summary>
    [Authored]
    Vector2 turn = new(3.5f, 8);

    [Authored]
    float laughs = 0.25f;

    static readonly Wait lookAgain = Wait.Seconds(1);

    readonly List<CharacterBase> people = [];
    PositionAnchor[] places = [];
    int speaker;

    protected override void WhenStarted()
    {
        places = [.. Object.GetAllInChildren<PositionAnchor>()];
        people.Capacity = places.Length;
        Run(Talk());
    }

    IEnumerator<Wait?> Talk()
    {
        while (true)
        {
            int before = people.Count;
            people.Clear();
            foreach (var place in places)
                if (place.IsSettled && place.Occupant?.Get<CharacterBase>() is { characterType: not CharacterType.Player } person)
                    people.Add(person);
            if (people.Count < 2)
            {
                if (before > 1 && people.Count == 1)
                    FallSilent(people[0]);
                yield return lookAgain;
                continue;
            }
            speaker = (speaker + 1) % people.Count;
            bool joke = Host.Random.Chance(laughs);
            for (int i = 0; i < people.Count; i++)
            {
                people[i]
                    .animator?.CrossFade(
                        joke ? laugh
                            : i == speaker ? talk
                            : listen,
                        Fade
                    );
                people[i].Get<Attention>()?.TurnTo(people[i == speaker ? (i + 1) % people.Count : speaker].Object);
            }
            double end = Host.Clock.Time + (joke ? people[0].animator!.LengthOf(laugh) - Fade : Host.Random.Range(turn.X, turn.Y));
            do yield return null;
            while (Host.Clock.Time < end);
        }
    }

    /// <summary>The others have gone.</summary>
    static void FallSilent(CharacterBase alone)
    {
        alone.Get<Attention>()?.TurnTo(null);
        string usual = alone.currentPositionAnchor?.animation.animation ?? "";
        alone.animator?.CrossFade(usual == "" ? CharacterBase.animGrounded : usual, Fade);
    }
}
