using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>Stands a dummy of the player's build here, dressed anew at each visit in what a catalogue offers.</summary>
public sealed class MannequinSpawner : QuorelInitializer
{
    [Authored]
    StoreCatalogue catalogueSets = null!;

    [Authored]
    AnimationDefinition pose = new();

    protected override void InitImpl()
    {
        var sex = DataManager.get.clipcaster.sex;
        var offer = catalogueSets.GetAvailableItems(sex, TimeManager.get.Time);
        if (offer.Count == 0)
        {
            // Hides the stand too, which is the parent.
            Object.Parent?.SetActive(false);
            return;
        }
        var dummy = sex == ESex.Female ? SpawnerManager.get.manequinFullBodyFemale : SpawnerManager.get.manequinFullBodyMale;
        dummy.Instantiate<MannequinController>(Object)!.Setup(offer, pose.animation);
    }
}
