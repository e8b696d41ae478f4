namespace Clipcaster.Game.Trends;

/// <summary>The states of photos and posts that code asks for.</summary>
public static class SocivaStates
{
    /// <remarks>Not built yet: its screen.</remarks>
    public const string App = "GameStateUISociva";

    public static readonly GlobalVars AppInstalled = new("intro_phone_app_glimmo_installed");

    public static bool IsAppInstalled => DataManager.get.db.Variable.GetVariable(AppInstalled) != 0;
}
