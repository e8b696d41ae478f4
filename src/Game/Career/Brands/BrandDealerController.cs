using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>The seat on a sofa where a dealer waits to be spoken to.</summary>
public sealed class BrandDealerController : Component
{
    /// <summary>The number of the sofa; dealers take the lowest free one.</summary>
    [Authored]
    public int sofa { get; private set; }

    [Authored]
    PositionAnchor seat = null!;

    /// <summary>Offers the talk while somebody sits here.</summary>
    [Authored]
    SceneObject offer = null!;

    BrandDealerData dealer = null!;

    public RandomCharacterController? Person { get; private set; }

    public void Initialize(BrandDealerData data)
    {
        dealer = data;
        Person = NPCManager.get.randomNPC.SpawnOneRandomCharacter(offer.Position, Object.Rotation, data.Definition, placeOnNavmesh: false);
        offer.SetActive(Person != null);
        SitDown();
    }

    /// <summary>Lets the dealer get up and turn to the player before the talk, and sit down again after it.</summary>
    public void OnInteractionExecute()
    {
        GameStateManager.get.LockInputIfIdle(hasToLock: true, LockInputPriority.Low);
        Person!
            .Get<Attention>()!
            .Face(
                PlayerManager.get.Player!,
                () =>
                {
                    GameStateManager.get.LockInputIfIdle(hasToLock: false, LockInputPriority.Low);
                    NPCManager.get.brandDealerNPC.Talk(dealer, Person, SitDown);
                }
            );
    }

    void SitDown()
    {
        if (Person.Exists() && !Person.charBase.isAnchored)
            Person.charBase.MoveToPositionAnchor(seat, null);
    }
}
