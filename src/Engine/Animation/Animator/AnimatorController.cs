using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Animation;

/// <summary>What an animator can play, and when it goes from one state to another by itself.</summary>
public class AnimatorController : DataAsset, IChecksItsValues
{
    List<AnimatorLayer>? layers;

    /// <summary>The state it begins in; the first one when empty.</summary>
    [Authored]
    public string Start { get; set; } = "";

    /// <summary>Short form for states that play one clip. A body then goes back to <see cref="Start"/>.</summary>
    [Authored]
    public List<AnimationClip> Clips { get; set; } = [];

    [Authored]
    public List<AnimatorState> States { get; set; } = [];

    /// <summary>Ways that lead out of every state.</summary>
    [Authored]
    public List<AnimatorTransition> Transitions { get; set; } = [];

    /// <summary>Layers on top of the first, which the states above make up.</summary>
    [Authored]
    public List<AnimatorLayer> Layers { get; set; } = [];

    /// <summary>Comes on top of whatever is played.</summary>
    [Authored]
    public Posture? Posture { get; set; }

    /// <summary>The parameters that blends and transitions may name, with the values that they have at first.</summary>
    [Authored]
    public Dictionary<string, float> Parameters { get; set; } = [];

    internal virtual IReadOnlyList<AnimatorLayer> AllLayers => layers ??= MakeLayers();

    internal virtual Dictionary<string, float> StartValues => Parameters;

    /// <summary>The clip that is played where the states name this one.</summary>
    internal virtual AnimationClip Replace(AnimationClip clip) => clip;

    public AnimatorState? FindState(string name)
    {
        for (int i = 0; i < AllLayers.Count; i++)
            if (AllLayers[i].Find(name) is { } state)
                return state;
        return null;
    }

    public IEnumerable<string> StateNames => AllLayers.SelectMany(layer => layer.States).Select(state => state.Name);

    /// <summary>Every clip that some state plays.</summary>
    public IEnumerable<AnimationClip> AllClips => AllLayers.SelectMany(layer => layer.States).SelectMany(state => state.AllClips()).Select(Replace).Distinct();

    /// <summary>Seconds of the clip of this name, else of the state; 0 when there is neither.</summary>
    public float LengthOf(string name)
    {
        if (FindState(name) is { } state)
            return LongestClipOf(state) / MathF.Max(state.Speed, 0.001f);
        foreach (var clip in AllClips)
            if (clip.Name == name)
                return clip.Length;
        return 0;
    }

    float LongestClipOf(Motion motion)
    {
        float longest = motion.Clip == null ? 0 : Replace(motion.Clip).Length;
        foreach (var part in motion.Motions)
            longest = MathF.Max(longest, LongestClipOf(part));
        return longest;
    }

    string? IChecksItsValues.FindProblem(object value) => FindUnknownState(value) ?? FindUnknownParameter(value);

    string? FindUnknownParameter(object value)
    {
        IEnumerable<string> named = value switch
        {
            Motion { Blend: not "" } motion => [motion.Blend],
            AnimatorTransition transition => transition.Conditions.Select(condition => condition.Parameter),
            _ => [],
        };
        return named.FirstOrDefault(name => !StartValues.ContainsKey(name)) is { } unknown
            ? $"{Name} has no parameter '{unknown}'.{ContentError.Suggest(unknown, StartValues.Keys)}"
            : null;
    }

    string? FindUnknownState(object value)
    {
        string state = value switch
        {
            AnimatorController controller => controller.Start,
            AnimatorLayer layer => layer.Start,
            AnimatorState earlier => earlier.Next,
            AnimatorTransition transition => transition.To,
            _ => "",
        };
        return state == "" || FindState(state) != null ? null : $"{Name} has no state '{state}'.{ContentError.Suggest(state, StateNames)}";
    }

    List<AnimatorLayer> MakeLayers()
    {
        var first = new AnimatorLayer
        {
            Name = "Base",
            Start = Start,
            States = [.. States],
            Transitions = Transitions,
        };
        string home = Start != "" ? Start : States.FirstOrDefault()?.Name ?? "";
        foreach (var clip in Clips.OfType<AnimationClip>())
            first.States.Add(
                new AnimatorState
                {
                    Name = clip.Name,
                    Clip = clip,
                    Next = clip.Loop || !clip.HasPoses ? "" : home,
                }
            );
        foreach (var state in first.States.Concat(Layers.SelectMany(layer => layer.States)))
            if (state.Clip == null && state.Motions.Count == 0)
                state.Clip = GameHost.Current.Assets.Load<AnimationClip>(state.Name);
        return [first, .. Layers];
    }
}
