using Skarn.Nuva;
using Skarn.Nuva.Local;
using static Vorlane.UIPanelType;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane.Tests;

/// <summary>Tests that players keep their progress, whatever happens to their files or to the cloud save.</summary>
public sealed class SaveRecoveryTests : GameRunTestBase
{
    static UserDataManager Data => UserDataManager.Instance;

    /// <summary>Paths of all saves, after pending writes are finished.</summary>
    string[] Saves
    {
        get
        {
            run.App.Platform.Storage.WaitForWrites();
            return Directory.GetFiles(data, "*User.data", SearchOption.AllDirectories);
        }
    }

    [Fact]
    public void NewestCopyOfASaveIsLoaded()
    {
        SignIn();
        Play();
        uint version = Data.GetUserInfo()!.Version + 1;
        Until(() => Data.GetUserInfo()!.Version == version); // until the hero has rested, which saves the game
        AwaitUpload();

        File.Delete(Assert.Single(Saves));
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(version, Data.GetUserInfo()!.Version);

        SimulatedFailures.Set("offline");
        Data.Save(true);
        Begin();
        SimulatedFailures.Set();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(version + 1, Data.GetUserInfo()!.Version);
    }

    [Fact]
    public void SettingsAreSavedThoughTheWindowClosesOverTheirPanel()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Wait<Button>(Setting, "CloseButton");
        Data.SettingConfig.TouchScaleFactor = 1.7f;
        run.App.SetPaused(true); // as the game loop does when the window is closed
        Begin();
        Assert.Equal(1.7f, Data.SettingConfig.TouchScaleFactor);
    }

    // If the campfire were saved later, a boss who was beaten on the way there might have to be fought again.
    [Fact]
    public void ReachedCampfireIsSavedThoughTheGameIsClosedAtOnce()
    {
        SignIn();
        Play();
        var fire = new GameManager.JumpLevel(ChapterType.Chapter01, "2_NormalSword", 0);
        Assert.NotEqual(fire, Data.LatestRestLevel);
        GameManager.Instance.SetCurJumpLevel(fire);
        new EventHelper().fireEventImmediately(CommonEvent.ID.onLevelStart);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(fire, Data.LatestRestLevel);
    }

    [Fact]
    public void EquippedTalismanIsSavedThoughTheGameIsClosedAtOnce()
    {
        SignIn();
        Play();
        Data.UnlockTalisman(TalismanType.Crit);
        Data.Save(true);
        Data.UpdateEquipTalisman(TalismanType.Crit, 0);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(0, Data.GetTalismanData(TalismanType.Crit)!.EquipIndex);
    }

    // The story mark decides which cutscene is the last, the other value whether the girl is still there afterwards.
    [Fact]
    public void SoulDiskEndingIsSavedThoughTheGameIsClosedAtOnce()
    {
        SignIn();
        Play();
        for (int i = 0; i < 20; i++) Data.addAndJudgeEnemyData(EnemyType.NPC_Juhunpan);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal((true, true), (Data.CheckStoryMark("EvilSoulDisk"), Data.IsEvilSoulDiskEnd));
    }

    // The device may be switched off while the hero walks there.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void NextCampfireIsSavedAsSoonAsTheLevelIsWon(bool isNamed)
    {
        SignIn();
        Play();
        GameManager.Instance.SetCurJumpLevel(new(ChapterType.Chapter01, "2_NormalSword", isNamed ? 0 : 2));
        GameManager.Instance.SetNextJumpLevel(ChapterType.Chapter01, "2_NormalSword", 3);
        Data.OnLevelFinish(isNamed);
        Assert.Contains("\"SceneName\":\"2_NormalSword\",\"LevelIndex\":3}", File.ReadAllText(Assert.Single(Saves)));
    }

    // Players like to stop at the page that ends a chapter, before the hero has reached the next campfire.
    [Fact]
    public void ClosingTheGameAtAChapterEndResumesInTheNextChapter()
    {
        SignIn();
        Play();
        GameManager.Instance.SetCurJumpLevel(new(ChapterType.Chapter01, "4_Final", 5));
        Data.OnLevelFinish(false);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Assert.Equal(new(ChapterType.Chapter02, "1_LostRoad1", 0), Data.LatestRestLevel);
    }

    // There is much dialogue between the last hit and the end.
    [Fact]
    public void ClosingTheGameDuringTheLastWordsCountsAsFinished()
    {
        SignIn();
        HallSceneMain.PlayLevel(new(ChapterType.Chapter04, "7_FianlBossMing", 4));
        Until(static () => GamePlay.instance?.taskManager?.getCurTask()?.Object.Name == "Last");
        Assert.False(Data.GetCurrentGameIsFinish());
        Until(static () =>
        {
            VictoryTests.HitAll();
            return App.Current.Scenes.Find<DialogueUI>() is { IsShowing: true };
        });
        Begin();
        Wait<Button>(StartPanel, "Settings");
        Assert.True(Data.GetCurrentGameIsFinish());
    }

    // These files look like logs, so players may delete them.
    [Theory]
    [InlineData("Sdk")]
    [InlineData("Sdk", "Preferences.json")]
    [InlineData("Sdk", "Preferences.json", "Cloud")]
    public void ProgressSurvivesTheLossOfAccountFiles(params string[] lost) => KeepsProgress(lost, static path =>
    {
        if (Directory.Exists(path)) Directory.Delete(path, true);
        else File.Delete(path);
    });

    [Theory]
    [InlineData("Sdk/GuestLoginData.txt", "Preferences.json")]
    [InlineData("Sdk/GuestLoginData.txt", "Preferences.json", "Sdk/LoginData.txt")]
    public void ProgressSurvivesDamagedAccountFiles(params string[] damaged)
    {
        KeepsProgress(damaged, static path => File.WriteAllText(path, File.ReadAllText(path)[..20]));
        errors.Clear();
    }

    void KeepsProgress(string[] names, Action<string> spoil)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("Kept");
        AwaitUpload();
        foreach (string name in names) spoil(Path.Combine(data, name));
        Begin();
        if (!SDKController.Instance.IsAgreeProtocol) Click(BigCommonTips, "Two");
        Click(StartPanel, "Guest");
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Data.CheckStoryMark("Kept"));
    }

    // If the account were lost, players would begin a new game and never know why.
    [Theory]
    [InlineData("LoginData.txt")]
    [InlineData("GuestLoginData.txt")]
    public void ProgressSurvivesAWrongLetterInTheAccountFile(string name)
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

    // Another program may hold the file open. The game moves it aside whole, and other files contain the same data.
    [Theory]
    [InlineData("ClientServer/*User.data")]
    [InlineData("ClientServer/Setting.data")]
    [InlineData("Cloud/*.data")]
    [InlineData("Sdk/LoginData.txt")]
    [InlineData("Sdk/GuestLoginData.txt")]
    [InlineData("Preferences.json")]
    public void LockedFileDoesNotKeepThePlayerOut(string name)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("Kept");
        Data.SaveSetting();
        Data.Save(true);
        AwaitUpload();
        string file = Directory.GetFiles(data, name).Single();
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Begin();
            Until(static () => Top is UI_CommonTips || IsShown("Begin") || IsShown("Guest"));
            if (!SDKController.Instance.IsAgreeProtocol) Click(BigCommonTips, "Two");
            if (IsShown("Guest")) Click(StartPanel, "Guest");
            if (name.Contains("Setting")) Click(CommonTips, "One"); // tells the player about the settings
            Wait<Button>(StartPanel, "Begin");
            Assert.True(Data.CheckStoryMark("Kept"));
        }
        errors.Clear();
    }

    [Fact]
    public void GameIsPlayableWithoutAWritableFolderAndSaysSo()
    {
        string file = Path.Combine(data, "file");
        File.WriteAllText(file, "");
        run.Dispose();
        run = new GameSession(LaunchOptions.Parse([]), new Platform { Storage = new Storage(Path.Combine(file, "no folder")) });
        SignIn();
        Click(StartPanel, "Begin");
        Until(static () => ShortMessage == Words.SAVE_FAIL_TIPS);
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    [Fact]
    public void DamagedSaveIsReportedToThePlayerOnce()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        File.WriteAllText(Saves.Single(), "{\"Version\":9,\"TotalSoul\":\"many\"}");
        Begin();
        Wait<Button>(CommonTips, "One");
        Assert.Contains(Words.SAVE, ((UI_CommonTips)Top!).Content.Words);
        errors.Clear();
        Begin();
        Wait<Button>(StartPanel, "Begin");
    }

    [Fact]
    public void FailedSavingIsReportedOnceAndSoIsItsRecovery()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(false);
        string blocked = Saves[0] + ".new";
        Directory.CreateDirectory(blocked);
        Data.Save(false);
        Until(static () => ShortMessage == Words.SAVE_FAIL_TIPS);
        UITipsManager.Instance.ShowUITips("else");
        Data.Save(false);
        Until(() => errors.Count == 2);
        Data.SaveSetting(); // success with another file doesn't count
        Assert.Equal("else", ShortMessage);
        Directory.Delete(blocked);
        Data.Save(false);
        Until(static () => ShortMessage == Words.SAVE_SUCCESS_TIPS);
        Assert.Equal(2, errors.RemoveAll(static error => error.Contains("Save data error!")));
    }

    // After making room as told, the player returns to the window or closes it. Whoever signs in again keeps the progress even without
    // room.
    [Theory]
    [InlineData("comes back")]
    [InlineData("leaves")]
    [InlineData("signs in anew")]
    public void UnsavedProgressIsWrittenOnceThereIsRoom(string then)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        string blocked = Saves.Single() + ".new";
        Directory.CreateDirectory(blocked);
        SimulatedFailures.Set("offline"); // the cloud save can't be reached either
        Data.AddSwordSoul();
        Until(static () => KorraController.Instance.PUploadDataState != KorraController.UploadDataState.Uploading);
        SimulatedFailures.Set();
        if (then == "signs in anew")
        {
            Click(StartPanel, "Logout");
            SignIn();
            Wait<Button>(StartPanel, "Begin");
        }
        run.App.SetPaused(true);
        Directory.Delete(blocked);
        if (then != "leaves") run.App.SetPaused(false);
        Assert.Equal(then != "leaves", File.ReadAllText(Saves.Single()).Contains("\"TotalSoul\":1,"));
        errors.Clear();
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(1, Data.TotalSoul);
    }

    // If the copy were taken for missing, the next save would replace it.
    [Fact]
    public void IncompleteCloudSaveIsNotTakenForAMissingOne()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 27;
        Data.Save(true);
        AwaitUpload();
        File.Delete(Assert.Single(Saves));

        SimulatedFailures.Set("cut-off");
        Begin();
        Until(static () => ShortMessage == Words.LOAD_REMOTE_FAILED);
        RetrySignIn();
        Assert.Equal(27, Data.TotalSoul);
    }

    // It may come from a newer version of the game.
    [Fact]
    public void UnreadableCloudSaveIsBackedUp()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        AwaitUpload();
        File.WriteAllText(Directory.GetFiles(data + "/Cloud").Single(), "[27 souls]");
        for (int i = 0; i < 2; i++)
        {
            Begin();
            Wait<Button>(StartPanel, "Begin");
        }
        string kept = Assert.Single(Directory.GetFiles(data, "*.cloud.damaged*", SearchOption.AllDirectories));
        Assert.Equal("[27 souls]", File.ReadAllText(kept));
        Assert.NotEmpty(errors);
        errors.Clear();
    }

    // Both devices continued the same save, this one without a connection.
    [Theory]
    [InlineData(1, "There"), InlineData(9, "Here")]
    public void ConflictingSavesOfTwoDevicesAreBothKept(int savesHere, string taken)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        AwaitUpload();
        string copy = Directory.GetFiles(data + "/Cloud").Single(), text = File.ReadAllText(copy);
        SimulatedFailures.Set("service-offline");
        Data.RecordStoryMark("Here");
        for (int i = 1; i < savesHere; i++) Data.Save(true);
        run.RunFrame();
        File.WriteAllText(copy, text.Replace("\"Version\":1,", "\"Version\":5,").Replace("\"StoryMarks\":[", "\"StoryMarks\":[\"There\""));
        SimulatedFailures.Set();
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.True(Data.CheckStoryMark(taken));
        string kept = Assert.Single(Directory.GetFiles(data, "*.other.damaged", SearchOption.AllDirectories));
        Assert.Contains(taken == "Here" ? "There" : "Here", File.ReadAllText(kept));
    }

    // The second playthrough has only just begun, so it contains nothing that the other save doesn't have as well.
    [Fact]
    public void SecondPlaythroughIsKeptBesideMoreProgressInTheFirst()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("There");
        AwaitUpload();
        string copy = Directory.GetFiles(data + "/Cloud").Single();
        SimulatedFailures.Set("service-offline");
        Data.StartNextGame();
        run.RunFrame();
        File.WriteAllText(copy, File.ReadAllText(copy).Replace("\"Version\":1,", "\"Version\":5,"));
        SimulatedFailures.Set();
        Begin();
        Wait<Button>(StartPanel, "Begin");
        string kept = Assert.Single(Directory.GetFiles(data, "*.other.damaged", SearchOption.AllDirectories));
        Assert.Contains("\"IsGameFinishs\":[false,false]", File.ReadAllText(kept));
    }

    // Another device has written the cloud save. Its difficulty counts if it has more progress, or equal progress and a later choice.
    [Theory]
    [InlineData(1, 2, true), InlineData(1, 0, false), InlineData(2, 0, true), InlineData(0, 9, false)]
    public void LatestDifficultyIsTakenFromTheCloudButNeverBeatsProgress(int version, int choices, bool counts)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        Data.SetDifficulty(UserDataManager.DiffLevel.normal);
        AwaitUpload();
        string copy = Directory.GetFiles(data + "/Cloud").Single(), text = File.ReadAllText(copy);
        File.WriteAllText(copy, text.Replace("\"Version\":1,", $"\"Version\":{version},").Replace("\"Choices\":1", $"\"Choices\":{choices}")
            .Replace("\"gameDiffLevel\":1", "\"gameDiffLevel\":0"));
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(counts ? UserDataManager.DiffLevel.easy : UserDataManager.DiffLevel.normal, Data.GetUserInfo()!.gameDiffLevel);
        Data.SetDifficulty(UserDataManager.DiffLevel.superHard);
        AwaitUpload();
        Assert.Contains("\"gameDiffLevel\":3", File.ReadAllText(copy));
    }

    // A save that has lost a value would remove it from the cloud save, too.
    [Fact]
    public void IntactSaveIsPreferredToADamagedOneOfTheSameVersion()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 27;
        Data.Save(true);
        AwaitUpload();
        string save = Assert.Single(Saves);
        File.WriteAllText(save, File.ReadAllText(save).Replace("\"TotalSoul\":27", "\"TotalSoul\":\"many\""));
        Begin();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(27, Data.TotalSoul);
        Assert.Equal(1, errors.RemoveAll(static error => error.Contains("TotalSoul")));
    }

    // The local save counts at once. If the cloud doesn't answer, the player is told so and goes on with it.
    [Theory]
    [InlineData("")]
    [InlineData("unreadable")]
    public void SaveCanBeReloadedDuringPlay(string error)
    {
        SignIn();
        Play();
        Data.RecordStoryMark("Kept");
        AwaitUpload();
        SimulatedFailures.Set(error);
        Data.Load();
        Assert.True(Data.CheckStoryMark("Kept") && !Data.IsLoadComplete);
        if (error.Length > 0) Click(CommonTips, "One");
        Until(static () => Data.IsLoadComplete);
        Assert.True(Data.CheckStoryMark("Kept"));
    }

    [Theory]
    [InlineData("../../x", 1, "..%2F..%2Fx*")]
    [InlineData("长", 99, "????????????????????????????????????????????????????????????????*.data")] // too long for a file name
    public void AccountNameIsAlwaysASafeFileName(string id, int times, string files)
    {
        var account = new NuvaLoginRet { OpenId = string.Concat(Enumerable.Repeat(id, times)), TokenExpire = 1, Pf = "", PfKey = "",
            Channel = "Guest", ChannelInfo = "{}" };
        run.App.Platform.Storage.Write("Sdk/GuestLoginData.txt", account.ToString());
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        AwaitUpload();
        Assert.Equal(2, Directory.GetFiles(data, files, SearchOption.AllDirectories).Length);
    }

    [Theory]
    [InlineData(ChapterType.Chapter01, "Nowhere", 1)]
    [InlineData(ChapterType.Chapter01, "1_Guide", 99)]
    [InlineData((ChapterType)77, "1_Guide", 1)]
    public void SaveWithAnUnknownLevelStartsAPlayableOne(ChapterType chapter, string scene, int level)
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

    [Fact]
    public void GameResumesAtTheCampfireWhereItWasClosed()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.RecordStoryMark("FirstGame");
        Data.GetUserInfo()!.LatestRestLevel = new(ChapterType.Chapter01, "1_Guide", 1);
        Data.Save(true);
        Begin();
        Wait<Button>(StartPanel, "Continue");
        Data.GetUserInfo()!.LatestRestLevel = new(ChapterType.Chapter01, "2_NormalSword", 0); // changed in memory only
        bool rested = false;
        Click(StartPanel, "Continue");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        new EventHelper().addListener(CommonEvent.ID.OnRestEvent, message => { rested |= (bool)message.eventData!; return false; });
        Until(() => rested);
        for (int i = 0; i < 300; i++) run.RunFrame();
        Begin();
        Until(static () => Data.LatestRestLevel.IsValid());
        Assert.Equal("2_NormalSword", Data.LatestRestLevel.SceneName);
    }
}
