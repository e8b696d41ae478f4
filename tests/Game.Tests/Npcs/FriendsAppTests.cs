using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>What the phone knows of the town's people.</summary>
public class FriendsAppTests
{
    [Fact]
    public void The_closest_friend_comes_first_with_their_whereabouts_and_only_the_tastes_that_were_found()
    {
        using var game = StartAt(SceneType.Home_Basic, 11);
        Person(Runa).Row.ModifyRelationLevel(SocialRelationLevel.Buddy);
        Person(Iker).Row.ModifyRelationLevel(SocialRelationLevel.Friend);
        DataManager.get.relations.ReceiveGift(Person(Iker).Row, new ItemID("item_food_pancakes"));

        var app = game.OpenScreen<UIFriendsList>("GameStateUIFriendsList").Object;
        game.Play(0.5f);

        var boxes = app.GetAllInChildren<UIFriendsListBox>();
        Assert.Equal([Iker, Runa], boxes.Take(2).Select(box => box.clipcaster.id));
        Assert.DoesNotContain(boxes, box => box.clipcaster.id == Kathia);
        Assert.Contains("Lumen", boxes[1].Object.Find("Where")!.Get<Label>()!.Text);
        Assert.Equal(["item_food_pancakes"], Presents());

        // The first key only shows where the focus is.
        game.Press(Key.Down);
        game.Press(Key.Down);
        Assert.StartsWith("Runa", app.Find("FullName")!.Get<Label>()!.Text);
        Assert.Empty(Presents());

        IEnumerable<string> Presents() => app.GetAllInChildren<UIFriendListItemLike>().Select(slot => slot.Item).OfType<string>();
    }

    [Fact]
    public void A_full_bar_names_the_app_with_the_invitation_once_it_is_there()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Person(Teo).Row.ModifyRelationLevel(SocialRelationLevel.Friend);
        Person(Teo).Row.IncrementRelation(1000);
        Assert.Equal("Friends · wants to meet: will write tomorrow", Level());
        DataManager.get.db.SocivaPostDB.ProcessDelayedPosts();
        Assert.Equal("Friends · wants to meet: see Sociva", Level());

        string Level()
        {
            var app = game.OpenScreen<UIFriendsList>("GameStateUIFriendsList").Object;
            game.Play(0.5f);
            string text = app.Find("LevelName")!.Get<Label>()!.Text;
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return text;
        }
    }

    [Fact]
    public void The_map_has_those_whom_the_player_knows_where_they_are_at_that_hour()
    {
        using var game = StartAt(SceneType.Shop_Lumen, 11);
        var shop = DataManager.get.db.WorldMapSpot.GetByID(SceneManager.get.CurrentSpot)!;
        Assert.Empty(NPCManager.get.GetKnownAt(shop.id));

        Person(Runa).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        game.Visit(SceneType.Home_Basic, 11);
        Assert.Equal([Person(Runa)], NPCManager.get.GetKnownAt(shop.id));

        game.Visit(SceneType.Home_Basic, 21);
        Assert.Empty(NPCManager.get.GetKnownAt(shop.id));
    }
}
