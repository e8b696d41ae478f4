using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Logic;

/// <summary>Makes its object known under a name, to whoever asks the <see cref="ReferencesManager"/>.</summary>
public sealed class RegisterObject : Component
{
    [Authored]
    string _nameToRegister = "";

    protected override void WhenCreated() => ReferencesManager.RegisterObject(_nameToRegister, Object);
}
