using System.Text;
using System.Text.RegularExpressions;

namespace Vorlane;

/// What is read out of a message: the name of the fault, the reason, the way there.
public static partial class FizzetAgent
{
    const string At = " at ", LuaTrace = "stack traceback:";

    static readonly string[] unwanted = ["System.Collections.Generic.", "ShimEnumerator", "Fizzet"];

    static void OnLogCallbackHandler(Entry entry)
    {
        var severity = entry.Severity switch
        {
            Severity.Info => LogSeverity.LogDebug,
            Severity.Warning => LogSeverity.LogWarning,
            Severity.Error => LogSeverity.LogError,
            _ => LogSeverity.LogException,
        };
        if (severity < state.autoReportLogLevel) return;
        var (name, reason, trace) = read(severity, entry.Text);
        report(name, reason == "" ? entry.Text : reason, entry.Trace + trace);
    }

    /// The journal has the faults of the game itself. This one is on a thread of its own, and the program ends with it.
    static void OnUncaughtExceptionHandler(object exception)
    {
        YelvikDebug.Save();
        if (exception is Exception fault && fault.GetType() == typeof(Exception)) report(nameof(Exception), fault.Message, fault.StackTrace ?? "");
    }

    static (string Name, string Reason, string Trace) read(LogSeverity severity, string message)
    {
        if (severity == LogSeverity.LogException && message.Contains("Exception") && TypeAndMessage().Match(message) is { Success: true } known)
            return (known.Groups[1].Value, known.Groups[2].Value.Trim(), "");
        if (severity == LogSeverity.LogError && Unhandled().Match(message) is { Success: true } unhandled)
            return readUnhandled(unhandled.Groups[1].Value, unhandled.Groups[2].Value.Trim());
        return ("Engine" + severity, message, "");
    }

    /// The message of a fault that nobody handled holds its trace as well.
    static (string, string, string) readUnhandled(string name, string detail)
    {
        name = name[(name.LastIndexOf('.') + 1)..];
        var (reason, trace) = cut(detail, At);
        trace = trace.Replace(At, "\n").Replace("in <filename unknown>:0", "").Replace("[0x00000]", "").Trim();
        if (name == "LuaScriptException" && detail.Contains(".lua") && detail.IndexOf(LuaTrace, StringComparison.Ordinal) > 0)
        {
            (reason, string lua) = cut(detail, LuaTrace);
            trace += "\n" + lua.Replace(" [", " \n[").Trim();
        }
        return (name, reason == "" ? detail : reason, "\n" + trace);
    }

    static (string Before, string Behind) cut(string text, string mark)
    {
        int place = text.IndexOf(mark, StringComparison.Ordinal);
        return place > 0 ? (text[..place], text[(place + mark.Length)..]) : (text, "");
    }

    static void report(string name, string reason, string trace)
    {
        if (trace == "") trace = Environment.StackTrace;
        callAgent("postException", TYPE_ENGINE_CRASH, name, reason, clean(trace), false);
    }

    /// Without the agent's own steps and what only makes objects.
    static string clean(string trace)
    {
        var kept = new StringBuilder();
        foreach (string line in trace.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (unwanted.Any(line.StartsWith) || line.Contains("..ctor")) continue;
            int at = line.IndexOf("(at", StringComparison.Ordinal), file = line.IndexOf("/assets/", StringComparison.OrdinalIgnoreCase);
            kept.Append(at > 0 && file > 0 ? $"{line[..at].Replace(':', '.')}(at {line[file..]}" : line.Replace(':', '.')).Append('\n');
        }
        return kept.ToString();
    }

    [GeneratedRegex(@"^(\S+):\s*(.*)", RegexOptions.Singleline)]
    private static partial Regex TypeAndMessage();

    [GeneratedRegex(@"^Unhandled\s+Exception:\s*(\S+):\s*(.*)", RegexOptions.Singleline)]
    private static partial Regex Unhandled();
}
