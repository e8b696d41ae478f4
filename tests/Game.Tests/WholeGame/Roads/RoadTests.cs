/*
 * Plays one save from a new game through the first chapter, then lets a single Resident reach
 * everything else in it. Each step inherits the money, belongings and day that the steps before it
 * left, so the order of the calls matters, and a failed assertion in one step keeps all later ones
 * from running.
 */
using Clipcaster.Game.Tests.Missions;

namespace Clipcaster.Game.Tests.WholeGame;

[Collection(LongestFirst.Long)]
public class RoadTests
{
    /// <param name="withEveryHeart">Adds a year and a half of Sundays: every friend's present, and the other three weddings.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true, Explicit = true)]
    public void All_that_the_game_offers_is_reached_in_one_life_from_a_new_game(bool withEveryHeart)
    {
        using var game = TestGame.Start();
        FirstChapterTests.Play(game);
        // Made only after the first chapter, because the constructor takes the current day as its
        // starting point and later wake-ups must lie beyond it.
        var you = new Resident(game);

        you.OpenEveryApp();
        you.MeetTheFirstGuest();
        you.DeliverAnOrder();
        you.MoveIntoLargerHomes();
        you.ShopEverywhere();
        you.DressLikeAMannequin();
        you.FitOutTheDrone();
        you.DoTheSideMissions();
        you.StreamFromTheCorners();
        you.MarryXavier();
        you.BeHacked();
        you.RenewTheComputer();
        you.RefitTheDesk();
        you.MeetTheOtherGuests();
        you.FinishTheStory();
        you.UseTheDepot();
        you.UseSociva();
        you.KeepSomethingInTheChest();
        you.SpendTickets();
        you.RecordAtEverySpot();
        you.CollectTheRewards();
        you.FilmToOrder();
        you.PlayGamesToOrder();
        you.BuyThePacks();
        you.BuildTheStudio();
        you.BefriendTheTown();
        you.FillTheDesks();
        you.GoToEveryFestival();
        you.GetCaughtInTheSnow();
        you.MoveHouse();
        you.OpenTheTestersScreen();
        you.DivorceXavier();
        you.CheckWhatCameByItself();
        // The ordinary case ends here; the game is still disposed.
        if (!withEveryHeart)
            return;
        you.ReceiveEveryPresent();
        you.MarryTheOthers();
    }
}
