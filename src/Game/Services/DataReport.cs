namespace Vorlane;

/// Tells the analytics what happens.
public sealed class DataReport
{
    public static DataReport Instance => App.Current.Shared<DataReport>();

    public void ReportLevelStart(string sceneName, int levelIndex) { }
    public void ReportLevelEnd(string sceneName, int levelIndex, bool isFinish, float time) { }
    public void ReportGameFinish() { }
    public void ReportBaseSetting() { }
    public void ReportQualitySetting() { }
    public void ReportHelpSetting() { }
    public void ReportStartSecondGame(int gameTimes) { }
}
