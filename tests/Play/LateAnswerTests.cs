using System.Runtime.InteropServices;
using Korra;
using Skarn.Nuva;
using static Vorlane.UIPanelType;
using Action = System.Action;

namespace Vorlane.Tests;

/// <summary>Tests answers of services that come late, twice or never, or when another player is signed in.</summary>
public sealed class LateAnswerTests : GameRunTestBase
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void ServiceAnswer(ulong id, nint function, nint buffer, int size);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate nint SdkAnswer(int methodId, nint json);

    /// <summary>When an answer arrives that was held back.</summary>
    public enum When { Never, AtOnceAgain, BeforeTheNextOnes, AfterTheNextOnes, WhileTheNextPlays }

    /// <summary>Delivers all answers. Those of the disturbed kind may be held back for a worse moment.</summary>
    sealed class AnswerDelivery : Component
    {
        const int Gap = 12; // in frames: time for the game's next step

        readonly Lock gate = new();
        readonly List<(int Frame, Action Tell)> underWay = [];
        readonly List<Action> kept = [];

        /// <summary>Name of the answers that are disturbed while <see cref="IsDisturbing"/> is set.</summary>
        public string Disturbed = "";
        public When When;
        public bool IsDisturbing, AlsoInTime;

        /// <summary>True if every answer of the current visit also arrives in time.</summary>
        public bool IsReliable => !IsDisturbing || AlsoInTime || When == When.AtOnceAgain;

        /// <summary>Schedules an answer. <paramref name="late"/> is what happens if it doesn't arrive in time.</summary>
        public void Take(string name, Action tell, Action late)
        {
            lock (gate)
            {
                bool isMeant = name == Disturbed;
                if (isMeant && IsDisturbing)
                {
                    if (When == When.AtOnceAgain) Send(tell, tell);
                    else if (AlsoInTime) Send(tell);
                    if (When > When.AtOnceAgain) kept.Add(late);
                }
                else if (isMeant && When == When.BeforeTheNextOnes) Send([.. TakeKept(), tell]);
                else if (isMeant && When == When.AfterTheNextOnes) Send([tell, .. TakeKept()]);
                else Send(tell);
            }
        }

        Action[] TakeKept()
        {
            Action[] late = [.. kept];
            kept.Clear();
            return late;
        }

        void Send(params ReadOnlySpan<Action> answers)
        {
            for (int i = 0; i < answers.Length; i++) underWay.Add((Time.Frame + i * Gap, answers[i]));
        }

        /// <summary>Delivers the answers that were held back.</summary>
        public void BringKept()
        {
            lock (gate) Send(TakeKept());
        }

        protected override void Update()
        {
            (int Frame, Action Tell)[] due;
            lock (gate)
            {
                due = [.. underWay.Where(static answer => answer.Frame <= Time.Frame)];
                underWay.RemoveAll(due.Contains);
            }
            foreach (var answer in due) answer.Tell();
        }
    }

    readonly Dictionary<string, (string Id, int Souls)> players = []; // by the channel through which they sign in
    readonly List<Delegate> callbacks = []; // keeps them alive, since native modules may call them
    readonly AnswerDelivery courier = new();

    static UserDataManager Data => UserDataManager.Instance;
    static SDKController Sdk => SDKController.Instance;

    /// <summary>Lets both modules send their answers through <see cref="courier"/>.</summary>
    unsafe void Listen()
    {
        var home = new SceneObject(nameof(AnswerDelivery));
        home.Add(courier);
        run.App.Scenes.MakePersistent(home);
        var (app, manager) = (run.App, VennaObjectManager.Instance);
        SdkAnswer fromSdk = (methodId, json) => app.RunAsCurrent(() =>
        {
            string? text = NativeText.Read(json);
            Action tell = () => NuvaMessageCenter.OnNuvaRet(methodId, text);
            bool isLogin = methodId == (int)NuvaMethodNameID.LOGIN_LOGIN; // nobody is signed in before this answer
            courier.Take($"{(NuvaMethodNameID)methodId}", tell,
                isLogin ? () => NuvaLogin.Login(new NuvaLoginRet(text).Channel!, "all", "", "") : tell);
            return NativeText.Allocate("");
        });
        ServiceAnswer fromService = (id, function, buffer, size) =>
        {
            string name = NativeText.Read(function)!;
            byte[] bytes = new ReadOnlySpan<byte>((void*)buffer, size).ToArray();
            Action tell = () =>
            {
                nint handler = NativeText.Allocate(name);
                fixed (byte* start = bytes) manager.onSendBuffer(id, handler, (nint)start, bytes.Length);
                NativeText.ReadAndFree(handler);
            };
            courier.Take(name, tell, tell);
        };
        callbacks.AddRange([fromSdk, fromService]);
        NuvaAdapter.Module.Call("setEngineCallback", Marshal.GetFunctionPointerForDelegate(fromSdk));
        KorraCommon.Module.Call("kbase_setVennaSendBufferCallback", Marshal.GetFunctionPointerForDelegate(fromService));
    }

    /// <summary>
    /// Signs in through a channel, expects the save as its owner has left it, plays on until it has this many souls, and signs out. Does
    /// nothing else if the sign-in is refused.
    /// </summary>
    void Visit(string channel, int souls, bool deletes = false)
    {
        Until(static () => Top?.Type == BigCommonTips || IsShown("Guest"));
        if (Top is UI_CommonTips) Click(BigCommonTips, "Two");
        Until(static () => IsShown("Guest"));
        Top!.Object.GetAllInChildren<UILoginButton>().Single().OnLoginClicked!(channel); // phones have a button for each channel
        Until(static () => IsShown("Begin") || IsShown("Guest") || Top?.Type == BigCommonTips);
        if (!IsShown("Begin")) return;
        channel = Data.IsLoadComplete ? Sdk.Channel : Data.GetUserInfo()!.StoryMarks[0]; // an earlier sign-in may have been answered instead
        var (id, reached) = players.GetValueOrDefault(channel, (Sdk.OpenID, 0));
        Assert.Equal(reached, Data.TotalSoul);
        players[channel] = (id, souls);
        Data.GetUserInfo()!.StoryMarks = [channel];
        Data.Save(true);
        Frames(30);
        if (!courier.IsDisturbing) courier.BringKept();
        Frames(60);
        Data.TotalSoul = souls;
        for (int i = 0; i < souls; i++) Data.Save(true); // the newer save wins
        Frames(30);
        if (courier.IsReliable && Sdk.OpenID == players[channel].Id) Assert.Contains($"\"TotalSoul\":{souls},", Copy(channel));
        KorraController.Instance.StartRoutine(KorraController.Instance.MultiLoadRemoteData(true)); // as the account page does
        Frames(60);
        Data.Save(true);
        Frames(30);
        foreach (string one in players.Keys)
            foreach (string other in players.Keys.Where(other => other != one)) Assert.DoesNotContain($"[\"{other}\"]", Copy(one));
        if (deletes)
        {
            bool? isDeleted = null;
            Sdk.Logout(success => isDeleted = success);
            Until(() => isDeleted is not null);
            if (isDeleted == true) players[channel] = (id, 0);
        }
        if (Sdk.PLoginState == SDKController.LoginState.Logout) SDKController.ReturnToTitle();
        else ((UI_StartPanel)UIPanelManager.Instance.Get(StartPanel)!).OnLogoutButton();
        Frames(2);
    }

    string Copy(string channel) => File.ReadAllText($"{data}/Cloud/{players[channel].Id}.data");

    void VisitDisturbed(string channel, int souls, bool deletes = false)
    {
        courier.IsDisturbing = true;
        Visit(channel, souls, deletes);
        courier.IsDisturbing = false;
    }

    public static TheoryData<string> Answers =>
        ["LOGIN_LOGIN", "LOGIN_LOGOUT", "OnSignInProc", "OnSignOutProc", "OnLoadRemoteDataProc", "OnFlushRemoteDataProc"];

    [Theory, MemberData(nameof(Answers))]
    public void LateAnswerDuringTheNextPlayersVisitMixesNoAccounts(string answer) => PlayByTurns(answer, When.WhileTheNextPlays, alsoInTime: false);

    public static TheoryData<string, When, bool> Moments()
    {
        TheoryData<string, When, bool> cases = [];
        foreach (string answer in Answers)
            foreach (var when in Enum.GetValues<When>())
            {
                if (when < When.WhileTheNextPlays) cases.Add(answer, when, false);
                if (when > When.AtOnceAgain) cases.Add(answer, when, true);
            }
        return cases;
    }

    [Theory, MemberData(nameof(Moments)), Trait("Speed", "Slow")]
    public void LateOrRepeatedAnswersMixNoAccounts(string answer, When when, bool alsoInTime) => PlayByTurns(answer, when, alsoInTime);

    /// <summary>Lets players take turns while answers are disturbed. Nobody loses progress, and nobody finds another player's.</summary>
    void PlayByTurns(string answer, When when, bool alsoInTime)
    {
        Wait<Button>(BigCommonTips, "Two");
        Listen();
        Visit("Guest", 9);
        Visit("Zuvo", 2);
        Visit("Apple", 4);
        (courier.Disturbed, courier.When, courier.AlsoInTime) = (answer, when, alsoInTime);
        VisitDisturbed("Guest", 10);
        Visit("Zuvo", 3);
        VisitDisturbed("Apple", 5, deletes: true);
        Visit("Guest", 11);
        courier.Disturbed = "";
        foreach (string channel in players.Keys.ToArray()) Visit(channel, players[channel].Souls);
    }

    [Fact]
    public void PlayerOverTheTimeLimitIsSignedOutWithoutAnAnswer()
    {
        SignIn();
        Click(StartPanel, "Begin");
        Listen();
        (courier.Disturbed, courier.IsDisturbing) = ("LOGIN_LOGOUT", true);
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        KorraController.Instance.OskelHandler(new() { OskelInstructions = [new() { type = 2, ruleName = "overtime", title = "防沉迷" }] });
        errors.Clear(); // such an instruction has no ID by which it could be answered, which logs an error
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    [Fact]
    public void SignInBeforeTheTitleStillLoadsTheSave()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 5;
        Data.Save(true);
        Begin();
        Until(static () => Top?.Type == StartPanel);
        NuvaLogin.AutoLogin();
        Click(StartPanel, "Begin");
        Assert.Equal(5, Data.TotalSoul);
    }
}
