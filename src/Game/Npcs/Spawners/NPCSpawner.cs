using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Puts one person where it stands and keeps them there until it goes itself: somebody made up on the spot, a passer-by, one
/// of the town's people or a guest. The <see cref="SpawnFeature"/>s beside it give them something to do.
/// </summary>
public sealed class NPCSpawner : QuorelInitializer
{
    const float MetresToMakeWay = 3;

    /// <summary>Metres between somebody who appears and the player who stands there.</summary>
    const float Elbowroom = 0.8f;

    /// <summary>Whether the person looks at nobody.</summary>
    [Authored]
    bool ignoreLookAt;

    /// <summary>Of the four kinds, the first that is asked for counts.</summary>
    [Authored]
    bool SpawnCustomNPC,
        SpawnRandomNPC,
        SpawnStoryNPC,
        SpawnTalentNPC;

    [Authored]
    CullingMode CullingMode;

    /// <summary>The person's sex; drawn by chance if it isn't one of the two.</summary>
    [Authored]
    ESex CustomNPCSex;

    [Authored]
    GeneratedOutfit outfit = new();

    /// <summary>What the passer-by has to be like. At least one of the three needs a value.</summary>
    [Authored]
    RandomNPCAge RandomNPCAge;

    [Authored]
    RandomNPCDressing RandomNPCDressing;

    [Authored]
    ESex RandomNPCSex;

    [Authored]
    bool canInteract = true;

    /// <summary>Whether the passer-by stands exactly here, even where nobody can walk.</summary>
    [Authored]
    bool disableNavMesh;

    /// <summary>A name for the passer-by. One who has it already is brought here.</summary>
    [Authored]
    string keyIdentifier = "";

    /// <summary>Spawners of one group share out the looks evenly.</summary>
    [Authored]
    string? RandomGroupId;

    [Authored]
    ClipcasterID StoryNPCId;

    /// <summary>Whether they come only from the <see cref="minimumRelation"/> on.</summary>
    [Authored]
    bool useRelationLevel;

    [Authored]
    SocialRelationLevel minimumRelation = SocialRelationLevel.Unknown;

    /// <summary>Whether to place the owner of the channel at the <see cref="Rank"/>.</summary>
    [Authored]
    bool SpawnChannelOwner;

    [Authored]
    int Rank = 1;

    /// <summary>Whether to place the player's closest friend within the levels, or the one so many places behind.</summary>
    [Authored]
    bool SpawnFriend;

    [Authored]
    int FriendIndex;

    [Authored]
    SocialRelationLevel minRelationLevel,
        maxRelationLevel = SocialRelationLevel.Married;

    [Authored]
    List<ClipcasterID> excludeList = [];

    /// <summary>A guest's position counts from this point, such as the home's door, which moves when the home grows.</summary>
    [Authored]
    WalkPointName? relativeTo;

    CharacterBase? placed;

    [Authored]
    public ClipcasterID TalentId { get; set; }

    [Authored]
    public AuthoredEvent<SceneObject> OnSpawn { get; private set; } = new();

    [Authored]
    public AuthoredEvent<SceneObject> OnDespawn { get; private set; } = new();

    static DAO Db => DataManager.get.db;
    static RandomNPCManager Passersby => NPCManager.get.randomNPC;

    public CharacterBase? GetNPCSpawnedCharacterBase() => placed.OrNull();

    /// <summary>Puts another of the town's people here, in place of whoever it has.</summary>
    public void Respawn(ClipcasterID storyNPC)
    {
        Unload();
        (SpawnCustomNPC, SpawnRandomNPC, SpawnStoryNPC, StoryNPCId) = (false, false, true, storyNPC);
        Place(LoadStoryNPC());
    }

    /// <summary>Lets the person go in sight of the player; one who was made for the spot fades away.</summary>
    public void Dismiss()
    {
        if (Object.GetInChildren<NPCSpawnerCustom>() != null)
            placed.OrNull()?.VanishOrShow(isHide: true, immediately: false);
        else
            Unload();
    }

    protected override void InitImpl()
    {
        if (!IsActive)
            return;
        if (SpawnChannelOwner)
            ChooseByChannelOwner();
        else if (SpawnFriend)
            ChooseByFriendship();

        if (SpawnCustomNPC)
            Place(LoadGeneratedNPC());
        else if (SpawnRandomNPC)
            Place(LoadRandomNPC());
        else if (SpawnStoryNPC)
            Place(LoadStoryNPC());
        else if (SpawnTalentNPC)
            Place(LoadTalentNPC());
        else
        {
            // A spawner of friends may find none; only other kinds are an author's mistake.
            if (!SpawnFriend)
                Log.Error("No NPC type is selected so no NPC will be spawned", this);
            Object.SetActive(false);
        }
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Unload();
    }

    void ChooseByChannelOwner()
    {
        var channel = Db.Channel.First(row => row.ranking == Rank);
        SpawnRandomNPC = false;
        SpawnStoryNPC = channel is { owner: not ClipcasterID.Random };
        SpawnCustomNPC = !SpawnStoryNPC;
        StoryNPCId = channel?.owner ?? ClipcasterID.None;
        CustomNPCSex = Db.RandomNameGenerator.GetRandomNameSex(channel?.name ?? "");
    }

