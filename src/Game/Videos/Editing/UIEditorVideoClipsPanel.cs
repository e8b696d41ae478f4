namespace Clipcaster.Game.Videos;

/// <summary>A card for each recorded clip: the greeting first, the goodbye last. Those on the timeline stay, faded.</summary>
public sealed class UIEditorVideoClipsPanel : Component
{
    readonly List<UIEditorVideoClip> _clipInstances = [];

    [Authored]
    SceneObject m_gridClips = null!;

    [Authored]
    Template m_clipBox = null!;

    public void Initialize(UIEditorVideo owner)
    {
        foreach (
            var clip in owner.VideoData.Video.videoClips.OrderBy(clip =>
                clip.is_enter ? 0
                : clip.is_exit ? 2
                : 1
            )
        )
        {
            var card = m_clipBox.Instantiate<UIEditorVideoClip>(m_gridClips)!;
            card.Object.Name = $"Recorded{_clipInstances.Count + 1}";
            card.Initialize(owner, clip, inTimeline: false);
            _clipInstances.Add(card);
        }
    }

    public void Refresh(bool isOpen) => _clipInstances.ForEach(card => card.Refresh(isOpen));

    public UIEditorVideoClip? GetUIClip(VideoClip clip) => _clipInstances.Find(card => card.VideoClip == clip);

    /// <summary>The next card whose clip is not on the timeline, going round.</summary>
    public UIEditorVideoClip? GetUnusedCardAfter(UIEditorVideoClip? card) =>
        _clipInstances.Skip(card == null ? 0 : _clipInstances.IndexOf(card)).Concat(_clipInstances).FirstOrDefault(other => !other.VideoClip.editor_used);
}
