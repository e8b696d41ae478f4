using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>The beginning of a new game: making a character, arriving, choosing a home.</summary>
public sealed class CreationTests : IDisposable
{
    TestGame game = TestGame.Start("Scenes/GameStart");

    public void Dispose() => game.Dispose();

    PlayerCustomizer Body => game.Scenes.FindAll<UICharacterRawImage>()[0].customizer!;

    string Worn(InventoryItemType type) => Body.GetBodyPart(type) is { } part ? $"{part.ID} {part.Variant}" : "";

    /// <summary>Opens a kind of things and clicks one of them, counted from 0.</summary>
    void Choose(string kind, int option)
    {
        game.Play(0.3f);
        game.Click(kind);
        game.Play(1);
        Click<UICharCreationItemToggle>(option);
    }

    void Click<T>(int number)
        where T : Component
    {
        game.Click(game.Scenes.FindAll<T>()[number].Get<Area>()!);
        game.Play(0.2f);
    }

    [Fact]
    public void What_is_worn_is_marked_and_a_hat_comes_back_after_the_hair_is_done()
    {
        game.WaitForScreen<UICharCreation>();
        game.Play(0.3f);
        game.Click("Build");
        game.Play(1);
        Assert.Equal([true, false, false, false], game.Scenes.FindAll<UICharCreationItemToggle>().Select(build => build.Object.Find("Chosen")!.ActiveSelf));
        game.Press(Key.Escape);
        Choose("Hat", 2);
        game.Press(Key.Escape);
        string hat = Worn(InventoryItemType.Hat);
        Choose("Hair", 5);
        Assert.False(Body.IsActive(InventoryItemType.Hat));
        game.Press(Key.Escape);
        Assert.Equal((hat, true), (Worn(InventoryItemType.Hat), Body.IsActive(InventoryItemType.Hat)));
    }

    [Fact]
    public void After_the_question_whether_to_keep_a_look_keys_go_on_from_where_the_player_was()
    {
        game.WaitForScreen<UICharCreation>();
        game.Play(0.3f);
        game.Click("Top");
        game.Play(1);
        foreach (string button in new[] { "Looks good", "Done", "No" })
        {
            game.Click(button);
            game.Play(0.5f);
        }
        game.Press(Key.Left);
        Assert.Equal("Top", EventSystem.Current.Selected?.Name);
    }

