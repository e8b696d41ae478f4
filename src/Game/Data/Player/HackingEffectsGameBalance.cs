namespace Clipcaster.Game.Data;

/// <summary>How long a hacker attack lasts.</summary>
public sealed class HackingEffectsGameBalance : DAOData<HackerEffect>
{
    public int hours_hacking_lasts { get; init; }
}

public sealed class HackingEffectsGameBalanceDAO(DAO db) : DAOTable<HackingEffectsGameBalance, HackerEffect>(db, isReadOnly: true);
