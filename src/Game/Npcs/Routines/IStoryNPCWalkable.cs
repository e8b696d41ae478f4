using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>The character whom a <see cref="WalkManager"/> leads through the day.</summary>
public interface IStoryNPCWalkable
{
    /// <summary>The walker tells in the log what it does.</summary>
    bool IsActiveDebug { get; }
    ClipcasterID ClipcasterId { get; }
    CharacterBase CharBase { get; }
    IReadOnlyList<StoryNPCPathCalendar> PathCalendars { get; }

    SocialRelationLevel GetRelationLevel();

    bool IsLivingWithPlayer();

    /// <summary>Takes the place that a walk point has, from where the character stands.</summary>
    void ApplyWalkpoint(WalkPoint? wp, Action? onFinished = null, bool force = false);

    void WarpToWalkpoint(WalkPoint? wp, bool applyAnchorPosition, Action? onFinished = null);

    void WarpToPosition(Vector3 position, Quaternion rotation, Action? onFinished = null);

    /// <summary>Gets up from a place.</summary>
    void RestorePositionAnchor(Action? onFinished = null);

    void ShowNPC(bool immediately, Action? onFinished = null);

    void HideNPC(bool immediately, Action? onFinished = null);
}
