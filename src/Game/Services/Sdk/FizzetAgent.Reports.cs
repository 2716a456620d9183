using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;

namespace Vorlane;

// Turns errors into reports for the crash SDK: finds out their name, their reason and their stack trace.
public static partial class FizzetAgent
{
    const string At = " at ", LuaTrace = "stack traceback:", OwnMark = "[FizzetAgent] <Log>", Sources = "/src/", Own = nameof(Vorlane) + ".";

    static readonly string[] unwanted = ["System.Collections.Generic.", "ShimEnumerator", "Fizzet"];

    static void _OnLogCallbackHandler(JournalEntry entry)
    {
        try
        {
            state.RaiseLogged(entry);
        }
        catch (Exception fault)
        {
            DebugLog("", fault.Message); // a failing callback must affect neither the report nor other subscribers of the journal
        }
        if (entry.Text.Contains(OwnMark)) return;
        var severity = entry.Severity switch
        {
            Severity.Info => LogSeverity.LogDebug,
            Severity.Warning => LogSeverity.LogWarning,
            Severity.Error => LogSeverity.LogError,
            _ => LogSeverity.LogException,
        };
        _HandleException(severity, "", entry.Text, entry.Trace, EXCEPTION_TYPE_UNCAUGHT);
    }

    // Handles an exception that ends the program. It comes from another thread: exceptions in the game loop are caught and logged.
    static void _OnUncaughtExceptionHandler(object exception)
    {
        YelvikDebug.Save();
        if (exception is Exception fault) _HandleException(fault, "", EXCEPTION_TYPE_UNCAUGHT);
    }

    /// <summary>
    /// Reports an exception that the game has caught. message: an addition to the exception's own message, or null. Does nothing
    /// if e is null, or before the reporting of errors has started.
    /// </summary>
    public static void ReportException(Exception? e, string? message)
    {
        if (!state.isInitialized || e is null) return;
        DebugLog("", "Report exception: {0}\n------------\n{1}\n------------", message, e);
        _HandleException(e, message, EXCEPTION_TYPE_CAUGHT);
    }

