using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;

namespace Vorlane;

/// What is read out of a message: the name of the fault, the reason, the way there.
public static partial class FizzetAgent
{
    const string At = " at ", LuaTrace = "stack traceback:", OwnMark = "[FizzetAgent] <Log>";

    static readonly string[] unwanted = ["System.Collections.Generic.", "ShimEnumerator", "Fizzet"];

    static void OnLogCallbackHandler(Entry entry)
    {
        state.Tell(entry);
        var severity = entry.Severity switch
        {
            Severity.Info => LogSeverity.LogDebug,
            Severity.Warning => LogSeverity.LogWarning,
            Severity.Error => LogSeverity.LogError,
            _ => LogSeverity.LogException,
        };
        if (severity < state.autoReportLogLevel || entry.Text.Contains(OwnMark)) return;
        var (name, reason, trace) = read(severity, entry.Text);
        report(name, reason == "" ? entry.Text : reason, entry.Trace + trace, isUnhandled: true);
    }

    /// The journal has the faults of the game itself. This one is on a thread of its own, and the program ends with it.
    static void OnUncaughtExceptionHandler(object exception)
    {
        YelvikDebug.Save();
        if (exception is Exception fault && fault.GetType() == typeof(Exception))
            report(nameof(Exception), fault.Message, traceOf(fault), isUnhandled: true);
    }

    /// A fault that the game has handled itself.
    public static void ReportException(Exception e, string message)
    {
        if (!state.isInitialized) return;
        string reason = message == "" ? e.Message : $"{e.Message}{Environment.NewLine}***{message}";
        report(e.GetType().Name, reason, traceOf(e), isUnhandled: false);
    }

    /// Without a name it is read out of the message.
    public static void ReportException(string name, string message, string stackTrace)
    {
        if (!state.isInitialized) return;
        var (found, reason, trace) = read(LogSeverity.LogException, message);
        report(name == "" ? found : name, reason, stackTrace + trace, isUnhandled: false);
    }

    /// A line for each step: what was called with what, and where that is written.
    static string traceOf(Exception e)
    {
        var trace = new StringBuilder();
        foreach (var frame in new StackTrace(e, fNeedFileInfo: true).GetFrames())
        {
            if (frame.GetMethod() is not { } method) continue;
            var parameters = method.GetParameters().Select(parameter => $"{parameter.ParameterType.Name} {parameter.Name}");
            trace.Append($"{method.DeclaringType?.Name}.{method.Name} ({string.Join(", ", parameters)}) ");
            if (frame.GetFileName() is { } file) trace.Append($"(at {file.Replace('\\', '/')}:{frame.GetFileLineNumber()})");
            trace.Append('\n');
        }
        return trace.ToString();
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

    /// After the one with which the program ends, nothing that fails on the way out is reported.
    static void report(string name, string reason, string trace, bool isUnhandled)
    {
        if (isUnhandled && state.hasReportedEnd) return;
        bool ends = isUnhandled && state.autoQuit;
        state.hasReportedEnd |= ends;
        trace = clean(trace == "" ? Environment.StackTrace : trace);
        PrintLog(LogSeverity.LogError, $"ReportException: {name} {reason}\n*********\n{trace}\n*********");
        callAgent("postException", TYPE_ENGINE_CRASH, name, reason, trace, ends);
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
