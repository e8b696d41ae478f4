using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>A jukebox: offers the player's songs as the answers of a conversation, and plays the one they choose.</summary>
public sealed class AudioPlayableListView : QuorelInitializer, IChecked
{
    const int MAX_SONGS_PER_PAGE = 5;

    [Authored]
    AudiosListScriptable audioList = null!;

    [Authored]
    LocaleKey npcName = new(),
        startMessage = new();

    /// <summary>Whose face stands beside the message.</summary>
    [Authored]
    Sprite? icon;

    [Authored]
    bool ignoreLockeds;

    /// <summary>The records that bring a song, by its name. One that the player carries here stays in the machine.</summary>
    [Authored]
    Dictionary<string, ItemID> records = [];

    [Provides]
    IEnumerable<string> SongsOnRecords => records.Keys;

    List<NamedAudio> Songs => audioList.audios.FindAll(song => ignoreLockeds || DataManager.get.db.AudioPlayables.IsUnlocked(song.name));

    string? IChecked.FindProblem() =>
        audioList.audios.Find(song => !ignoreLockeds && KnownNames.Current.Tables.AudioPlayables.GetByID(song.name) == null) is { } song
            ? $"The song '{song.name}' has no row in the table AudioPlayables, so nobody would ever have it."
            : null;

    /// <summary>Content binds this to the machine's spot.</summary>
    public void ShowMusicsOptions()
    {
        foreach (var (song, record) in records)
            if (DataManager.get.inventory.UseUp(DataManager.get.inventory.GetItemInventory(record, InventorySpace.Bag)))
                DataManager.get.db.AudioPlayables.Unlock(song);
        GameStateDialogue.Instance.Initialize(npcName.locale, startMessage.locale, icon, PageFrom(0));
        GameStateManager.get.ChangeGameState(GameStateDialogue.AssetName);
    }

    /// <summary>Hidden if there is only one song to choose.</summary>
    protected override void InitImpl() => Object.SetActive(Songs.Count > 1);

    static void OnSelectedAudio(NamedAudio song)
    {
        if (song.trend != TrendName.None)
            DataManager.get.trends.AddDailyTrend(song.trend);
        SoundManager.get.PlayNamedAudio(song);
    }

    List<Answer> PageFrom(int first)
    {
        int next = first + MAX_SONGS_PER_PAGE;
        return
        [
            .. Songs.Take(first..next).Select(song => new Answer(song.name, () => OnSelectedAudio(song))),
            next < Songs.Count
                ? new Answer(
                    LocaleManager.getLiteral("_ui_shortcuts_next_songs"),
                    () => ((UITalking)UIManager.get.currentScreen!).ForceNewAnswers(PageFrom(next))
                )
                : new Answer(LocaleManager.getLiteral("_ui_shortcuts_cancel"), null),
        ];
    }
}
