using Clipcaster.Game.Tests.Missions;

namespace Clipcaster.Game.Tests.WholeGame;

public class RoadTests
{
    [Fact]
    public void All_that_the_game_offers_is_reached_in_one_life_from_a_new_game()
    {
        using var game = TestGame.Start();
        FirstChapterTests.Play(game);
        var you = new Resident(game);

        you.OpenEveryApp();
        you.MeetTheFirstGuest();
        you.DeliverAnOrder();
        you.MoveIntoLargerHomes();
        you.ShopEverywhere();
        you.FitOutTheDrone();
        you.DoTheSideMissions();
        you.StreamFromTheCorners();
        you.MarryXavier();
        you.BeHacked();
        you.RenewTheComputer();
        you.MeetTheOtherGuests();
        you.FinishTheStory();
        you.UseTheDepot();
        you.SpendTickets();
        you.RecordAtEverySpot();
        you.CollectTheRewards();
        you.FilmToOrder();
        you.BuyAPack();
        you.BuildTheStudio();
        you.BefriendTheTown();
        you.FillTheDesks();
        you.GoToEveryFestival();
        you.GetCaughtInTheSnow();
        you.MoveHouse();
        you.OpenTheTestersScreen();
        you.CheckWhatCameByItself();
        you.Divorce();
    }
}
