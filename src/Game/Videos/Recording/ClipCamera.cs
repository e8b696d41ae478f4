using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>Takes the pictures of clips: the player as the drone sees them, but closer, and never twice quite alike.</summary>
public sealed class ClipCamera : Component
{
    const int Width = 512;
    const int Height = 256;

    /// <summary>The camera, switched off between two pictures.</summary>
    [Authored]
    Camera camera = null!;

    /// <summary>Metres from the bottom to the top of a picture where the player is, from and to.</summary>
    [Authored]
    Vector2 frameHeight = new(0.85f, 1.2f);

    /// <summary>Metres that the picture's middle may lie beside the player.</summary>
    [Authored]
    float aside = 0.2f;

    readonly RenderTexture film = new(Width, Height);

    /// <summary>Draws in one frame and reads two frames later, so that nobody waits for the graphics card.</summary>
    /// <param name="other">Who else belongs in the picture.</param>
    /// <param name="surroundings">Metres by which it is taller than for a face, to show the place as well.</param>
    public IEnumerator<Wait?> Shoot(VideoClip clip, CharacterBase player, CharacterBase? other = null, float surroundings = 0)
    {
        Frame(FaceOf(player), other.Exists() ? FaceOf(other) : null, surroundings);
        int before = film.Version;
        camera.Target = film;
        camera.Object.SetActive(true);
        yield return Wait.EndOfFrame;
        camera.Object.SetActive(false);
        yield return null;
        yield return null;
        // A window that nobody sees draws no frames.
        using var pixels = film.Version != before ? film.Read() : Host.Get<RenderWorld>().TakePicture(Width, Height, camera);
        clip.AddLoadedImage(SKImage.FromBitmap(pixels));
    }

    protected override void WhenDestroyed() => film.Destroy();

    static Vector3 FaceOf(CharacterBase body) => body.animator.OrNull()?.Skeleton?.PositionOf(Bone.Head) ?? body.Object.Position + Vector3.UnitY;

    void Frame(Vector3 face, Vector3? otherFace, float surroundings)
    {
        if (Camera.Main is not { } view)
            return;
        var middle = (face + (otherFace ?? face)) / 2;
        float height = Host.Random.Range(frameHeight.X, frameHeight.Y) + (middle - face).Length() / 2 + surroundings;
        Object.Position = view.Object.Position;
        Object.LookAt(middle + view.Object.Right * Host.Random.Range(-aside, aside) - Vector3.UnitY * height * 0.02f);
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan2(height / 2, (middle - Object.Position).Length()));
        (camera.Layers, camera.Focus) = (view.Layers, view.Focus);
    }
}