    /// <summary>
    /// Reports an error. If name is empty, it is taken from the message. If stackTrace is empty, the current one is used. Does
    /// nothing before the reporting of errors has started.
    /// </summary>
    public static void ReportException(string? name, string? message, string? stackTrace)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Report exception: {0} {1} \n{2}", name, message, stackTrace);
        _HandleException(LogSeverity.LogException, name ?? "", message ?? "", stackTrace ?? "", EXCEPTION_TYPE_CAUGHT);
    }

    static void _HandleException(Exception e, string? message, int type)
    {
        string reason = string.IsNullOrEmpty(message) ? e.Message : $"{e.Message}{Environment.NewLine}***{message}";
        _reportException(type, e.GetType().Name, reason, traceOf(new StackTrace(e, fNeedFileInfo: true).GetFrames()));
    }

    static void _HandleException(LogSeverity severity, string name, string message, string stackTrace, int type)
    {
        if (!state.isInitialized)
        {
            DebugLog("", "It has not been initialized.");
            return;
        }
        if (severity == LogSeverity.Log) return;
        if (type == EXCEPTION_TYPE_UNCAUGHT && severity < state.autoReportLogLevel)
        {
            DebugLog("", "Not report exception for level {0}", severity);
            return;
        }
        var (found, reason, trace) = read(severity, message);
        _reportException(type, name == "" ? found : name, reason == "" ? message : reason, stackTrace + trace);
    }

    // Returns a line for each stack frame: type, method and parameters, then the file and line if they are known.
    static string traceOf(IEnumerable<StackFrame> frames)
    {
        var trace = new StringBuilder();
        foreach (var frame in frames)
        {
            if (frame.GetMethod() is not { } method) continue;
            var parameters = method.GetParameters().Select(parameter => $"{parameter.ParameterType.Name} {parameter.Name}");
            trace.Append($"{method.DeclaringType?.Name}.{method.Name} ({string.Join(", ", parameters)}) ");
            if (frame.GetFileName() is { } file) trace.Append($"(at {file.Replace('\\', '/')}:{frame.GetFileLineNumber()})");
            trace.Append('\n');
        }
        return trace.ToString();
    }

    // Returns the current stack trace, without the journal and whatever the journal has called.
    static string currentTrace()
    {
        var frames = new StackTrace(fNeedFileInfo: true).GetFrames();
        return traceOf(frames[(Array.FindLastIndex(frames, static frame => frame.GetMethod()?.DeclaringType == typeof(Journal)) + 1)..]);
    }

    static (string Name, string Reason, string Trace) read(LogSeverity severity, string message)
    {
        if (severity == LogSeverity.LogException && message.Contains("Exception") && TypeAndMessage().Match(message) is { Success: true } known)
            return (known.Groups[1].Value, known.Groups[2].Value.Trim(), "");
        if (severity == LogSeverity.LogError && Unhandled().Match(message) is { Success: true } unhandled)
            return readUnhandled(unhandled.Groups[1].Value, unhandled.Groups[2].Value.Trim());
        return ("Engine" + severity, message, "");
    }

    // The message of an unhandled exception contains its stack trace as well.
    static (string, string, string) readUnhandled(string name, string detail)
    {
        name = name[(name.LastIndexOf('.') + 1)..];
        var (reason, trace) = cut(detail, At);
        if (trace != "") trace = "\n" + trace.Replace(At, "\n").Replace("in <filename unknown>:0", "").Replace("[0x00000]", "").Trim();
        if (name == "LuaScriptException" && detail.Contains(".lua") && detail.IndexOf(LuaTrace, StringComparison.Ordinal) > 0)
        {
            (reason, string lua) = cut(detail, LuaTrace);
            trace += "\n" + lua.Replace(" [", " \n[").Trim();
        }
        return (name, reason == "" ? detail : reason, trace);
    }

    static (string Before, string Behind) cut(string text, string mark)
    {
        int index = text.IndexOf(mark, StringComparison.Ordinal);
        return index > 0 ? (text[..index], text[(index + mark.Length)..]) : (text, "");
    }

    // After the report of the error that ends the program, errors during the shutdown aren't reported.
    static void _reportException(int type, string name, string reason, string stackTrace)
    {
        bool isUncaught = type == EXCEPTION_TYPE_UNCAUGHT;
        if (name == "" || (isUncaught && state.hasReportedEnd)) return;
        bool ends = isUncaught && state.autoQuit;
        state.hasReportedEnd |= ends;
        stackTrace = clean(stackTrace == "" ? currentTrace() : stackTrace);
        addExtraData();
        PrintLog(LogSeverity.LogError, "ReportException: {0} {1}\n*********\n{2}\n*********", name, reason, stackTrace);
        ReportException(name, reason, stackTrace, ends);
    }

    // Adds the extra data to the report. If their handler fails, only these are missing.
    static void addExtraData()
    {
        try
        {
            foreach (var (key, value) in state.extras?.Invoke() ?? []) AddKeyAndValueInScene(key, value);
        }
        catch (Exception fault)
        {
            DebugLog("", fault.Message);
        }
    }

    // Removes the frames of this agent, of collections and of constructors, and shortens paths so that they begin with /src/.
    static string clean(string trace)
    {
        var kept = new StringBuilder();
        foreach (string raw in trace.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string line = Step().Replace(raw.Replace('\\', '/'), "$1 (at $2:$3)");
            if (line.StartsWith("at ", StringComparison.Ordinal)) line = line[3..];
            if (line.StartsWith(Own, StringComparison.Ordinal)) line = line[Own.Length..];
            if (unwanted.Any(line.StartsWith) || line.Contains("..ctor")) continue;
            int at = line.IndexOf("(at", StringComparison.Ordinal), file = line.LastIndexOf(Sources, StringComparison.OrdinalIgnoreCase);
            kept.Append(at > 0 && file > at ? $"{line[..at].Replace(':', '.')}(at {line[file..]}" : line.Replace(':', '.')).Append('\n');
        }
        return kept.ToString();
    }

    // A stack frame as .NET writes it.
    [GeneratedRegex(@"^(.*) in (.*):line (\d+)$")]
    private static partial Regex Step();

    [GeneratedRegex(@"^(\S+):\s*(.*)", RegexOptions.Singleline)]
    private static partial Regex TypeAndMessage();

    [GeneratedRegex(@"^Unhandled\s+Exception:\s*(\S+):\s*(.*)", RegexOptions.Singleline)]
    private static partial Regex Unhandled();
}
