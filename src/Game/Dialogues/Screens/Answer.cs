namespace Clipcaster.Game.Dialogues;

/// <summary>Something to choose on the talking screen.</summary>
/// <param name="Text">In the player's language already.</param>
public sealed record Answer(string Text, Action? OnAction);
