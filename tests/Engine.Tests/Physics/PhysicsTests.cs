using System.Numerics;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Physics;

public class PhysicsTests
{
    sealed class Doorbell : Component
    {
        public List<string> Rings { get; } = [];

        protected override void WhenTriggerEntered(Collider other) => Rings.Add($"{other.Name} in");

        protected override void WhenTriggerLeft(Collider other) => Rings.Add($"{other.Name} out");

        protected override void WhenTouched(Collider other) => Rings.Add($"{other.Name} touched");

        protected override void WhenReleased(Collider other) => Rings.Add($"{other.Name} released");

        public string Take()
        {
            string text = string.Join(", ", Rings);
            Rings.Clear();
            return text;
        }
    }

    static SceneObject Box(string name, Vector3 position, Vector3 size, bool trigger = false)
    {
        var item = new SceneObject(name) { Position = position };
        item.Add(new BoxCollider { Size = size, IsTrigger = trigger });
        return item;
    }

    static SceneObject Walker(string name, Vector3 position)
    {
        var item = new SceneObject(name) { Position = position };
        item.Add<CapsuleCollider>();
        return item;
    }

    [Fact]
    public void A_trigger_notices_who_comes_and_goes_also_by_warp()
    {
        using var host = TestHost.Start();
        var bell = Box("Mat", new(5, 0.5f, 0), new(2, 1, 2), trigger: true).Add<Doorbell>();
        Box("Wall in the mat", new(5, 0.5f, 0), Vector3.One);
        var ana = Walker("Ana", new(0, 0, 0));
        var own = ana.Add<Doorbell>();
        host.Step(0.02f);
        Assert.Equal(("", ""), (bell.Take(), own.Take()));
        ana.Position = new(5, 0, 0.9f);
        host.Steps(3);
        Assert.Equal(("Ana in", "Mat in"), (bell.Take(), own.Take().Replace(", Wall in the mat touched", "").Replace("Wall in the mat touched, ", "")));
        ana.Position = new(500, 0, 0);
        host.Steps(2);
        Assert.Equal("Ana out", bell.Take());
        ana.Position = new(5, 0, 0);
        host.Step(0.02f);
        bell.Take();
        ana.SetActive(false);
        Assert.Equal("Ana out", bell.Take());
    }

    [Fact]
    public void A_body_touches_what_is_solid_but_not_its_own_parts()
    {
        using var host = TestHost.Start();
        var bell = Box("Fence", new(1, 1, 0), new(1, 2, 1)).Add<Doorbell>();
        var ana = Walker("Ana", new(0, 0, 0));
        var sense = new SceneObject("Sense", ana);
        sense.Add(new SphereCollider { Radius = 3, IsTrigger = true });
        var seen = sense.Add<Doorbell>();
        Walker("Theo", new(2, 0, 2));
        host.Steps(2);
        Assert.Equal(("", "Theo in"), (bell.Take(), seen.Take()));
        ana.Position = new(0.24f, 0, 0);
        host.Steps(2);
        ana.Position = new(0, 0, 0);
        host.Steps(2);
        Assert.Equal("Ana touched, Ana released", bell.Take());
    }

