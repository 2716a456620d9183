using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

/// <summary>
/// Replaces the native module of the mobile SDK if it isn't installed, with functions of the same names. Sends nothing over the
/// network; stores accounts, reports and logs in the data folder.
/// </summary>
static unsafe partial class NuvaEngineAdapter
{
    const int AnswerFrames = 6;

    /// <summary>Holds the game's callback.</summary>
    sealed class Listener
    {
        /// <summary>Address of the game's function that receives responses. 0 before the game has set it.</summary>
        public nint Callback;
    }

    [UnmanagedCallersOnly]
    static void setEngineCallback(nint callback) => NativeModule.CatchExceptions(() =>
    {
        App.Current.Shared<Listener>().Callback = callback;
        RespondLater(INIT, static () => Result(INIT, NuvaError.SUCCESS));
    });

    /// <summary>
    /// Sends the game a response after six frames, as if a server had responded. id: the request to which it responds. json:
    /// creates the response; called after these frames.
    /// </summary>
    internal static void RespondLater(NuvaMethodNameID id, Func<string> json) =>
        App.Current.Scheduler.RunAfterFrames(AnswerFrames, () => Respond(id, json()));

    // Passes a response to the game's callback and returns the text that the game returns.
    static string? Respond(NuvaMethodNameID id, string json)
    {
        nint callback = App.Current.Shared<Listener>().Callback;
        if (callback == 0) return null;
        string? response = null;
        RunOnOtherThread(() =>
        {
            nint text = NativeText.Allocate(json);
            response = NativeText.ReadAndFree(((delegate* unmanaged[Cdecl]<int, nint, nint>)callback)((int)id, text));
            NativeText.ReadAndFree(text);
        });
        return response;
    }

    /// <summary>Runs an action on a new thread and waits for its end. Used to call the game as native modules do, from other threads.</summary>
    internal static void RunOnOtherThread(ThreadStart action)
    {
        var outside = new Thread(action);
        outside.Start();
        outside.Join();
    }

    static string Result(NuvaMethodNameID id, int code) => new NuvaBaseRet { MethodNameId = (int)id, RetCode = code }.ToString();

    // Responds that the function isn't supported. No success is ever simulated.
    static void Refuse(NuvaMethodNameID id) => NativeModule.CatchExceptions(() => RespondLater(id, () => Result(id, NuvaError.NOT_SUPPORT)));

    static string Read(nint text) => NativeText.Read(text) ?? "";
}
