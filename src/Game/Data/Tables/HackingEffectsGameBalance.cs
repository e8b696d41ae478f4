namespace Clipcaster.Game.Data.Tables;

/// <summary>How long a hacker attack lasts.</summary>
public sealed class HackingEffectsGameBalance : DAOData<HackerEffect>
{
    public int hours_hacking_lasts { get; init; }
}
