using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

/// <summary>The player's money. The amount itself lives in the save row.</summary>
public sealed class MoneyDataManager
{
    [Authored]
    GenericEvent moneyChangedEvent = null!;

    [Authored]
    float m_maxMoney = float.MaxValue;

    static SaveGame? Row => DataManager.get.saveGame;

    public float GetMoney() => Row?.money ?? 0;

    public void SetMoney(float value)
    {
        if (Row is { } row)
            row.money = Math.Clamp(value, 0, m_maxMoney);
        moneyChangedEvent.Broadcast();
    }

    public void AddMoney(float inc) => SetMoney(GetMoney() + inc);

    public bool CanSpendMoney(float money) => Row != null && money <= GetMoney();

    /// <summary>Pays if there is enough.</summary>
    public bool SpendMoney(float inc)
    {
        if (!CanSpendMoney(inc))
            return false;
        AddMoney(-inc);
        SoundManager.get.PlaySound("money_spend", 0, 1);
        return true;
    }
}
