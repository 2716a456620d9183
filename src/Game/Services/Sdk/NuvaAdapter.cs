namespace Skarn.Nuva;

/// How the services of the SDK call their native module: a line in the log, the call, and no fault ever reaches the game.
static class NuvaAdapter
{
    internal sealed class Plugin { public NativeModule Module = new(Nuva.LibName, typeof(Local.NuvaEngineAdapter)); }

    public static NativeModule Module => App.Current.Shared<Plugin>().Module;

    /// Most entries are called like their operation: that of Share is shareAdapter.
    public static NativeResult Ask(string operation, string? line, params ReadOnlySpan<NativeArgument> arguments) =>
        Call(operation, line, char.ToLowerInvariant(operation[0]) + operation[1..] + "Adapter", arguments);

    /// After a fault the answer is false, 0 or no text.
    public static NativeResult Call(string word, string? line, string entry, params ReadOnlySpan<NativeArgument> arguments)
    {
        try
        {
            if (line is not null && NuvaLog.TellsAll) NuvaLog.Log(WithoutSecrets(line, arguments));
            return Module.Call(entry, arguments);
        }
        catch (Exception fault)
        {
            Complain(word, fault);
            return default;
        }
    }

    /// JSON among the arguments may hold tokens, and is told without them.
    static string WithoutSecrets(string line, ReadOnlySpan<NativeArgument> arguments)
    {
        foreach (var argument in arguments)
            if (argument.Text is { } text && text.AsSpan().TrimStart() is ['{' or '[', ..]) line = line.Replace(text, NuvaJson.WithoutSecrets(text));
        return line;
    }

    /// For what is more than a call.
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

    /// A record as it is sent. Without one there is nothing to ask.
    public static bool IsGiven(string operation, JsonSerializable? record, out string json)
    {
        json = record?.ToString() ?? "";
        if (record is null) Complain(operation, new ArgumentNullException(nameof(record)));
        return record is not null;
    }

    /// A word that ends its line says it all.
    static void Complain(string word, Exception fault) =>
        NuvaLog.LogError($"{word}{(word.EndsWith('\n') ? "" : " with unknown error = \n")}{fault.Message}\n{fault.StackTrace}");
}
