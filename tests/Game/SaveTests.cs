using static Vorlane.UserDataManager;

namespace Vorlane.Tests;

public sealed class SaveTests : IDisposable
{
    static string Scene(string name, string chapter, int levels, int rest) => $$"""
        { "LevelSceneConfig": { "ChapterType": "{{chapter}}", "LevelSceneName": "{{name}}", "LevelConfigs": [
          {{string.Join(",", Enumerable.Range(0, levels).Select(i => Level(i, i == rest)))}} ] } }
        """;

    static string Level(int name, bool isRest) => $$"""{ "Name": "{{name}}", "IsRestLevel": {{(isRest ? "true" : "false")}} }""";

    readonly TestGame game = new(
        ("tables/SkillConfig/light", """{ "SkillConfig": { "SkillType": "lightSwordStream", "SkillLevelConfigs": [{}, {}] } }"""),
        ("tables/TalismanBase/gourd",
            """{ "GourdConfig": { "TalismanType": "Gourd", "GourdLvConfigs": [{ "UpgradeNeedLevelNum": 3 }, { "UpgradeNeedLevelNum": 5 }] } }"""),
        ("tables/LevelSceneConfig/1_Guide", Scene("1_Guide", "Chapter01", 5, 1)),
        ("tables/LevelSceneConfig/2_Hill", Scene("2_Hill", "Chapter01", 2, 0)),
        ("tables/LevelSceneConfig/3_Town", Scene("3_Town", "Chapter02", 1, -1)),
        ("tables/LevelSceneConfig/4_End", Scene("4_End", "Chapter04", 1, -1)));

    UserDataManager Data => UserDataManager.Instance;
    Storage Files => game.App.Platform.Storage;

    static string File => "ClientServer/" + DataName;

    public SaveTests()
    {
        ConfigManager.Instance.StartRoutine(ConfigManager.Instance.LoadConfigInHall());
        SignIn("Guest");
    }

    void SignIn(string channel)
    {
        SDKController.Instance.StartRoutine(SDKController.Instance.coUserLogin(false, channel));
        game.Frames(20);
        Load();
    }

