namespace Skarn.Nuva;

/// <summary>Calls the native module of the mobile SDK. If a call fails, the error is logged and the game goes on.</summary>
static class NuvaAdapter
{
    /// <summary>Keeps the native module of the mobile SDK.</summary>
    internal sealed class Plugin
    {
        /// <summary>The native module of the mobile SDK, or its replacement if it isn't installed.</summary>
        public NativeModule Module = new(Nuva.LibName, typeof(Local.NuvaEngineAdapter));
    }

    /// <summary>The native module of the mobile SDK, or its replacement if it isn't installed.</summary>
    public static NativeModule Module => App.Current.Shared<Plugin>().Module;

    /// <summary>
    /// Calls the native function for an operation. Its name is that of the operation, beginning with a small letter and ending
    /// with Adapter: "Share" calls shareAdapter. logLine: text for the log, or null. If the call fails, logs an error and returns
    /// 0, false or no text.
    /// </summary>
    public static NativeResult CallOperation(string operation, string? logLine, params ReadOnlySpan<NativeArgument> arguments) =>
        Call(operation, logLine, char.ToLowerInvariant(operation[0]) + operation[1..] + "Adapter", arguments);

    /// <summary>
    /// Calls a native function by its name. logLine: text for the log, or null. If the call fails, logs an error that begins with
    /// nameInErrors, and returns 0, false or no text.
    /// </summary>
    public static NativeResult Call(string nameInErrors, string? logLine, string function, params ReadOnlySpan<NativeArgument> arguments)
    {
        try
        {
            if (logLine is not null && NuvaLog.WritesAllLevels) NuvaLog.Log(WithoutSecrets(logLine, arguments));
            return Module.Call(function, arguments);
        }
        catch (Exception fault)
        {
            Complain(nameInErrors, fault);
            return default;
        }
    }

    // Removes secrets from a log line: arguments that are JSON may contain tokens.
    static string WithoutSecrets(string line, ReadOnlySpan<NativeArgument> arguments)
    {
        foreach (var argument in arguments)
            if (argument.Text is { } text && text.AsSpan().TrimStart() is ['{' or '[', ..]) line = line.Replace(text, NuvaJson.WithoutSecrets(text));
        return line;
    }

    /// <summary>
    /// Calls a function and returns its result. If the function throws, logs an error that begins with nameInErrors, and returns
    /// fallback.
    /// </summary>
    public static T Try<T>(string nameInErrors, T fallback, Func<T> function)
    {
        try
        {
            return function();
        }
        catch (Exception fault)
        {
            Complain(nameInErrors, fault);
            return fallback;
        }
    }

    /// <summary>
    /// Converts a record to JSON and returns true. If the record is null, logs an error that begins with the operation, and
    /// returns false.
    /// </summary>
    public static bool TrySerialize(string operation, JsonSerializable? record, out string json)
    {
        json = record?.ToString() ?? "";
        if (record is null) Complain(operation, new ArgumentNullException(nameof(record)));
        return record is not null;
    }

    // A name that ends with a line break is the whole first line of the message.
    static void Complain(string nameInErrors, Exception error) =>
        NuvaLog.LogError($"{nameInErrors}{(nameInErrors.EndsWith('\n') ? "" : " with unknown error = \n")}{error.Message}\n{error.StackTrace}");
}
