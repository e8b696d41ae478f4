using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A box for every screenplay, those that the player knows first.</summary>
public sealed class UIVidoraScriptsPanel : Component
{
    [Authored]
    SceneObject m_grid = null!;

    [Authored]
    Template m_scriptBox = null!;

    protected override void WhenCreated()
    {
        foreach (var screenplay in Host.Assets.LoadAll<Screenplay>("Screenplays").OrderByDescending(UIVidoraScriptsPanelButton.IsKnown))
            m_scriptBox.Instantiate<UIVidoraScriptsPanelButton>(m_grid)!.Init(screenplay);
    }

    protected override void WhenEnabled() => UIManager.get.currentScreen!.SetFirstSelected(m_grid.Children[0], forceSelection_keyboard: true);
}
