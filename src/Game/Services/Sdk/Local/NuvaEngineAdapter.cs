using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

/// Stands in for the publisher's module, under its names. Nothing leaves the machine: what is written down lies in the data folder.
static unsafe partial class NuvaEngineAdapter
{
    const int AnswerFrames = 6;

    sealed class Listener { public nint Callback; }

    [UnmanagedCallersOnly]
    static void setEngineCallback(nint callback) => NativeModule.Guard(() =>
    {
        App.Current.Shared<Listener>().Callback = callback;
        Answer(INIT, static () => Result(INIT, NuvaError.SUCCESS));
    });

    /// Some frames later, as if from outside.
    internal static void Answer(NuvaMethodNameID id, Func<string> json) => App.Current.Scheduler.RunAfterFrames(AnswerFrames, () => Tell(id, json()));

    /// What the game says to it comes back.
    static string? Tell(NuvaMethodNameID id, string json)
    {
        nint callback = App.Current.Shared<Listener>().Callback;
        if (callback == 0) return null;
        string? answer = null;
        FromOutside(() =>
        {
            nint text = NativeText.Give(json);
            answer = NativeText.Take(((delegate* unmanaged[Cdecl]<int, nint, nint>)callback)((int)id, text));
            NativeText.Take(text);
        });
        return answer;
    }

    /// Modules speak on threads of their own. The frame waits until it is said, so that every run is alike.
    internal static void FromOutside(ThreadStart speak)
    {
        var outside = new Thread(speak);
        outside.Start();
        outside.Join();
    }

    static string Result(NuvaMethodNameID id, int code) => new NuvaBaseRet { MethodNameId = (int)id, RetCode = code }.ToString();

    /// Success is never pretended.
    static void Refuse(NuvaMethodNameID id) => NativeModule.Guard(() => Answer(id, () => Result(id, NuvaError.NOT_SUPPORT)));

    static string Read(nint text) => NativeText.Read(text) ?? "";
}
