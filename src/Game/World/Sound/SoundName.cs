namespace Clipcaster.Game.World;

/// <summary>Names a sound of one of the lists that things play from, so that the content check can follow it. The default is silence.</summary>
public readonly record struct SoundName : IChecked
{
    readonly string? name;

    public SoundName(string? name) => this.name = name == "" ? null : name;

    public bool IsEmpty => name == null;

    public static implicit operator string(SoundName sound) => sound.ToString();

    public static implicit operator SoundName(string? name) => new(name);

    public static SoundName Parse(string text) => new(text);

    public string? FindProblem() => KnownNames.Missing("sound", name, KnownNames.Current.Sounds);

    public override string ToString() => name ?? "";
}
