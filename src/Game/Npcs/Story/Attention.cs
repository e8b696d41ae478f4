using System.Numerics;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>Turns somebody's eyes to the player who comes near, and otherwise to whoever they talk with.</summary>
public sealed class Attention : Component
{
    /// <summary>Metres within which the player is noticed, and a little more to be forgotten again.</summary>
    [Authored]
    float reach = 2.4f;

    CharacterBase? body;
    SceneObject? partner;
    bool noticed;

    /// <summary>Whom to look at while the player is away.</summary>
    public void TurnTo(SceneObject? other) => partner = other;

    protected override void WhenStarted()
    {
        body = Get<CharacterBase>();
        Run(Watch());
    }

    IEnumerator<Wait?> Watch()
    {
        // Not everybody looks up in the same frame.
        yield return Wait.Seconds(Host.Random.Range(0, 0.4f));
        while (true)
        {
            var player = PlayerManager.get.OrNull()?.Player.OrNull();
            noticed = player != null && Notices(player.Position - Object.Position);
            var other = partner.Exists() && (partner.Position - Object.Position).Length() < 3 ? partner : null;
            body?.ikControl.OrNull()?.SetTargetLookAt(noticed ? player : other);
            yield return Wait.Seconds(0.4f);
        }
    }

    /// <summary>What is behind one's back goes unseen.</summary>
    bool Notices(Vector3 way) => way.Length() < (noticed ? reach + 0.6f : reach) && ThirdPersonCharacter.Angle(Object.Forward, way) < 100;
}
