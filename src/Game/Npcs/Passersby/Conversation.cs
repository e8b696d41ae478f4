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

    /// <summary>Seconds within which all have got the joke.</summary>
    const float Spread = 0.35f;

    [Authored]
    AnimationName talk = "Talk",
        listen = "Listen",
        laugh = "Laugh";

    /// <summary>Least and most seconds that one speaks.</summary>
    [Authored]
    Vector2 turn = new(3.5f, 8);

    [Authored]
    float laughs = 0.25f;

    /// <summary>What all of them look at in place of each other, such as a film.</summary>
    [Authored]
    SceneObject? show;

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
                people[i].Get<Attention>()?.TurnTo(show ?? people[i == speaker ? (i + 1) % people.Count : speaker].Object);
                if (!joke)
                    Act(people[i], i == speaker ? talk : listen, i == speaker ? 0 : people[i].Object.OwnShare);
            }
            double start = Host.Clock.Time,
                end = start + (joke ? people[0].animator!.LengthOf(laugh) - Fade : Host.Random.Range(turn.X, turn.Y));
            int laughing = joke ? 0 : people.Count;
            do
            {
                // One after the other, beginning with whoever told it.
                for (; laughing < people.Count && Host.Clock.Time >= start + Spread * laughing / people.Count; laughing++)
                    Act(people[(speaker + laughing) % people.Count], laugh, 0);
                yield return null;
            } while (Host.Clock.Time < end);
        }
    }

    /// <summary>Each at a pace of their own, so that nobody is anybody's twin.</summary>
    static void Act(CharacterBase person, AnimationName animation, float start)
    {
        if (person.animator.OrNull() is not { } animator)
            return;
        animator.Speed = 0.94f + 0.12f * animator.Object.OwnShare;
        animator.CrossFade(animation, Fade, start: start);
    }

    /// <summary>The others have gone.</summary>
    static void FallSilent(CharacterBase alone)
    {
        alone.Get<Attention>()?.TurnTo(null);
        string usual = alone.currentPositionAnchor?.animation.animation ?? "";
        Act(alone, usual == "" ? CharacterBase.animGrounded : usual, 0);
    }
}
