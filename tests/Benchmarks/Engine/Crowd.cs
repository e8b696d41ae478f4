/*
 * Fills a scene with people for benchmarks: each comes from a template, Woman for even numbers and
 * Man for odd, gets four skinned pieces of clothing and hair, and shares one controller with the
 * others.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Benchmarks.Engine;

static class Crowd
{
    /// <summary>Adds the game's own bodies, with faces, hair and clothes, walking on the spot in rows of ten.</summary>
    public static void Add(GameHost host, int people)
    {
        var walk = new AnimatorController { Name = "Walkers", Clips = [host.Assets.Load<AnimationClip>("Walk")!] };
        for (int i = 0; i < people; i++)
        {
            // Person 23, for example, stands in row 2, column 3: x is -1, z is -0.8 and the yaw
            // 920.
            var person = host.Assets.Load<Template>(i % 2 == 0 ? "Woman" : "Man")!.Instantiate<Animator>()!;
            (person.Object.Position, person.Object.Yaw) = (new(i % 10 * 0.5f - 2.5f, 0, i / 10 * 0.5f - 1.8f), i * 40);
            person.ApplyRootMotion = false;
            foreach (string piece in (string[])["HairBob", "Hoodie", "Jeans", "Sneakers"])
                new SceneObject(piece, person.Object).Add(new SkinnedRenderer { Model = host.Assets.Load<Model>("Characters/" + piece) });
            person.Controller = walk;
        }
    }
}
