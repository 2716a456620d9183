namespace Skarn.Nuva;

/// How the services of the SDK call their native module: a line in the log, the call, and no fault ever reaches the game.
static class NuvaAdapter
{
    public static readonly NativeModule Module = new(Nuva.LibName, typeof(Local.NuvaEngineAdapter));

    /// After a fault the answer is false, 0 or no text.
    public static NativeResult Call(string word, string? line, string entry, params ReadOnlySpan<NativeArgument> arguments)
    {
        try
        {
            if (line is not null) NuvaLog.Log(line);
            return Module.Call(entry, arguments);
        }
        catch (Exception fault)
        {
            Complain(word, fault);
            return default;
        }
    }

    /// A word that ends its line says it all.
    public static void Complain(string word, Exception fault) =>
        NuvaLog.LogError($"{word}{(word.EndsWith('\n') ? "" : " with unknown error = \n")}{fault.Message}\n{fault.StackTrace}");
}
