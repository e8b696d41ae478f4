using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Puts the player at a walk point of this place. Where that has a seat, they take it.</summary>
public sealed class WarpPlayerAction : ActionNode
{
    [Authored]
    WalkPointName destinationWalkpoint = new();

    public override void ExecuteAction()
    {
        if (destinationWalkpoint.FindWalkPoint() is not { } point)
            return;
        // The anchor at a house door makes townspeople vanish inside, so the player does not take it.
        bool hasSeat = point.positionAnchor.Exists() && !point.isEnterExit;
        // Moved to the point first, since an anchor without a position of its own takes people wherever they stand.
        var player = PlayerManager.get;
        player.WarpToWalkpoint(point, applyAnchorPosition: false, hasSeat ? TakeAnchor : player.EnableWalking);

        void TakeAnchor()
        {
            point.positionAnchor!.ForceFree(quickly: true);
            player.WarpToWalkpoint(point, applyAnchorPosition: true);
        }
    }
}

public sealed class ChangeSceneAction : ActionNode
{
    [Authored]
    SceneType scene;

    /// <summary>Ignored unless it lies in that place.</summary>
    [Authored]
    WalkPointName preferredWalkpoint = new();

    /// <summary>A happening to show there, whatever its conditions say.</summary>
    [Authored, Provides]
    HappnConfig? forceHappenName;

    public override void ExecuteAction()
    {
        SpawnerManager.get.PreferredAnchor = preferredWalkpoint.WalkPointScene == scene ? preferredWalkpoint.ToString() : "";
        HappnManager.get.nextForcedHappn = forceHappenName?.Name;
        GameStateChangeScene.nextScene = scene;
        GameStateManager.get.ChangeGameState(WorldStates.ChangeScene);
    }

    protected override string? FindProblem() => Needs(scene != SceneType.None, "its scene");
}

/// <summary>Looks at the player through another camera.</summary>
public sealed class ChangeActiveCamera : ActionNode
{
    [Authored]
    CameraType cameraType;

    public override void ExecuteAction() => CameraManager.get?.EnableCamera(cameraType, PlayerManager.get.Player, PlayerManager.get.Player);
}

public sealed class PlayMusicAction : ActionNode
{
    [Authored]
    NamedAudio? musicClip;

    [Authored]
    bool startAtRandomPoint;

    public override void ExecuteAction() => SoundManager.get.PlayNamedAudio(musicClip, startAtRandomPoint, faded: false);
}

public sealed class PlaySoundAction : ActionNode
{
    [Authored]
    SoundName audioName;

    [Authored]
    float timeDelay;

    public override bool WaitsForEndOfTalk => false;

    public override void ExecuteAction() => SoundManager.get.PlaySound(audioName, timeDelay);

    protected override string? FindProblem() =>
        Needs(!audioName.IsEmpty, "its audioName") ?? KnownNames.Missing("sound effect", audioName, KnownNames.Current.SoundEffects);
}
