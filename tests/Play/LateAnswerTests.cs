using System.Runtime.InteropServices;
using Korra;
using Skarn.Nuva;
using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// Answers from outside that come late, twice, or never.
public sealed class LateAnswerTests : TitleRun
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void Answer(ulong id, nint function, nint buffer, int size);

    readonly List<System.Action> held = [];
    Answer? filter; // as long as the module may call it
    string heldBack = "";

    static UserDataManager Data => UserDataManager.Instance;
    static SDKController Sdk => SDKController.Instance;

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) run.Frame();
    }

    /// Whoever plays as a guest is this one from the next login on.
    void BecomeGuest(string id) => run.App.Platform.Storage.Write("Sdk/GuestLoginData.txt",
        new NuvaLoginRet { OpenId = id, TokenExpire = 1, Pf = "", PfKey = "", Channel = "Guest", ChannelInfo = "{}" }.ToString());

    void Play(string id, int souls)
    {
        BecomeGuest(id);
        Click(StartPanel, "Guest");
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = souls;
        for (int i = 0; i < souls; i++) Data.Save(true);
        Frames(30);
    }

    bool IsKept(string id, int souls) => File.ReadAllText($"{data}/Cloud/{id}.data").Contains($"\"TotalSoul\":{souls},");

    /// The game service's answers of this name wait from now on.
    unsafe void Hold(string name)
    {
        heldBack = name;
        var manager = VennaObjectManager.Instance;
        filter = (id, function, buffer, size) =>
        {
            if (NativeText.Read(function) != heldBack)
            {
                manager.onSendBuffer(id, function, buffer, size);
                return;
            }
            byte[] bytes = new ReadOnlySpan<byte>((void*)buffer, size).ToArray();
            held.Add(() =>
            {
                nint handler = NativeText.Give(name);
                fixed (byte* start = bytes) manager.onSendBuffer(id, handler, (nint)start, bytes.Length);
                NativeText.Take(handler);
            });
        };
        KorraCommon.Module.Call("kbase_setVennaSendBufferCallback", Marshal.GetFunctionPointerForDelegate(filter));
    }

    [Fact]
    public void ACopyThatComesTooLateIsNotTakenForThatOfTheNextPlayer()
    {
        Click(BigCommonTips, "Two");
        Play("second", 2);
        Click(StartPanel, "Logout");
        Click(BigCommonTips, "Two");
        Play("first", 9);
        Click(StartPanel, "Logout");
        Click(BigCommonTips, "Two");

        Hold("OnLoadRemoteDataProc");
        Click(StartPanel, "Guest");
        Until(() => held.Count > 0);
        Until(static () => Sdk.PLoginState == SDKController.LoginState.Logout);
        BecomeGuest("second");
        Click(BigCommonTips, "Two");
        Click(StartPanel, "Guest");
        Until(() => held.Count > 1);
        held[0]();
        Frames(3);
        heldBack = "";
        for (int i = 1; i < held.Count; i++) held[i]();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(2, Data.TotalSoul);
        Data.Save(true);
        Frames(30);
        Assert.True(IsKept("second", 2));
    }

    /// Whose first press was answered late, or who signs in anew after the connection was lost.
    [Fact]
    public void WhoIsSignedInTwiceIsSavedAllTheSame()
    {
        Click(BigCommonTips, "Two");
        Play("first", 3);
        NuvaLogin.Login("Guest", "all", "", "");
        Frames(60);
        Data.TotalSoul = 4;
        Data.Save(true);
        Frames(30);
        Assert.True(IsKept("first", 4));
    }

    [Fact]
    public void ALoginOfSomebodyElseLeavesHisSaveAlone()
    {
        Click(BigCommonTips, "Two");
        Play("second", 2);
        Click(StartPanel, "Logout");
        Click(BigCommonTips, "Two");
        Play("first", 9);
        BecomeGuest("second");
        NuvaLogin.Login("Guest", "all", "", "");
        Frames(60);
        KorraController.Instance.StartRoutine(KorraController.Instance.MultiLoadRemoteData(true)); // as the page about the account does
        Frames(60);
        Data.Save(true);
        Frames(30);
        Assert.True(IsKept("second", 2));
    }

    [Fact]
    public void WhoWasToldThatNothingIsDeletedKeepsAll()
    {
        Click(BigCommonTips, "Two");
        Play("first", 9);
        Hold("OnFlushRemoteDataProc");
        bool? isDeleted = null;
        Sdk.Logout(success => isDeleted = success);
        Until(() => isDeleted is not null);
        Assert.False(isDeleted);
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(9, Data.TotalSoul);
    }
}
