namespace Clipcaster.Game.DevTools;

/// <summary>What the player owns and is worth, to be changed at will.</summary>
public sealed class UICheatsPlayerProgress : Component
{
    [Authored]
    Template? numericCheat;

    [Authored]
    Template? tableCheat;

    /// <summary>The boxes hang on this object.</summary>
    [Authored]
    SceneObject? playerProgressAnchor;

    [Authored]
    List<CheatTemplate> playerProgresscheats = [];

    protected override void WhenStarted()
    {
        foreach (var cheat in playerProgresscheats)
            if (cheat.templateType == CheatTemplateType.Table)
                tableCheat?.Instantiate<UICheatsBoxXlsModifier>(playerProgressAnchor)?.InitCheat("Variable");
            else if (cheat.templateType == CheatTemplateType.Numeric)
                numericCheat
                    ?.Instantiate<UICheatsBoxNumeric>(playerProgressAnchor)
                    ?.InitCheat(cheat, cheat.type.ToString(), GetNumericCheatChangeCallback(cheat.type), GetNumericCheatAddCallback(cheat.type));
    }

    static Action<float>? GetNumericCheatChangeCallback(CheatType type)
    {
        var data = DataManager.get;
        return type switch
        {
            CheatType.Money => data.money.SetMoney,
            CheatType.Subs => value => data.vidoraChannel.AddFollowers((int)value - data.vidoraChannel.followers),
            CheatType.Energy => value => data.energy.ModifyEnergy(value - data.energy.CurrentEnergy),
            CheatType.VexoTickets => value => data.vexoTicketsManager.SetVexoTickets((int)value),
            CheatType.TalenPoints => value => data.talentPoints.SetTalentPoints((int)value),
            _ => null,
        };
    }

    static Action<float>? GetNumericCheatAddCallback(CheatType type)
    {
        var data = DataManager.get;
        return type switch
        {
            CheatType.Money => data.money.AddMoney,
            CheatType.Subs => value => data.vidoraChannel.AddFollowers((int)value),
            CheatType.Energy => value => data.energy.ModifyEnergy(value),
            CheatType.VexoTickets => value => data.vexoTicketsManager.AddVexoTickets((int)value),
            CheatType.TalenPoints => value => data.talentPoints.AddTalentPoints((int)value),
            _ => null,
        };
    }
}
