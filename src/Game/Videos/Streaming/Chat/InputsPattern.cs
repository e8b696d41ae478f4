using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>Directions that a stream asks for one after the other, so that the hand finds a rhythm.</summary>
public sealed record InputsPattern(List<InputAction> inputs)
{
    /// <summary>The direction of each lane, from the left.</summary>
    public static InputAction[] Directions => [Keys.DPadLeft, Keys.DPAdUp, Keys.DPadDown, Keys.DpadRight];

    static UIActions Keys => InputManager.inputs.UI;

    public static List<InputsPattern> TranscribePatterns() => DataManager.get.db.StreammingInputPatterns.Fill().ConvertAll(Transcribe);

    static InputsPattern Transcribe(StreammingInputPatterns row)
    {
        string[] words = [row.FirstInput, row.SecondInput, row.ThirdInput, row.ForthInput, row.FifthInput, row.SixthInput, row.SeventhInput, row.EighthInput];
        return new([.. words.Select(TranscribeInput)]);
    }

    static InputAction TranscribeInput(string word) =>
        word.ToLowerInvariant() switch
        {
            "right" => Keys.DpadRight,
            "up" => Keys.DPAdUp,
            "down" => Keys.DPadDown,
            _ => Keys.DPadLeft,
        };
}
