/*
 * Checks that a ConstraintTransform gives its object the target's position in the world and,
 * depending on scaleMode, the target's own scale or the one multiplied through its parents.
 */
using System.Numerics;

namespace Clipcaster.Game.Tests.Core;

public sealed class ConstraintTransformTests
{
    [Theory]
    [InlineData("LocalScale", 3)]
    [InlineData("HierarchyScale", 6)]
    public void A_follower_stands_where_its_target_does(string mode, float size)
    {
        using var game = TestGame.Empty();
        string pair = $"""
            <Object name="Pair">
              <Object name="Stage" scale="2 2 2"><Object name="Leader" position="1 0 0" scale="3 3 3" /></Object>
              <Object name="Follower"><ConstraintTransform m_target="Leader" scaleMode="{mode}" /></Object>
            </Object>
            """;
        var follower = ((Template)game.Assets.ReadText(pair)!).Instantiate().Find("Follower")!;
        game.Frames(2);
        // The stage doubles what is in it: position 1 becomes 2, and scale 3 becomes 2 * 3 = 6 for
        // HierarchyScale but stays 3 for LocalScale.
        Assert.Equal((new Vector3(2, 0, 0), new Vector3(size)), (follower.Position, follower.LocalScale));
    }
}
