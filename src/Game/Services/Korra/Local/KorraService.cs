using System.Runtime.InteropServices;
using System.Text;
using Skarn.Nuva.Local;
using Vorlane;
using static Korra.KorraErrorCode;

namespace Korra.Local;

/// <summary>
/// Local replacement for the native module of the game service, used where that module isn't installed. Has functions of the same
/// names, and keeps the data of each account in files of the data folder.
/// </summary>
static unsafe partial class KorraService
{
    const int AnswerFrames = 6;

    /// <summary>
    /// What the local replacement of the game service remembers while the game runs: the session, the game's objects, and
    /// responses that aren't sent yet.
    /// </summary>
    sealed class Session
    {
        /// <summary>The numbers by which the service calls the game's objects. The keys are the full names of their classes.</summary>
        public readonly Dictionary<string, ulong> ObjectIds = [];

        /// <summary>
        /// Responses that aren't sent yet, in their order. Frame: the earliest frame for sending. Work: a task that must end
        /// first. Answer: sends the response.
        /// </summary>
        public readonly Queue<(int Frame, Task Work, System.Action Answer)> Responses = [];

        /// <summary>
        /// Addresses of the game's callbacks for responses: <see cref="BytesCallback"/> for those that consist of bytes,
        /// <see cref="NumberAndBytesCallback"/> for those with a number before the bytes.
        /// </summary>
        public nint BytesCallback, NumberAndBytesCallback;

        /// <summary>Id of the game at the game service, and number of the latest request, which is 0 before the first.</summary>
        public long GameId, LastRequest;

        /// <summary>The login that the game has passed for the next sign-in.</summary>
        public KorraLoginRet Login = new();

        /// <summary>True between a successful sign-in and the sign-out, or until a simulated failure ends the session.</summary>
        public bool IsSignedIn;
    }

    static Session session => App.Current.Shared<Session>();
    static Storage storage => App.Current.Platform.Storage;

    // ---- the game's objects, and responses to them

    [UnmanagedCallersOnly]
    static void kbase_addPlatformObject(ulong id, nint name) =>
        NativeModule.CatchExceptions(() => { session.ObjectIds[NativeText.Read(name)!] = id; });

    [UnmanagedCallersOnly]
    static void kbase_setVennaSendBufferCallback(nint callback) => NativeModule.CatchExceptions(() => { session.BytesCallback = callback; });

    [UnmanagedCallersOnly]
    static void kbase_setVennaSendResultBufferCallback(nint callback) =>
        NativeModule.CatchExceptions(() => { session.NumberAndBytesCallback = callback; });

    [UnmanagedCallersOnly] static void kbase_removePlatformObject(ulong id) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendMessageCallback(nint callback) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendStructCallback(nint callback) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendResultCallback(nint callback) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendResultStructCallback(nint callback) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendResultStructBufferCallback(nint callback) { }
    [UnmanagedCallersOnly] static void kbase_setVennaSendVoidMethodCallback(nint callback) { }

    // Sends a response after a fixed number of frames, so that all runs are the same. Responses keep their order. If one has to
    // wait for the disk, later ones wait, too, but the game runs on.
    static void ScheduleResponse(System.Action respond, Task? work = null) =>
        session.Responses.Enqueue((Time.Frame + AnswerFrames, work ?? Task.CompletedTask, respond));

    [UnmanagedCallersOnly]
    static int kbase_target_engine_update() => NativeModule.CatchExceptions(static () =>
    {
        while (session.Responses.TryPeek(out var next) && next.Frame <= Time.Frame && next.Work.IsCompleted) session.Responses.Dequeue().Answer();
        return 1;
    });

    /// <summary>Sends a response to the game's object of class T, by calling the object's method with this name.</summary>
    internal static void SendResponse<T>(string method, VennaBufferBase response) where T : VennaObject =>
        SendResponse(typeof(T), method, null, response);

    static void TellState(SigningState state, KorraResult result) => SendResponse(typeof(KorraClientImpl), "OnStateChangeProc", (int)state, result);

    static void SendResponse(Type target, string method, int? state, VennaBufferBase response)
    {
        if (!response.Encode(out byte[]? bytes)) return;
        ulong id = session.ObjectIds.GetValueOrDefault(target.FullName!);
        nint name = NativeText.Allocate(method);
        var tell = (delegate* unmanaged[Cdecl]<ulong, nint, nint, int, void>)session.BytesCallback;
        var tellWithState = (delegate* unmanaged[Cdecl]<ulong, nint, int, nint, int, void>)session.NumberAndBytesCallback;
        fixed (byte* start = bytes)
            if (state is { } number) tellWithState(id, name, number, (nint)start, bytes.Length);
            else tell(id, name, (nint)start, bytes.Length);
        NativeText.ReadAndFree(name);
    }

    // ---- signing in and out

    [UnmanagedCallersOnly] static void skarn_korra_update() { }
    [UnmanagedCallersOnly] static void skarn_korra_quit() { }

    [UnmanagedCallersOnly]
    static int skarn_korra_initialize(nint data, int length) => NativeModule.CatchExceptions(() =>
    {
        var info = new InitializeInfo();
        if (!info.Decode(Bytes(data, length))) return 0;
        session.GameId = info.GameID;
        return 1;
    });

