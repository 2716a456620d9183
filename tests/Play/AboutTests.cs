using Skarn.Nuva.Local;
using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests the account page, which is opened from the title.</summary>
public sealed class AboutTests : GameRunTestBase
{
    static UserDataManager.UserInfo Save => UserDataManager.Instance.GetUserInfo()!;

    void Open()
    {
        Click(StartPanel, "Settings");
        Click(Setting, "AboutButton");
    }

    string Told(string name)
    {
        run.RunFrame();
        return Top!.Object.FindInChildren(below => below.Name == name)!.GetInChildren<Text>()!.Words;
    }

    [Fact]
    public void AccountPageShowsThePlaythroughAndStartsTheNextOne()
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
        Wait<Button>(StartPanel, "Begin"); // there is nothing to continue
        Assert.Equal((2, 4), (Save.IsGameFinishs.Count, Save.TotalSoul));
        Open();
        Assert.Equal("当前为第二轮回", Told("Round"));
    }

    [Fact]
    public void AccountIsDeletedOnlyAfterATickAndTwoConfirmations()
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
        Assert.False(Find("Yes").Get<Button>()!.Interactable); // disabled for a moment, in case of a double click
        SimulatedFailures.Set("service-offline");
        Click(LogoutTips, "Yes");
        Click(CommonTips, "One");
        Assert.Equal((7, true), (Save.TotalSoul, SDKController.Instance.IsHasLogin));
        errors.Clear();

        SimulatedFailures.Set();
        Click(LogoutTips, "Yes");
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Save.TotalSoul == 0 && Save.Version > version);
        Assert.Empty(Save.Lessons); // a new game teaches everything again

        static SceneObject Find(string name) => Top!.Object.FindInChildren(below => below.Name == name)!;
    }

    [Fact]
    public void StoragePermissionIsRefreshedOnReturnFromSystemSettings()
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

    // If the picture can't be loaded, the default one stays.
    [Fact]
    public void AccountPictureIsShownOrElseTheDefaultOne()
    {
        using var server = DevServerTests.Listen();
        bool hasFailed = false;
        run.App.Journal.Written += entry => hasFailed |= entry.Text.StartsWith("The player's avatar can't be loaded");
        Own("x", server.Prefixes.Single());
        SignIn();
        Serve([0xFF, 0xD8, 0xFF, 0xE0, 0x3D, 0x10, 0, 0], () => hasFailed); // a damaged JPEG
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

    // The picture arrives when that player has left the page and signed out.
    [Fact]
    public async Task AccountPictureOfAnEarlierPlayerIsNotShown()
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

    /// <summary>Writes the account that this device has, with the address of its picture.</summary>
    void Own(string id, string picture) => run.App.Platform.Storage.Write("Sdk/GuestLoginData.txt", new Skarn.Nuva.NuvaLoginRet
    {
        OpenId = id, TokenExpire = 1, Pf = "", PfKey = "", Channel = "Guest", ChannelInfo = "{}", PictureUrl = picture,
    }.ToString());

    static ImageAsset Shown() => Top!.Object.FindInChildren(below => below.Name == "Head")!.GetInChildren<CircleImage>()!.Picture!;

    void Frames(Func<bool> isOver) => Assert.True(SpinWait.SpinUntil(() =>
    {
        run.RunFrame();
        return isOver();
    }, TimeSpan.FromMinutes(1)));

    [Fact]
    public void SaveCanBeUploadedByHand()
    {
        SignIn();
        Open();
        Click(AboutPanel, "Upload");
        Click(CommonTips, "One");
        SimulatedFailures.Set("service-offline");
        Click(AboutPanel, "Upload");
        Until(static () => Top?.Type == CommonTips);
        Assert.Equal("上传存档失败，请稍候尝试！", Top!.Object.FindInChildren(below => below.Name == "Content")!.GetInChildren<Text>()!.Words);
        errors.Clear();
        Click(CommonTips, "One");
        SimulatedFailures.Set();
        Click(AboutPanel, "Leave");
        Click(CommonTips, "Two");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    // A request that was started there goes on without the page.
    [Fact]
    public void AccountPageWorksAgainAfterItWasClosedDuringARequest()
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
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape")); // cancels the question
        Click(AboutPanel, "Leave");
        Click(CommonTips, "Two");
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    // The level is paused below the menu meanwhile.
    [Fact]
    public void PlayerCanSignOutDuringALevel()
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
