using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>Small leaves on hedges, bushes and crowns.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>How much free room a leaf wants before it: what grows inside a bush is never seen.</summary>
    const float Hidden = 0.3f,
        Open = 0.9f;

    /// <summary>The number of the next triangle; see <see cref="CoverWithLeaves"/>.</summary>
    public int NextTriangle => indices.Count / 3;

    /// <summary>
    /// Puts leaves on all triangles from the given one on, each in the colour below it and lit as the ball or box is that it stands on.
    /// </summary>
    /// <param name="density">Leaves on a square metre.</param>
    /// <param name="frontOnly">Leaves out what looks towards the whole model's -z.</param>
    public void CoverWithLeaves(int firstTriangle, float density, float length, bool frontOnly)
    {
        var random = new Random(indices.Count);
        int[] covered = [.. indices.Skip(firstTriangle * 3)];
        var shape = new MeshCells(new MeshData([.. vertices], covered));
        var cover = LeavesHere();
        cover.Place(Matrix4x4.Identity);
        float due = 0;
        for (int i = 0; i < covered.Length; i += 3)
        {
            var (a, b, c) = (vertices[covered[i]], vertices[covered[i + 1]], vertices[covered[i + 2]]);
            var (right, down) = (b.Position - a.Position, c.Position - a.Position);
            for (due += Vector3.Cross(right, down).Length() / 2 * density; due >= 1; due--)
            {
                var (u, v) = (random.NextSingle(), random.NextSingle());
                if (u + v > 1)
                    (u, v) = (1 - u, 1 - v);
                var foot = a.Position + right * u + down * v;
                var normal = normals[covered[i]] * (1 - u - v) + normals[covered[i + 1]] * u + normals[covered[i + 2]] * v;
                normal = Vector3.Normalize(normal + new Vector3(0, 1e-4f, 0));
                float size = length * (0.75f + 0.5f * random.NextSingle()),
                    turn = (random.NextSingle() - 0.5f) * 2.2f;
                bool isSeen = normal.Y > -0.45f && !(frontOnly && normal.Z < -0.25f);
                if (!isSeen || shape.Cross(foot + normal * Hidden, foot + normal * Open))
                    continue;
                cover.Finish = new SkiaSharp.SKColor(a.Red, a.Green, a.Blue).Brighter(1.02f + 0.16f * (random.NextSingle() - 0.5f) + 0.12f * normal.Y);
                cover.LeafOn(foot, normal, size, turn);
            }
        }
    }

    /// <summary>Hangs a little, as leaves on a twig do.</summary>
    void LeafOn(Vector3 foot, Vector3 normal, float length, float turn)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY));
        var (sin, cos) = MathF.SinCos(turn);
        var along = Vector3.Normalize(Vector3.Cross(normal, side) * cos + side * sin + normal * 0.5f);
        if (along.Y > 0.3f)
            along = Vector3.Normalize(along with { Y = along.Y * 0.4f });
        var across = Vector3.Normalize(Vector3.Cross(along, normal)) * (length * 0.36f);
        var middle = foot + along * (length * 0.55f);
        Quad(foot - normal * 0.01f, middle + across, foot + along * length, middle - across, Vector3.Normalize(normal + along * 0.2f));
    }
}