    [UnmanagedCallersOnly]
    static int skarn_korra_set_loginret(nint data, int length, nint appId) => NativeModule.CatchExceptions(() =>
    {
        var ticket = new KorraLoginRet();
        if (!ticket.Decode(Bytes(data, length))) return 0;
        session.Login = ticket;
        return 1;
    });

    static byte[] Bytes(nint data, int length) => new ReadOnlySpan<byte>((void*)data, length).ToArray();

    [UnmanagedCallersOnly]
    static void skarn_korra_signin(int channel) => NativeModule.CatchExceptions(() => ScheduleResponse(static () =>
    {
        if (IsSilent) return;
        var result = Result(Trouble() ?? (string.IsNullOrEmpty(session.Login.OpenId) ? AuthFailed : Success));
        session.IsSignedIn = result.IsSuccess();
        TellState(result.IsSuccess() ? SigningState.SignedIn : SigningState.SignedOut, result);
        SendResponse<KorraClientImpl>("OnSignInProc", result);
        if (result.IsSuccess() && IsSimulated("overtime")) SendResponse<ExtendService>("OnOskelInstructionProc", Overtime);
    }));

    static OskelResponse Overtime => new()
    {
        TraceId = "local", OskelInstructions = [new() { type = 2, ruleName = "overtime", title = "防沉迷", msg = "已超时，退出游戏，注销登录！" }],
    };

    // Succeeds even while failures are simulated, because no server is needed.
    [UnmanagedCallersOnly]
    static void skarn_korra_signout() => NativeModule.CatchExceptions(() => ScheduleResponse(static () =>
    {
        session.IsSignedIn = false;
        TellState(SigningState.SignedOut, Result(Success));
        SendResponse<KorraClientImpl>("OnSignOutProc", Result(Success));
    }));

    static KorraResult Result(KorraErrorCode code) => new() { ErrorCode = code };

    // ---- simulated failures

    static bool IsSimulated(string error) => SimulatedFailures.IsActive(error) || SimulatedFailures.IsActive("service-" + error);

    static bool IsSilent => IsSimulated("silent");

    static KorraErrorCode? Trouble() => IsSimulated("offline") ? NetworkException : IsSimulated("refused") ? KorraServerError : null;

    // Returns why a request fails, or null if it succeeds. Also notifies the game of a lost or taken-over session,
    // which is only noticed when it is used.
    static KorraErrorCode? CheckSession()
    {
        if (!session.IsSignedIn) return NeedSignIn;
        if (IsSimulated("taken-over"))
        {
            TellState(SigningState.Error, new() { ErrorCode = PeerStopSession, ExtCode2 = (int)StopSessionReason.OffsiteSignIn });
            return PeerStopSession;
        }
        if (Trouble() == NetworkException)
        {
            session.IsSignedIn = false;
            TellState(SigningState.NetworkException, Result(NetworkException));
        }
        return Trouble();
    }

    // Runs a step that uses the disk. Returns an error code if the disk fails.
    static KorraErrorCode Try(Func<KorraErrorCode> step)
    {
        try
        {
            return step();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return FailedToAllocate;
        }
    }

    // ---- the account's block of data

    // Read when a request is made, not when it is completed: another account may be signed in by then.
    static string BlockFile => "Cloud/" + FileHelper.ToSafeFileName(session.Login.OpenId ?? "") + ".data";

    [UnmanagedCallersOnly]
    static long skarn_korra_profile_save(nint data, int length) => NativeModule.CatchExceptions(() =>
    {
        var (file, block) = (BlockFile, Encoding.UTF8.GetString(Bytes(data, length)));
        return Request(id =>
        {
            if (CheckSession() is { } trouble) tell(trouble);
            else
            {
                var written = storage.WriteLater(file, block);
                ScheduleResponse(() => tell(Try(() => { written.GetAwaiter().GetResult(); return Success; })), written);
            }

            void tell(KorraErrorCode code) => SendResponse<ProfileService>("OnFlushRemoteDataProc",
                new FlushDataResponseInfo { Result = Result(code), GameId = session.GameId, AsyncId = id });
        });
    });

    [UnmanagedCallersOnly]
    static long skarn_korra_profile_load() => NativeModule.CatchExceptions(static () => Load(BlockFile));

    static long Load(string file) => Request(id =>
    {
        var (code, block) = CheckSession() is { } trouble ? (trouble, "") : Read(file);
        SendResponse<ProfileService>("OnLoadRemoteDataProc", IsSimulated("cut-off")
            ? new FlushDataResponseInfo { GameId = session.GameId, AsyncId = id } // a response that ends before the data
            : new LoadDataResponseInfo
            {
                Result = Result(code), GameId = session.GameId, AsyncId = id,
                Data = block, Size = (uint)Encoding.UTF8.GetByteCount(block),
            });
    });

    static (KorraErrorCode, string) Read(string file)
    {
        if (IsSimulated("unreadable")) return (InnerError, "");
        try
        {
            return storage.Read(file) is { } block ? (Success, block) : (LoadNoData, "");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error("The cloud copy of the save can't be read. Its file is renamed.");
            return (Try(() => { storage.Quarantine(file); return LoadNoData; }), "");
        }
    }

    // Schedules the response to a request and returns the number of the request, which the response contains.
    static long Request(Action<long> respond)
    {
        long id = ++session.LastRequest;
        ScheduleResponse(() =>
        {
            if (!IsSilent) respond(id);
        });
        return id;
    }
}
