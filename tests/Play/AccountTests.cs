using Skarn.Nuva;
using Skarn.Nuva.Local;
using static Vorlane.UIPanelType;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane.Tests;

/// The account, the copy of its save at the game service, and all that can go wrong outside.
public sealed class AccountTests : TitleRun
{
    static UserDataManager Data => UserDataManager.Instance;

    string[] Saves => Directory.GetFiles(data, "*User.data", SearchOption.AllDirectories);

    /// The words that come and go above the title.
    static string Tip => App.Current.Find<UITipsItem>()?.Object.GetBelow<Text>()?.Words ?? "";

    void Play()
    {
        Click(StartPanel, "Begin");
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    [Fact]
    public void TheNewestCopyOfASaveIsTaken()
    {
        SignIn();
        Play();
        uint version = Data.GetUserInfo()!.Version + 1;
        Until(() => Data.GetUserInfo()!.Version == version); // she has rested and goes on
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);

        File.Delete(Assert.Single(Saves));
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(version, Data.GetUserInfo()!.Version);

        LocalFaults.Set("offline");
        Data.Save(true);
        Begin();
        LocalFaults.Set();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(version + 1, Data.GetUserInfo()!.Version);
    }

    [Fact]
    public void SettingsAreKeptThoughTheWindowClosesOverThem()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Wait<Button>(Setting, "CloseButton");
        Data.SettingConfig.TouchScaleFactor = 1.7f;
        run.App.Pause(true); // as the loop does at its end
        Begin();
        Assert.Equal(1.7f, Data.SettingConfig.TouchScaleFactor);
    }

    /// They look like a folder of logs.
    [Theory]
    [InlineData("Sdk")]
    [InlineData("Sdk", "Preferences.json")]
    [InlineData("Sdk", "Preferences.json", "Cloud")]
    public void WhoLosesTheFilesOfHisAccountKeepsHisProgress(params string[] lost)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("Kept");
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        foreach (string name in lost)
            if (Directory.Exists(Path.Combine(data, name))) Directory.Delete(Path.Combine(data, name), true);
            else File.Delete(Path.Combine(data, name));
        Begin();
        if (!SDKController.Instance.IsAgreeProtocol) Click(BigCommonTips, "Two");
        Click(StartPanel, "Guest");
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Data.CheckStoryMark("Kept"));
    }

    /// Or he would begin a new game, and never know why.
    [Theory]
    [InlineData("LoginData.txt")]
    [InlineData("GuestLoginData.txt")]
    public void OneWrongLetterInTheFileOfAnAccountCostsNothing(string name)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("Kept");
        Data.Save(true);
        string file = $"{data}/Sdk/{name}", id = SDKController.Instance.OpenID;
        File.WriteAllText(file, File.ReadAllText(file).Replace(id, "x" + id[1..]));
        Begin();
        Click(StartPanel, "Logout");
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Data.CheckStoryMark("Kept"));
    }

    /// Another program may hold it. It is put aside whole, and another one tells the same.
    [Theory]
    [InlineData("ClientServer/*User.data")]
    [InlineData("ClientServer/Setting.data")]
    [InlineData("Cloud/*.data")]
    [InlineData("Sdk/LoginData.txt")]
    [InlineData("Sdk/GuestLoginData.txt")]
    [InlineData("Preferences.json")]
    public void AFileThatCannotBeOpenedKeepsNobodyOut(string name)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("Kept");
        Data.SaveSetting();
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        string file = Directory.GetFiles(data, name).Single();
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Begin();
            Until(static () => Top is UI_CommonTips || IsShown("Begin") || IsShown("Guest"));
            if (!SDKController.Instance.IsAgreeProtocol) Click(BigCommonTips, "Two");
            if (IsShown("Guest")) Click(StartPanel, "Guest");
            if (name.Contains("Setting")) Click(CommonTips, "One"); // which tells him so
            Wait<Button>(StartPanel, "Begin");
            Assert.True(Data.CheckStoryMark("Kept"));
        }
        faults.Clear();
    }

    [Fact]
    public void WhoCanWriteNothingPlaysAllTheSameAndIsToldSo()
    {
        string file = Path.Combine(data, "file");
        File.WriteAllText(file, "");
        run.Dispose();
        run = new Run(Launch.Parse([]), new Platform { Storage = new Storage(Path.Combine(file, "no folder")) });
        SignIn();
        Click(StartPanel, "Begin");
        Until(static () => Tip == Words.SAVE_FAIL_TIPS);
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    [Fact]
    public void WhoseSaveIsDamagedIsToldSoOnce()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        File.WriteAllText(Saves.Single(), "{\"Version\":9,\"TotalSoul\":\"many\"}");
        Begin();
        Wait<Button>(CommonTips, "One");
        Assert.Contains(Words.SAVE, ((UI_CommonTips)Top!).Content.Words);
        faults.Clear();
        Begin();
        Wait<Button>(StartPanel, "Begin");
    }

    [Fact]
    public void ThatNothingIsSavedIsToldOnceAndThatItWorksAgain()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(false);
        string blocked = Saves[0] + ".new";
        Directory.CreateDirectory(blocked);
        Data.Save(false);
        Assert.Equal(Words.SAVE_FAIL_TIPS, Tip);
        UITipsManager.Instance.ShowUITips("else");
        Data.Save(false);
        Data.SaveSetting(); // that another file can be written says nothing of it
        Assert.Equal("else", Tip);
        Directory.Delete(blocked);
        Data.Save(false);
        Assert.Equal(Words.SAVE_SUCCESS_TIPS, Tip);
        Assert.Equal(2, faults.RemoveAll(static fault => fault.Contains("Save data error!")));
    }

    /// Or the next save would take the place of it.
    [Fact]
    public void ACopyThatArrivesCutOffIsNotTakenForNone()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 27;
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        File.Delete(Assert.Single(Saves));

        LocalFaults.Set("cut-off");
        Begin();
        Until(static () => Tip == Words.LOAD_REMOTE_FAILED);
        TryAgain();
        Assert.Equal(27, Data.TotalSoul);
    }

    /// It may be of a newer game.
    [Fact]
    public void ACopyThatNobodyCanReadIsKeptBesideTheSave()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        File.WriteAllText(Directory.GetFiles(data + "/Cloud").Single(), "[27 souls]");
        for (int i = 0; i < 2; i++)
        {
            Begin();
            Wait<Button>(StartPanel, "Begin");
        }
        string kept = Assert.Single(Directory.GetFiles(data, "*.cloud.damaged*", SearchOption.AllDirectories));
        Assert.Equal("[27 souls]", File.ReadAllText(kept));
        Assert.NotEmpty(faults);
        faults.Clear();
    }

    /// And not the other way round: a save that has lost a value would take it from the copy too.
    [Fact]
    public void OfTwoSavesAlikeTheWholeOneCounts()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 27;
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        string save = Assert.Single(Saves);
        File.WriteAllText(save, File.ReadAllText(save).Replace("\"TotalSoul\":27", "\"TotalSoul\":\"many\""));
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(27, Data.TotalSoul);
        Assert.Equal(1, faults.RemoveAll(static fault => fault.Contains("TotalSoul")));
    }

    /// The local save counts at once; without an answer the player is told so, and goes on with it.
    [Theory]
    [InlineData("")]
    [InlineData("unreadable")]
    public void ASaveCanBeLoadedAnewWhilePlaying(string fault)
    {
        SignIn();
        Play();
        Data.RecordStoryMark("Kept");
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        LocalFaults.Set(fault);
        Data.Load();
        Assert.True(Data.CheckStoryMark("Kept") && !Data.IsLoadComplete);
        if (fault.Length > 0) Click(CommonTips, "One");
        Until(static () => Data.IsLoadComplete);
        Assert.True(Data.CheckStoryMark("Kept"));
    }

    [Fact]
    public void ReportsWaitForThePlayersConsentInTheirOrder()
    {
        string file = data + "/Sdk/Reports.txt";
        Wait<Button>(BigCommonTips, "Two");
        for (int i = 0; i < 60; i++) run.Frame();
        Assert.False(File.Exists(file));
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(["BaseSetting", "QualitySetting", "LoginLog"], File.ReadAllLines(file).Select(static line => line.Split(' ')[2]));
    }

    [Fact]
    public void NoLogTellsWhoPlays()
    {
        List<string> said = [];
        run.App.Journal.Written += entry => said.Add(entry.Text);
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        var account = NuvaLogin.GetLoginRet()!;
        said.AddRange(Directory.GetFiles(data + "/Sdk").Where(file => !file.EndsWith("LoginData.txt")).Select(File.ReadAllText));
        Assert.DoesNotContain(said, text => text.Contains(account.OpenId!) || text.Contains(account.Token!));
    }

    [Theory]
    [InlineData("../../x", 1, "..%2F..%2Fx*")]
    [InlineData("长", 99, "????????????????????????????????????????????????????????????????*.data")] // no disk takes it as it is
    public void AnyNameOfAnAccountNamesItsFilesAndLeadsNowhereElse(string id, int times, string files)
    {
        var account = new NuvaLoginRet { OpenId = string.Concat(Enumerable.Repeat(id, times)), TokenExpire = 1, Pf = "", PfKey = "", Channel = "Guest", ChannelInfo = "{}" };
        run.App.Platform.Storage.Write("Sdk/GuestLoginData.txt", account.ToString());
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        Assert.Equal(2, Directory.GetFiles(data, files, SearchOption.AllDirectories).Length);
    }

    [Theory]
    [InlineData("offline", Words.LOGIN_FAIL_TIPS)]
    [InlineData("refused", Words.LOGIN_FAIL_TIPS)]
    [InlineData("silent", Words.LOGIN_TIMEOUT)]
    [InlineData("service-offline", Words.KORRA_LOGIN_FAIL_TIPS)]
    [InlineData("service-silent", Words.KORRA_LOGIN_FAIL_TIPS)]
    [InlineData("unreadable", Words.LOAD_REMOTE_FAILED)]
    [InlineData("cut-off", Words.LOAD_REMOTE_FAILED)]
    public void AFailedSignInSaysWhyAndCanBeTriedAgain(string fault, string words)
    {
        LocalFaults.Set(fault);
        SignIn();
        Until(() => Tip == words);
        TryAgain();
    }

    void TryAgain()
    {
        LocalFaults.Set();
        Until(static () => Top!.Object.FirstBelow(below => below.Name == "Busy") is not { Active: true });
        if (!SDKController.Instance.IsAgreeProtocol) Click(BigCommonTips, "Two");
        Click(StartPanel, "Guest");
        Wait<Button>(StartPanel, "Begin");
    }

    /// Whoever plays is not bothered by what happens to the copy.
    [Theory]
    [InlineData("taken-over", KorraController.UploadDataState.Fail)]
    [InlineData("offline", KorraController.UploadDataState.Fail)]
    [InlineData("silent", KorraController.UploadDataState.Uploading)]
    public void PlayGoesOnWithoutTheGameService(string fault, KorraController.UploadDataState state)
    {
        SignIn();
        Play();
        LocalFaults.Set(fault);
        Data.Save(true);
        for (int i = 0; i < 120; i++) run.Frame();
        Assert.Equal(state, KorraController.Instance.PUploadDataState);
        Assert.True(GamePlay.instance!.isInPlayState() && Time.Scale == 1 && Top is not UI_CommonTips);

        LocalFaults.Set();
        Data.Save(true);
        Until(static () => KorraController.Instance is { IsSignedIn: true, PKorraSignState: KorraController.KorraSignState.Success });
    }

    /// What another app says of the account may be anything. No leaves all as it was, yes leads to the title and in again.
    [Theory]
    [InlineData("{\"platform\":\"zuvo_m\"}", "Zuvo")]
    [InlineData("[", "Guest")]
    public void AnotherAccountIsAskedAbout(string parameters, string channel)
    {
        SignIn();
        Play();
        Wake();
        Click(CommonTips, "One");
        for (int i = 0; i < 30; i++) run.Frame();
        Assert.Equal(.5f, Time.Scale); // nobody asks a second time

        Wake();
        Click(CommonTips, "Two");
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal((1, channel), (Time.Scale, SDKController.Instance.Channel));

        void Wake()
        {
            Time.Scale = .5f;
            for (int i = 0; i < 3; i++) wake(NuvaJson.Write(new Dictionary<string, string> { ["params"] = parameters }));
            Until(static () => Time.Scale == 0);
        }
    }

    static void wake(string extra = "") =>
        NuvaMessageCenter.OnNuvaRet(119, new NuvaBaseRet { MethodNameId = 119, RetCode = NuvaError.LOGIN_NEED_LOGIN, ExtraJson = extra }.ToString());

    /// Below the first cards nobody could answer it, and they would rest with it.
    [Fact]
    public void AQuestionAtTheStartWaitsForTheTitle()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Begin();
        for (int i = 0; i < 60; i++) run.Frame();
        KorraController.TestOskelInstruction();
        faults.Clear(); // notices for a test have no number
        Wait<Button>(CommonTips, "One");
        Assert.IsType<UI_StartPanel>(UIPanelManager.Instance.PanelStack.Last!.Value);
    }

    /// Or what was pressed would still open a page, above the question.
    [Fact]
    public void NoQuestionComesUnderAFinger()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        run.Input.Add(new(InputKind.Press, new(.5f, .9f)));
        run.Frame();
        wake();
        for (int i = 0; i < 30; i++) run.Frame();
        Assert.IsType<UI_StartPanel>(Top);
        run.Input.Add(new(InputKind.Release, new(.5f, .9f)));
        Click(CommonTips, "One");
    }

    [Fact]
    public void ALevelThatBeginsAnewMeanwhileIsLeftAllTheSame()
    {
        SignIn();
        Play();
        wake();
        Click(CommonTips, "Two");
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.ReloadScene);
        Wait<Button>(StartPanel, "Begin");
    }

    [Fact]
    public void WhoStillTurnsAPageOnHisWayToTheTitleArrivesThere()
    {
        SignIn();
        Play();
        Until(static () => Data.LatestRestLevel.IsValid());
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.PlayerLeave);
        Click(StartPanel, "Map");
        Wait<Button>(ChapterSelect, "Back");
        wake();
        Click(CommonTips, "Two");
        Click(ChapterSelect, "Back");
        Wait<Button>(StartPanel, "Begin");
    }

    [Fact]
    public void WhoHasPlayedTooLongIsToldSoAndSignedOut()
    {
        SignIn();
        Play();
        KorraController.TestOskelInstruction();
        faults.Clear(); // the notices have no number under which they could be answered
        Click(CommonTips, "One");
        Assert.Equal(0, Time.Scale);
        Click(CommonTips, "One");
        LocalFaults.Set("overtime");
        KorraController.Instance.SignInKorra("");
        Click(CommonTips, "One");
        SignIn(); // in vain
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
        Assert.Equal((1, SDKController.LoginState.Logout), (Time.Scale, SDKController.Instance.PLoginState));
    }

    [Fact]
    public void NoOtherQuestionSavesHimFromBeingSignedOut()
    {
        LocalFaults.Set("overtime");
        SignIn();
        Wait<Button>(CommonTips, "One");
        UI_CommonTips.Ask("", "Your save was uploaded.", "Good");
        Click(CommonTips, "One");
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    [Fact]
    public void WhoIsSignedOutDuringALessonDoesNotComeBackToHisLevel()
    {
        SignIn();
        Play();
        GameManager.Instance.JumpToGuideScene("LightWave", HeroSkillType.lightSwordWave);
        Until(static () => App.Current.Scenes.Active.Name == "LightWave" && GamePlay.instance?.isInPlayState() == true);
        LocalFaults.Set("overtime");
        KorraController.Instance.SignInKorra("");
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    [Theory]
    [InlineData(ChapterType.Chapter01, "Nowhere", 1)]
    [InlineData(ChapterType.Chapter01, "1_Guide", 99)]
    [InlineData((ChapterType)77, "1_Guide", 1)]
    public void ASaveFromElsewhereLeadsToNoPlaceThatIsNotThere(ChapterType chapter, string scene, int level)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.GetUserInfo()!.LatestRestLevel = new(chapter, scene, level);
        Data.Save(true);
        Begin();
        Click(StartPanel, "Begin");
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    /// Who cannot reach the copy keeps both, and is told so.
    [Theory]
    [InlineData("", true)]
    [InlineData("service-offline", false)]
    [InlineData("service-silent", false)]
    public void AnAccountIsDeletedWithItsCopyOrNotAtAll(string fault, bool isDeleted)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 7;
        LocalFaults.Set(fault);
        bool? answer = null;
        SDKController.Instance.Logout(success => answer = success);
        Until(() => answer is not null);
        Assert.Equal((isDeleted, !isDeleted, isDeleted ? 0 : 7), (answer, SDKController.Instance.IsHasLogin, Data.TotalSoul));
    }

    [Fact]
    public void WhoQuitsAtAFireBeginsThere()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("FirstGame");
        Data.GetUserInfo()!.LatestRestLevel = new(ChapterType.Chapter01, "1_Guide", 1);
        Data.Save(true);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Data.GetUserInfo()!.LatestRestLevel = new(ChapterType.Chapter01, "2_NormalSword", 0); // not on the disk
        bool rested = false;
        Click(StartPanel, "Continue");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        new EventHelper().addListener(CommonEvent.ID.OnRestEvent, told => { rested |= (bool)told.eventData!; return false; });
        Until(() => rested);
        for (int i = 0; i < 300; i++) run.Frame();
        Begin();
        Until(static () => Data.LatestRestLevel.IsValid());
        Assert.Equal("2_NormalSword", Data.LatestRestLevel.SceneName);
    }
}
