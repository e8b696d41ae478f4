using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>Stands in every scene that needs the managers and makes their root; one that lives already takes over.</summary>
public sealed class Loader : Component
{
    public const string KEY_MENU_SCENE = "Scenes/MainMenu";

    /// <summary>Ends the running game and goes to the main menu.</summary>
    public static void LoadMainMenu()
    {
        QuorelController.IsLoading = true;
        UILoading.Get.Show(
            true,
            () =>
            {
                // The managers end with the scene, whose people and things still need them in this frame.
                if (QuorelController.Instance.OrNull() is { } root)
                {
                    root.MarkAsDestroyable();
                    root.Object.MoveTo(GameHost.Current.Scenes.Active);
                }
                GameHost.Current.Scenes.Load(KEY_MENU_SCENE);
            }
        );
    }

    protected override void WhenCreated() => Host.Assets.Load<Template>("QuorelController")?.Instantiate(null, Vector3.Zero, Quaternion.Identity);
}
