using Clipcaster.Engine.Graphs;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Gives some garment of a type that the player does not own yet, if there is one.</summary>
public sealed class UnlockAnyDressItemAction : SentenceNode
{
    readonly SentencePort next = new(),
        ownsAll = new();

    [Authored]
    InventoryItemType type;

    public override void Execute() => ExecutePort(Data.inventory.UnlockAnyItemType(type) != null ? next : ownsAll);
}

public sealed class UnlockCollectionAction : ActionNode
{
    [Provides]
    readonly InPort<ItemCollection> _collection = new();

    public override void ExecuteAction() => Data.inventory.UnlockItemCollection(_collection.Value);
}

public sealed class UnlockItemSet : ActionNode, IChecked
{
    [Authored, Provides]
    string itemSet = "";

    public override void ExecuteAction() => Data.inventory.UnlockItemSet(itemSet);

    protected override string? FindProblem() => Needs(itemSet != "", "its itemSet");

    string? IChecked.FindProblem() => KnownNames.Missing("item set", itemSet, KnownNames.Current.Tables.ItemSets.GetIdsList());
}

/// <summary>Gives a card, and tells the player unless they had it.</summary>
public sealed class UnlockReactionAction : ActionNode
{
    [Authored, Provides]
    Reaction reaction = null!;

    public override void ExecuteAction() => Data.db.ReactionUnlocked.UnlockAndAnnounce(reaction, Now.Value + 1);
}

public sealed class UnlockWorldmapSpotAction : ActionNode
{
    [Authored]
    EMapSpot spot;

    public override void ExecuteAction() => Data.worldMap.AddMapSpot(spot, sendNotification: true);

    protected override string? FindProblem() => Needs(spot != EMapSpot.None, "its spot");
}

/// <summary>Teaches a screenplay. Whoever paid for the same lesson gets the talent points back.</summary>
public sealed class UnlockScreenplayAction : ActionNode
{
    [Authored, Provides]
    Screenplay screenplay = null!;

    public override void ExecuteAction()
    {
        if (!Data.db.ScreenplayDiscovery.IsDiscovered(screenplay.Name))
            screenplay.Discover();
        else if (Data.ScreenplayTrees.GetScreenplayNode(screenplay) is { talentPointsCost: > 0 and var paid })
        {
            Data.talentPoints.AddTalentPoints(paid);
            NotificationManager.get.AddNotice("_notice_lesson_known");
        }
    }
}

/// <summary>Lets the player choose a song from now on.</summary>
public sealed class UnlockPlayableMusic : ActionNode
{
    [Authored, Provides]
    string nameID = "";

    public override void ExecuteAction()
    {
        Data.db.AudioPlayables.Unlock(nameID);
        NotificationManager.get.AddNotice(LocaleManager.getLiteral("_ui_jukebox_new", nameID));
    }

    protected override string? FindProblem() => Needs(nameID != "", "its nameID");
}

/// <summary>Somebody teaches the player a dance.</summary>
public sealed class UnlockDanceAction : ActionNode
{
    [Authored, Provides]
    DanceID danceID;

    [Authored]
    public ClipcasterID clipcasterGiver { get; private set; }

    public override void ExecuteAction() => GameStateUnlockDance.Teach(danceID, clipcasterGiver);
}
