namespace Vorlane;

/// <summary>A tester's account on the developers' server, and his progress, which is also kept in a file.</summary>
public sealed class UserManager : ApplicationSingleton<UserManager>
{
    const string FileName = "LevelProgressData.data";

    public sealed class LevelProgressData { public int CurrentLevel = 1; }

    public LevelProgressData Progress { get; private set; } = new();

    /// <summary>The account that has signed in last.</summary>
    public string UID { get; private set; } = "";

    protected override void Wake()
    {
        base.Wake();
        if (FileHelper.ReadPersistent(FileName) is { Length: > 0 } text) Progress = SaveJson.Read<LevelProgressData>(text);
    }

    public void Login(string uid, string password)
    {
        if (uid.Length == 0 || password.Length == 0) return;
        UID = uid;
        HttpMessage.Instance.SendUserLogin(uid, password);
    }

    public void Logout() => HttpMessage.Instance.SendUserLogout();

    public void UpdateLevelProgress(int level)
    {
        Progress = new() { CurrentLevel = level };
        SaveLevelProgressData();
        HttpMessage.Instance.SendSaveLevelData(SaveJson.Write(Progress));
    }

    public void SetLevelProgressDataFromServer(string data)
    {
        Progress = SaveJson.Read<LevelProgressData>(data);
        SaveLevelProgressData();
    }

    void SaveLevelProgressData()
    {
        FileHelper.WritePersistent(FileName, SaveJson.Write(Progress));
        App.Current.Journal.Info(StringHelper.Format("保存关卡数据成功：{0}", Progress.CurrentLevel));
    }
}