    [Fact]
    public void Rays_answer_the_nearest_by_layer_and_tag()
    {
        using var host = TestHost.Start();
        var near = Box("Near", new(0, 0, 3), Vector3.One, trigger: true);
        near.Tag = "Item";
        var far = Box("Far", new(0, 0, 30), Vector3.One);
        far.Yaw = 45;
        far.LocalScale = new(2);
        Assert.True(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out var hit));
        Assert.Same(far, hit.Object);
        Assert.Equal(30 - MathF.Sqrt(2), hit.Distance, 3);
        Assert.True(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out hit, filter: new(Triggers: true)));
        Assert.Same(near, hit.Object);
        Assert.True(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out hit, filter: new(Tag: "Item", Triggers: true)));
        Assert.Same(near, hit.Object);
        Assert.Equal(-Vector3.UnitZ, hit.Normal);
        Assert.False(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out _, filter: new(Layers: ["Graffiti"])));
        Assert.False(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out _, distance: 20));
        // Exactly along the edge of a box and of the grid's squares.
        Assert.True(PhysicsWorld.RayCast(new(0.5f, 0, 0), Vector3.UnitZ, out _, filter: new(Tag: "Item", Triggers: true)));
        near.Position = new(0, 5, 0);
        Assert.True(PhysicsWorld.RayCast(Vector3.Zero, Vector3.UnitZ, out hit, filter: new(Triggers: true)));
        Assert.Same(far, hit.Object);
    }

    [Fact]
    public void A_wall_tells_where_on_its_picture_it_was_hit()
    {
        using var host = TestHost.Start();
        var wall = Box("Wall", new(0, 1, 5), new(4, 2, 0.1f));
        // Looking along +Z, the right hand is -X.
        Assert.True(PhysicsWorld.RayCast(new(-1, 1.5f, 0), Vector3.UnitZ, out var hit));
        Assert.Equal((0.75f, 0.75f), (hit.TextureCoordinates.X, hit.TextureCoordinates.Y));
        wall.Destroy();
        host.Step(0.02f);
        var mesh = new SceneObject("Slope") { Position = new(0, 0, 5) }.Add<MeshCollider>();
        mesh.Mesh = new TriangleMesh([new(-1, 0, 0), new(1, 0, 0), new(-1, 2, 1)], [0, 1, 2], [new(0, 0), new(1, 0), new(0, 1)]);
        Assert.True(PhysicsWorld.RayCast(new(-0.5f, 1, 0), Vector3.UnitZ, out hit));
        Assert.Equal((0.25f, 0.5f, 5.5f), (hit.TextureCoordinates.X, hit.TextureCoordinates.Y, hit.Distance));
        Assert.Single(PhysicsWorld.OverlapSphere(new(0, 0, 5), 0.2f));
        Assert.Empty(PhysicsWorld.OverlapSphere(new(1, 2, 5), 0.2f));
    }

    [Fact]
    public void Overlaps_agree_with_dense_sampling()
    {
        using var host = TestHost.Start();
        var random = new Random(3);
        float Next(float size) => (random.NextSingle() - 0.5f) * size;
        var box = Box("Box", Vector3.Zero, new(1, 2, 0.5f));
        var capsule = Walker("Pill", Vector3.Zero);
        int inside = 0;
        for (int i = 0; i < 2000; i++)
        {
            box.Rotation = Quaternion.CreateFromYawPitchRoll(Next(6), Next(6), Next(6));
            var centre = new Vector3(Next(5), Next(5), Next(5));
            float radius = 0.1f + random.NextSingle();
            bool hitsBox = (centre - box.ToWorld(Vector3.Clamp(box.ToLocal(centre), new(-0.5f, -1, -0.25f), new(0.5f, 1, 0.25f)))).Length() < radius;
            bool hitsPill = (centre - new Vector3(0, Math.Clamp(centre.Y, 0.25f, 1.45f), 0)).Length() < radius + 0.25f;
            var found = PhysicsWorld.OverlapSphere(centre, radius).Select(collider => collider.Name).ToList();
            Assert.Equal((hitsBox, hitsPill), (found.Contains("Box"), found.Contains("Pill")));
            inside += found.Count;
        }
        Assert.InRange(inside, 200, 3000);
    }

    [Fact]
    public void Rays_find_the_same_as_a_search_of_everything()
    {
        using var host = TestHost.Start();
        var random = new Random(5);
        Vector3 Next(float size) => new((random.NextSingle() - 0.5f) * size, random.NextSingle() * 3, (random.NextSingle() - 0.5f) * size);
        var all = new List<Collider>();
        for (int i = 0; i < 300; i++)
            all.Add((i % 3 == 0 ? Walker($"{i}", Next(150)) : Box($"{i}", Next(150), Next(6) + new Vector3(4))).Get<Collider>()!);
        for (int i = 0; i < 500; i++)
        {
            var (from, to) = (Next(300), Next(150));
            var way = Vector3.Normalize(to - from);
            float expected = all.Select(collider => collider.Hit(from, way, 200, out var hit) ? hit.Distance : 999).Min();
            Assert.Equal(expected, PhysicsWorld.RayCast(from, way, out var found, 200) ? found.Distance : 999, tolerance: 0.001f);
        }
    }

    [Fact]
    public void A_thrown_dart_flies_its_arc_and_sixty_walkers_leave_no_garbage()
    {
        using var host = TestHost.Start();
        var dart = new SceneObject("Dart") { Position = new(0, 2, 0) }.Add<Projectile>();
        dart.Launch(new(0, 0, 10));
        host.Steps(25, 0.02f);
        Assert.Equal(5, dart.Object.Position.Z, 3);
        Assert.Equal(2 - 9.81f * 0.125f, dart.Object.Position.Y, 3);
        dart.Stop();

        var walkers = Enumerable.Range(0, 60).Select(i => Walker($"{i}", new(i % 8 * 3, 0, i / 8 * 3))).ToList();
        for (int i = 0; i < 200; i++)
            Box($"Wall {i}", new(i % 20 * 4, 1, i / 20 * 4), new(1, 2, 1), trigger: i % 2 == 0);
        void Frame()
        {
            foreach (var walker in walkers)
                walker.Position += new Vector3(0.01f, 0, 0);
            host.Step(0.02f);
        }
        for (int i = 0; i < 300; i++)
            Frame();
        foreach (var walker in walkers)
            walker.Position -= new Vector3(3, 0, 0);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
            Frame();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 60_000);
    }
}
