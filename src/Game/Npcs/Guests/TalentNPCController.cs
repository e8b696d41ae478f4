using System.Numerics;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>A guest: a creator from elsewhere who stands where a spawner puts them, and leaves with the place.</summary>
public sealed class TalentNPCController : NPCController
{
    [Authored]
    public ClipcasterID _talentId { get; private set; }

    public override ClipcasterID ClipcasterId => _talentId;

    public void WarpTo(Vector3 position, Quaternion rotation, Action? onFinished = null)
    {
        WarpToPosition(position, rotation);
        ShowNPC(immediately: UILoading.IsActive, onFinished);
    }

    protected override void WhenCreated() => InitBody(CharacterType.TalentNPC);
}
