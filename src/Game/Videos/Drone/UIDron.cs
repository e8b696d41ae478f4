namespace Clipcaster.Game.Videos;

/// <summary>The drone's own screen. In this form it shows its memory, from which a project goes to the editor.</summary>
/// <remarks>Not built yet: the form with the drone's name and skins waits for the workshop.</remarks>
public sealed class UIDron : UIDronStore
{
    [Authored]
    UIDronMemorySelection? UIMemory;

    protected override void Init()
    {
        base.Init();
        UIMemory?.Setup(first => SetFirstSelected(first, true), project => GameStateVideoEditor.Open(project.Video), "_ui_common_edit", mayDelete: true);
    }
}
