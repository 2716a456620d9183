using System.Runtime.CompilerServices;

namespace Pello;

public delegate void OnResultHandler<T>(T ret);

/// The last one who hears it answers.
public delegate string OnStringRetEventHandler<T>(T ret);

/// How all services hand on what they are told, and answer for what the SDK does not offer.
static class Delivery
{
    public static void Deliver<T>(string line, T ret, string complaint, OnResultHandler<T>? listeners) where T : PelloBaseResult =>
        Ask(line, ret, complaint, listeners is null ? null : () =>
        {
            listeners(ret);
            return "";
        });

    /// The same where the SDK waits for an answer.
    public static string Ask(string line, PelloBaseResult ret, string complaint, Func<string>? listeners)
    {
        if (NuvaLog.TellsAll) NuvaLog.Log(line + ret);
        if (listeners is not null) return NuvaLog.Guard(listeners);
        NuvaLog.LogError(complaint);
        return "";
    }

    /// Whoever listens hears it before the call returns.
    public static void Refuse<T>(PelloMethodID id, OnResultHandler<T>? listeners, string service, [CallerMemberName] string operation = "")
        where T : PelloBaseResult, new()
    {
        Refuse();
        listeners?.Invoke(new T { MethodId = (int)id, RetCode = PelloErrorCode.NOT_SUPPORT, RetMsg = $"{service}.{operation} is not support" });
    }

    /// Where nobody could listen.
    public static void Refuse() => NuvaLog.Log("Waring : function not support");

    public static T? Refuse<T>()
    {
        Refuse();
        return default;
    }

    public static string RefuseText() => Refuse<string>() ?? "";
}
