using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateVideoEditor(TestGame game) => Game.Videos.GameStateVideoEditor.Open(Projects.Edited());

    public static void GameStatePublishVideo(TestGame game)
    {
        var video = Projects.Edited();
        UIPublishVideo.Open(video, video.videoClips, MonitorScreenID.PC);
    }

    public static void GameStateVideoEditionResult(TestGame game)
    {
        PublishingStates.DataOf<UIVideoResultData>(PublishingStates.Result).Video = Projects.Published();
        GameStateManager.get.ChangeGameState(PublishingStates.Result);
        game.Play(4);
    }

    public static void GameStateUIInfoProject(TestGame game)
    {
        PublishingStates.DataOf<UIInfoProjectData>(PublishingStates.ProjectInfo).vid = Projects.Add();
        GameStateManager.get.ChangeGameState(PublishingStates.ProjectInfo);
    }

    public static void GameStateUIInfoVideo(TestGame game)
    {
        PublishingStates.DataOf<UIInfoVideoData>(PublishingStates.VideoInfo).videoID = Projects.Published().id;
        GameStateManager.get.ChangeGameState(PublishingStates.VideoInfo);
    }
}
