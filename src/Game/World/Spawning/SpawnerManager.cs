using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

/// <summary>Brings the player and the drone into the scene.</summary>
public sealed class SpawnerManager : ManagerSingleton<SpawnerManager>
{
    (Vector3 Position, Quaternion Rotation)? forcedPlayerSpawnPoint;
    (Vector3 Position, Quaternion Rotation)? forcedDronSpawnPoint;

    [Authored]
    Template playerPrefabFemale = null!;

    [Authored]
    Template playerPrefabMale = null!;

    [Authored]
    Template dronPrefab = null!;

    /// <summary>Stands beside the player for what they have just done.</summary>
    [Authored]
    public Template trendActivePointPrefab { get; private set; } = null!;

    /// <summary>The dummies of shops.</summary>
    [Authored]
    public Template manequinFullBodyFemale { get; private set; } = null!;

    [Authored]
    public Template manequinFullBodyMale { get; private set; } = null!;

    /// <summary>None until the player has been spawned.</summary>
    public SceneObject? Player { get; private set; }
    public SceneObject? Dron { get; private set; }

    /// <summary>The walk point at which the player enters the next place; empty for its usual one.</summary>
    public string PreferredAnchor { get; set; } = "";

    public override void FinishInit(Action? _onFinished)
    {
        if (SceneManager.get.sceneConfig is { sceneArtLoaded: true })
        {
            SpawnPlayer();
            DataManager.get.drone.SpawnAndRefreshDrone();
        }
        _onFinished?.Invoke();
    }

    public void SpawnPlayer()
    {
        if (forcedPlayerSpawnPoint is { } forced)
        {
            forcedPlayerSpawnPoint = null;
            ReallySpawnPlayer(forced.Position, forced.Rotation);
        }
        else if (GetAnchor(PreferredAnchor) is { } point)
        {
            Log.Info($"Player Spawn = {point.Name}");
            var (position, rotation) = (point.Object.Position, point.Object.Rotation);
            if (WakesUpHere && HouseEditor.Instance is { } home)
            {
                if (home.BesideBed(position) is { } bedside)
                    (position, rotation) = bedside;
                else
                    NotificationManager.get.AddError("_ui_home_bed_cut_off");
            }
            ReallySpawnPlayer(position, rotation);
        }
        else
        {
            ReportMissing(PreferredAnchor);
            return;
        }
        if (SceneManager.get.currentScene != SceneType.Home_Basic)
            PreferredAnchor = "";
    }

    /// <summary>The walk point of this name, else the place's usual one.</summary>
    public WalkPoint? GetAnchor(string name)
    {
        var points = Host.Scenes.FindAll<WalkPoint>();
        return points.FindLast(point => point.Name == name) ?? points.FindLast(point => point.defaultAnchor);
    }

    public SceneObject? GetDefaultAnchor()
    {
        var point = GetAnchor("");
        if (point == null)
            ReportMissing("");
        return point?.Object;
    }

    public void ForcePlayerSpawnPoint(Vector3 position, Quaternion rotation) => forcedPlayerSpawnPoint = (position, rotation);

    public void ForceDronSpawnPoint(Vector3 position, Quaternion rotation) => forcedDronSpawnPoint = (position, rotation);

    /// <summary>Gives the player the body of their present sex, where they stand.</summary>
    public void ResetSpawnedPlayer()
    {
        if (Player.Exists())
            ReallySpawnPlayer(Player.Position, Player.Rotation);
    }

    public void SpawnDrone(SceneObject t)
    {
        if (ReferencesManager.GetObject(ReferencesManager.Drone) != null)
            return;
        var (position, rotation) = forcedDronSpawnPoint ?? (t.Position + t.Right, t.Rotation);
        forcedDronSpawnPoint = null;
        Dron = dronPrefab.Instantiate(null, position, rotation);
        Dron.Name = ReferencesManager.Drone;
        ReferencesManager.RegisterObject(ReferencesManager.Drone, Dron);
        Dron.Get<Dron>()!.Init();
    }

    /// <summary>Somebody else's drone, with the look of this item.</summary>
    public Dron? SpawnRandomDrone(Vector3 position, Quaternion rotation, ItemID customDron)
    {
        var drone = dronPrefab.Instantiate(null, position, rotation).Get<Dron>();
        drone?.InitCustom(customDron);
        return drone;
    }

    /// <summary>A saved game goes on in the morning after its last night, at the door only when that was spent outside.</summary>
    bool WakesUpHere => PreferredAnchor == "" && TimeManager.get.Time.Value >= 1 && !DataManager.get.saveGame.theft_Asleep;

    void ReallySpawnPlayer(Vector3 position, Quaternion rotation)
    {
        if (Player.Exists())
            Player.DestroyNow();
        var template = DataManager.get.clipcaster.sex == ESex.Male ? playerPrefabMale : playerPrefabFemale;
        if (template == null)
            return;
        Player = template.Instantiate(null, position, rotation);
        Player.Name = "Player";
    }

    void ReportMissing(string name) =>
        Log.Error(
            name == ""
                ? $"MISSING DEFAULT ANCHOR TO SPAWN PLAYER SCENE={Host.Scenes.Active.Name}"
                : $"MISSING ANCHOR WITH NAME [{name}] TO SPAWN PLAYER SCENE={Host.Scenes.Active.Name}",
            this
        );
}
