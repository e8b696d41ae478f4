using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The video being recorded or streamed. There is one, which all states and screens of a take share.</summary>
public sealed partial class VideoCreationData : DataAsset
{
    const int NormalDifficulty = 1;

    /// <summary>Name of the place at the computer.</summary>
    const string ComputerAnchor = "WorkbenchPC";

    /// <summary>What the player has chosen to show in it.</summary>
    [Authored]
    public UIInventorySelectionData selectionData { get; private set; } = null!;

    /// <summary>The screenplays that can be filmed here.</summary>
    public List<Screenplay> screenplays { get; set; } = [];

    /// <summary>Whether screenplays ignore how often their items were used.</summary>
    public bool ignoreScreenplayRequeriments { get; set; }

    /// <summary>The state with which the take began; bonuses of workbenches go by it.</summary>
    public GameStateBase? entryGameState { get; set; }

    public RecordingPoses poses { get; set; } = new();
    public Screenplay? screenplaySelected { get; set; }
    public ScreenplayLevel? screenplaySelectedLevel { get; set; }
    public List<Inventory> selectedItems { get; } = [];

    /// <summary>The video of the take, which is in no table until <see cref="Save"/>.</summary>
    public Video video { get; private set; } = new();
    public List<VideoClip> clips { get; private set; } = [];
    public List<TrendName> trends { get; } = [];

    /// <summary>The goals as the take left them.</summary>
    public EmojiScoreState[] EScoreStates { get; set; } = [];

    /// <summary>The screenplay's summed score before a stream.</summary>
    public int currentDiscoveryValue { get; set; }

    static DAO Db => DataManager.get.db;

    /// <summary>After a take at the computer, what was on its sticks is old news; those of missions last.</summary>
    public static void UseUpSticks()
    {
        if (!PlayerManager.get.CharacterBase!.IsOnAnchor(ComputerAnchor))
            return;
        var inventory = DataManager.get.inventory;
        foreach (var stick in inventory.GetInventoryByType(InventorySpace.WorkbenchComputer, InventoryItemType.USB))
            if (Db.ItemData.GetByID(stick.id_item)?.unlock != UnlockType.Mission)
                inventory.RemoveItem(stick, 1);
    }

    /// <summary>Forgets the last take, but not what a spot asks of the next.</summary>
    public void Reset()
    {
        trends.Clear();
        selectedItems.Clear();
        (screenplays, screenplaySelected, entryGameState) = ([], null, null);
    }

    public void StartVideo()
    {
        video = new Video
        {
            id_channel = DataManager.get.vidoraChannel.id,
            title = "new video",
            create_time = TimeManager.get.Time.Value,
            state = VideoPublishState.Creating,
            record_difficulty = NormalDifficulty,
            is_new = true,
        };
        clips = [];
    }

    /// <summary>Takes over the player's choice, with the items and trends that come with it.</summary>
    public void Select(Screenplay screenplay)
    {
        screenplaySelected = screenplay;
        screenplaySelectedLevel = screenplay.CurrentLevel;
        video.screenplay = video.screenplay_name = screenplay.Name;
        selectedItems.AddRange(selectionData.GetSelectedItems());
        AddTrend(screenplay.trend);
        AddTrends(selectionData.GetSelectedTrends());
    }

    public void AddTrend(TrendName trend)
    {
        if (trend != TrendName.None && !trends.Contains(trend))
            trends.Add(trend);
    }

    public void AddTrends(IEnumerable<TrendName>? more)
    {
        foreach (var trend in more ?? [])
            AddTrend(trend);
    }

    /// <summary>Drops the trends that only count together with one that the video lacks.</summary>
    public void CheckCombos()
    {
        List<TrendName> all = [.. trends];
        trends.RemoveAll(trend => Db.TrendData.GetByTrend(trend)?.ChecksCombo(all) == false);
    }

    /// <summary>Adds a clip, as yet without its picture.</summary>
    /// <param name="pins">About how many links it offers in the editor.</param>
    public VideoClip CaptureClip(int score, ReactionEventFlag eventFlag, int pins, TrendName trendName, bool isEnter, bool isExit)
    {
        int withBonus = (int)DataManager.get.ScreenplayTrees.AddBonusNumClips(score, screenplaySelected);
        var clip = new VideoClip
        {
            id = VideoClip.GetUniqueId() + clips.Count,
            time = 1,
            score = Math.Clamp(withBonus, 0, Db.GameBalance.VideoClipScoreMax),
            errors = 1,
            audio_quality = 1,
            is_enter = isEnter,
            is_exit = isExit,
            pose = " ",
            trendName = trendName,
        };
        clip.GeneratePins(pins);
        clip.SetClipState(eventFlag);
        clips.Add(clip);
        return clip;
    }

    /// <param name="score">From 0 to 10.</param>
    public VideoClip CaptureStreamingClip(float score, bool isEnter, bool isExit)
    {
        int pins = (int)MathF.Round(MathHelpers.SetRange(score, 0, 10, 2, 6)) + GameHost.Current.Random.Inclusive(-2, 2);
        return CaptureClip((int)score, ReactionEventFlag.None, Math.Clamp(pins, 2, 6), TrendName.None, isEnter, isExit);
    }

    /// <summary>Makes the first clip the video's opening and the last one its close.</summary>
    public void CloseEnds()
    {
        if (clips.Count == 0)
            return;
        (clips[0].is_enter, clips[0].connections_in) = (true, VideoClip.NoPins);
        (clips[^1].is_exit, clips[^1].connections_out) = (true, VideoClip.NoPins);
        // The first edit teaches what joined clips are worth, so there must be some.
        if (!Gates.FirstVideoEdited.IsSet)
            foreach (var (before, after) in clips.Zip(clips.Skip(1)))
                after.TurnPinsTowards(before);
    }

    /// <summary>Keeps the take as a project in the drone's memory.</summary>
    public void Save()
    {
        video.title = screenplaySelected!.screenplayName.locale + (selectedItems is [var first, ..] ? " / " + Db.ItemDynamicData.NameOf(first.id_item) : "");
        video.state = VideoPublishState.Project;
        Db.Video.Save(video);

        CloseEnds();
        foreach (var clip in clips)
        {
            clip.video_id = video.id;
            Db.VideoClip.Save(clip);
            clip.SaveAllImages();
        }
        foreach (var trend in trends)
            Db.VideoTrend.Save(
                new VideoTrend
                {
                    id_video = video.id,
                    trend = trend,
                    score = TrendColours.IndexOf(Db.TrendData.GetByTrend(trend)?.GetPopularity(show_combo: false) ?? 0),
                }
            );
        foreach (var row in selectedItems)
        {
            var required = row.LoadItem()?.Get<ItemRequeriments>()?.requiredItems.FirstOrDefault();
            Db.VideoItem.Save(
                new VideoItem
                {
                    id_video = video.id,
                    id_item = row.id_item,
                    requirement_id = required?.ToString() ?? "",
                }
            );
        }

        selectionData.SetItemsAsUsed();
        selectionData.ResetSelectedAndEvents();
        trends.Clear();
        selectedItems.Clear();
    }
}