    void Load()
    {
        Data.StartRoutine(Data.CoLoad());
        game.Frames(10);
        Assert.True(Data.IsLoadComplete);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void NewSaveHasExactlyTheExpectedJson()
    {
        Data.Save(false);
        Assert.Equal("""
            {"Version":0,"SwordSoul":0,"TotalSoul":0,"IsUnlockSwordSoul":false,"IsUnlockSoulDisk":false,"IsSoulDiskActive":false,
            "UnLockedChapterStoryIDs":[],"UnLockedFragmentStoryIDs":[],"KillEnemyNumDic":{},"ChapterStates":{"Chapter01":true},
            "HeroSkillDatas":[{"SkillType":1,"SkillItemInfos":[{"SwordSoulNum":0,"IsUnlock":true},{"SwordSoulNum":0,"IsUnlock":false}],
            "IsGuideComplete":false}],
            "SceneLevelDatas":[{"ChapterType":0,"SceneIndex":0,"LevelNodeDatas":[{"LevelIndex":0,"IsFinish":false,"ConnectLevelIndexs":null}]}],
            "TalismanSlotNum":1,"TalismanDatas":[],"HaveBeenRunLevelTasks":[],"CacheTriggerGearIDs":[],"StoryMarks":[],
            "gameDiffLevel":2,"gamePlayTime":0,
            "LatestRestLevel":{"LevelKey":"_0","ChapterType":0,"SceneName":null,"LevelIndex":0},"IsGameFinishs":[false],
            "IsSeverEvilSoulDiskEnd":false,"IsServerEvilSoulDiskEndPassGame":false,"Choices":0,"Lessons":{},
            "PopupDownDiffLevelTimes":0}
            """.ReplaceLineEndings(""), Files.Read(File));
    }

    [Fact]
    public void SaveJsonEscapesTextAndReadsItBack()
    {
        string text = SaveJson.Write(new List<string> { "a\"\\\n", "é墨" });
        Assert.Equal("""["a\"\\\n","\u00E9\u58A8"]""", text);
        Assert.Equal(["a\"\\\n", "é墨"], SaveJson.Read<List<string>>(text));
        Assert.Equal(["é墨"], Utils.Deserialize<List<string>>(Utils.SerializeToByteArray(new List<string> { "é墨" }))!);
        var settings = SaveJson.Read<SettingConfig>("""{ "MusicVolume": 3, "Unknown": [1], "TouchScaleFactor": 1.5 }""");
        Assert.Equal((3f, 1.5f, 8f, true), (settings.MusicVolume, settings.TouchScaleFactor, settings.SFXVolume, settings.IsShowPower));
    }

    [Theory]
    [InlineData("""{"Version":7,"SwordSou""")]
    [InlineData("[7]")]
    public void DamagedSaveIsMovedAsideInsteadOfOverwritten(string text)
    {
        Files.Write(File, text);
        Load();
        Assert.Equal(0u, Data.GetUserInfo()!.Version);
        Assert.Null(Files.Read(File));
        Assert.Equal(1, game.TakeErrors());
    }

    [Theory]
    [InlineData("""{"Version":-7,"SwordSoul":3}""")]
    [InlineData("""{"IsSoulDiskActive":3,"SwordSoul":3}""")]
    [InlineData("""{"HeroSkillDatas":[null],"SwordSoul":3}""")]
    [InlineData("""{"HeroSkillDatas":[{"SkillType":1,"SkillItemInfos":[[],{"IsUnlock":0}]}],"SwordSoul":3}""")]
    [InlineData("""{"SceneLevelDatas":{},"KillEnemyNumDic":{"dog":"many"},"SwordSoul":3}""")]
    [InlineData("""{"LatestRestLevel":{"SceneName":[1]},"gamePlayTime":1e99,"SwordSoul":3}""")]
    public void WrongValueInASaveResetsOnlyThatValue(string text)
    {
        Files.Write(File, text);
        Load();
        Assert.Equal(3, Data.SwordSoul);
        Assert.Equal(2, Data.HeroSkillDataDic[HeroSkillType.lightSwordStream].SkillItemInfos.Length);
        Assert.Equal(1, game.TakeErrors());
    }

    // Senseless numbers must lead neither to endless loops nor to scenes that don't exist.
    [Fact]
    public void OutOfRangeNumbersInASaveAreClamped()
    {
        Files.Write(File, """
            {"Version":4294967295,"Choices":4294967295,"SwordSoul":-2147483648,"TotalSoul":2147483647,"TalismanSlotNum":2147483647,"IsGameFinishs":[],
            "SceneLevelDatas":[{"ChapterType":0,"SceneIndex":0,"LevelNodeDatas":[{"LevelIndex":4},{"LevelIndex":-1},{"LevelIndex":99}]},
             {"ChapterType":0,"SceneIndex":9},{"ChapterType":7,"SceneIndex":-1}]}
            """);
        Load();
        var info = Data.GetUserInfo()!;
        Assert.Equal((0, 31, 4, 4),
            (info.SwordSoul, info.TotalSoul, info.TalismanSlotNum, Assert.Single(Assert.Single(info.SceneLevelDatas).LevelNodeDatas).LevelIndex));
        Data.Save(true);
        Assert.Equal(uint.MaxValue, info.Version);
        uint choices = info.Choices;
        Data.SaveChoice();
        Assert.True(info.Choices > choices);
    }

    // The game has more skills and levels than when it was saved, or the save comes from a game with other ones.
    [Theory]
    [InlineData("""{"HeroSkillDatas":[]}""", 0, 2)]
    [InlineData("""{"HeroSkillDatas":[{"SkillType":1,"SkillItemInfos":[{"SwordSoulNum":3}]},{"SkillType":99}]}""", 3, 2)]
    [InlineData("""{"HeroSkillDatas":[{"SkillType":1,"SkillItemInfos":[{"SwordSoulNum":3},{},{}]}],"gameDiffLevel":9}""", 3, 3)]
    public void SaveOfAnotherGameVersionIsAdaptedToThisOne(string text, int souls, int slots)
    {
        Files.Write(File, text);
        Load();
        var skill = Data.HeroSkillDataDic[HeroSkillType.lightSwordStream].SkillItemInfos;
        Assert.Equal((souls, slots), (skill[0].SwordSoulNum, skill.Length));
        Assert.True(Enum.IsDefined(Data.GetUserInfo()!.gameDiffLevel));
        Assert.All(Data.HeroSkillDataDic.Keys, type => Assert.True(Enum.IsDefined(type)));
        Data.Save(true);
        Assert.Equal(text.Contains("99"), Files.Read(File)!.Contains("\"SkillType\":99")); // a newer game finds its own skill again
    }

    // If one scene were missing, all scenes behind it would move up, and a missing skill would take its souls with it.
    [Theory]
    [InlineData("tables/SkillConfig/heavy")]
    [InlineData("tables/LevelSceneConfig/1_Guide")]
    public void SaveIsNotWrittenWhileAContentTableIsBroken(string table)
    {
        const string saved = """{"Version":7,"TotalSoul":3,"HeroSkillDatas":[{"SkillType":2,"SkillItemInfos":[{"SwordSoulNum":3}]}]}""";
        using var broken = new TestGame((table, "{"),
            ("tables/SkillConfig/light", """{ "SkillConfig": { "SkillType": "lightSwordStream", "SkillLevelConfigs": [{}] } }"""));
        ConfigManager.Instance.StartRoutine(ConfigManager.Instance.LoadConfigInHall());
        broken.Frames(5);
        broken.App.Platform.Storage.Write(File, saved);
        Data.LoadLocalOnly();
        Data.Save(true);
        Assert.Equal(saved, broken.App.Platform.Storage.Read(File));
        Assert.True(broken.TakeErrors() > 0);
    }

    [Theory]
    [InlineData("player-7", "player-7User.data")]
    [InlineData("../../x", "..%2F..%2FxUser.data")]
    public void AccountNameCannotLeadOutOfTheSaveFolder(string account, string name)
    {
        game.App.Preferences.Set("OpenID", account);
        Assert.Equal(name, DataName);
    }

    [Fact]
    public void LateSignInDoesNotOverwriteTheSaveOfThatAccount()
    {
        string before = File;
        SDKController.Instance.StartRoutine(SDKController.Instance.coUserLogin(false, "Zuvo"));
        game.Frames(20);
        Files.Write(File, "his");
        Data.Save(true);
        Assert.Equal("his", Files.Read(File));
        Assert.Contains("\"Version\":1,", Files.Read(before));
    }

    // Finished levels as scene:level, what is unlocked afterwards, and how often the version of the save has risen.
    [Theory]
    [InlineData("1_Guide:0", "0/0:0+ 1+", 1)]
    [InlineData("1_Guide:0 1_Guide:0", "0/0:0+ 1+", 1)]
    [InlineData("1_Guide:0 1_Guide:1 1_Guide:2", "0/0:0+ 1+ 2+ 3", 3)]
    [InlineData("1_Guide:4", "0/0:0 4+ 0/1:0+", 1)]
    [InlineData("2_Hill:1", "0/0:0 0/1:1+ 1/0:0", 1)]
    [InlineData("4_End:0 4_End:0", "0/0:0 3/0:0+", 1)]
    public void FinishingALevelUnlocksTheFollowingOnes(string finished, string open, int version)
    {
        foreach (string level in finished.Split(' '))
        {
            string[] parts = level.Split(':');
            GameManager.Instance.SetCurJumpLevel(new(ConfigManager.Instance.GetChapterType(parts[0]), parts[0], int.Parse(parts[1])));
            Data.OnLevelFinish(false);
        }
        var scenes = Data.GetUserInfo()!.SceneLevelDatas.Select(scene => $"{(int)scene.ChapterType}/{scene.SceneIndex}:"
            + string.Join(' ', scene.LevelNodeDatas.Select(node => node.LevelIndex + (node.IsFinish ? "+" : ""))));
        Assert.Equal((open, (uint)version), (string.Join(' ', scenes), Data.GetUserInfo()!.Version));
    }

    // Levels that were won before, or without the talisman, don't count. Saves from before talismans had levels don't contain such counts.
    [Fact]
    public void EquippedTalismanLevelsUpWithWonLevels()
    {
        Files.Write(File, """
            {"Version":1,"TalismanDatas":[{"TalismanType":6,"Level":0,"EquipIndex":0},{"TalismanType":2,"Level":0,"EquipIndex":-1}]}
            """);
        Load();
        ConfigManager.Instance.StartRoutine(ConfigManager.Instance.LoadConfigInGame());
        game.Frames(20);
        foreach (int level in (int[])[0, 0, 2, 3, 4])
        {
            GameManager.Instance.SetCurJumpLevel(new(ChapterType.Chapter01, "1_Guide", level));
            Data.OnLevelFinish(false);
            if (level == 2) Assert.Equal(0, Data.GetTalismanData(TalismanType.Gourd)!.Level);
        }
        Load();
        Assert.Equal((1, 4), (Data.GetTalismanData(TalismanType.Gourd)!.Level, Data.GetTalismanData(TalismanType.Gourd)!.WonLevelNum));
        Assert.Equal((0, 0), (Data.GetTalismanData(TalismanType.Crit)!.Level, Data.GetTalismanData(TalismanType.Crit)!.WonLevelNum));
    }

    [Fact]
    public void LessonsAndOffersAreRememberedPerAccount()
    {
        Assert.Equal((true, false, 3), (isTaught(), isTaught(), offers()));
        SignIn("Zuvo");
        Assert.Equal((true, 3), (isTaught(), offers()));
        SignIn("Guest");
        Assert.Equal((false, 0), (isTaught(), offers()));

        bool isTaught()
        {
            HeroSkillManager.SetFirstUnlockFlag("SwordGuide");
            return Data.TryStartLesson("SwordGuide");
        }

        static int offers() => Enumerable.Range(0, 99).Count(static _ =>
        {
            GameManager.Instance.AddDeathCount();
            return GameManager.Instance.IsCanPopupDownDiffLevelTips();
        });
    }

    // An older save contains no lessons: skills that it has bought were explained then.
    [Theory]
    [InlineData("""{"IsUnlockSwordSoul":true,"HeroSkillDatas":[{"SkillType":1,"SkillItemInfos":[{"SwordSoulNum":1}]}]}""", "SwordGuide")]
    [InlineData("""{"IsUnlockSwordSoul":true,"HeroSkillDatas":[{"SkillType":3,"SkillItemInfos":[{"SwordSoulNum":1}]}]}""", "")]
    [InlineData("""{"IsUnlockSwordSoul":true,"IsSoulDiskActive":true}""", "lightSwordWave")]
    public void OlderSaveIsTaughtOnlyNewLessons(string text, string taught)
    {
        Files.Write(File, text);
        Load();
        string[] lessons = ["SwordGuide", "Souldisk", "lightSwordWave"];
        if (taught == "lightSwordWave") HeroSkillManager.SetFirstUnlockFlag(taught); // this skill is bought now
        Assert.Equal(taught, string.Join(' ', lessons.Where(Data.TryStartLesson)));
    }

    // Checks the campfire itself, whether there is one yet, and single levels by their number.
    [Fact]
    public void LatestRestLevelIsFoundAmongUnlockedLevels()
    {
        Assert.Equal((false, false), (Data.HasRestLevelUnlock(), Data.GetLatesdRestLevel().IsValid()));
        GameManager.Instance.SetCurJumpLevel(new(ChapterType.Chapter01, "1_Guide", 4));
        Data.OnLevelFinish(false); // unlocks 2_Hill, which begins with a campfire
        Assert.Equal((true, new GameManager.JumpLevel(ChapterType.Chapter01, "2_Hill", 0)), (Data.HasRestLevelUnlock(), Data.GetLatesdRestLevel()));
        Assert.Equal((true, false), (Data.CheckLevelIsUnlock(ChapterType.Chapter01, 0, 1), Data.CheckLevelIsUnlock(ChapterType.Chapter01, 0, 2)));
    }

    [Fact]
    public void PersistentFilesAreReadBackUnchanged()
    {
        FileHelper.WritePersistent("some.bin", [0xEF, 0xBB, 0, 255]);
        FileHelper.WritePersistent("some.json", Utils.SerializeToByteArray(new SettingConfig { MusicVolume = 3 })!);
        Assert.Equal([0xEF, 0xBB, 0, 255], FileHelper.ReadPersistentBytes("some.bin")!);
        Assert.Equal(3, FileHelper.ReadPersistent<SettingConfig>("some.json")!.MusicVolume);
        FileHelper.DeletePersistent("some.bin");
        Assert.Null(FileHelper.ReadPersistentBytes("some.bin"));
        FileHelper.DeletePersistentPath();
        Assert.Null(FileHelper.ReadPersistent<SettingConfig>("some.json"));
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void SoulsStopAtTheirMaximum()
    {
        Data.TotalSoul = 29;
        var helper = new EventHelper();
        foreach (int gain in (int[])[3, 1, 1, 1]) helper.fireEventImmediately(CommonEvent.ID.OnGetSwordSoul, gain);
        Assert.Equal((31, 2, true), (Data.TotalSoul, Data.SwordSoul, Data.SwordSoulIsMax()));
    }
}
