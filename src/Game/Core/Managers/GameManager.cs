using System.Globalization;

namespace Clipcaster.Game.Core;

/// <summary>Knows which game is being played. Its id names the save slot.</summary>
public static class GameManager
{
    const string PP_KEY_GAMEID = "_pp_key_GameId";

    /// <summary>Empty until a game is chosen.</summary>
    public static string GameId
    {
        get => GameHost.Current.Get<Chosen>().Id;
        set => GameHost.Current.Get<Chosen>().Id = value;
    }

    /// <summary>The game that Continue goes on with.</summary>
    public static string LastUsedGamedId => PlayerPrefsCustom.GetString(PP_KEY_GAMEID);

    public static void SetGameId(string newId)
    {
        GameId = newId;
        PlayerPrefsCustom.SetString(PP_KEY_GAMEID, newId);
    }

    /// <summary>Chooses an id that no game has yet.</summary>
    public static void GenerateGameId() => SetGameId(Encryptor.CheckSumSHA1(GameHost.Current.Clock.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture), 31)!);

    sealed class Chosen
    {
        public string Id = "";
    }
}
