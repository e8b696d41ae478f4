using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Npcs;

/// <summary>Lets only some of a group of spawners work, by chance.</summary>
public class NPCSpawnerHandler : Component
{
    /// <summary>Whether to let any number of them work but all; otherwise as many as the two bounds allow.</summary>
    [Authored]
    bool randomSimpleWay,
        randomBetweenWay = true;

    [Authored]
    int minNPCs,
        MaxNPCs = 2;

    [Authored]
    protected List<NPCSpawner> NPCSpawners = [];

    public void SpawnNPCsRandomly(int count)
    {
        var shuffled = NPCSpawners.ToList();
        shuffled.Shuffle();
        for (int i = 0; i < shuffled.Count; i++)
        {
            shuffled[i].Enabled = i < count;
            shuffled[i].Object.SetActive(i < count);
        }
    }

    protected override void WhenEnabled()
    {
        int most = Math.Min(MaxNPCs, NPCSpawners.Count);
        if (randomSimpleWay)
            SpawnNPCsRandomly(Host.Random.Range(0, NPCSpawners.Count));
        else if (randomBetweenWay)
            SpawnNPCsRandomly(Host.Random.Range(Math.Min(minNPCs, most), most + 1));
    }
}

/// <summary>First shares out among its spawners the guests whose mission the player has won.</summary>
public sealed class NPCSpawnerTalentHandler : NPCSpawnerHandler
{
    /// <summary>For each guest, the mission that has to be won.</summary>
    [Authored]
    Dictionary<ClipcasterID, MissionLogic> talentDatas = [];

    protected override void WhenCreated()
    {
        if (DataManager.get.db == null)
            return;
        var guests = talentDatas.Where(guest => TalentData.IsWon(guest.Value)).Select(guest => guest.Key).ToList();
        guests.Shuffle();
        for (int i = 0; i < NPCSpawners.Count; i++)
            NPCSpawners[i].TalentId = guests.ElementAtOrDefault(i);
    }
}