    [Fact]
    public void What_the_player_makes_of_themselves_arrives_in_their_home()
    {
        game.WaitForScreen<UICharCreation>();
        Choose("Body", 1);
        Assert.Equal("item_skin_woman -1", Worn(InventoryItemType.Skin));
        Click<UICharCreationVariantColorToggle>(4);
        game.Click("Looks good");
        Choose("Hair", 5);
        game.Press(Key.Escape);
        Choose("Top", 3);
        game.Press(Key.Y);
        game.Play(0.3f);
        string[] look = [Worn(InventoryItemType.Skin), Worn(InventoryItemType.Hair), Worn(InventoryItemType.Torso)];
        Assert.Equal(["item_skin_woman", "item_hair_long", "item_torso_overshirt"], look.Select(part => part.Split(' ')[0]));
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Click("Yes");

        // A look back at the mirror changes nothing, and one step too many is no loss.
        game.WaitForScreen<UICharRegister>();
        // The first press only ends the typing.
        game.Press(Key.Escape);
        game.Play(0.3f);
        game.Press(Key.Escape);
        game.WaitForScreen<UICharCreation>();
        game.Press(Key.Escape);
        game.Play(0.5f);
        game.Click("Stay");
        Assert.Equal(look, new[] { InventoryItemType.Skin, InventoryItemType.Hair, InventoryItemType.Torso }.Select(Worn));
        Choose("Top", 4);
        game.Press(Key.Y);
        game.Play(0.3f);
        look[2] = Worn(InventoryItemType.Torso);
        Assert.StartsWith("item_torso_pullover", look[2]);
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Click("Yes");

        game.WaitForScreen<UICharRegister>();
        game.Click("Done");
        game.Play(0.3f);
        Assert.Equal("", DataManager.get.clipcaster.name);
        Assert.True(game.Scenes.Find<UICharRegister>()!.Object.Find("NameMissing")!.ActiveSelf);
        game.TypeIn("  Ana Lee ");
        game.TypeIn("Ana makes soup");
        game.Play(0.3f);
        // From the first day back to the last.
        game.Click("Day");
        game.Press(Key.Left);
        game.Click("Season");
        game.Press(Key.Right);
        game.Play(0.2f);
        game.Click("Done");

        game.WaitForScreen<UITramWelcome>();
        game.PlayUntil(() => UIManager.get.currentScreen is UIHomeSelection);
        game.WaitForScreen<UIHomeSelection>();
        game.Click("Port");
        game.Click("Move in");
        game.WaitForPlace(SceneType.Home_Basic);
        game.PlayUntilLoaded();

        var player = DataManager.get.clipcaster;
        Assert.Equal(("Ana Lee", ESex.Female, 28, ESeasonOfYear.Summer), (player.name, player.sex, player.birthday_day, player.birthday_season));
        Assert.Equal("Ana makes soup", DataManager.get.vidoraChannel.name);
        Assert.Equal(Town.Port, DataManager.get.saveGame.current_town);
        Assert.All(["portrait", "portrait_oil"], picture => Assert.NotNull(SaveGamedataManager.get.GetTexture(GameManager.GameId, "portrait", picture)));
        var body = PlayerManager.get.PlayerCustomizer!;
        Assert.Equal(
            look,
            new[] { InventoryItemType.Skin, InventoryItemType.Hair, InventoryItemType.Torso }.Select(type =>
                $"{body.GetBodyPart(type)!.ID} {body.GetBodyPart(type)!.Variant}"
            )
        );
        // Besides what they left the mirror in, everybody has something to change into.
        Assert.Equal(
            ["item_torso_pullover", "item_torso_striped_tee"],
            DataManager
                .get.inventory.GetInventory(InventorySpace.CurrentDressing)
                .Where(row => row.type == InventoryItemType.Torso && row.id_item != "item_torso_nude")
                .Select(row => row.id_item)
                .Order()
        );
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    [Fact]
    public void Every_step_can_be_taken_back()
    {
        game.WaitForScreen<UICharCreation>();
        var looks = new Stack<string>();
        string Look() =>
            string.Join(
                ", ",
                BodyPart.CharacterParts.Where(type => Worn(type) != "" && (Body.IsActive(type) || PlayerCustomizer.IsMatPart(type))).Select(Worn)
            );
        looks.Push(Look());
        game.Press(Key.X);
        game.Play(0.2f);
        looks.Push(Look());
        Choose("Body", 1);
        game.Press(Key.Escape);
        game.Play(0.2f);
        looks.Push(Look());
        Choose("One-piece", 2);
        game.Press(Key.Escape);
        game.Play(0.2f);
        looks.Push(Look());
        Choose("Bottoms", 4);
        Assert.Equal(5, looks.Append(Look()).Distinct().Count());
        while (looks.TryPop(out string? before))
        {
            game.Press(Key.Z);
            game.Play(0.2f);
            Assert.Equal(before, Look());
        }
    }

    [Fact]
    public void What_something_else_covers_can_be_put_on_again()
    {
        game.WaitForScreen<UICharCreation>();
        string top = Worn(InventoryItemType.Torso);
        Choose("One-piece", 2);
        Assert.False(Body.IsActive(InventoryItemType.Torso));
        game.Press(Key.Escape);
        Choose("Top", 0);
        Assert.Equal((top, true, false), (Worn(InventoryItemType.Torso), Body.IsActive(InventoryItemType.Torso), Body.IsActive(InventoryItemType.Dress)));
    }

    [Fact]
    public void The_wardrobe_holds_what_the_player_owns()
    {
        game.Dispose();
        game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Inventory.AddItem(new ItemID("item_torso_hoodie"), 1, InventorySpace.CurrentDressing);
        GameStateManager.get.ChangeGameState(ItemStates.Dresser);
        game.WaitForScreen<UICharCreation>();

        // Whoever stands there turns with the hand, on a fast screen as well.
        game.FrameTime = 1 / 240f;
        game.Drag("Character", new(60, 0));
        Assert.InRange(Body.Object.Forward.X, 0.4f, 1);
        game.FrameTime = 1 / 30f;

        Assert.True(TellsOfSomethingNew());
        game.Click("Top");
        game.Play(1);
        Assert.Equal(
            ["item_torso_striped_tee", "item_torso_hoodie"],
            game.Scenes.FindAll<UICharCreationItemToggle>().Select(option => option.item!.id.ToString())
        );
        Click<UICharCreationItemToggle>(1);
        game.Press(Key.Y);
        game.Play(0.3f);
        Assert.False(TellsOfSomethingNew());
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Click("Yes");
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        Assert.Equal("item_torso_hoodie", PlayerManager.get.PlayerCustomizer!.GetBodyPart(InventoryItemType.Torso)!.ID.ToString());

        bool TellsOfSomethingNew() => game.Scenes.FindAll<CharCreationButtonData>().Exists(kind => kind.newClothIcon!.ActiveSelf);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void With_a_top_that_takes_off_a_one_piece_come_the_trousers_that_were_worn_last(bool inWardrobe)
    {
        game.Dispose();
        game = TestGame.Start("Scenes/Home_Basic");
        game.Wear("item_legs_joggers", "item_legs_skirt", "item_dress_overall");
        if (inWardrobe)
        {
            GameStateManager.get.ChangeGameState(ItemStates.Dresser);
            game.WaitForScreen<UICharCreation>();
            Choose("Top", 1);
            game.PressAll(0.5f, Key.Y, Key.Y);
            game.Click("Yes");
            game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        }
        else
            Inventory.LoadItemPrefab("item_torso_striped_tee")!.Get<ItemActionClothes>()!.Equip();
        Assert.Equal("item_torso_striped_tee item_legs_skirt", game.Clothes());
    }

    [Fact]
    public void Keys_alone_lead_from_the_menu_to_the_home()
    {
        game.Dispose();
        game = TestGame.Start();
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.WaitForScreen<UICharCreation>();
        Assert.True(UIManager.get.eventSystem!.ShowFocus);
        game.Press(Key.Down);
        game.Press(Key.Right);
        game.Press(Key.Enter);
        game.Play(0.7f);
        game.Press(Key.Right);
        game.Press(Key.Enter);
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.WaitForScreen<UICharRegister>();
        // The name is typed at once, and Enter leads on to the channel's.
        game.Type("Lina");
        Assert.Equal("Lina", game.Scenes.Find<TextField>()!.Text);
        game.Press(Key.Enter);
        // Up and Down change the field, as they do everywhere, and typing goes on there.
        game.Press(Key.Up);
        game.Type("Maya");
        game.Press(Key.Down);
        game.Type("Lina tries things");
        var form = game.Scenes.Find<UICharRegister>()!;
        Assert.EndsWith("Maya", form.GetName);
        Assert.Equal("Lina tries things", form.GetChannelName);
        game.Play(0.3f);
        game.Press(Key.F2);
        game.WaitForScreen<UITramWelcome>();
        game.Press(Key.Enter);
        game.WaitForScreen<UIHomeSelection>();
        game.Press(Key.Down);
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Press(Key.Y);
        game.WaitForPlace(SceneType.Home_Basic);
        game.PlayUntilLoaded();
        Assert.Equal(Town.CityHall, DataManager.get.saveGame.current_town);
    }

    [Fact]
    public void Whoever_clicks_the_arrival_away_more_than_once_still_chooses_a_home()
    {
        game.WaitForScreen<UICharCreation>();
        game.ClickAndAnswer("Done", "Yes");
        game.WaitForScreen<UICharRegister>();
        game.ClickAll(0.3f, "NameDice", "ChannelDice", "Done");
        game.WaitForScreen<UITramWelcome>();
        game.Point("Skip");
        for (int clicks = 0; clicks < 4; clicks++)
        {
            game.ClickMouse();
            game.Play(0.4f);
        }
        game.Play(1);
        Assert.True(game.Shows("Move in"));
    }

    [Fact]
    public void A_gamepad_alone_leads_to_the_home()
    {
        game.Input.ConnectGamepad("Xbox");
        game.WaitForScreen<UICharCreation>();
        Push(GamepadButton.West, GamepadButton.Right, GamepadButton.South);
        game.Play(0.5f);
        Push(GamepadButton.Right, GamepadButton.South, GamepadButton.North, GamepadButton.North, GamepadButton.South);
        game.WaitForScreen<UICharRegister>();
        // It can't type, so a press on the name's field must not hold it there.
        Push(GamepadButton.Left, GamepadButton.South, GamepadButton.Right, GamepadButton.South, GamepadButton.Down, GamepadButton.South, GamepadButton.North);
        game.WaitForScreen<UITramWelcome>();
        Push(GamepadButton.South);
        game.WaitForScreen<UIHomeSelection>();
        Push(GamepadButton.Down, GamepadButton.South, GamepadButton.North);
        game.WaitForPlace(SceneType.Home_Basic);
        game.PlayUntilLoaded();
        Assert.Equal(Town.Port, DataManager.get.saveGame.current_town);

        void Push(params GamepadButton[] buttons) => game.PressAll(0.5f, buttons);
    }
}
