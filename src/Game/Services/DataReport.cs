using System.Globalization;

namespace Vorlane;

/// <summary>
/// Sends analytics events about levels, settings and accounts. Events wait until analytics has
/// started and the player has consented.
/// </summary>
public sealed class DataReport
{
    /// <summary>
    /// Names of parameters of analytics events. FinishTime: seconds spent in the level. DiffLevel: the difficulty. GameTimes: the
    /// number of the playthrough, from 1. GamePlayTime: seconds played in the whole save. OpenID: ID of the player's account.
    /// </summary>
    public const string SceneName = "scenename", LevelIndex = "levelindex", IsFinish = "isFinish", IsHeroDeath = "isHeroDeath",
        FinishTime = "finishtime", DiffLevel = "difflevel", GameTimes = "gametimes", GamePlayTime = "GamePlayTime", OpenID = "openid";

    /// <summary>The only instance.</summary>
    public static DataReport Instance => App.Current.Shared<DataReport>();

    readonly Queue<(string Name, Dictionary<string, string> Values)> waiting = [];

    static UserDataManager.UserInfo save => UserDataManager.Instance.GetUserInfo()!;
    static SettingConfig settings => UserDataManager.Instance.SettingConfig;

    /// <summary>
    /// Sends an analytics event with these parameters, or queues it until analytics has started and the player has consented.
    /// Floats are written with 7 significant digits.
    /// </summary>
    internal static void Report(string eventName, params ReadOnlySpan<(string Key, object Value)> values)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in values) texts[key] = value is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : $"{value}";
        Instance.waiting.Enqueue((eventName, texts));
        Instance.Send();
    }

    /// <summary>Sends the waiting events, if analytics has started and the player has consented. Otherwise they go on waiting.</summary>
    internal void Send()
    {
        while (SDKController.Instance.CanReport && waiting.TryDequeue(out var report)) NuvaReport.ReportEvent(report.Name, report.Values, "", true);
    }

    // ---- levels

    /// <summary>Reports that a level has begun. The level is given by its scene and its index in that scene.</summary>
    public void ReportLevelStart(string sceneName, int levelIndex) => Report("LevelStart", (SceneName, sceneName), (LevelIndex, levelIndex));

    /// <summary>
    /// Reports the end of a level: whether it was completed (isFinish) and how many seconds it took (time). Automatically adds
    /// the difficulty, the number of the playthrough, and whether the hero has died.
    /// </summary>
    public void ReportLevelEnd(string sceneName, int levelIndex, bool isFinish, float time) => Report("LevelEnd",
        (SceneName, sceneName), (LevelIndex, levelIndex), (IsFinish, isFinish), (IsHeroDeath, GamePlay.instance?.hero is { hasInit: false }),
        // IsHeroDeath: a hero who has died isn't initialized any more.
        (FinishTime, time), (DiffLevel, save.gameDiffLevel), (GameTimes, save.IsGameFinishs.Count));

    /// <summary>
    /// Reports that the player has reached an ending, with the difficulty, the number of the playthrough and the seconds played
    /// in this save.
    /// </summary>
    public void ReportGameFinish() => Report("GameFinish",
        (DiffLevel, save.gameDiffLevel), (GameTimes, save.IsGameFinishs.Count), (GamePlayTime, save.gamePlayTime));

    /// <summary>Reports that the player starts another playthrough. gameTimes: the number of the new playthrough, so 2 for the second one.</summary>
    public void ReportStartSecondGame(int gameTimes) => Report("StartNextGame", (OpenID, SDKController.Instance.OpenID), (GameTimes, gameTimes));

    // ---- settings

    /// <summary>Reports the settings of the main page: the volumes, the graphics quality and others.</summary>
    public void ReportBaseSetting() => Report("BaseSetting",
        ("touchScale", settings.TouchScaleFactor), ("isShowPower", settings.IsShowPower), ("musicVolume", settings.MusicVolume),
        ("sfxVolume", settings.SFXVolume), ("qualityLevel", settings.QualityLevel), ("isOpenToturial", settings.IsOpenTutorial));

    /// <summary>Reports the settings of the custom graphics quality, such as resolutions and post-processing.</summary>
    public void ReportQualitySetting() => Report("QualitySetting",
        ("mainResolution", settings.MainResolution), ("bgResolution", settings.BGResolution), ("fgResolution", settings.FGResolution),
        ("isOpenPostProcessing", settings.IsOpenPostProcessing), ("lodLevel", settings.LodLevel), ("isLowAnimFrame", settings.IsLowAnimFrame));

    /// <summary>
    /// Reports the settings that make the game easier: tutorials, more time between the enemies' moves, weaker enemies and a
    /// stronger hero.
    /// </summary>
    public void ReportHelpSetting() => Report("HelpSetting",
        ("isOpenToturial", settings.IsOpenTutorial), ("onTurnTime", settings.OnTurnDurationLevel),
        ("enemyPowerLevel", settings.EnemyPowerLevel), ("heroPowerLevel", settings.HeroPowerExtraLevel));
}
