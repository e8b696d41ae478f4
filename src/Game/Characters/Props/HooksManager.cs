using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Hangs things on a body: props that an animation brings along, for as long as that lasts, and the item carried in both
/// arms.
/// </summary>
public sealed class HooksManager : Component
{
    public const string KEY_PELVIS = "Bip001 Pelvis",
        KEY_HEAD = "Bip001 Head",
        KEY_SPINE = "Bip001 Spine2",
        KEY_LHAND = "Bip001 L Hand",
        KEY_RHAND = "Bip001 R Hand",
        KEY_LFOOT = "Bip001 L Foot",
        KEY_RFOOT = "Bip001 R Foot";

    const string BigBox = "item_box_bigitems";

    /// <summary>Larger things are carried in a box: width, height, depth in metres.</summary>
    static readonly Vector3 largestCarried = new(0.8f, 1, 0.8f);

    /// <summary>
    /// The hand holds a meal by its rim, at this share of its height. So the fingers stay out of the soup, and with the hand
    /// beside the mouth the soup is right before it.
    /// </summary>
    const float GripHeight = 0.65f;

    readonly List<SceneObject> tempSpawnedHooks = [];

    /// <summary>Props that are there for good, and only show while a clip asks for them.</summary>
    readonly Dictionary<HooksDefinitionScriptable, List<ModelRenderer>> kept = [];
    readonly RepeatedTask hold;
    HooksDefinitionScriptable? defActive;
    bool preserveHooksOnNextChange;

    [Authored]
    public SceneObject hook1 = null!,
        hook2 = null!,
        hook3 = null!,
        hook4 = null!,
        head = null!,
        mouth = null!,
        handL = null!,
        handR = null!;

    /// <summary>The carry point; its first child is where the carried item stands.</summary>
    [Authored]
    public SceneObject itemEquippedTransform = null!;

    public HooksManager() => hold = new(this, Hold());

    public SceneObject? Pelvis_bone { get; private set; }
    public SceneObject? Head_bone { get; private set; }
    public SceneObject? Spine2_bone { get; private set; }
    public SceneObject? LHand_bone { get; private set; }
    public SceneObject? RHand_bone { get; private set; }
    public SceneObject? LFoot_bone { get; private set; }
    public SceneObject? RFoot_bone { get; private set; }

    /// <summary>The carried item as it is shown.</summary>
    public SceneObject? EquippedItemInstance { get; private set; }

    public bool HasItemEquipped => EquippedItemInstance.Exists();

    /// <summary>Set while an anchor provides the props itself.</summary>
    public bool ignoreAnimationHookEvent { get; set; }

    public void LoadBonesHooks()
    {
        Pelvis_bone = Bone(KEY_PELVIS);
        Head_bone = Bone(KEY_HEAD);
        Spine2_bone = Bone(KEY_SPINE);
        LHand_bone = Bone(KEY_LHAND);
        RHand_bone = Bone(KEY_RHAND);
        LFoot_bone = Bone(KEY_LFOOT);
        RFoot_bone = Bone(KEY_RFOOT);

        SceneObject? Bone(string name) => FindLast(Object, name);
    }

    /// <summary>Clips call this to bring props along. They stay until the state ends, or the next one that asks for the same.</summary>
    public void SpawnHooksDefinition(HooksDefinitionScriptable? scriptable)
    {
        if (ignoreAnimationHookEvent)
            return;
        var animator = Object.GetInParents<Animator>();
        if (scriptable == null)
        {
            string clips = string.Concat(animator?.CurrentClips.Select(clip => $" :: Active clip = \"{(clip == "" ? "name-null" : clip)}\"") ?? []);
            Log.Error("HooksDefinitionScriptable is null" + clips, this);
            return;
        }
        if (scriptable == defActive)
        {
            preserveHooksOnNextChange = true;
            return;
        }
        hold.Stop();
        if (Object.Parent is { } owner && (owner.Name.Contains("Player") || owner.GetInParents<CustomThirdPersonUserControl>() != null))
            UnequipItem();
        DespawnHooks();
        defActive = scriptable;
        if (kept.ContainsKey(scriptable))
            ShowKept(true);
        else
            scriptable.hooksDefinition.SpawnHooks(this);
        if (animator != null)
            hold.Start();
    }

