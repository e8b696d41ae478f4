using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Lets a long list cost only what is in sight. Each entry keeps its place and can be navigated to, but the child that
/// holds its looks is active only near the view.
/// </summary>
public sealed class ScrollOptimizer : Component
{
    /// <summary>Entries made in one frame, so that opening a long list never stalls.</summary>
    const int EntriesPerFrame = 16;

    readonly List<bool> nearView = [];

    /// <summary>Name of that child in every entry.</summary>
    [Authored]
    string content = "Content";

    /// <summary>How far beyond the view an entry still shows.</summary>
    [Authored]
    float margin = 100;

    /// <summary>Makes an entry for each item, a batch each frame.</summary>
    public static IEnumerator<Wait?> InBatches<T>(IEnumerable<T> items, Action<T> addEntry)
    {
        foreach (var batch in items.Chunk(EntriesPerFrame))
        {
            Array.ForEach(batch, addEntry);
            yield return null;
        }
    }

    protected override void EachFrameLate()
    {
        var view = Get<ScrollView>()!;
        var sight = view.Viewport.Bounds;
        var entries = view.Content!.Object.Children;
        // All places are read before anything is switched, since each switch has the next question lay the list out anew.
        nearView.Clear();
        for (int i = 0; i < entries.Count; i++)
        {
            var place = entries[i].Get<Area>()!.Bounds;
            nearView.Add(place.Bottom >= sight.Top - margin && place.Top <= sight.Bottom + margin);
        }
        for (int i = 0; i < entries.Count; i++)
            entries[i].Find(content)?.SetActive(nearView[i]);
    }
}
