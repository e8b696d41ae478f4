using System.Text.RegularExpressions;
using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests.Core;

public sealed class ReportTests
{
    [Theory]
    [InlineData("")]
    [InlineData("reportHost='localhost:1'")]
    public void Reports_need_a_host_and_harm_nobody_when_it_is_away(string host)
    {
        using var game = TestGame.Empty();
        var lines = new List<string>();
        game.Log.Written += line => lines.Add(line.Message);
        var reporter = ((Template)game.Assets.ReadText($"<Object name='Reports'><ReportLog {host} /></Object>")!).Instantiate().Get<ReportLog>();
        game.Frames(2);
        Log.Exception(new InvalidOperationException("Oops"));
        game.TakeErrors();

        Assert.Equal(host != "", reporter.Exists());
        if (host != "")
            game.PlayUntil(
                () =>
                {
                    Thread.Sleep(1);
                    return lines.Count(line => line.Contains("localhost:1")) == 2;
                },
                3000,
                "The end of both attempts"
            );
    }

    [Fact]
    public void The_first_exception_that_matters_is_reported_with_the_last_lines()
    {
        using var game = TestGame.Empty();
        var (_, endpoint) = StartReporter(game);
        Log.Exception(new InvalidOperationException("No name in UICCMain.generateRandomName"));
        for (int line = 0; line < 100; line++)
            Log.Info($"Line {line}.");
        Log.Warning("Careful");
        Assert.Equal(["StatsStart"], endpoint.Reasons);

        Log.Exception(new InvalidOperationException("First"));
        Log.Exception(new InvalidOperationException("Second"));
        game.TakeErrors();
        Assert.Equal(["StatsStart", "Exception"], endpoint.Reasons);
        Assert.Matches(@"Content-Type: application/zrs\s+Content-Disposition: [^\n]*logs\.txt\S*\s+\w+ Line 22\.", endpoint.Forms[1]);
        Assert.DoesNotContain("Careful", endpoint.Forms[1]);
    }

    [Fact]
    public void No_report_tells_who_the_player_is()
    {
        using var game = TestGame.Empty();
        var (reporter, endpoint) = StartReporter(game);
        Assert.True(SavedGame.Load());
        DataManager.get.clipcaster.name = "Maribel";
        SavedGame.Save();
        SaveGamedataManager.get.InitializeSystem(null);
        Log.Error($"Nothing can be read from {game.Folders.Saves}/photo.jpg");
        Log.Exception(new InvalidOperationException("Oops"));
        game.TakeErrors();
        Assert.Contains("[saves]/photo.jpg", endpoint.Forms[^1]);
        Assert.DoesNotContain(endpoint.Forms, form => form.Contains("Maribel") || form.Contains(game.Folders.Saves));

        // At a crash the same lines lie beside the saves, where the player can find them.
        string told = CrashFile.Write(game, new FileNotFoundException($"The end of {game.Folders.Saves}/song"));
        Assert.Contains(Path.Combine(game.Folders.Saves, "crash.txt"), told);
        reporter.SendReport(ReportLog.Reason.Crashed);
        Assert.Matches(@"\[saves\]/photo\.jpg[^$]*The end of \[saves\]/song", endpoint.Forms[^1]);
        Assert.Equal((true, false), (CrashFile.IsNews(game), CrashFile.IsNews(game)));
    }

    [Theory]
    [InlineData(1, "StatsStart Timeout Exception")]
    [InlineData(0, "StatsStart")]
    public void A_time_out_is_reported_once_unless_the_player_has_said_no(int preference, string reasons)
    {
        using var game = TestGame.Empty();
        PlayerPrefsCustom.SetInt("SendReportsAutomatically", preference);
        var (reporter, endpoint) = StartReporter(game);
        reporter.startTimeoutCheck(1);
        game.Play(3);
        Log.Exception(new InvalidOperationException("Oops"));
        game.TakeErrors();
        Assert.Equal(reasons.Split(' '), endpoint.Reasons);
    }

    static (ReportLog, Endpoint) StartReporter(TestGame game)
    {
        var endpoint = new Endpoint();
        var reporter = new ReportLog { reportHost = "reports.example.org", Transport = endpoint };
        new SceneObject("Reports").Add(reporter);
        game.Frames(2);
        return (reporter, endpoint);
    }

    sealed class Endpoint : HttpMessageHandler
    {
        public List<string> Forms { get; } = [];
        public IEnumerable<string> Reasons => Forms.Select(form => Regex.Match(form, @"name=""?reason""?\s+(\w+)").Groups[1].Value);

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Forms.Add(new StreamReader(request.Content!.ReadAsStream(cancellationToken)).ReadToEnd());
            return Task.FromResult(new HttpResponseMessage());
        }
    }
}
