using System.Text;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Core;

/// <summary>
/// Reports starts, saves and the first exception of a run, with the latest lines of the log.
/// Nothing leaves the machine unless <see cref="reportHost"/> is set.
/// </summary>
public sealed class ReportLog : Component
{
    /// <summary>The preference by which a player, with 0, keeps time-outs to themselves.</summary>
    const string SendAutomatically = "SendReportsAutomatically";

    /// <summary>An exception in one of these costs the player nothing, and would use up the run's one report.</summary>
    static readonly string[] harmless = ["UICCMain.generateRandomName", "UIComposition.OnClickGenerateRandomName", nameof(TextFieldText) + ".Draw"];

    /// <summary>Such as "reports.example.org". Empty: no reports.</summary>
    [Authored]
    public string reportHost = "";

    /// <summary>The lines up to the first exception, once there was one.</summary>
    string? logs;
    bool exception_found;
    double? lastActionTime;
    float timeoutLimit = 15;

    public enum Reason
    {
        None,
        Crashed,
        Exception,
        Timeout,
        StatsStart,
        Savegame,
    }

    /// <summary>Sends the reports instead of the network, for tests.</summary>
    public HttpMessageHandler? Transport { get; set; }

    /// <summary>Sends a report if there is a reporter.</summary>
    public static void Send(Reason reason) => GameHost.Current.Get<Slot>().Reporter.OrNull()?.SendReport(reason);

    public void SendReport(Reason reason) => Run(UpdloadReport(reason));

    /// <summary>Keeps the log as it is now for a report that the player may choose to send.</summary>
    public void EnableLogSenderButton() => (exception_found, logs) = (true, logs ?? Host.Get<RecentLines>().Text);

    /// <summary>Reports a time-out when nothing calls <see cref="updateTimeout"/> for so many real seconds.</summary>
    public void startTimeoutCheck(float timeout)
    {
        timeoutLimit = timeout;
        updateTimeout();
    }

    public void updateTimeout() => lastActionTime = Host.Clock.RealTime;

    public void stopTimeoutCheck() => lastActionTime = null;

    protected override void WhenCreated()
    {
        var slot = Host.Get<Slot>();
        if (slot.Reporter.Exists() || Host.Device.IsDevelopment || reportHost == "")
        {
            Object.Destroy();
            return;
        }
        slot.Reporter = this;
        Object.MoveTo(Host.Scenes.Persistent);
        // Created first, so that it has each line before this listener asks for it.
        _ = Host.Get<RecentLines>();
        Host.Log.Written += HandleException;
    }

    protected override void WhenStarted() => SendReport(Reason.StatsStart);

    protected override void WhenDestroyed() => Host.Log.Written -= HandleException;

    protected override void EachFrame()
    {
        if (lastActionTime is not { } last || Host.Clock.RealTime - last < timeoutLimit)
            return;
        stopTimeoutCheck();
        if (PlayerPrefsCustom.GetInt(SendAutomatically, 1) == 1)
            SendReport(Reason.Timeout);
        else
            EnableLogSenderButton();
    }

    void HandleException(LogLine line)
    {
        if (exception_found || line.Level != LogLevel.Exception || harmless.Any(Host.Get<RecentLines>().Mentions))
            return;
        EnableLogSenderButton();
        SendReport(Reason.Exception);
    }

    /// <summary>The log lines that go along with a report; empty for the report of a start.</summary>
    string LinesFor(Reason reason) =>
        reason switch
        {
            Reason.StatsStart => "",
            Reason.Crashed => CrashFile.Read(Host) is { Length: > 0 } crash ? crash : "No crash report num reports=0",
            _ => logs ?? Host.Get<RecentLines>().Text,
        };

    IEnumerator<Wait?> UpdloadReport(Reason reason)
    {
        var device = Host.Device;
        using var form = new MultipartFormDataContent();
        void Add(string name, string value) => form.Add(new StringContent(value), name);
        Add("action", "level upload");
        Add("user", "drmfree");
        Add("email", "autoreport");
        Add("description", "autoreport");
        Add("lang", LocaleManager.currentLanguage);
        Add("system", device.Describe());
        Add("version", device.Version);
        Add("game", "Clipcaster - " + device.OperatingSystem);
        Add("reason", reason.ToString());
        if (LinesFor(reason) is { Length: > 0 } lines)
        {
            Add("logs", "file");
            var file = new ByteArrayContent(Encoding.ASCII.GetBytes(lines));
            file.Headers.ContentType = new("application/zrs");
            form.Add(file, "logs", "logs.txt");
        }

        using var client = Transport == null ? new HttpClient() : new HttpClient(Transport, disposeHandler: false);
        var answer = client.PostAsync($"https://{reportHost}/levelupload.php", form);
        while (!answer.IsCompleted)
            yield return null;
        Log.Info(
            answer.Exception?.InnerException is { } failure ? failure.Message
            : answer.Result is { IsSuccessStatusCode: false } refusal ? $"HTTP {(int)refusal.StatusCode} {refusal.ReasonPhrase}"
            : "bye"
        );
    }

    sealed class Slot
    {
        public ReportLog? Reporter;
    }
}
