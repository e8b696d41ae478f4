using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Tests;

// What a player does with mouse, keys and gamepad, beyond the single press and click of the host.
public sealed partial class TestGame
{
    /// <summary>Presses one after the other, and plays <paramref name="pause"/> seconds after each.</summary>
    public void PressAll(float pause, params Key[] keys) => Each(keys, Press, pause);

    /// <inheritdoc cref="PressAll(float, Key[])"/>
    public void PressAll(float pause, params GamepadButton[] buttons) => Each(buttons, Press, pause);

    /// <summary>Clicks what has these texts or names, and plays <paramref name="pause"/> seconds after each.</summary>
    public void ClickAll(float pause, params string[] controls) => Each(controls, control => Click(control), pause);

    /// <summary>Presses what asks before it buys, and answers.</summary>
    public void ClickAndAnswer(string offer, string answer)
    {
        Click(offer);
        Play(0.4f);
        Click(answer);
        Play(0.6f);
    }

    /// <summary>Types into the field that is being edited, and confirms.</summary>
    public void TypeIn(string text)
    {
        Type(text);
        Press(Key.Enter);
    }

    public void Hold(Key key, float seconds)
    {
        Input.KeyDown(key);
        Play(seconds);
        Input.KeyUp(key);
    }

    /// <summary>Holds a key; tells how many metres the player has come meanwhile.</summary>
    public float Steer(Key key, float seconds)
    {
        var start = PlayerManager.get.Player!.Position;
        Hold(key, seconds);
        return Vector3.Distance(start, PlayerManager.get.Player.Position);
    }

    /// <summary>Holds the gamepad's left stick; up is positive.</summary>
    public void Tilt(Vector2 stick)
    {
        Input.MoveAxis(GamepadAxis.LeftX, stick.X);
        Input.MoveAxis(GamepadAxis.LeftY, -stick.Y);
    }

    void Each<T>(T[] inputs, Action<T> act, float pause)
    {
        foreach (var input in inputs)
        {
            act(input);
            Play(pause);
        }
    }
}
