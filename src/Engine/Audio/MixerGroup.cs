namespace Clipcaster.Engine.Audio;

/// <summary>Sounds that are made louder and quieter together.</summary>
public sealed class MixerGroup
{
    internal MixerGroup(string name, MixerGroup? parent) => (Name, Parent) = (name, parent);

    public string Name { get; }
    public MixerGroup? Parent { get; }

    /// <summary>In decibels; -80 is silence.</summary>
    public float Volume { get; set; }

    internal float Factor => Decibels.ToFactor(Volume) * (Parent?.Factor ?? 1);

    public override string ToString() => Name;
}
