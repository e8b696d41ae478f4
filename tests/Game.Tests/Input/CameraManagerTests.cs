using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Input;

public class CameraManagerTests
{
    static (TestGame, CameraManager, SceneObject Player) Start()
    {
        var game = TestGame.WithoutScene();
        var director = game.Assets.Load<Template>("SceneCameras")!.Instantiate<CameraManager>()!;
        var player = new SceneObject("Player");
        director.SetPlayerObject(player);
        game.Frames(2);
        return (game, director, player);
    }

    [Fact]
    public void The_picture_follows_the_player_and_glides_to_another_camera()
    {
        var (game, director, player) = Start();
        using var _1 = game;
        var camera = Camera.Main!;
        var before = camera.Object.Position;
        player.Position = new(2, 0, 0);
        game.Play(2);
        Assert.Equal(before + new Vector3(2, 0, 0), camera.Object.Position, Near);

        director.EnableCamera(CameraType.ActionCam, player, player, new SceneObject("Theo") { Position = new(0, -1, 0) });
        game.Frames(2);
        Assert.True(camera.Get<CameraBrain>()!.IsBlending);
        Assert.Equal(new Vector3(1, -1, 0), director.currentVCamera!.LookAt!.Position);
        game.Play(1.5f);
        Assert.False(camera.Get<CameraBrain>()!.IsBlending);
        director.BackToFollow();
        Assert.Equal(CameraType.FollowCam, director.currentCamera);
    }

    [Fact]
    public void A_place_can_lend_its_own_camera()
    {
        var (game, director, _) = Start();
        using var _1 = game;
        var own = new SceneObject("Own").Add<VirtualCamera>();
        own.Object.SetActive(false);
        director.SetTempCamera(CameraType.ActionCam, own);
        Assert.False(own.Object.ActiveSelf);
        director.SetTempCamera(CameraType.FollowCam, own);
        Assert.Same(own, director.currentVCamera);
        director.ClearTempCameras();
        Assert.Same(director.cameras[CameraType.FollowCam], director.currentVCamera);
        Assert.False(own.Object.ActiveSelf);

        // The scene itself has none for the back.
        director.EnableCamera(CameraType.CapturePortraitCam, null, null);
        director.SetTempCamera(CameraType.CaptureBackCam, own);
        director.ToggleSwitchCam();
        Assert.Equal((CameraType.CaptureBackCam, own), (director.currentCamera, director.currentVCamera));
        Assert.True(own.Object.ActiveSelf);
        director.ToggleSwitchCam();
        Assert.Equal(CameraType.CaptureCam, director.currentCamera);
        Assert.False(own.Object.ActiveSelf);
    }

    [Fact]
    public void The_player_zooms_within_limits_and_the_next_camera_starts_afresh()
    {
        var (game, director, player) = Start();
        using var _1 = game;
        InputManager.inputs.UI.Enable();
        director.EnableCameraControl(true, true);
        director.EnableCameraControl(true, true);
        game.Frames(3);
        Assert.Single(director.Object.Children, child => child.Name == "Cam  Follow Object");
        float usual = director.currentVCamera!.FieldOfView;
        game.Hold(Key.E, 3);
        Assert.Equal((0, usual - 12), (director.GetZoomLevel(), director.currentVCamera.FieldOfView));
        game.Press(Key.Y);
        Assert.Equal((CameraType.CapturePortraitCam, 0.5f), (director.currentCamera, director.GetZoomLevel()));
        Assert.Equal(usual, director.cameras[CameraType.CaptureCam].FieldOfView);
        director.DisableCameraControl();
        game.Press(Key.Y);
        Assert.Equal(CameraType.CapturePortraitCam, director.currentCamera);
    }

    [Theory]
    [InlineData(0, 30)]
    [InlineData(20, -10)]
    [InlineData(-20, 10)]
    [InlineData(30, 0)]
    [InlineData(150, 0)]
    [InlineData(170, 20)]
    public void The_action_camera_turns_out_of_line(float angle, float turn)
    {
        float radians = angle * MathF.PI / 180;
        var player = new Vector3(MathF.Sin(radians), 0, MathF.Cos(radians));
        Assert.Equal(turn, ActionCameraTarget.TurnNeeded(Vector3.Zero, Vector3.UnitZ, player, 30), 2);
    }

    [Fact]
    public void Nobody_stands_before_the_partner()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (director, target) = (CameraManager.get!, PlayerManager.get.actionCameraTarget!);
        var player = SpawnerManager.get.Player!;
        var partner = new SceneObject("Theo") { Position = new(0, 0, -0.5f) };
        // Right where the camera would look from.
        player.Position = partner.Position + new Vector3(0.3f, 0, 0.8f);
        var at = target.CalibrateInteractCam(partner, CameraType.ActionCam);
        director.EnableCamera(CameraType.ActionCam, at, at);
        game.Play(2);
        Assert.Equal(0, ActionCameraTarget.TurnNeeded(partner.Position, Camera.Main!.Object.Position, player.Position, 29));
    }

    static bool Near(Vector3 a, Vector3 b) => (a - b).Length() < 0.05f;
}
