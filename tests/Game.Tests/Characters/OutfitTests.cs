using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Tests.Items;
using SkiaSharp;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Tests.Characters;

public sealed class OutfitTests : IDisposable
{
    readonly ItemGame game = new();
    readonly PlayerCustomizer body;

    public OutfitTests() => body = Make();

    public void Dispose() => game.Dispose();

    static PlayerCustomizer Make() => GameHost.Current.Assets.Load<Template>("Woman")!.Instantiate<PlayerCustomizer>()!;

    void Wear(params string[] items) => body.LoadCustomization(items.Select(item => new ItemID(item)), initEquippedParts: true);

    string Shown() => string.Join(' ', BodyPart.CharacterParts.Where(body.IsActive).Select(type => type.ToString()));

    [Theory]
    [InlineData("item_torso_hoodie item_legs_jeans item_shoes_boots item_hair_bob", "Hair Torso Legs Shoes")]
    [InlineData("item_hair_bob item_hat_cap item_dress_summer", "Hat Dress Shoes")]
    [InlineData("item_dress_summer item_legs_jeans", "Torso Legs Shoes")]
    [InlineData("item_hat_cap item_hair_bob item_hat_none item_glasses_round", "Hair Glasses Torso Legs Shoes")]
    [InlineData("", "Torso Legs Shoes")]
    public void What_does_not_go_together_is_hidden(string items, string shown)
    {
        Wear(items.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(shown, Shown());
    }

    [Fact]
    public void A_mask_for_the_eyes_alone_goes_with_a_hat()
    {
        game.Load("###ItemData\nid\ttype\tsex\tasset_key\ntest_mask\tMask\t3\ttest_mask\n");
        var assets = GameHost.Current.Assets;
        assets.Put(
            "test_mask",
            assets.ReadText(
                "<Object name='test_mask'><Item /><ItemActionClothes specialCase='true' /><Object name='Cosmetic'><Object name='Worn' /></Object></Object>"
            )!
        );
        Wear("test_mask", "item_hat_cap", "item_hair_bob");
        Assert.Equal("Mask Hat Torso Legs Shoes", Shown());
        body.LoadBodyPart(new ItemID("item_glasses_round"));
        Assert.Equal("Hat Glasses Torso Legs Shoes", Shown());
    }

    [Fact]
    public void Skin_hair_and_face_take_the_colours_of_what_is_worn()
    {
        Wear("item_skin_woman", "item_legs_shorts", "item_hat_beanie", "item_beard_short");
        body.LoadBodyPart(new ItemID("item_skin_woman"), 5);
        body.LoadBodyPart(new ItemID("item_hair_bun"), 7);
        body.LoadBodyPart(new ItemID("item_eyes_almond"), 3);
        body.ActiveBodyPart(Hat, true);
        var skin = SKColor.Parse("#7A422B");
        var hair = SKColor.Parse("#8C3A30");
        Assert.Equal(skin, body.GetBodyPart(Legs)!.Rend!.ColourOf("_skin_legs"));
        var below = body.GetBodyPart(Hat)!.GameObj!.GetAllInChildren<SkinnedRenderer>().Single(part => part.Hat != null);
        Assert.Equal(("HairBun", hair), (below.Model!.Name, below.ColourOf("hair")));
        var face = body.Object.GetInChildren<Face>()!.Look;
        Assert.Equal((skin, hair, hair, EyeShape.Almond, SKColor.Parse("#2F7FC4")), (face.Skin, face.Brows, face.Beard, face.EyeShape, face.Eyes));
        Assert.Equal(face, body.FaceWith(Inventory.LoadItemPrefab("item_eyes_almond")!, 3));
    }

    [Fact]
    public void The_wardrobe_keeps_its_rows_and_the_outfit_comes_back()
    {
        game.Rows.AddItem(new ItemID("item_torso_polo"), space: InventorySpace.CurrentDressing, variant: 2, isItemBought: true);
        game.Rows.AddItem(new ItemID("item_torso_hoodie"), space: InventorySpace.CurrentDressing, equipped: true);
        int polo = game.Row("item_torso_polo", InventorySpace.CurrentDressing).id;
        Wear("item_skin_woman", "item_hair_long", "item_legs_skirt", "item_hat_cap");
        body.LoadBodyPart(new ItemID("item_torso_polo"), 4);
        body.SaveCurrentCustom(deletePreviousClothes: false);

        var row = game.Row("item_torso_polo", InventorySpace.CurrentDressing);
        Assert.Equal((polo, true, true, 4), (row.id, row.equiped, row.is_item_bought, row.skin_variant));
        Assert.False(game.Row("item_torso_hoodie", InventorySpace.CurrentDressing).equiped);
        Assert.NotNull(game.Row("item_legs_nude", InventorySpace.CurrentDressing));

        var twin = Make();
        bool done = false;
        twin.LoadDBCustomization(() => done = true);
        Assert.True(done);
        // The hair waits under the hat.
        Assert.Equal(["Hair", "Hat", "Legs", "Shoes", "Skin", "Torso"], twin.EquippedParts.Keys.Select(type => type.ToString()).Order());
        Assert.Equal(4, twin.GetBodyPart(Torso)!.Variant);

        body.SaveCurrentCustom(deletePreviousClothes: true);
        Assert.Null(game.Row("item_torso_hoodie", InventorySpace.CurrentDressing));
    }

    [Fact]
    public void A_made_up_person_can_be_of_either_sex_in_turn()
    {
        var assets = GameHost.Current.Assets;
        assets.Put(
            "Anybody",
            assets.ReadText(
                "<Object name='Anybody'><NPCSpawnerCustom _cosmeticMale='Him' _cosmeticFemale='Her' /><Object name='Him' template='Man' /><Object name='Her' template='Woman' /></Object>"
            )!
        );
        var person = assets.Load<Template>("Anybody")!.Instantiate<NPCSpawnerCustom>()!;
        foreach (var sex in (ESex[])[ESex.Female, ESex.Male, ESex.Female])
        {
            bool done = false;
            person.ActivateGeneratedCosmetic(
                sex,
                [new("item_hair_bob")],
                [Hair, Torso],
                [Hat],
                [new("item_torso_polo"), new("item_dress_summer"), new("item_food_sandwich")],
                default,
                out var shown,
                () => done = true
            );
            Assert.True(done);
            Assert.Equal(sex == ESex.Male ? "Him" : "Her", shown!.Name);
            Assert.Equal(
                ["Hair", "Torso"],
                shown
                    .GetInChildren<PlayerCustomizer>()!
                    .EquippedParts.Where(part => !part.Value.ID.ToString().Contains("nude"))
                    .Select(part => part.Key.ToString())
                    .Order()
            );
        }
    }

    [Fact]
    public void Props_stay_for_the_state_that_brought_them_and_a_carried_item_goes()
    {
        var hands = body.Get<HooksManager>()!;
        var animator = body.Get<Animator>()!;
        hands.EquipItem(Inventory.LoadItemPrefab("item_torso_polo")!);
        Assert.True(hands.HasItemEquipped);
        body.Object.Parent = new SceneObject("Player");

        animator.CrossFade("Phone", 0.2f);
        game.Play(1);
        Assert.NotNull(body.Object.Find("PhoneProp"));
        Assert.False(hands.HasItemEquipped);
        animator.CrossFade("PhoneCall", 0.2f);
        game.Play(1);
        Assert.NotNull(body.Object.Find("PhoneProp"));
        animator.CrossFade("Grounded", 0.2f);
        game.Play(1);
        Assert.Null(body.Object.Find("PhoneProp"));
    }

    [Fact]
    public void Somebody_tall_sits_on_the_same_seat_and_an_outfit_without_a_build_has_the_usual_one()
    {
        var skeleton = body.Get<Skeleton>()!;
        var usual = Heights();
        Wear("item_build_tall", "item_head_round");
        var tall = Heights();
        Assert.InRange(tall.Standing - usual.Standing, 0.04f, 0.1f);
        Assert.Equal(usual.Sitting, tall.Sitting, 0.02f);
        Wear();
        Assert.Equal((usual, Vector3.One), (Heights(), skeleton.HeadBuild));

        (float Standing, float Sitting) Heights() => (HipsIn("Grounded"), HipsIn("Sit"));

        float HipsIn(string animation)
        {
            body.Get<Animator>()!.Play(animation);
            game.Play(0.1f);
            return skeleton.PlaceOf(Bone.Pelvis).Y;
        }
    }

    [Fact]
    public void Both_hands_hold_what_is_carried_and_the_head_follows_whom_it_looks_at()
    {
        var hands = body.Get<HooksManager>()!;
        var skeleton = body.Get<Skeleton>()!;
        hands.EquipItem(Inventory.LoadItemPrefab("item_box_bigitems")!);
        var friend = new SceneObject("Friend") { Position = new(2, 1.4f, 2) };
        body.Get<IkControl>()!.SetTargetLookAt(friend);
        game.Play(0.2f);
        float turning = Look();
        game.Play(1);
        Assert.InRange(turning, 1, Look() - 5);
        Assert.InRange(Look(), 25, 45);
        var box = hands.EquippedItemInstance!.Parent!.Position;
        Assert.All([Bone.LHand, Bone.RHand], hand => Assert.InRange(Vector3.Distance(skeleton.PositionOf(hand), box), 0.1f, 0.2f));

        float Look() => Yaw(skeleton);
    }

    static float Yaw(Skeleton body)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, body.TurnOf(Bone.Head));
        return MathF.Atan2(forward.X, forward.Z) * 180 / MathF.PI;
    }

    [Fact]
    public void The_head_never_jerks_whoever_comes_and_goes()
    {
        var (skeleton, eyes) = (body.Get<Skeleton>()!, body.Get<IkControl>()!);
        var left = new SceneObject("Left") { Position = new(2, 1.4f, 2) };
        var right = new SceneObject("Right") { Position = new(-2, 1.4f, 2) };
        game.Play(0.1f);
        float before = Yaw(skeleton);
        // Somebody else before the head has turned all the way, back again, and gone all at once.
        foreach (
            var change in (Action[])
                [
                    () => eyes.SetTargetLookAt(left),
                    () => eyes.SetTargetLookAt(right),
                    () => eyes.SetTargetLookAt(left),
                    () => { },
                    () => { },
                    left.Destroy,
                    () => { },
                    () => { },
                ]
        )
        {
            change();
            for (int frame = 0; frame < 12; frame++)
            {
                game.Play(1 / 30f);
                float now = Yaw(skeleton);
                Assert.InRange(now - before, -6, 6);
                before = now;
            }
        }
        Assert.InRange(before, -5, 5);
    }

    [Fact]
    public void What_is_picked_up_vanishes_in_a_puff_that_can_be_used_again()
    {
        var picker = body.Get<CharacterItemsPicker>()!;
        var polo = Inventory.LoadItemPrefab("item_torso_polo")!;
        for (int i = 0; i < 2; i++)
        {
            picker.Item = polo;
            body.Get<Animator>()!.Play("PickUpFromTable");
            game.Play(0.6f);
            Assert.Single(GameHost.Current.Scenes.FindAll<ParticleEmitter>());
            game.Play(0.9f);
            Assert.Null(picker.Item);
        }
        Assert.Single(GameHost.Current.Scenes.FindAll<ParticleEmitter>(includeInactive: true));
    }

    [Fact]
    public void A_second_fade_takes_over_and_both_end_with_it()
    {
        var fade = body.Get<PlayerVisibility>()!;
        var ended = new List<string>();
        fade.Vanish(isHide: true, () => ended.Add("out"));
        game.Play(0.3f);
        Assert.InRange(fade.vanish, 0.6f, 0.9f);
        fade.Vanish(isHide: false, () => ended.Add("in"));
        game.Play(0.3f);
        Assert.Empty(ended);
        game.Play(0.2f);
        Assert.Equal((0, 2), (fade.vanish, ended.Count));
        Assert.Equal(0, body.Get<Skeleton>()!.Vanish);
    }

    [Fact]
    public void What_the_hands_took_up_dissolves_with_the_body()
    {
        var hands = body.Get<HooksManager>()!;
        hands.EquipItem(Clipcaster.Game.Items.Inventory.LoadItemPrefab("item_box_bigitems")!);
        game.Play(0.1f);
        body.Get<PlayerVisibility>()!.Vanish(isHide: true);
        game.Play(0.5f);
        Assert.Equal(1, hands.EquippedItemInstance!.GetInChildren<Clipcaster.Engine.Rendering.ModelRenderer>()!.Vanish);
    }

    [Fact]
    public void Who_was_saved_in_a_dress_has_legs_under_a_top()
    {
        Wear("item_dress_summer");
        body.SaveCurrentCustom(deletePreviousClothes: false);
        body.LoadDBCustomization();
        body.LoadBodyPart(new ItemID("item_torso_polo"));
        Assert.Equal("Torso Legs Shoes", Shown());
    }

    [Fact]
    public void Two_who_share_an_emotion_each_look_back_at_their_own()
    {
        var shrug = (DialogueEmotion)
            GameHost.Current.Assets.ReadText(
                "<DialogueEmotion><animation animator='AC_Main_Player' animation='Grounded' ignoreLookAt='true' /></DialogueEmotion>"
            )!;
        var people = new[] { body, Make() }
            .Select(person => (Eyes: person.Get<IkControl>()!, Animator: person.Get<Animator>(), Friend: new SceneObject("Friend")))
            .ToList();
        foreach (var (eyes, animator, friend) in people)
        {
            eyes.SetTargetLookAt(friend);
            shrug.animation.ReplaceAnimatorAndPlay(animator, ESex.Female);
            Assert.Null(eyes.GetTargetLookAt());
        }
        foreach (var (eyes, animator, friend) in people)
        {
            shrug.animation.RestorePrevAnimatorController(animator);
            Assert.Same(friend, eyes.GetTargetLookAt());
        }
    }
}
