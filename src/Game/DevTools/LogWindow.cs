using System.Text;

namespace Vorlane;

/// <summary>Shows the log in a scene, for devices on which the developer panel can't be opened. Collects messages only while enabled.</summary>
public sealed class LogWindow : ApplicationSingleton<LogWindow>
{
    const int maxLogLine = 50;
    const string TestLine = "asdfjasjd test log jlisdfklajsdlfkjalsdkjflasdjflaksdjflaksdjflak";

    [Authored] readonly SceneObject ScrollRect = null!;
    [Authored] readonly Button Button = null!;
    [Authored] readonly Text textUI = null!;

    readonly LogBuffer sb = new(maxLogLine);
    int shownVersion;

    /// <summary>Makes the button open and close the log.</summary>
    protected override void Wake()
    {
        base.Wake();
        Button.Clicked += () => ScrollRect.Active = !ScrollRect.Active;
    }

    /// <summary>Starts to collect messages.</summary>
    protected override void OnEnabled() => App.Current.Journal.Written += sb.Add;

    /// <summary>Stops collecting messages.</summary>
    protected override void OnDisabled() => App.Current.Journal.Written -= sb.Add;

    /// <summary>Shows new messages. The key O writes a test message.</summary>
    protected override void Update()
    {
        foreach (var inputEvent in App.Current.Input.Events)
            if (inputEvent is { Kind: InputKind.KeyUp, Key: "O" }) App.Current.Journal.Info(TestLine);
        if (sb.Version == shownVersion || !ScrollRect.Active) return;
        shownVersion = sb.Version;
        textUI.Words = Write(sb.ToArray());
    }

    static string Write(JournalEntry[] entries)
    {
        var text = new StringBuilder();
        foreach (var (severity, message, trace) in entries)
            text.Append(severity switch
            {
                Severity.Info => message,
                Severity.Warning => $"<color=#c06608>{message}</color>",
                _ => $"<color=cinnabar>{message}\n{trace}</color>",
            }).Append("| \n");
        return text.ToString();
    }
}
