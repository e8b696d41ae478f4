using Clipcaster.Game.Characters;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

/// <summary>A body part or garment of a character.</summary>
public sealed class ClipcasterBody : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }
    public string id_item { get; set; } = "";
    public int body { get; set; }
    public ESex sex { get; set; }
}