    void ChooseByFriendship()
    {
        var friend = DataManager
            .get.relations.GetContactsList(minRelationLevel)
            .Where(character => character.relation_level <= maxRelationLevel && !excludeList.Contains(character.id))
            .OrderByDescending(character => character.relation_level)
            .ElementAtOrDefault(FriendIndex);
        (SpawnCustomNPC, SpawnRandomNPC, SpawnStoryNPC, StoryNPCId) = (false, false, friend != null, friend?.id ?? ClipcasterID.None);
    }

    CharacterBase LoadGeneratedNPC()
    {
        var sex = CustomNPCSex is ESex.Male or ESex.Female ? CustomNPCSex : Host.Random.Pick([ESex.Male, ESex.Female]);
        var holder = NPCManager.get.customNPC.Instantiate<NPCSpawnerCustom>(Object)!;
        holder.ActivateGeneratedCosmetic(
            sex,
            outfit.GenerateBodyParts(sex),
            GeneratedOutfit.RequiredBodyPartTypes,
            GeneratedOutfit.OptBodyPartTypes,
            outfit.NPCBodyParts,
            CullingMode,
            out _
        );
        holder.Object.Position = SpotBesidePlayer();
        var body = holder.BringToLife(sex);
        // Whoever is given nothing of their own to say talks like everybody else here.
        if (canInteract && SceneManager.get.sceneConfig.OrNull()?.dialogueRandomNPC is { } smallTalk)
            SFDialogue.Offer(body, smallTalk, onlyEmptyHands: true);
        Appear(body);
        return body;
    }

    CharacterBase? LoadRandomNPC()
    {
        if (RandomNPCAge == 0 && RandomNPCDressing == 0 && RandomNPCSex == 0)
            return null;
        var person =
            Passersby.GetRandomNPC(keyIdentifier)
            ?? Passersby.SpawnOneRandomCharacter(
                Object.Position,
                Object.Rotation,
                Passersby.GetValidCosmetic(RandomNPCSex, RandomNPCAge, RandomNPCDressing, RandomGroupId),
                !disableNavMesh
            );
        if (person == null)
            return null;
        if (disableNavMesh)
            person.agent.agent!.Enabled = false;
        person.charBase.thirdPersonCharacter!.Warp(Object);
        if (keyIdentifier != "")
            Passersby.RegisterRandomNPC(keyIdentifier, person);
        Appear(person.charBase);
        person.charBase.interactive!.Enabled = canInteract;
        return person.charBase;
    }

    CharacterBase? LoadStoryNPC()
    {
        if (NPCManager.get.GetStoryNPCByID(StoryNPCId) is not { } npc || (useRelationLevel && npc.GetRelationLevel() < minimumRelation))
            return null;
        npc.LockStoryNPC(Object.Id, WalkManager.Scripted);
        npc.HideNPC(immediately: true);
        npc.WarpToPosition(SpotBesidePlayer(), Object.Rotation);
        npc.ShowNPC(immediately: UILoading.IsActive);
        return npc.CharBase;
    }

    CharacterBase? LoadTalentNPC()
    {
        var guest = NPCManager.get.GetTalentNPCByID(TalentId, createIfNotFound: true);
        var place = relativeTo == null ? Object.Position : Host.Scenes.FindObject(relativeTo.ToString())!.ToWorld(Object.LocalPosition);
        // At home the player's furniture may stand there.
        guest?.WarpTo(NavigationWorld.SamplePosition(place, MetresToMakeWay, out var ground) ? ground.Position : place, Object.Rotation);
        return guest?.CharBase;
    }

    /// <summary>The spot itself, unless the player happens to stand on it.</summary>
    Vector3 SpotBesidePlayer()
    {
        if (UILoading.IsActive || PlayerManager.get.Player.OrNull() is not { } player || Vector3.Distance(player.Position, Object.Position) >= Elbowroom)
            return Object.Position;
        foreach (var way in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitZ])
            if (NavigationWorld.SamplePosition(player.Position + way * Elbowroom, 0.2f, out var ground))
                return ground.Position;
        return Object.Position;
    }

    /// <summary>Fades in a person who is spawned while the player is in the place.</summary>
    static void Appear(CharacterBase body)
    {
        if (UILoading.IsActive)
            return;
        body.VanishOrShow(isHide: true, immediately: true);
        body.VanishOrShow(isHide: false, immediately: false);
    }

    void Place(CharacterBase? body)
    {
        placed = body;
        if (body == null)
            return;
        if (ignoreLookAt)
            body.ikControl!.Enabled = false;
        OnSpawn.Invoke(body.Object);
    }

    void Unload()
    {
        // When the game ends the NPCManager is gone, and there is nobody to return the body to.
        if (placed.OrNull() is not { } body || !NPCManager.get.Exists())
            return;
        placed = null;
        body.ikControl!.Enabled = true;
        OnDespawn.Invoke(body.Object);
        if (body.Get<StoryNPCController>() is { } local)
            local.UnlockStoryNPC(Object.Id, restorePosition: false, clearForcedDialogue: true);
        else if (body.Get<RandomCharacterController>() is { } passerby)
        {
            Passersby.RemoveRandomNPC(keyIdentifier);
            passerby.GoHome();
        }
        else if (body.Get<TalentNPCController>() is { } guest)
            guest.HideNPC(immediately: false);
        else
            Object.GetInChildren<NPCSpawnerCustom>()?.Object.Destroy();
    }
}
