using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Plays until a mission is open at a step.</summary>
    public void ExpectStep(string mission, string step)
    {
        for (float waited = 0; waited < 8 && Present() != step; waited += FrameTime)
            Frames(1);
        Assert.Equal($"{mission}: {step}", $"{mission}: {Present()}");

        string? Present() => MissionManager.get.GetOpenMissionByName(mission)?.CurrentStep?.id;
    }

    public void ExpectOnHUD(string words) =>
        PlayUntil(() => Scenes.FindAll<Label>().Exists(label => label.Text.Contains(words)), atMost: 8, what: $"The words '{words}'");
}
