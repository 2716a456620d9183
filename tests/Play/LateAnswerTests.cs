using System.Runtime.InteropServices;
using Korra;
using Skarn.Nuva;
using static Vorlane.UIPanelType;
using Action = System.Action;

namespace Vorlane.Tests;

/// Answers from outside that come late, twice, never, or when somebody else is there.
public sealed class LateAnswerTests : TitleRun
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void ServiceAnswer(ulong id, nint function, nint buffer, int size);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate nint SdkAnswer(int methodId, nint json);

    public enum When { Never, AtOnceAgain, BeforeTheNextOnes, AfterTheNextOnes, WhileTheNextPlays }

    /// Brings all answers. Those of one kind to one player are kept for a worse moment.
    sealed class Courier : Component
    {
        const int Gap = 12; // the next step has been taken meanwhile

        readonly Lock gate = new();
        readonly List<(int Frame, Action Tell)> underWay = [];
        readonly List<Action> kept = [];
        public string Disturbed = "";
        public When When;
        public bool IsDisturbing, AlsoInTime;

        public bool IsReliable => !IsDisturbing || AlsoInTime || When == When.AtOnceAgain;

        /// late: what happens where it does not come in time.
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

    readonly Dictionary<string, (string Id, int Souls)> players = []; // by the channel that they use
    readonly List<Delegate> hearers = []; // as long as the modules may call them
    readonly Courier courier = new();

    static UserDataManager Data => UserDataManager.Instance;
    static SDKController Sdk => SDKController.Instance;

    /// Both modules speak to the courier from now on.
    unsafe void Listen()
    {
        var home = new SceneObject(nameof(Courier));
        home.Add(courier);
        run.App.Scenes.MakePersistent(home);
        var (app, manager) = (run.App, VennaObjectManager.Instance);
        SdkAnswer fromSdk = (methodId, json) => app.RunAsCurrent(() =>
        {
            string? text = NativeText.Read(json);
            Action tell = () => NuvaMessageCenter.OnNuvaRet(methodId, text);
            bool isLogin = methodId == (int)NuvaMethodNameID.LOGIN_LOGIN; // until its answer nobody is signed in
            courier.Take($"{(NuvaMethodNameID)methodId}", tell,
                isLogin ? () => NuvaLogin.Login(new NuvaLoginRet(text).Channel!, "all", "", "") : tell);
            return NativeText.Give("");
        });
        ServiceAnswer fromService = (id, function, buffer, size) =>
        {
            string name = NativeText.Read(function)!;
            byte[] bytes = new ReadOnlySpan<byte>((void*)buffer, size).ToArray();
            Action tell = () =>
            {
                nint handler = NativeText.Give(name);
                fixed (byte* start = bytes) manager.onSendBuffer(id, handler, (nint)start, bytes.Length);
                NativeText.Take(handler);
            };
            courier.Take(name, tell, tell);
        };
        hearers.AddRange([fromSdk, fromService]);
        NuvaAdapter.Module.Call("setEngineCallback", Marshal.GetFunctionPointerForDelegate(fromSdk));
        KorraCommon.Module.Call("kbase_setVennaSendBufferCallback", Marshal.GetFunctionPointerForDelegate(fromService));
    }

    /// Signs in with a channel, finds a save as its owner has left it, plays on and leaves. Or he is not let in.
    void Visit(string channel, int souls, bool deletes = false)
    {
        Until(static () => Top?.Type == BigCommonTips || IsShown("Guest"));
        if (Top is UI_CommonTips) Click(BigCommonTips, "Two");
        Until(static () => IsShown("Guest"));
        Top!.Object.GetAllInChildren<UILoginButton>().Single().OnLoginClicked!(channel); // on phones there is one for each
        Until(static () => IsShown("Begin") || IsShown("Guest") || Top?.Type == BigCommonTips);
        if (!IsShown("Begin")) return;
        channel = Data.IsLoadComplete ? Sdk.Channel : Data.GetUserInfo()!.StoryMarks[0]; // an earlier sign-in may have come first, or just now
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
        KorraController.Instance.StartRoutine(KorraController.Instance.MultiLoadRemoteData(true)); // as the page about the account does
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
    public void AnAnswerThatComesWhileTheNextPlaysMixesNothingUp(string answer) => PlayByTurns(answer, When.WhileTheNextPlays, alsoInTime: false);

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
    public void NoOtherMomentIsWorse(string answer, When when, bool alsoInTime) => PlayByTurns(answer, when, alsoInTime);

    /// Whatever becomes of a visit, nobody loses what he has reached, and nobody finds what is another's.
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
    public void WhoHasPlayedTooLongIsSignedOutThoughNobodyAnswers()
    {
        SignIn();
        Click(StartPanel, "Begin");
        Listen();
        (courier.Disturbed, courier.IsDisturbing) = ("LOGIN_LOGOUT", true);
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        KorraController.Instance.OskelHandler(new() { OskelInstructions = [new() { type = 2, ruleName = "overtime", title = "防沉迷" }] });
        faults.Clear(); // such an instruction has no number under which it could be answered
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    [Fact]
    public void WhoIsSignedInBeforeTheTitleAsksFindsHisSave()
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
