namespace Vorlane;

/// <summary>
/// A tester's account on the developers' own server, and his progress, which is also kept in a file. Has nothing to do with
/// players.
/// </summary>
public sealed class UserManager : ApplicationSingleton<UserManager>
{
    const string FileName = "LevelProgressData.data";

    /// <summary>A tester's progress, as it is stored in the file and on the server.</summary>
    public sealed class LevelProgressData
    {
        /// <summary>Number of the level that the tester has reached.</summary>
        public int CurrentLevel = 1;
    }

    /// <summary>The tester's progress.</summary>
    public LevelProgressData Progress { get; private set; } = new();

    /// <summary>The user name of the tester's latest attempt to sign in. Empty before the first attempt.</summary>
    public string UID { get; private set; } = "";

    /// <summary>Reads the tester's progress from its file.</summary>
    protected override void Wake()
    {
        base.Wake();
        if (FileHelper.ReadPersistent(FileName) is { Length: > 0 } text) Progress = SaveJson.Read<LevelProgressData>(text);
    }

    /// <summary>Signs the tester in at the server. Does nothing if the name or the password is empty.</summary>
    public void Login(string uid, string password)
    {
        if (uid.Length == 0 || password.Length == 0) return;
        UID = uid;
        HttpMessage.Instance.SendUserLogin(uid, password);
    }

    /// <summary>Signs the tester out at the server.</summary>
    public void Logout() => HttpMessage.Instance.SendUserLogout();

    /// <summary>
    /// Sets the level that the tester has reached, and stores it in the file. Also sends it to the server, unless
    /// ServiceConfig.BackendUrl is empty.
    /// </summary>
    public void UpdateLevelProgress(int level)
    {
        Progress = new() { CurrentLevel = level };
        SaveLevelProgressData();
        HttpMessage.Instance.SendSaveLevelData(SaveJson.Write(Progress));
    }

    /// <summary>Replaces the tester's progress and stores it in the file. data: the progress as JSON, as the server has sent it.</summary>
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
