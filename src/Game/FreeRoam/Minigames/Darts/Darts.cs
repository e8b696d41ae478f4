using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Physics;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// A dartboard and its game. Each dart takes two presses: one stops the aim that swings sideways, the next throws while it
/// swings up and down. In the board's space the bull is at x = y = 0, and darts fly towards +z.
/// How far and fast the aim swings stands in Activities/Darts.xml.
/// </summary>
public sealed class Darts : Component
{
    const float LowestMarker = -0.65f;

    /// <summary>The height below which a dart counts as fallen.</summary>
    const float Dropped = -0.8f;
    const float SecondsBeforeScoring = 0.1f;

    readonly List<SceneObject> darts = [];

    [Authored]
    DartsGameFinishedEvent gameFinishEvent = null!;

    [Authored]
    Template uiPrefab = null!,
        dartPrefab = null!;

    [Authored]
    PlayerSoundManager soundManager = null!;

    [Authored]
    SceneObject dartStartPos = null!;

    /// <summary>Camera and light of a game.</summary>
    [Authored]
    SceneObject virtualCamera = null!;

    /// <summary>The swing of the aim: radians a second, and degrees to each side.</summary>
    [Authored]
    float anglePositionSpeed,
        anglePositionAmplitude;

    /// <summary>Depth of the board's face.</summary>
    [Authored]
    float wallPosition = -0.18f;

    /// <summary>Metres a second.</summary>
    [Authored]
    float throwSpeed;

    /// <summary>Degrees upwards while the aim swings sideways.</summary>
    [Authored]
    float startingAngle;

    [Authored]
    float dianaRadius = 0.045f,
        halfDianaRadius = 0.1f,
        fullDianaRadius = 0.2f;

    [Authored]
    int dianaScore = 50,
        halfDianaScore = 10,
        fullDianaScore = 1;

    [Authored]
    int numDarts = 6;

    UIMinigamesDarts uiminigame = null!;
    float shootAngle,
        shootAngleHoriz;
    bool horizontalSelected;
    int dianas;

    /// <summary>Shows where the dart would land.</summary>
    [Authored]
    public SceneObject marker { get; private set; } = null!;

    public DartGameStage currentStage { get; private set; } = DartGameStage.ShowResults;
    public int currentScore { get; private set; }

    /// <summary>The darts in the board, followed by the one in hand.</summary>
    public IReadOnlyList<SceneObject> Thrown => darts;

    static InputAction Interact => InputManager.inputs.MinigameDarts.Interact;

    public void StartGame()
    {
        dianas = currentScore = 0;
        virtualCamera.SetActive(true);
        UIManager.get.ShowScreen(uiPrefab);
        uiminigame = (UIMinigamesDarts)UIManager.get.currentScreen!;
        uiminigame.ShowHints(OnInteractDarts);
        PrepareNewDart();
    }

    public void EndGame()
    {
        StopTasks();
        currentStage = DartGameStage.ShowResults;
        darts.ForEach(dart => dart.Destroy());
        darts.Clear();
        marker.SetActive(false);
        virtualCamera.SetActive(false);
        UIManager.get.HideScreen();
    }

    protected override void EachFrame()
    {
        if (currentStage == DartGameStage.WaitingShoot)
            Aim();
    }

    void PrepareNewDart()
    {
        if (darts.Count == numDarts)
        {
            currentStage = DartGameStage.ShowResults;
            uiminigame.ShowFinalResult(currentScore, dianas);
            gameFinishEvent.Broadcast(new DartsGameFinishedEventData { dianas = dianas, score = currentScore });
            return;
        }
        var dart = dartPrefab.Instantiate(Object);
        dart.Position = dartStartPos.Position;
        darts.Add(dart);
        (currentStage, horizontalSelected) = (DartGameStage.WaitingShoot, false);
        marker.SetActive(true);
        uiminigame.UpdateScore(currentScore, numDarts - darts.Count, numDarts);
        uiminigame.ShowStep(isAimed: false);
        Aim();
    }

    void OnInteractDarts()
    {
        if (currentStage != DartGameStage.WaitingShoot)
            return;
        if (horizontalSelected)
        {
            Run(Shoot(darts[^1]));
            return;
        }
        horizontalSelected = true;
        SoundManager.get.PlaySound("vod_tick");
        uiminigame.ShowStep(isAimed: true);
    }

    void Aim()
    {
        float swing = anglePositionAmplitude * (float)Math.Cos(anglePositionSpeed * Host.Clock.Time);
        (shootAngle, shootAngleHoriz) = horizontalSelected ? (swing, shootAngleHoriz) : (startingAngle, swing);
        var (up, aside) = (float.DegreesToRadians(shootAngle), float.DegreesToRadians(shootAngleHoriz));
        darts[^1].LocalRotation = Quaternion.CreateFromYawPitchRoll(aside, -up, 0);

        var from = darts[^1].LocalPosition;
        float distance = (wallPosition - from.Z) / MathF.Cos(aside);
        float seconds = distance / (throwSpeed * MathF.Cos(up));
        float height = from.Y + throwSpeed * MathF.Sin(up) * seconds + PhysicsWorld.Gravity.Y * seconds * seconds / 2;
        marker.LocalPosition = new(from.X + MathF.Sin(aside) * distance, MathF.Max(height, LowestMarker), wallPosition);
    }

    IEnumerator<Wait?> Shoot(SceneObject dart)
    {
        currentStage = DartGameStage.Flying;
        marker.SetActive(false);
        soundManager.playSound("swosh");
        var flight = dart.Get<Projectile>()!;
        flight.Launch(dart.Forward * throwSpeed);

        do yield return null;
        while (dart.LocalPosition.Z <= wallPosition && dart.LocalPosition.Y >= Dropped);

        // The last step of the flight went through the board, and far down if it was long, so the dart is put where the marker was.
        flight.Stop();
        if (dart.LocalPosition.Z > wallPosition)
            dart.LocalPosition = marker.LocalPosition;
        dart.ShakeRotation(0.35f, new(5, 5, 0), vibrato: 30);
        soundManager.stopSound("swosh");
        soundManager.playSound("darthit");

        yield return Wait.Until(() => !Interact.IsPressed);
        yield return Wait.Seconds(SecondsBeforeScoring);
        Score(new Vector2(dart.LocalPosition.X, dart.LocalPosition.Y).Length());
        PrepareNewDart();
    }

    void Score(float fromBull)
    {
        var (points, rating) =
            fromBull <= dianaRadius ? (dianaScore, "_ui_dirts_perfect")
            : fromBull <= halfDianaRadius ? (halfDianaScore, "_ui_dirts_great")
            : fromBull <= fullDianaRadius ? (fullDianaScore, "_ui_dirts_good")
            : (0, "_ui_darts_missed");
        if (fromBull <= dianaRadius)
        {
            dianas++;
            SoundManager.get.PlaySound("vod_goal_reached");
        }
        currentScore += points;
        uiminigame.ShowScore(points, rating);
    }
}
