using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Tasks;
using SkiaSharp;

namespace Clipcaster.Engine.Videos;

/// <summary>Plays a movie within its rectangle, with bars where the shapes differ.</summary>
public sealed class VideoPlayer : Graphic
{
    AudioSource? sound;

    /// <summary>Name or key of the movie.</summary>
    [Authored]
    public AssetName<Movie> Source { get; set; }

    [Authored]
    public bool PlayOnEnable { get; set; }

    [Authored]
    public bool Loop { get; set; }

    /// <summary>The movie can be played now.</summary>
    [Authored]
    public AuthoredEvent OnPrepared { get; set; } = new();

    /// <summary>Tells what is wrong with the movie.</summary>
    [Authored]
    public AuthoredEvent<string> OnError { get; set; } = new();

    public Movie? Movie { get; private set; }
    public bool IsPrepared => Movie != null;
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the beginning.</summary>
    public float Time { get; private set; }

    /// <summary>Reads the movie and tells, with the next frame, whether it can be played.</summary>
    public void Prepare() => Run(Preparing());

    /// <summary>Plays from the beginning, as soon as the movie is there.</summary>
    public void Play()
    {
        IsPlaying = true;
        if (IsPrepared)
            Begin();
        else
            Prepare();
    }

    /// <summary>Plays another movie from its beginning.</summary>
    public void Show(string source)
    {
        Stop();
        (Source, Movie) = (source, null);
        Play();
    }

    public void Stop()
    {
        IsPlaying = false;
        sound?.Stop();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled()
    {
        Stop();
        base.WhenDisabled();
    }

    protected override void EachFrame()
    {
        if (!IsPlaying || Movie == null)
            return;
        Time += Host.Clock.RealDelta;
        Redraw();
        if (Time < Movie.Length)
            return;
        if (Loop)
            Begin();
        else
            Stop();
    }

    protected internal override void Draw(Painter painter)
    {
        if (Movie == null)
            return;
        var canvas = painter.Canvas;
        painter.Box(new SKRect(0, 0, painter.Size.X, painter.Size.Y), Movie.Background, 0);
        float scale = Math.Min(painter.Size.X / Movie.Size.X, painter.Size.Y / Movie.Size.Y);
        canvas.Save();
        canvas.Translate((painter.Size.X - Movie.Size.X * scale) / 2, (painter.Size.Y - Movie.Size.Y * scale) / 2);
        canvas.Scale(scale);
        foreach (var layer in Movie.Layers)
            Draw(painter, layer);
        canvas.Restore();
    }

    void Begin()
    {
        Time = 0;
        if (Movie!.Sound == null)
            return;
        sound ??= Object.Add<AudioSource>();
        sound.Clip = Movie.Sound;
        sound.Play();
    }

    IEnumerator<Wait?> Preparing()
    {
        yield return null;
        Movie = Host.Assets.Load<Movie>(Source);
        if (Movie == null)
        {
            IsPlaying = false;
            string problem = $"There is no movie '{Source}'.";
            Log.Error($"{Name} :: {problem}", this);
            OnError.Invoke(problem);
            yield break;
        }
        Redraw();
        if (IsPlaying)
            Begin();
        OnPrepared.Invoke();
    }

    void Draw(Painter painter, MovieLayer layer)
    {
        var position = Movie!.Size / 2;
        var scale = Vector2.One;
        float turn = 0,
            alpha = 1;
        float before = 0;
        foreach (var key in layer.Keys)
        {
            // The first key holds from the very beginning.
            float share =
                Time >= key.At || key == layer.Keys[0] ? 1
                : Time <= before ? 0
                : key.Ease.At((Time - before) / (key.At - before));
            position = Vector2.Lerp(position, key.Position ?? position, share);
            scale = Vector2.Lerp(scale, key.Scale ?? scale, share);
            turn = float.Lerp(turn, key.Turn ?? turn, share);
            alpha = float.Lerp(alpha, key.Alpha ?? alpha, share);
            before = key.At;
        }
        if (alpha <= 0.004f || scale.X == 0 || scale.Y == 0)
            return;
        var colour = layer.Colour.WithAlpha((byte)Math.Clamp(layer.Colour.Alpha * alpha, 0, 255));
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(position.X, position.Y);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale.X, scale.Y);
        if (layer.Sprite is { } sprite)
        {
            var size = layer.Size == default ? sprite.Size : layer.Size;
            sprite.Draw(painter, SKRect.Create(-size.X / 2, -size.Y / 2, size.X, size.Y), colour);
        }
        if (layer.Text != "")
            painter.Path(layer.Letters ??= Outline(layer), colour);
        canvas.Restore();
    }

    /// <summary>The words as one shape around the origin.</summary>
    SKPath Outline(MovieLayer layer)
    {
        var font = Host.Get<InterfaceStage>().Fonts.Get(FontWeight.ExtraBold, layer.Size.Y > 0 ? layer.Size.Y : 60);
        using var letters = font.GetTextPath(layer.Text);
        var bounds = letters.TightBounds;
        var middle = new SKPath();
        letters.Transform(SKMatrix.CreateTranslation(-bounds.MidX, -bounds.MidY), middle);
        return middle;
    }
}
