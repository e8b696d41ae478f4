/*
 * Checks where signs over the world (speech, trends, icons, arrows, hearts) and shortcut hints
 * land in the window, what they give way to, and how long they last. Tests of crowding run in the
 * Home_Basic scene with its HUD and player; tests of a sign's own behaviour use the bare set-up of
 * Start, which has a camera and the sign template. A typical test asks the sign holder for a sign
 * by id and position, fills it, lets time or frames pass so that the layout settles, and then
 * compares Bounds. Bounds are in canvas units with Y growing downwards, while speakers and aims
 * are given in world space, so ViewportRay and WorldToViewport translate between the two.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Ui;

public class WorldTooltipTests
{
    /// <summary>
    /// Looked up anew at each use, so it gives the present hint area; it throws if the popup has
    /// not been created yet.
    /// </summary>
    static Area Hints => UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!.Object.Find("Options")!.Get<Area>()!;

    /// <summary>
    /// The caller owns the returned game and has to dispose it, which is why the tests put it into
    /// a using variable straight after taking the pair apart.
    /// </summary>
    static (TestGame, UIWorldTooltips) Start()
    {
        var game = TestGame.WithoutScene();
        // From here the world origin shows in the middle of the window, and a point at negative X
        // shows on the right half.
        var camera = new SceneObject("Camera") { LocalPosition = new(0, 1.5f, -6) };
        camera.Add<Camera>();
        return (game, game.Assets.Load<Template>("WorldTooltips")!.Instantiate<UIWorldTooltips>()!);
    }

    [Fact]
    public void A_speech_bubble_rises_above_the_hint_that_would_cover_it()
    {
        // Hint and speech compete for one spot: the hint is aimed 1.95 above the player's
        // position, the same height at which the clock test below expects a speaker's words.
        using var game = TestGame.Start("Scenes/Home_Basic");
        var player = PlayerManager.get.Player!;
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "Talk", () => { });
        ((UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!).PointAt(player.Position + Vector3.UnitY * 1.95f);
        var bubble = UIManager.get.WorldTooltips!.GetWorldText(player.Id, player.Position)!;
        bubble.SetTooltipText(ClipcasterID.you, player, "Hello there", null);
        game.Play(0.6f);
        // Hint top minus bubble bottom is the gap between them: a negative value means overlap,
        // and more than 20 means that the bubble rose further than it needed to.
        Assert.InRange(Hints.Bounds.Top - bubble.Get<Area>()!.Bounds.Bottom, 0, 20);
    }

    [Fact]
    public void A_bubble_below_the_purse_gives_way_only_to_news_that_show()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(1);
        // ViewportRay takes fractions of the window, so a point five units along this ray shows at
        // 85% of the width and 36% of the height.
        var (origin, direction) = Camera.Main!.ViewportRay(new(0.85f, 0.36f));
        var bubble = UIManager.get.WorldTooltips!.GetWorldText(1, origin + direction * 5)!;
        bubble.SetTooltipText(ClipcasterID.None, null, "Hello there", null);
        game.Play(0.3f);
        var (own, news) = (bubble.Get<Area>()!, UIManager.get.uiHUD!.Object.Find("Video")!.Get<Area>()!);
        // Proves that the bubble first sits where it was asked for, within 2% of the width.
        // Without this, the last check could pass for a bubble that had been elsewhere all along.
        Assert.InRange(own.Bounds.MidX / own.Canvas!.Size.X, 0.83f, 0.87f);

        news.Object.SetActive(true);
        game.Play(0.3f);
        Assert.False(own.Bounds.IntersectsWith(news.Bounds));
    }

    [Fact]
    public void Hints_go_along_with_whoever_walks_on()
    {
        // The spot and its action are built from markup, so the hint comes from standing at a
        // thing and not from a direct call to Offer.
        using var game = TestGame.Start("Scenes/Home_Basic");
        var template = (Template)
            game.Assets.ReadText(
                """
                <Object>
                  <InteractiveSpot />
                  <InteractiveMultipleContextual><actions><InteractiveAction key="Walking.InteractionSouth" label="Talk" /></actions></InteractiveMultipleContextual>
                </Object>
                """
            )!;
        var walker = template.Instantiate(null, new(0, 0, 1), Quaternion.Identity);
        game.StandAt(walker.Get<InteractiveSpot>()!);
        game.Play(2);
        float before = Hints.Bounds.MidX;
        walker.Position += Vector3.UnitX * 0.4f;
        // Three frames are enough for the hint to follow; a hint that stayed at its first place
        // would leave the difference at 0 and fail the lower bound of 20.
        game.Frames(3);
        Assert.InRange(Hints.Bounds.MidX - before, 20, 120);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Words_and_trends_high_up_in_the_room_are_not_hidden_by_the_HUD(bool isTrend)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var speaker = new SceneObject("Speaker");
        // The trends panel is filled and refreshed by hand so that it takes up room in the HUD
        // before anything is measured.
        DataManager.get.trends.AddDailyTrend(Game.Trends.TrendName.Beach, Game.Trends.TrendName.Fountain);
        game.Scenes.Find<UIHUDTrendsPanel>()!.UpdateTrends();
        var signs = UIManager.get.WorldTooltips!;
        // Both kinds share a base class, and just one of the two casts below succeeds, so the sign
        // is filled by the setter of its own kind.
        UIWorldTooltipsBase bubble = isTrend ? signs.GetWorldTrend(speaker.Id, speaker.Position)! : signs.GetWorldText(speaker.Id, speaker.Position)!;
        (bubble as UIWorldTooltipsTrend)?.SetTooltipTrend(speaker, Game.Trends.TrendName.Home, autoHide: false);
        (bubble as UIWorldTooltipsText)?.SetTooltipText(ClipcasterID.None, speaker, "Hello there", null);
        Area[] blocks = [.. ((string[])["Status", "Clock", "Purse", "Meter", "Best"]).Select(name => UIManager.get.uiHUD!.Object.Find(name)!.Get<Area>()!)];
        // The meter is switched on by the test so that it counts as an obstacle as well.
        UIManager.get.uiHUD!.Object.Find("Meter")!.SetActive(true);
        game.Play(0.2f);
        // The last block is "Best". An empty or unlaid area could not intersect anything, so its
        // width is checked before the sweep relies on it.
        Assert.InRange(blocks[^1].Bounds.Width, 100, 600);
        // Two heights times 24 places across the room make 48 positions, with two frames after
        // each move for the sign to settle. The blocks are read afresh each time, so it does not
        // matter if the HUD changes its layout meanwhile.
        foreach (float height in new[] { 3, 4 })
            for (float x = -12; x < 12; x++)
            {
                speaker.Position = new Vector3(x, height, -2);
                game.Frames(2);
                Assert.DoesNotContain(blocks, block => block.Bounds.IntersectsWith(bubble.Get<Area>()!.Bounds));
            }
    }

    [Fact]
    public void Hints_keep_off_the_missions_and_a_trend_sign_rises_above_hints_and_speech()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenMission("onboarding_gaming");
        game.Play(1);
        var box = game.Scenes.Find<Game.FreeRoam.UIHUDQuestsBox>()!.Get<Area>()!;
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "Talk", () => { });
        var hints = (UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!;
        // Sweeps the aim in 16 steps from -8 to -0.5, past the side of the window where the
        // missions box stands.
        for (float x = -8; x < 0; x += 0.5f)
        {
            hints.PointAt(new Vector3(x, 2.3f, -2));
            game.Frames(2);
            Assert.False(Hints.Bounds.IntersectsWith(box.Bounds));
        }
        hints.PointAt(new Vector3(8, 0, 3));
        game.Frames(2);
        // Aimed low and far to the side, the hint has to come to rest above the HUD's buttons: its
        // bottom edge lies 0 to 50 units over their corner.
        Assert.InRange(UIManager.get.uiHUD!.ButtonCorner!.Value.Y - Hints.Bounds.Bottom, 0, 50);

        // The news banner pushes signs about as well, so the stacking is measured after it has
        // gone.
        game.PlayUntil(() => !UIManager.get.uiHUD!.NewsCard!.Object.ActiveInHierarchy, what: "The end of the banner");
        var player = PlayerManager.get.Player!;
        player.Position = new(-1, 0, 1);
        game.Play(1);
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "Talk", () => { });
        hints.PointAt(player.Position + Vector3.UnitY * 1.6f);
        var bubble = UIManager.get.WorldTooltips!.GetWorldText(player.Id, player.Position)!;
        bubble.SetTooltipText(ClipcasterID.you, player, "Hello there", null);
        var sign = UIManager.get.WorldTooltips.GetWorldTrend(player.Id, player.Position)!;
        // Without autoHide: false the sign could run out of time before the measurement.
        sign.SetTooltipTrend(player, Game.Trends.TrendName.Flowers, autoHide: false);
        game.Play(0.6f);
        // The sign's bottom edge lies at most 30 units above the bubble's top. Hint, speech and
        // trend all belong to the player here, so they have to stack instead of sharing a place.
        Assert.InRange(bubble.Get<Area>()!.Bounds.Top - sign.Get<Area>()!.Bounds.Bottom, 0, 30);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void News_push_a_hint_aside_unless_somebody_is_about_to_click_it(bool isPointedAt)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var player = PlayerManager.get.Player!;
        player.Position = new(-1, 0, 0);
        game.Play(1);
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "Talk", () => { });
        ((UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!).PointAt(player.Position + Vector3.UnitY * 2.4f);
        game.Play(0.5f);
        // Taken before the news appear, as the place that the hint either keeps or leaves.
        var before = Hints.Bounds;
        // The mouse rests on the middle of the hint, or 200 units below its bottom edge, where it
        // does not count as pointing at it.
        game.Input.MoveMouse(isPointedAt ? new(before.MidX, before.MidY) : new(before.MidX, before.Bottom + 200));
        game.OpenMission("onboarding_gaming");
        game.PlayUntil(() => UIManager.get.uiHUD!.NewsCard is { Object.ActiveInHierarchy: true }, what: "The banner");
        // A small step makes the signs settle anew, so a hint under the mouse has to hold its
        // place against the player's movement as well as against the news.
        player.Position += new Vector3(0.3f, 0, 0);
        game.Play(1);
        // Under the mouse, top and left may each differ by less than 3 units. Otherwise a shift of
        // 3 or more along one axis is enough to count as pushed aside.
        Assert.Equal(isPointedAt, MathF.Abs(Hints.Bounds.Top - before.Top) < 3 && MathF.Abs(Hints.Bounds.Left - before.Left) < 3);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    public void Four_hints_find_room_between_missions_and_clock(int width, int height)
    {
        // The labels are given as text keys, so their width depends on the language chosen here,
        // and the room left over depends on the window size.
        using var game = TestGame.Start("Scenes/Home_Basic", language: "es");
        (game.Device.Width, game.Device.Height) = (width, height);
        game.OpenMission("onboarding_gaming");
        var player = PlayerManager.get.Player!;
        player.Position = new(-1, 0, 1);
        game.Play(1);
        var (walking, hud) = (InputManager.inputs.Walking, UIManager.get.uiHUD!);
        // This offer and the three ShowShortcut calls below make up the four hints; the later ones
        // need no action, as nothing presses them.
        UIShortcutsPopup.Offer(walking.Interact, "_ui_shortcuts_record_video", () => { });
        var popup = (UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!;
        popup.ShowShortcut(walking.InteractionEast, "_ui_shortcuts_edit_video", null);
        popup.ShowShortcut(walking.InteractionNorth, "_ui_shortcuts_go_live", null);
        popup.ShowShortcut(walking.InteractionWest, "_ui_shortcuts_open_computer", null);
        popup.PointAt(player.Position + Vector3.UnitY * 2.2f);
        // While the banner shows, it takes room between missions and clock, so the measurement has
        // to wait for its end.
        game.PlayUntil(() => !hud.NewsCard!.Object.ActiveInHierarchy, what: "The end of the banner");
        game.Play(0.5f);
        game.KeepPicture("Hints", (width, height));
        // Measured on the canvas and not from the width parameter, because Bounds are in canvas
        // units and these need not equal the device's pixels.
        float middle = Hints.Canvas!.Size.X / 2;
        // Together the two ranges say that the row straddles the middle of the window, starts to
        // the right of the missions and ends to the left of the clock.
        Assert.InRange(Hints.Bounds.Left, game.Scenes.Find<UIHUDQuestsBox>()!.Get<Area>()!.Bounds.Right, middle);
        Assert.InRange(Hints.Bounds.Right, middle, hud.ClockCorner!.Value.X);
    }

    [Fact]
    public void The_hint_at_the_door_of_the_home_points_at_the_door()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        // The test offers no hint itself: standing before the exit has to bring it up.
        game.StandBefore(game.Scenes.FindObject("Home_Basic_Exit")!);
        // What was there before must not keep it away.
        var news = UIManager.get.uiHUD!.Object.Find("Video")!;
        news.SetActive(true);
        game.Play(0.5f);
        news.SetActive(false);
        game.Play(1);
        // The pointer is the line from a hint to its thing, so its being active shows that the
        // hint still refers to the door after the news have come and gone.
        Assert.True(Hints.Object.Find("Pointer")!.ActiveInHierarchy);
    }

    [Fact]
    public void A_hint_does_not_cover_the_arrow_that_shows_the_way()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        PlayerManager.get.Player!.Position = new(-1, 0, 1);
        game.Play(1);
        // The dial is measured, not the whole sign, since it is the part that turns to show the
        // way.
        var arrow = UIManager.get.WorldTooltips!.GetWorldArrow(1, new(1, 2, -1))!.Object.Find("Dial")!.Get<Area>()!;
        game.Play(0.3f);
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "_ui_shortcuts_record_video", () => { });
        // The aim is 10 units right of and 20 units below the dial's centre, about 22 away, so a
        // hint placed there would lie on the arrow. Dividing by the canvas size turns it into the
        // fractions that ViewportRay expects.
        var (origin, direction) = Camera.Main!.ViewportRay((arrow.Centre + new Vector2(10, 20)) / arrow.Canvas!.Size);
        ((UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!).PointAt(origin + direction * 5);
        game.Play(0.6f);
        // At least 30 units apart shows that the hint made way, and at most 150 that it stayed
        // near what it belongs to.
        Assert.InRange(Vector2.Distance(Hints.Centre, arrow.Centre), 30, 150);
        Assert.False(Hints.Bounds.IntersectsWith(arrow.Bounds), $"{Hints.Bounds} {arrow.Bounds}");
    }

    [Fact]
    public void People_who_speak_side_by_side_are_all_read_and_seen()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var player = PlayerManager.get.Player!;
        player.Position = new(-1, 0, 1);
        game.Play(1);
        var signs = UIManager.get.WorldTooltips!;
        List<Area> shown = [];
        // Speakers 0.8 apart with a long sentence each: their bubbles are wider than the distance
        // between them, so they cannot all stay centred over their speakers.
        foreach (float aside in (float[])[-0.8f, 0, 0.8f])
        {
            var speaker = new SceneObject("Speaker") { Position = player.Position + new Vector3(aside, 0, -0.5f) };
            var bubble = signs.GetWorldText(speaker.Id, speaker.Position)!;
            bubble.SetTooltipText(ClipcasterID.None, speaker, "Did you see the shelf behind me? I built it last night.", null);
            shown.Add(bubble.Get<Area>()!);
        }
        // What stands low behind the player would lie on their face.
        var sight = new SceneObject("Flower bed") { Position = player.Position + new Vector3(0.1f, 0, -1) };
        var trend = signs.GetWorldTrend(sight.Id, sight.Position)!;
        trend.SetTooltipTrend(sight, Game.Trends.TrendName.Flowers, autoHide: false);
        shown.Add(trend.Get<Area>()!);
        game.Play(0.6f);
        // The eyes are taken to be 1.6 above the player's position; the result is a fraction of
        // the window and is scaled by the canvas size below.
        var eyes = Camera.Main!.WorldToViewport(player.Position + Vector3.UnitY * 1.6f);
        foreach (var sign in shown)
        {
            Assert.False(sign.Bounds.Contains(eyes.X * sign.Canvas!.Size.X, eyes.Y * sign.Canvas.Size.Y));
            // Compares all four signs in pairs, three bubbles and one trend, leaving out the sign
            // itself, which would intersect its own bounds.
            Assert.DoesNotContain(shown, other => other != sign && other.Bounds.IntersectsWith(sign.Bounds));
        }
    }

    [Fact]
    public void The_sign_of_a_stranger_goes_while_the_camera_looks_through_them()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var player = PlayerManager.get.Player!;
        player.Position = new(-1, 0, 0);
        game.Play(1);
        var stranger = new SceneObject("Stranger");
        // Two kinds of sign hang on the same stranger, so the test can tell a rule for the unknown
        // icon from one that would hide all signs there.
        var (unknown, mission) = (
            UIManager.get.WorldTooltips!.GetWorldStoryUnknownIcon(1, default)!,
            UIManager.get.WorldTooltips.GetWorldQuestIcon(2, default)!
        );
        unknown.SetTooltip(stranger);
        mission.SetTooltip(stranger);
        var window = new SkiaSharp.SKRect(0, 0, 1280, 720);
        // Height is dropped before normalizing, so the stranger stays on the player's level and
        // stands exactly two units towards the camera.
        var toCamera = Vector3.Normalize((Camera.Main!.Object.Position - player.Position) with { Y = 0 });
        // The hidden place comes between two open ones, so the sign has to leave and also to
        // return.
        foreach (var (place, isSeen) in new[] { (Vector3.UnitX, true), (toCamera * 2, false), (-Vector3.UnitX, true) })
        {
            stranger.Position = player.Position + place;
            game.Play(0.5f);
            // Being hidden is judged by place and not by ActiveSelf: a sign whose bounds are not
            // wholly inside the window counts as unseen.
            Assert.Equal(isSeen, window.Contains(unknown.Get<Area>()!.Bounds));
            Assert.True(window.Contains(mission.Get<Area>()!.Bounds));
        }
    }

    [Fact]
    public void Hints_that_make_way_for_the_HUD_leave_the_player_a_face()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenMission("onboarding_gaming");
        game.Play(1);
        var (player, hud) = (PlayerManager.get.Player!, UIManager.get.uiHUD!);
        var mission = game.Scenes.Find<Game.FreeRoam.UIHUDQuestsBox>()!.Get<Area>()!;
        // Obstacles that the hint must clear. The news card can go away during the sweep, which is
        // why IsActive is asked before its bounds count.
        Area[] blocks = [mission, hud.NewsCard!, hud.Object.Find("Clock")!.Get<Area>()!, hud.Object.Find("Purse")!.Get<Area>()!];
        var window = blocks[0].Canvas!.Size;
        for (float x = -8; x < 8; x += 0.5f)
        {
            player.Position = new Vector3(x, 0, -2);
            // What the player happens to stand at offers itself, too.
            game.Frames(2);
            // Offered after the two frames above, so this long label is the one on show when the
            // frame below lays the hint out; its width forces it to make way often.
            UIShortcutsPopup.Offer(InputManager.inputs.Walking.Interact, "Record what I have just been telling everybody about the door", () => { });
            ((UIShortcutsPopup)UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons)!).PointAt(new Vector3(x, 2.2f, -2));
            game.Frames(1);
            var (covered, eyes) = (Hints.Bounds, Camera.Main!.WorldToViewport(player.Position + Vector3.UnitY * 1.6f));
            Assert.DoesNotContain(blocks, block => block.IsActive && block.Bounds.IntersectsWith(covered));
            Assert.False(covered.Contains(eyes.X * window.X, eyes.Y * window.Y), $"{x}: {covered} covers {eyes}");
            // However far they have made way, their line ends where they belong.
            if (Hints.Object.Find("Pointer") is { ActiveSelf: true } tail)
            {
                // Skipped where the pointer is switched off, since there is no line to follow
                // then.
                var (line, dot) = (tail.Find("Line")!.Get<Area>()!, tail.Find("Dot")!.Get<Area>()!);
                // The bottom middle of the line in its own coordinates, carried by its matrix onto
                // the canvas. It has to meet the dot within 1 unit, and the aimed world point
                // within 30.
                var (end, place) = (Vector2.Transform(new(line.Width / 2, line.Height), line.Matrix), Camera.Main!.WorldToViewport(new(x, 2.2f, -2)));
                Assert.InRange(Vector2.Distance(end, dot.Centre), 0, 1);
                Assert.InRange(Vector2.Distance(end, new Vector2(place.X, place.Y) * window), 0, 30);
            }
        }
    }

    [Fact]
    public void A_bubble_beside_the_clock_still_points_at_who_speaks()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        PlayerManager.get.Player!.Position = new(-1, 0, 1);
        game.Play(1);
        var clock = UIManager.get.uiHUD!.ClockCorner!.Value;
        var speaker = new SceneObject("Speaker");
        var bubble = UIManager.get.WorldTooltips!.GetWorldText(speaker.Id, speaker.Position)!;
        bubble.SetTooltipText(ClipcasterID.None, speaker, "Look at what I have found behind the sofa today", null);
        var (own, tail) = (bubble.Get<Area>()!, bubble.Object.Find("Tail")!.Get<Area>()!);
        var window = own.Canvas!.Size;
        // The three places come ever closer to the clock. At 20 units from it, half the bubble
        // would reach over the clock if it stayed centred on its speaker.
        foreach (float x in (float[])[clock.X - 400, clock.X - 60, clock.X - 20])
        {
            var (origin, direction) = Camera.Main!.ViewportRay(new Vector2(x, clock.Y - 10) / window);
            // Puts the speaker 1.95 below the point on the ray, so that the spot for the words,
            // and not the speaker's position, shows at x.
            speaker.Position = origin + direction * 5 - Vector3.UnitY * 1.95f;
            game.Play(0.3f);
            // The corner is the clock's lower left one, so being wholly left of it or wholly below
            // it keeps the bubble clear.
            Assert.True(own.Bounds.Right <= clock.X || own.Bounds.Top >= clock.Y);
            Assert.True(tail.IsActive);
            // The tail keeps to the speaker within 20 units, even where the bubble itself had to
            // slide away.
            Assert.InRange(tail.Centre.X, x - 20, x + 20);
        }
    }

    [Fact]
    public void A_bubble_follows_who_speaks_and_stays_in_the_window()
    {
        var (game, tooltips) = Start();
        using var _1 = game;
        var speaker = new SceneObject("Theo");
        int heard = 0;
        var bubble = tooltips.GetWorldText(speaker.Id, speaker.Position)!;
        // Asking again with the same id gives the bubble already there, while another kind with
        // that id is a separate sign.
        Assert.Same(bubble, tooltips.GetWorldText(speaker.Id, speaker.Position));
        Assert.NotSame(bubble, tooltips.GetWorldIcon(speaker.Id, speaker.Position));
        bubble.SetTooltipText(ClipcasterID.None, speaker, "Hello", () => heard++);
        game.Frames(2);
        var area = bubble.Get<Area>()!;
        // Half of the 1280 wide window, as the speaker stands at the origin in front of the
        // camera.
        Assert.Equal(640, area.Centre.X, 0);
        speaker.Position = new(-1, 0, 0);
        game.Frames(2);
        Assert.True(area.Centre.X > 700);
        // Far to the side, far up, and behind the camera, which stands at z = -6. The sign has to
        // be held at the window's edge, give or take one unit.
        foreach (var place in new Vector3[] { new(-50, 0, 0), new(50, 30, 0), new(3, 0, -20) })
        {
            speaker.Position = place;
            game.Frames(2);
            Assert.True(new SkiaSharp.SKRect(-1, -1, 1281, 721).Contains(area.Bounds), $"{place}: {area.Bounds}");
        }
        // Out of sight the time to read stands still.
        game.Play(2);
        // Visible time is about 2 + 1.5 = 3.5 at the first check and 4.5 at the second, and the
        // callback falls between them. If the 5 spent hidden counted, it would have come by the
        // first check.
        tooltips.Object.SetActive(false);
        game.Play(5);
        tooltips.Object.SetActive(true);
        game.Play(1.5f);
        Assert.Equal(0, heard);
        game.Play(1);
        Assert.Equal(1, heard);
        Assert.False(bubble.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void The_arrow_keeps_its_side_when_its_goal_slips_behind_the_camera(float x)
    {
        var (game, tooltips) = Start();
        using var _1 = game;
        // The goals lie at z -5 and -7, just before and just behind the camera at z -6. A plain
        // projection flips sides between them.
        var (before, behind) = (tooltips.GetWorldArrow(1, new(x, 2.7f, -5))!, tooltips.GetWorldArrow(2, new(x, 2.7f, -7))!);
        game.Play(0.6f);
        // Both directions have length one, so 0.9 allows about 26 degrees between the arrows.
        Assert.InRange(Vector3.Dot(Way(before), Way(behind)), 0.9f, 1);

        static Vector3 Way(UIWorldTooltipsBase arrow) => Vector3.Transform(Vector3.UnitY, arrow.Object.Find("Dial")!.LocalRotation);
    }

    [Fact]
    public void Every_marker_has_its_look()
    {
        var (game, tooltips) = Start();
        using var _1 = game;
        int i = 0;
        // Lays the markers out in rows of eight, 0.9 apart. The third call has i = 2 and gives x =
        // 3.2 - 1.8 = 1.4 at height 0; i goes up after it was used for the row.
        Vector3 Next() => new(3.2f - 0.9f * (i % 8), i++ / 8 * 1.2f, 0);
        tooltips.GetWorldQuestIcon(1, Next());
        tooltips.GetWorldStoryUnknownIcon(1, Next());
        tooltips.GetWorldStoryOrderIcon(1, Next());
        tooltips.GetWorldArrow(1, Next());
        tooltips.GetWorldHeart(1, Next())!.SetTooltipIcon(null, 2, 5, 0, 10);
        tooltips.GetWorldIcon(1, Next())!.SetTooltipIcon(null, game.Assets.Load<Sprite>("TrendTooltip"), false);
        var work = tooltips.GetWorldSlider(1, Next())!;
        work.Object.SetActive(true);
        work.ShowProgress(0, 10);
        work.UpdateProgress(4);
        tooltips.GetWorldText(1, new(-1.5f, 1.6f, 0))!.SetTooltipText(ClipcasterID.None, null, "Did you see the shelf behind me? I built it last night.", null);
        game.Play(0.6f);
        // All share id 1, yet each kind has its own sign: seven placed by Next and one speech
        // bubble.
        Assert.Equal(8, tooltips.Object.GetAllInChildren<UIWorldTooltipsBase>().Count);
    }

    [Theory]
    [InlineData(3, 4, 10, 0.4f)]
    [InlineData(8, 5, 10, 0.5f)]
    [InlineData(9, 14, 10, 1)]
    [InlineData(0, 0, 0, 0)]
    public void A_heart_fills_up_and_goes(int before, int after, int most, float full)
    {
        var (game, tooltips) = Start();
        using var _1 = game;
        var heart = tooltips.GetWorldHeart(1, Vector3.Zero)!;
        heart.SetTooltipIcon(null, before, after, 0, most);
        // Overwritten in each frame, so after the loop it holds the fill last read before the
        // heart went, not a maximum. That lets the case from 8 down to 5 end at 0.5.
        float highest = 0;
        // Stops after 480 frames at the latest, so a heart that stays fails the last check instead
        // of hanging the test.
        for (int i = 0; i < 60 * 8 && heart.Object.ActiveSelf; i++)
        {
            game.Frames(1);
            highest = heart.Object.Find("Full")!.Get<Picture>()!.Fill;
        }
        // Amounts above the most are cut off, as 14 of 10 gives 1, and a most of 0 gives an empty
        // heart.
        Assert.Equal(full, highest, 2);
        Assert.False(heart.Object.ActiveSelf);
    }

    [Fact]
    public void A_marker_goes_with_its_thing_and_last_words_stay()
    {
        var (game, tooltips) = Start();
        using var _1 = game;
        var thing = new SceneObject("Theo");
        var marker = tooltips.GetWorldQuestIcon(thing.Id, thing.Position)!;
        marker.SetTooltip(thing);
        var bubble = tooltips.GetWorldText(thing.Id, thing.Position)!;
        bubble.SetTooltipText(ClipcasterID.None, thing, "Bye", null);
        thing.Destroy();
        game.Frames(2);
        // The same loss of their thing ends the marker but leaves the bubble, so that the words
        // can still be read.
        Assert.Equal((false, true), (marker.Object.ActiveSelf, bubble.Object.ActiveSelf));
    }

    [Fact]
    public void A_sign_for_a_moment_is_gone_when_the_player_comes_back_from_a_screen()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var sign = UIManager.get.WorldTooltips!.GetWorldIcon(1, Vector3.Zero)!;
        sign.SetTooltipIcon(null, IconsManager.get.iconSleepTooltip, autoHide: true);
        game.Play(1);
        // Shows that the sign was there before the screen opened, so its absence at the end means
        // something.
        Assert.True(sign.IsActive);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(3);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void What_is_asked_for_behind_a_screen_waits_until_that_closes()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.3f);
        var marker = UIManager.get.WorldTooltips!.GetWorldQuestIcon(1, Vector3.Zero)!;
        var bubble = UIManager.get.WorldTooltips.GetWorldText(1, Vector3.Zero)!;
        bubble.SetTooltipText(ClipcasterID.None, null, "Hi", null);
        Assert.Equal((false, false), (IsSeen(marker), IsSeen(bubble)));
        // Longer than the speech in the test above took to run out, so a bubble whose time ran on
        // behind the screen would be gone by now.
        game.Play(6);
        game.Press(Key.Escape);
        game.Play(1);
        Assert.Equal((true, true), (IsSeen(marker), IsSeen(bubble)));

        // Both conditions are needed: a sign can be active while the layer that it lies on is not
        // shown.
        bool IsSeen(Component tooltip) => tooltip.IsActive && game.Get<InterfaceStage>().IsOnShownLayer(tooltip.Object);
    }
}
