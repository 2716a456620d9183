using Skarn.Nuva.Local;
using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// The page about the player's account, reached from the title.
public sealed class AboutTests : TitleRun
{
    static UserDataManager.UserInfo Save => UserDataManager.Instance.GetUserInfo()!;

    void Open()
    {
        Click(StartPanel, "Settings");
        Click(Setting, "AboutButton");
    }

    string Told(string name)
    {
        run.Frame();
        return Top!.Object.FindInChildren(below => below.Name == name)!.GetInChildren<Text>()!.Words;
    }

    [Fact]
    public void ItTellsHowOftenTheGameWasBegunAndBeginsItAnew()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        (Save.gamePlayTime, Save.LatestRestLevel, Save.TotalSoul) = (3725, new(ChapterType.Chapter01, "1_Guide", 1), 4);
        Open();
        Assert.Equal(("游客", "游戏时长 : 1小时2分", ""), (Told("Name"), Told("Time"), Told("Round")));
        Assert.False(Top!.Object.Child("Next")!.Active);
        Until(() => Told("Save").Contains("云存档进度标记") || Told("Save") == "无云存档");

        UserDataManager.Instance.SetCurrentGameFinish();
        Click(AboutPanel, "Close");
        Click(Setting, "AboutButton");
        Assert.Equal("开始二轮回", Told("Next"));
        Click(AboutPanel, "Next");
        Click(BigCommonTips, "One");
        Wait<Button>(StartPanel, "Begin"); // nothing to go on with
        Assert.Equal((2, 4), (Save.IsGameFinishs.Count, Save.TotalSoul));
        Open();
        Assert.Equal("当前为第二轮回", Told("Round"));
    }

    [Fact]
    public void AnAccountIsDeletedAfterATickAndTwoAnswersOrNotAtAll()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        (Save.TotalSoul, Save.IsUnlockSwordSoul) = (7, true);
        uint version = Save.Version;
        Save.Lessons["SwordGuide"] = UserDataManager.LessonState.shown;
        Open();
        Click(AboutPanel, "Delete");
        Until(static () => Top?.Type == LogoutTips);
        Assert.False(Find("Yes").Get<Button>()!.Interactable);
        Find("Tick").Get<Toggle>()!.IsOn = true;
        Click(LogoutTips, "Yes");
        Assert.False(Find("Yes").Get<Button>()!.Interactable); // for a finger that has clicked twice
        SimulatedFailures.Set("service-offline");
        Click(LogoutTips, "Yes");
        Click(CommonTips, "One");
        Assert.Equal((7, true), (Save.TotalSoul, SDKController.Instance.IsHasLogin));
        faults.Clear();

        SimulatedFailures.Set();
        Click(LogoutTips, "Yes");
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Save.TotalSoul == 0 && Save.Version > version);
        Assert.Empty(Save.Lessons); // whoever begins anew is taught anew

        static SceneObject Find(string name) => Top!.Object.FindInChildren(below => below.Name == name)!;
    }

    [Fact]
    public void WhoReturnsFromTheSystemSeesWhetherTheStorageIsAllowed()
    {
        SignIn();
        SimulatedFailures.Set("no-storage");
        Open();
        Click(AboutPanel, "Storage");
        Wait<Button>(PrivacySetting, "Ask");
        Assert.Equal("去设置", Told("Settings"));
        Click(PrivacySetting, "Ask");
        Assert.Equal("已开启", Told("Settings"));
        Click(PrivacySetting, "Sure");
        Wait<Button>(AboutPanel, "Storage");
    }

    /// Where it cannot be had, the traveller stays.
    [Fact]
    public void ThePlayersOwnPictureIsShown()
    {
        using var server = DevServerTests.Listen();
        bool hasFailed = false;
        run.App.Journal.Written += entry => hasFailed |= entry.Text.StartsWith("The player's picture cannot be had");
        Own("x", server.Prefixes.Single());
        SignIn();
        Serve([0xFF, 0xD8, 0xFF, 0xE0, 0x3D, 0x10, 0, 0], () => hasFailed); // a photograph that is damaged
        Assert.Equal("interface/traveller", Shown().Key);
        Click(AboutPanel, "Close");
        Serve(File.ReadAllBytes(Path.Combine(ContentFolder.Locate(), "pictures", "icon.png")), () => Shown().Key != "interface/traveller");
        Assert.Equal(new Vector2(128), Shown().Image.Size);

        void Serve(byte[] file, Func<bool> isOver)
        {
            var asked = server.GetContextAsync();
            if (Top is UI_SettingPanel) Click(Setting, "AboutButton");
            else Open();
            Frames(() => asked.IsCompleted);
            asked.Result.Response.Close(file, willBlock: true);
            Frames(isOver);
        }
    }

    /// It comes when he has left the page and signed out.
    [Fact]
    public async Task NobodySeesThePictureOfWhoWasSignedInBefore()
    {
        using var server = DevServerTests.Listen();
        var asked = server.GetContextAsync();
        Own("x", server.Prefixes.Single());
        SignIn();
        Open();
        Frames(() => asked.IsCompleted);
        Click(AboutPanel, "Close");
        Click(Setting, "CloseButton");
        Click(StartPanel, "Logout");
        Own("y", "");
        SignIn();
        Open();
        (await asked).Response.Close(File.ReadAllBytes(Path.Combine(ContentFolder.Locate(), "pictures", "icon.png")), willBlock: true);
        var end = DateTime.UtcNow.AddSeconds(1);
        Frames(() => DateTime.UtcNow > end);
        Click(AboutPanel, "Close");
        Click(Setting, "AboutButton");
        Assert.Equal("interface/traveller", Shown().Key);
    }

    /// The account that this machine has, and where its picture is.
    void Own(string id, string picture) => run.App.Platform.Storage.Write("Sdk/GuestLoginData.txt", new Skarn.Nuva.NuvaLoginRet
    {
        OpenId = id, TokenExpire = 1, Pf = "", PfKey = "", Channel = "Guest", ChannelInfo = "{}", PictureUrl = picture,
    }.ToString());

    static ImageAsset Shown() => Top!.Object.FindInChildren(below => below.Name == "Head")!.GetInChildren<CircleImage>()!.Picture!;

    void Frames(Func<bool> isOver) => Assert.True(SpinWait.SpinUntil(() =>
    {
        run.Frame();
        return isOver();
    }, TimeSpan.FromMinutes(1)));

    [Fact]
    public void ASaveIsUploadedByHand()
    {
        SignIn();
        Open();
        Click(AboutPanel, "Upload");
        Click(CommonTips, "One");
        SimulatedFailures.Set("service-offline");
        Click(AboutPanel, "Upload");
        Until(static () => Top?.Type == CommonTips);
        Assert.Equal("上传存档失败，请稍候尝试！", Top!.Object.FindInChildren(below => below.Name == "Content")!.GetInChildren<Text>()!.Words);
        faults.Clear();
        Click(CommonTips, "One");
        SimulatedFailures.Set();
        Click(AboutPanel, "Leave");
        Click(CommonTips, "Two");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    /// What was begun there goes on without it.
    [Fact]
    public void WhoLeavesThePageInTheMiddleFindsItAnsweringAgain()
    {
        SignIn();
        Open();
        Click(AboutPanel, "Upload");
        Click(AboutPanel, "Close");
        Click(Setting, "AboutButton");
        Click(AboutPanel, "Upload");
        Click(CommonTips, "One");

        Click(AboutPanel, "Leave");
        Wait<Button>(CommonTips, "Two");
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape")); // calls it off
        Click(AboutPanel, "Leave");
        Click(CommonTips, "Two");
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    /// The level stands still below the menu meanwhile.
    [Fact]
    public void OneLogsOutInTheMiddleOfALevel()
    {
        SignIn();
        Click(StartPanel, "Begin");
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        Click(InGame, "Pause");
        Click(InGame, "Settings");
        Click(Setting, "AboutButton");
        Click(AboutPanel, "Leave");
        Click(CommonTips, "Two");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }
}
