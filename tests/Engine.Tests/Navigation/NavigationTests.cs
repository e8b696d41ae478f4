using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Navigation;

public class NavigationTests
{
    static SceneObject Floor(Vector3 position, Vector2 size, string kind = "Wood", int priority = 0)
    {
        var item = new SceneObject("Floor") { Position = position };
        item.Add(
            new NavArea
            {
                Size = size,
                Kind = kind,
                Priority = priority,
            }
        );
        return item;
    }

    static SceneObject Obstacle(Vector3 position, Vector3 size)
    {
        var item = new SceneObject("Obstacle") { Position = position };
        item.Add(new NavObstacle { Centre = new(0, size.Y / 2, 0), Size = size });
        return item;
    }

    static NavAgent Agent(Vector3 position)
    {
        var agent = new SceneObject("Walker") { Position = position }.Add<NavAgent>();
        Assert.True(agent.IsOnMesh);
        return agent;
    }

    [Fact]
    public void A_way_leads_around_furniture_and_straightens_when_it_is_moved()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(20, 10));
        var shelf = Obstacle(new(1, 0, -1), new(1, 2, 8));
        Obstacle(new(-4, 0, 0), new(2, 0.05f, 2));
        Obstacle(new(-6, 2.1f, 0), new(2, 0.3f, 2));
        var path = NavigationWorld.FindPath(new(-8, 0, 0), new(8, 0, 0));
        Assert.Equal(NavPathStatus.Complete, path.Status);
        Assert.Equal(4, path.Corners.Count);
        float around = MathF.Sqrt(8.25f * 8.25f + 3.25f * 3.25f) + 1.5f + MathF.Sqrt(6.25f * 6.25f + 3.25f * 3.25f);
        Assert.Equal(around, path.Length, 0.02f);
        shelf.Position += new Vector3(0, 0, 30);
        Assert.Equal(2, NavigationWorld.FindPath(new(-8, 0, 0), new(8, 0, 0)).Corners.Count);
        shelf.Position -= new Vector3(0, 0, 30);
        shelf.SetActive(false);
        Assert.Equal(16, NavigationWorld.FindPath(new(-8, 0, 0), new(8, 0, 0)).Length, 3);
    }

    [Fact]
    public void What_an_agent_is_told_comes_back_to_the_bit_on_the_ground_and_clamped_beside_it()
    {
        using var host = TestHost.Start();
        Floor(new(40, 0.3f, 0), new(30, 30));
        Obstacle(new(40, 0, 0), new(0.1f, 2, 6));
        var agent = Agent(new(38, 0.3f, 0));
        agent.UpdatePosition = false;
        var random = new Random(1);
        var at = agent.NextPosition;
        int clamped = 0;
        for (int i = 0; i < 3000; i++)
        {
            var wish = at + new Vector3((random.NextSingle() - 0.5f) * 0.3f, 0, (random.NextSingle() - 0.5f) * 0.3f);
            agent.NextPosition = wish;
            at = agent.NextPosition;
            bool free = Math.Abs(wish.X - 40) <= 14.74f && Math.Abs(wish.Z) <= 14.74f && (Math.Abs(wish.X - 40) >= 0.301f || Math.Abs(wish.Z) >= 3.251f);
            if (free)
                Assert.Equal(wish, at);
            else if (at != wish)
                clamped++;
            // Read back and written again, nothing changes.
            agent.NextPosition = at;
            Assert.Equal(at, agent.NextPosition);
        }
        Assert.InRange(clamped, 1, 2000);
        agent.Warp(new(39.5f, 0, 0));
        for (int i = 0; i < 40; i++)
            agent.NextPosition += new Vector3(0.05f, 0, 0);
        Assert.Equal(39.7f, agent.NextPosition.X, 2);
    }

    [Fact]
    public void An_agent_walks_to_its_goal_and_stops_there()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(20, 10));
        Obstacle(new(0, 0, -1), new(1, 2, 8));
        var agent = Agent(new(-5, 0, 0));
        Assert.True(agent.SetDestination(new(5, 0, 0)));
        Assert.True(agent.RemainingDistance > 10);
        for (int i = 0; i < 400 && agent.RemainingDistance > agent.StoppingDistance; i++)
        {
            host.Step(1f / 60);
            Assert.True(Math.Abs(agent.Object.Position.X) > 0.74f || agent.Object.Position.Z > 3.24f);
        }
        host.Steps(60);
        Assert.Equal(5, agent.Object.Position.X, 0.15f);
        Assert.Equal(Vector3.Zero, agent.DesiredVelocity);

        // A wall that rises on the way is walked around, too.
        agent.SetDestination(new(9, 0, 0));
        host.Steps(5);
        Obstacle(new(7, 0, -1), new(1, 2, 8));
        for (int i = 0; i < 400; i++)
        {
            host.Step(1f / 60);
            Assert.True(Math.Abs(agent.Object.Position.X - 7) > 0.74f || agent.Object.Position.Z > 3.24f);
        }
        Assert.Equal(9, agent.Object.Position.X, 0.2f);
    }

    [Theory]
    [InlineData(1f / 60, 1f / 60)]
    [InlineData(0.1f, 1f / 60)]
    [InlineData(0.05f, 0.15f)]
    [InlineData(0.02f, 0.25f)]
    public void However_uneven_the_frames_an_agent_keeps_to_its_speed_and_never_overshoots(float one, float next)
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(20, 10));
        var agent = Agent(new(-5, 0, 0));
        (agent.Speed, agent.Acceleration) = (6, 12);
        agent.SetDestination(new(5, 0, 0));
        float fastest = 0;
        for (float time = 0; time < 5; time += one, (one, next) = (next, one))
        {
            float before = agent.Object.Position.X;
            host.Step(one);
            float after = agent.Object.Position.X;
            Assert.InRange(after, before, 5);
            fastest = Math.Max(fastest, (after - before) / one);
        }
        Assert.Equal(6, fastest, 0.01f);
        Assert.Equal(5, agent.Object.Position.X, 0.15f);
    }

    [Fact]
    public void Without_position_updates_the_agent_only_tells_the_way()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(10, 10));
        var agent = Agent(new(-3, 0, 0));
        agent.UpdatePosition = false;
        agent.SetDestination(new(3, 0, 0));
        host.Steps(5);
        Assert.Equal(new Vector3(-3, 0, 0), agent.Object.Position);
        Assert.True(agent.DesiredVelocity.X > 1);
        agent.UpdatePosition = true;
        agent.ResetPath();
        agent.Object.Position = new(2, 0, 2);
        agent.Enabled = false;
        agent.Enabled = true;
        host.Step(0.02f);
        Assert.Equal(new Vector3(2, 0, 2), agent.Object.Position);
        // What an animation moved out of the room is taken back into it.
        agent.Object.Position = new(5.5f, 0, 2);
        agent.NextPosition = agent.Object.Position;
        Assert.NotEqual(agent.Object.Position, agent.NextPosition);
        host.Step(0.02f);
        Assert.Equal(4.75f, agent.Object.Position.X, 3);
    }

    [Fact]
    public void The_ground_knows_its_kind_and_height()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(8, 8));
        Floor(new(2, 0, 0), new(2, 2), "Marmol", priority: 1);
        // A flight of stairs up to a second floor.
        var stairs = Floor(new(0, 1, 6), new(2, 4.472136f), "");
        stairs.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan(0.5f));
        Floor(new(0, 2, 10), new(8, 4), "Tierra");
        Assert.True(NavigationWorld.SamplePosition(new(2, 0.5f, 0), 1, out var found));
        Assert.Equal((1 << NavigationWorld.AreaIndex("Marmol"), new Vector3(2, 0, 0)), (found.Areas, found.Position));
        Assert.True(NavigationWorld.SamplePosition(new(-2, 0, 0), 1, out found));
        Assert.Equal(1 << NavigationWorld.AreaIndex("Wood"), found.Areas);
        Assert.Equal(-1, NavigationWorld.AreaIndex("Lava"));
        Assert.False(NavigationWorld.SamplePosition(new(0, 5, 0), 2, out _));
        Assert.True(NavigationWorld.SamplePosition(new(0, 1.3f, 6), 2, out found));
        Assert.Equal(1.1f, found.Position.Y, 0.15f);
        var up = NavigationWorld.FindPath(new(-3, 0, -3), new(3, 2, 11));
        Assert.Equal(NavPathStatus.Complete, up.Status);
        Assert.Equal(2, up.Corners[^1].Y);

        Floor(new(100, 0, 0), new(4, 4));
        var partial = NavigationWorld.FindPath(new(0, 0, 0), new(100, 0, 0));
        Assert.Equal((NavPathStatus.Partial, 3.75f), (partial.Status, MathF.Round(partial.Corners[^1].X, 2)));
        Assert.Equal(NavPathStatus.Invalid, NavigationWorld.FindPath(new(0, 0, 0), new(50, 0, 0)).Status);
    }

    [Fact]
    public void Ways_are_walkable_and_nearly_as_short_as_can_be()
    {
        using var host = TestHost.Start();
        var random = new Random(11);
        host.Get<NavigationWorld>().BodyRadius = 0.3f;
        Floor(new(0, 0, 0), new(60, 60));
        var boxes = new List<(Vector2 Min, Vector2 Max)>();
        for (int i = 0; i < 90; i++)
        {
            var at = new Vector2(random.Next(-28, 28), random.Next(-28, 28));
            var half = new Vector2(random.Next(1, 7), random.Next(1, 7)) / 2;
            Obstacle(new(at.X, 0, at.Y), new(half.X * 2, 2, half.Y * 2));
            boxes.Add((at - half - new Vector2(0.29f), at + half + new Vector2(0.29f)));
        }
        // The shortest ways run from corner to corner.
        var corners = new List<Vector2>();
        foreach (var (min, max) in boxes)
            corners.AddRange([min - new Vector2(0.01f), max + new Vector2(0.01f), new(min.X - 0.01f, max.Y + 0.01f), new(max.X + 0.01f, min.Y - 0.01f)]);
        corners.RemoveAll(corner => Math.Abs(corner.X) > 29.7f || Math.Abs(corner.Y) > 29.7f || boxes.Exists(box => Blocks(box, corner, corner)));
        double found = 0,
            best = 0;
        int compared = 0;
        for (int i = 0; i < 60; i++)
        {
            var from = corners[random.Next(corners.Count)];
            var to = corners[random.Next(corners.Count)];
            var path = NavigationWorld.FindPath(new(from.X, 0, from.Y), new(to.X, 0, to.Y), 0.1f);
            for (int k = 1; k < path.Corners.Count; k++)
            {
                var (a, b) = (path.Corners[k - 1], path.Corners[k]);
                Assert.DoesNotContain(boxes, box => Blocks((box.Min + new Vector2(0.02f), box.Max - new Vector2(0.02f)), new(a.X, a.Z), new(b.X, b.Z)));
            }
            double shortest = Shortest(corners, boxes, from, to);
            Assert.Equal(double.IsInfinity(shortest), path.Status != NavPathStatus.Complete);
            if (path.Status != NavPathStatus.Complete || shortest == 0)
                continue;
            compared++;
            found += path.Length / shortest;
            best = Math.Max(best, path.Length / shortest);
        }
        Assert.True(compared > 30);
        Assert.InRange(found / compared, 0.99, 1.03);
        Assert.InRange(best, 0.99, 1.25);
    }

    static bool Blocks((Vector2 Min, Vector2 Max) box, Vector2 a, Vector2 b)
    {
        float enter = 0,
            leave = 1;
        for (int axis = 0; axis < 2; axis++)
        {
            float way = b[axis] - a[axis];
            if (Math.Abs(way) < 1e-6f)
            {
                if (a[axis] <= box.Min[axis] || a[axis] >= box.Max[axis])
                    return false;
                continue;
            }
            float one = (box.Min[axis] - a[axis]) / way;
            float other = (box.Max[axis] - a[axis]) / way;
            enter = Math.Max(enter, Math.Min(one, other));
            leave = Math.Min(leave, Math.Max(one, other));
        }
        return enter < leave - 1e-5f || (a == b && enter <= leave);
    }

    static double Shortest(List<Vector2> corners, List<(Vector2, Vector2)> boxes, Vector2 from, Vector2 to)
    {
        corners = [.. corners.Distinct()];
        var distance = corners.ToDictionary(corner => corner, _ => double.PositiveInfinity);
        distance[from] = 0;
        var open = new PriorityQueue<Vector2, double>();
        open.Enqueue(from, 0);
        while (open.TryDequeue(out var at, out double cost))
        {
            if (at == to)
                return cost;
            if (cost > distance[at])
                continue;
            foreach (var next in corners)
            {
                double longer = cost + (next - at).Length();
                if (longer >= distance[next] || boxes.Exists(box => Blocks(box, at, next)))
                    continue;
                distance[next] = longer;
                open.Enqueue(next, longer);
            }
        }
        return double.PositiveInfinity;
    }

    [Fact]
    public void Two_agents_pass_each_other()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(20, 6));
        var ana = Agent(new(-5, 0, 0));
        var theo = Agent(new(5, 0, 0));
        ana.SetDestination(new(5, 0, 0));
        theo.SetDestination(new(-5, 0, 0));
        float nearest = 99;
        for (int i = 0; i < 300; i++)
        {
            host.Step(1f / 60);
            nearest = Math.Min(nearest, (ana.Object.Position - theo.Object.Position).Length());
        }
        Assert.InRange(nearest, 0.4f, 2);
        Assert.True(ana.RemainingDistance <= ana.StoppingDistance + 0.01f && theo.RemainingDistance <= theo.StoppingDistance + 0.01f);
    }

    [Fact]
    public void Sixty_walkers_and_their_camera_leave_no_garbage()
    {
        using var host = TestHost.Start();
        Floor(new(0, 0, 0), new(40, 40));
        for (int i = 0; i < 30; i++)
            Obstacle(new(i % 6 * 6 - 15, 0, i / 6 * 6 - 12), new(1, 2, 2));
        var agents = Enumerable.Range(0, 60).Select(i => Agent(new(i % 10 * 3 - 17.5f, 0, i / 10 * 6 - 15))).ToList();
        foreach (var agent in agents)
            agent.Object.Add<Clipcaster.Engine.Physics.CapsuleCollider>();
        var eye = new SceneObject("Eye");
        eye.Add<Clipcaster.Engine.Rendering.Camera>();
        eye.Add<Clipcaster.Engine.Cameras.CameraBrain>();
        var follower = new SceneObject("Follower");
        follower.Add<Clipcaster.Engine.Cameras.FollowStage>();
        follower.Add<Clipcaster.Engine.Cameras.LookAtStage>();
        follower.Add<Clipcaster.Engine.Cameras.VirtualCamera>().SetTargets(agents[0].Object, agents[0].Object);
        var random = new Random(1);
        void Walk()
        {
            for (int i = 0; i < 60; i++)
                agents[i].SetDestination(new(random.Next(-18, 18), 0, random.Next(-18, 18)));
            host.Steps(200, 1f / 60);
        }
        for (int i = 0; i < 5; i++)
            Walk();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Walk();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000);
    }
}
