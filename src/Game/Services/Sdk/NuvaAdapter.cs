namespace Skarn.Nuva;

/// <summary>Calls the native module of the mobile SDK. Logs each call; exceptions are logged as well and never reach the game.</summary>
static class NuvaAdapter
{
    internal sealed class Plugin { public NativeModule Module = new(Nuva.LibName, typeof(Local.NuvaEngineAdapter)); }

    public static NativeModule Module => App.Current.Shared<Plugin>().Module;

    /// <summary>Calls the native function of an operation, which is named after it: shareAdapter for Share.</summary>
    public static NativeResult CallOperation(string operation, string? line, params ReadOnlySpan<NativeArgument> arguments) =>
        Call(operation, line, char.ToLowerInvariant(operation[0]) + operation[1..] + "Adapter", arguments);

    /// <summary>
    /// Calls a native function. The line is logged before, unless it is null. If the call
    /// fails, the result is 0, false or no text.
    /// </summary>
    public static NativeResult Call(string word, string? line, string entry, params ReadOnlySpan<NativeArgument> arguments)
    {
        try
        {
            if (line is not null && NuvaLog.WritesAllLevels) NuvaLog.Log(WithoutSecrets(line, arguments));
            return Module.Call(entry, arguments);
        }
        catch (Exception fault)
        {
            Complain(word, fault);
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

    /// <summary>Returns the result of a function. If the function throws, logs that and returns afterFault.</summary>
    public static T Try<T>(string word, T afterFault, Func<T> ask)
    {
        try
        {
            return ask();
        }
        catch (Exception fault)
        {
            Complain(word, fault);
            return afterFault;
        }
    }

    /// <summary>Converts a record to JSON. Logs an error and returns false if the record is null.</summary>
    public static bool TrySerialize(string operation, JsonSerializable? record, out string json)
    {
        json = record?.ToString() ?? "";
        if (record is null) Complain(operation, new ArgumentNullException(nameof(record)));
        return record is not null;
    }

    // A word that ends with a line break is the whole first line of the message.
    static void Complain(string word, Exception fault) =>
        NuvaLog.LogError($"{word}{(word.EndsWith('\n') ? "" : " with unknown error = \n")}{fault.Message}\n{fault.StackTrace}");
}
