using System.Globalization;

namespace Vorlane;

/// Tells the analytics what happens, each event at once, or as soon as the player has agreed to it.
public sealed class DataReport
{
    public const string SceneName = "scenename", LevelIndex = "levelindex", IsFinish = "isFinish", IsHeroDeath = "isHeroDeath",
        FinishTime = "finishtime", DiffLevel = "difflevel", GameTimes = "gametimes", GamePlayTime = "GamePlayTime", OpenID = "openid";

    public static DataReport Instance => App.Current.Shared<DataReport>();

    readonly Queue<(string Name, Dictionary<string, string> Values)> waiting = [];

    static UserDataManager.UserInfo save => UserDataManager.Instance.GetUserInfo()!;
    static SettingConfig settings => UserDataManager.Instance.SettingConfig;

    internal static void Report(string eventName, params ReadOnlySpan<(string Key, object Value)> values)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in values) texts[key] = value is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : $"{value}";
        Instance.waiting.Enqueue((eventName, texts));
        Instance.Send();
    }

    internal void Send()
    {
        while (SDKController.Instance.IsReporting && waiting.TryDequeue(out var report)) NuvaReport.ReportEvent(report.Name, report.Values, "", true);
    }

    // ---- levels

    public void ReportLevelStart(string sceneName, int levelIndex) => Report("LevelStart", (SceneName, sceneName), (LevelIndex, levelIndex));

    /// A hero who has fallen is taken down before the level is left.
    public void ReportLevelEnd(string sceneName, int levelIndex, bool isFinish, float time) => Report("LevelEnd",
        (SceneName, sceneName), (LevelIndex, levelIndex), (IsFinish, isFinish), (IsHeroDeath, GamePlay.instance?.hero is { hasInit: false }),
        (FinishTime, time), (DiffLevel, save.gameDiffLevel), (GameTimes, save.IsGameFinishs.Count));

    public void ReportGameFinish() => Report("GameFinish",
        (DiffLevel, save.gameDiffLevel), (GameTimes, save.IsGameFinishs.Count), (GamePlayTime, save.gamePlayTime));

    public void ReportStartSecondGame(int gameTimes) => Report("StartNextGame", (OpenID, SDKController.Instance.OpenID), (GameTimes, gameTimes));

    // ---- settings

    public void ReportBaseSetting() => Report("BaseSetting",
        ("touchScale", settings.TouchScaleFactor), ("isShowPower", settings.IsShowPower), ("musicVolume", settings.MusicVolume),
        ("sfxVolume", settings.SFXVolume), ("qualityLevel", settings.QualityLevel), ("isOpenToturial", settings.IsOpenTutorial));

    public void ReportQualitySetting() => Report("QualitySetting",
        ("mainResolution", settings.MainResolution), ("bgResolution", settings.BGResolution), ("fgResolution", settings.FGResolution),
        ("isOpenPostProcessing", settings.IsOpenPostProcessing), ("lodLevel", settings.LodLevel), ("isLowAnimFrame", settings.IsLowAnimFrame));

    public void ReportHelpSetting() => Report("HelpSetting",
        ("isOpenToturial", settings.IsOpenTutorial), ("onTurnTime", settings.OnTurnDurationLevel),
        ("enemyPowerLevel", settings.EnemyPowerLevel), ("heroPowerLevel", settings.HeroPowerExtraLevel));
}
