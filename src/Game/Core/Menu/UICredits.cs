using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>Rolls the credits, framed by photos the player has taken.</summary>
public sealed class UICredits : UIScreen
{
    const string CreditsSong = "main";
    const float SongDelay = 4;

    /// <summary>Real seconds before the texts begin to move.</summary>
    [Authored]
    float delayBeforeCredits = 7;

    /// <summary>Where the texts begin, below the middle.</summary>
    [Authored]
    float startingPosition = 650;

    /// <summary>How far they go beyond their own height.</summary>
    [Authored]
    float finalMargin = 1300;

    /// <summary>How far the texts move in a second.</summary>
    [Authored]
    float creditsSpeed = 10;

    [Authored]
    Area rectTransformCredits = null!;

    [Authored]
    List<Picture> photos = [];

    [Authored]
    UICommonShortcuts shortcuts = null!;

    bool cancelEnabled;

    protected override void WhenStarted()
    {
        SoundManager.get.StopMusic(3);
        MoveTo(startingPosition);
        Run(LoadPhotos());
        Run(Roll());
    }

    protected override void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            Leave();
    }

    IEnumerator<Wait?> LoadPhotos()
    {
        // A photo with several trends is shown only once.
        var pictures = DataManager
            .get.db.TrendVariation.FillData(variation => variation.image_section != "" && variation.image_id != "", isShuffle: true)
            .DistinctBy(variation => (variation.image_section, variation.image_id));
        var frames = new Queue<Picture>(photos);
        foreach (var picture in pictures.TakeWhile(_ => frames.Count > 0))
        {
            SaveGamedataManager.get.LoadTexture(
                GameManager.GameId,
                picture.image_section,
                picture.image_id,
                image =>
                {
                    // The album has no page for some trends, and their photos are gone with the post.
                    if (image != null)
                        frames.Dequeue().Sprite = new Sprite(image, ownsImage: false);
                }
            );
            yield return null;
        }
    }

    IEnumerator<Wait?> Roll()
    {
        yield return Yielder.RealSeconds(Math.Min(SongDelay, delayBeforeCredits));
        SoundManager.get.PlayNamedSong(CreditsSong, startMusicAtRandomPoint: false, faded: false);
        yield return Yielder.RealSeconds(Math.Max(0, delayBeforeCredits - SongDelay));
        cancelEnabled = true;
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", Leave);
        float end = startingPosition - rectTransformCredits.Height - finalMargin;
        for (float position = startingPosition; position > end; position -= Host.Clock.Delta * creditsSpeed)
        {
            MoveTo(position);
            yield return null;
        }
        FinishCredits();
    }

    void MoveTo(float position) => rectTransformCredits.Position = new Vector2(rectTransformCredits.Position.X, position);

    void Leave()
    {
        if (!cancelEnabled)
            return;
        // One press reaches both the key and its hint, so only the first counts.
        cancelEnabled = false;
        FinishCredits();
    }

    void FinishCredits()
    {
        SoundManager.get.ChangeMusicScene(forceChange: true);
        OnDoCancelAction();
    }
}
