/*
 * Opens the streaming result screen without playing a stream: it creates a video from the loaded
 * take, captures six clips, the first marked as the entrance, and fills in the results by hand.
 * The results are set before Open, so the screen finds them.
 */
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateStreamingResultScreen(TestGame game)
    {
        var streams = DataManager.get.streaming;
        var take = game.Assets.Load<VideoCreationData>("VideoBeingMade")!;
        streams.videoCreator.CreateVideo(take);
        take.Select(Screenplay.Load("LiveChat")!);
        for (int clip = 0; clip < 6; clip++)
        {
            streams.videoCreator.CaptureClip(4, isEnter: clip == 0, isExit: false);
            game.Frames(4);
        }
        streams.streamingInfo = new Streaming
        {
            numCompletedEmoji = 3,
            maxViewers = 123_456,
            finalRanking = 2,
            streamingScore = 0.9f,
            waitingFollowers = 1_234_567,
            energyBefore = DataManager.get.energy.CurrentEnergy + 12,
            moodBefore = DataManager.get.subs.SubsEngagement,
        };
        // Qualified by namespace, since the bare name would mean this method and not the state
        // class.
        Game.Videos.GameStateStreamingResultScreen.Open(dayEnded: false);
        game.Play(0.6f);
    }
}