    /// <summary>Makes these props now and hides them, for somebody who takes them out again and again.</summary>
    public void Keep(HooksDefinitionScriptable props)
    {
        DespawnHooks();
        props.hooksDefinition.SpawnHooks(this);
        kept[props] = [.. tempSpawnedHooks.SelectMany(prop => prop.GetAllInChildren<ModelRenderer>())];
        kept[props].ForEach(model => model.Visible = false);
        tempSpawnedHooks.Clear();
    }

    public SceneObject? SpawnHook(SceneObject? hook, Template? prefab)
    {
        if (!hook.Exists() || prefab == null)
            return null;
        var prop = prefab.Instantiate(hook);
        prop.Name = prefab.Name;
        prop.ResetPose();
        prop.SetLayerOfAll(hook.Layer);
        tempSpawnedHooks.Add(prop);
        return prop;
    }

    /// <summary>Shows what one eats or drinks, for as long as that lasts.</summary>
    public void HoldMeal(Item item)
    {
        hold.Stop();
        DespawnHooks();
        var bounds = item.Object.MeasureModels();
        var grip = new Vector3(bounds.Min.X + 0.01f, float.Lerp(bounds.Min.Y, bounds.Max.Y, GripHeight), bounds.Centre.Z) - item.Object.Position;
        var meal = item.Instantiate(handR).Object;
        meal.SetLayerOfAll(handR.Layer);
        tempSpawnedHooks.Add(meal);
        meal.Add(new HeldMeal(mouth, grip));
        hold.Start();
    }

    public void DespawnHooks()
    {
        ShowKept(false);
        defActive = null;
        for (int i = tempSpawnedHooks.Count - 1; i >= 0; i--)
            tempSpawnedHooks[i].OrNull()?.Destroy();
        tempSpawnedHooks.Clear();
    }

    /// <summary>Shows an item in the arms, large ones as a box.</summary>
    public void EquipItem(Item item)
    {
        UnequipItem();
        if (itemEquippedTransform.Children.FirstOrDefault() is not { } anchor)
            return;
        var size = item.Object.MeasureModels().Size;
        if (size.X <= largestCarried.X && size.Y <= largestCarried.Y && size.Z <= largestCarried.Z)
        {
            Carry(item.Instantiate(anchor).Object, anchor, new Vector3(-0.125f * item.width, 0, -0.125f * item.height));
            return;
        }
        if (Inventory.LoadItemPrefab(BigBox) is not { } box)
            return;
        var centre = box.GetCenterOffset();
        Carry(box.Instantiate(anchor).Object, anchor, new Vector3(-centre.X, 0, -centre.Z));
    }

    public void UnequipItem()
    {
        EquippedItemInstance.OrNull()?.Destroy();
        EquippedItemInstance = null;
    }

    protected override void WhenCreated() => LoadBonesHooks();

    protected override void WhenDisabled()
    {
        hold.Stop();
        DespawnHooks();
    }

    void ShowKept(bool isShown)
    {
        if (defActive != null && kept.TryGetValue(defActive, out var models))
            foreach (var model in models)
                model.Visible = isShown;
    }

    IEnumerable<Wait?> Hold()
    {
        var animator = Object.GetInParents<Animator>()!;
        do
        {
            preserveHooksOnNextChange = false;
            // The request may come while the body still fades into the state that wants the props.
            while (animator.Exists() && (animator.IsInTransition() || !animator.IsActive))
                yield return Wait.EndOfFrame;
            int state = animator.CurrentStateHash;
            while (animator.Exists() && animator.IsActive && !animator.IsInTransition() && animator.CurrentStateHash == state)
                yield return Wait.EndOfFrame;
        } while (preserveHooksOnNextChange && animator.Exists());
        DespawnHooks();
    }

    void Carry(SceneObject thing, SceneObject anchor, Vector3 place)
    {
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (place, Quaternion.Identity, Vector3.One);
        thing.SetLayerOfAll(anchor.Layer);
        foreach (var obstacle in thing.GetAllInChildren<NavObstacle>(includeInactive: true))
            obstacle.Enabled = false;
        EquippedItemInstance = thing;
    }

    static SceneObject? FindLast(SceneObject item, string name)
    {
        for (int i = item.Children.Count - 1; i >= 0; i--)
            if (item.Children[i] is { IsDestroyed: false, ActiveSelf: true } child && FindLast(child, name) is { } found)
                return found;
        return item.Name == name ? item : null;
    }
}
