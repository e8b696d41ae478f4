namespace Clipcaster.Game.Videos;

/// <summary>Finds the one thing that would help a cut most; never one that would lower its score.</summary>
sealed class EditAdvice
{
    /// <summary>How much better a whole new cut must be as long as effects would raise this one.</summary>
    const float WorthStartingOver = 1.2f;

    readonly List<VideoClip> clips,
        spare,
        sound;

    readonly int points;

    /// <summary>What the cut would score without each of its clips.</summary>
    readonly List<int> withoutEach;

    readonly bool hasEffects,
        isOnNewCut;

    /// <param name="hasEffects">Whether the player may put effects on clips yet.</param>
    /// <param name="scoreToBeat">The score for which a whole new cut was advised last, or -1.</param>
    public EditAdvice(UIVideoEditorData data, bool hasEffects, int scoreToBeat)
    {
        this.hasEffects = hasEffects;
        clips = data.UsedClips;
        points = data.RemainingRenderPoints;
        int score = Score(clips);
        spare = data.Video.videoClips.FindAll(clip => !clip.editor_used && clips.Count < Video.MostClips && ClipEffects.TotalCost(clip) <= points);
        sound = spare.FindAll(clip => clip.state == VideoClipState.None);
        withoutEach = clips.ConvertAll(clip => Score(Without(clip)));
        Connected = Video.CountConnected(clips);
        Best = Video.GetBestCut(data.Video.videoClips, points + clips.Sum(ClipEffects.TotalCost));
        isOnNewCut = score <= scoreToBeat && Best.Score > scoreToBeat;
        ScoreToBeat = isOnNewCut ? scoreToBeat : score;
    }

    /// <summary>The cut's score or, on the way to a whole new cut, that of the one before, so that no advice leads back to it.</summary>
    public int ScoreToBeat { get; }

    /// <summary>How many clips from the first on pass into each other.</summary>
    public int Connected { get; }

    public (int Score, int Clips) Best { get; }

    /// <summary>Place of the clip without which the cut would score most, or -1 where each of them helps.</summary>
    public int Hindrance => withoutEach.Exists(rest => rest > ScoreToBeat) ? withoutEach.IndexOf(withoutEach.Max()) : -1;

    /// <param name="isPerfect">The cut has the top rating already.</param>
    /// <param name="areEffectsNew">The player has not tried an effect yet.</param>
    /// <returns>The last word of the advice's key.</returns>
    public string Find(bool isPerfect, bool areEffectsNew) =>
        clips.Count == 0 ? "empty"
        : points < 0 ? "budget"
        : isPerfect && !areEffectsNew ? Fault ?? "perfect"
        : FindMove(areEffectsNew)
            ?? Fault
            ?? (
                isPerfect ? "perfect"
                : CanPay(VideoEffect.Postpro) ? "effects"
                : HasGap ? "apart"
                : "done"
            );

    /// <summary>Whether some move would still raise the score, rather than an effect or a whole new cut.</summary>
    public bool CouldGain(string subject) => sound.Exists(HasBetterPlace) || subject is "start" or "end" or "order" or "gap" or "spare" or "bridge" or "drop";

    bool HasGap => Connected < clips.Count;

    /// <summary>The most that the cut would score with one clip moved, or one added that does not cost the pay.</summary>
    int BestMove => clips.Concat(spare.Where(clip => !clip.CostsThePay)).Max(BestScoreWith);

    string? Fault =>
        clips.Exists(clip => clip.state == VideoClipState.Copyright) ? "copyright"
        : clips.Exists(clip => clip.state == VideoClipState.NotMonetization) ? "unpaid"
        : null;

    string? FindMove(bool areEffectsNew)
    {
        // Broken ones are worth nothing anywhere. Their pins may still call for another order.
        var whole = clips.Concat(sound).Where(clip => clip.state != VideoClipState.Corrupt);
        var greeting = whole.FirstOrDefault(clip => clip.is_enter);
        var goodbye = whole.FirstOrDefault(clip => clip.is_exit);
        bool couldMove = clips.Exists(HasBetterPlace);
        return greeting != null && Score([greeting, .. Without(greeting)]) > ScoreToBeat ? "start"
            : sound.Count > 0 && areEffectsNew ? "wand"
            : BestMove > ScoreToBeat && withoutEach.Max() > BestMove ? "drop"
            : sound.Exists(HasBetterPlace) ? "more"
            : goodbye != null && Score([.. Without(goodbye), goodbye]) > ScoreToBeat ? "end"
            : couldMove ? (HasGap ? "gap" : "order")
            : spare.Exists(clip => clip.state == VideoClipState.Corrupt && HasBetterPlace(clip)) ? "spare"
            : !isOnNewCut && HasGap && CanPay(VideoEffect.InBumper) && CanBridge(clips[Connected - 1], clips[Connected]) ? "bridge"
            : Hindrance >= 0 ? "drop"
            : isOnNewCut || Best.Score > ScoreToBeat * (CanPay(VideoEffect.Postpro) ? WorthStartingOver : 1) ? "afresh"
            : null;
    }

    bool CanPay(VideoEffect effect) => hasEffects && points >= VideoEffectUtility.GetEffectCost(effect);

    List<VideoClip> Without(VideoClip clip) => clips.FindAll(other => other != clip);

    bool HasBetterPlace(VideoClip clip) => BestScoreWith(clip) > ScoreToBeat;

    int BestScoreWith(VideoClip clip)
    {
        var others = Without(clip);
        return Enumerable.Range(0, others.Count + 1).Max(place => Score([.. others[..place], clip, .. others[place..]]));
    }

    /// <summary>Whether a lead-in or a lead-out would join them. A greeting takes no lead-in, and a goodbye no lead-out.</summary>
    static bool CanBridge(VideoClip left, VideoClip right) =>
        (!right.is_enter && left.connections_out != VideoClip.NoPins) || (!left.is_exit && right.connections_in != VideoClip.NoPins);

    static int Score(List<VideoClip> row) => Video.GetVideoScore(row, Video.IsConnected(row));
}
