using System.Diagnostics;
using System.Text;
using static Vorlane.CommonEvent;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// The player's save and settings: the only one who changes or writes them.
public sealed partial class UserDataManager : ApplicationSingleton<UserDataManager>, IOutlivesScenes
{
    const string SettingName = "Setting.data", USERDATA_NAME = "User.data";
    const float TipTime = 4;
    const int MostNamed = 10;

    UserInfo? _UserInfo;
    string _fileName = ""; // where it came from, and goes back to, whoever may sign in meanwhile
    EventHelper? _EventHelper;
    bool isPartial;   // some of the local save could not be read
    string? lostFile; // the player has read that it is not saved

    public SettingConfig SettingConfig { get; private set; } = new();

    /// True once a load has ended with a save that can be used.
    public bool IsLoadComplete { get; private set; }

    /// The skills of the loaded save by type.
    public Dictionary<HeroSkillType, HeroSkillManager.HeroSkillData> HeroSkillDataDic { get; private set; } = [];

    /// Holds the account's id, so it stands in no log.
    public static string DataName => FileHelper.SafeName(SDKController.Instance.OpenID) + USERDATA_NAME;

    /// None before the first load.
    public UserInfo? GetUserInfo() => _UserInfo;

    static void log(string format, params object?[] args) => App.Current.Journal.Info(StringHelper.Format(format, args));

    UserInfo info => _UserInfo ?? throw new InvalidOperationException("No save is loaded.");

    protected override void Wake()
    {
        base.Wake();
        log("UserDataManager Awake");
        App.Current.Paused += OnApplicationPause;
        LoadSetting();
        RegisterEvents();
    }

    protected override void OnDestroyed()
    {
        log("OnApplicationQuit");
        App.Current.Paused -= OnApplicationPause;
        _EventHelper?.removeAllListener();
        base.OnDestroyed();
    }

    static void OnApplicationPause(bool pause) => log("OnApplicationPause pause {0}", pause);

    /// Again after every change of scene, since the event bus is a new one then.
    public void RegisterEvents()
    {
        _EventHelper?.removeAllListener();
        _EventHelper = new EventHelper();
        _EventHelper.addListener(ID.OnGetSwordSoul, OnGetSwordSoul);
        _EventHelper.addListener(ID.OnGetFragmentStory, OnGetFragmentStory);
        _EventHelper.addListener(ID.OnGetChapterStory, OnGetChapterStory);
        _EventHelper.addListener(ID.OnGetEnemyData, OnGetEnemyData);
        _EventHelper.addListener(ID.onLevelStart, OnLevelStart);
        _EventHelper.addListener(ID.OnUnlockSwordSoul, OnUnlockSwordSoul);
        _EventHelper.addListener(ID.OnUnlockSoulDisk, OnUnlockSoulDisk);
        _EventHelper.addListener(ID.OnRestEvent, OnRestEvent);
    }

    // ---- settings

    void LoadSetting()
    {
        SettingConfig = readFile<SettingConfig>(SettingName, out bool isPartial) ?? SettingConfig;
        if (isPartial) SaveSetting(); // or each start would put another copy aside
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "LoadSetting");
    }

    public void SaveSetting() => writeFile(SettingName, SaveJson.Write(SettingConfig));
    public void ResetSetting() => SettingConfig.Reset();

    /// A file that nobody can read is named, put aside and counts as missing. Where only some of it is wrong the rest is kept, and a copy of the whole.
    T? readFile<T>(string name, out bool isPartial) where T : class
    {
        isPartial = false;
        string text = FileHelper.ReadPersistent(name);
        if (text.Length == 0) return null;
        try
        {
            List<string> losses = [];
            var read = (T)SaveJson.Read(text, typeof(T), losses);
            if (losses.Count == 0) return read;
            App.Current.Journal.Error($"Some of the {typeof(T).Name} cannot be read and was lost, a copy was put aside: {string.Join(' ', losses.Take(MostNamed))}");
            putAside(name, keeps: true);
            isPartial = true;
            return read;
        }
        catch (InvalidDataException fault)
        {
            App.Current.Journal.Error($"The {typeof(T).Name} cannot be read and was put aside: {fault.Message}");
            putAside(name);
            return null;
        }
    }

    UserInfo readLocal(string fileName) => readFile<UserInfo>(fileName, out isPartial) ?? new UserInfo();

    /// Also a text that is no file yet.
    static void putAside(string name, bool keeps = false, string? text = null)
    {
        try
        {
            if (text is not null) FileHelper.WritePersistent(name, text);
            FileHelper.PutAside(name, keeps);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error("It could not be put aside: " + fault.Message.Replace(name, "…"));
        }
    }

    /// A full disk costs what was to be written, not the game: the player hears of it once, and again when it is over.
    /// The name may hold the account's id, so it is told to nobody.
    bool writeFile(string name, string text)
    {
        try
        {
            FileHelper.WritePersistent(name, text);
            if (name == lostFile) tell(null, Words.SAVE_SUCCESS_TIPS);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            string kind = name == SettingName ? nameof(SettingConfig) : nameof(UserInfo);
            App.Current.Journal.Error($"Save data error! {kind}:{fault.Message.Replace(name, "…")}");
            if (lostFile is null) tell(name, Words.SAVE_FAIL_TIPS);
            return false;
        }
    }

    /// Where nobody could read it, it waits for the next time.
    void tell(string? lost, string words)
    {
        if (App.Current.Find<UITipsManager>() is not { } tips) return;
        lostFile = lost;
        tips.ShowUITips(words, null, TipTime);
    }

    // ---- loading

    /// After the sign-in to the game service: the copy there replaces the local save only when it is newer.
    public IEnumerator<Wait> CoLoad()
    {
        (IsLoadComplete, string fileName) = (false, DataName);
        var watch = Stopwatch.StartNew();
        yield return StartRoutine(KorraController.Instance.MultiLoadRemoteData(false));
        var state = KorraController.Instance.PLoadRemoteDataState;
        log("UserDataManager CoLoad : {0}", state);
        if (state != KorraController.LoadRemoteDataState.LoadSuccess || fileName != DataName) yield break;
        yield return Wait.Until(static () => ConfigManager.Instance.SkillConfigs is not null && !ConfigManager.Instance.IsLoading); // saves are made from the tables, and fitted to them

        var local = readLocal(fileName);
        takeNewer(local, KorraController.Instance.RemoteData, fileName);
        log("Load use time:{0}", watch.ElapsedMilliseconds);
    }

    void takeNewer(UserInfo local, string remoteText, string fileName)
    {
        var remote = readRemote(remoteText, out bool isRemotePartial);
        if (remoteText.Length > 0 && (remote is null || isRemotePartial)) putAside(fileName + ".cloud", text: remoteText); // the next save replaces it
        bool isNewer = remote?.Version > local.Version || (remote?.Version == local.Version && isPartial && !isRemotePartial); // of two alike the whole one
        isPartial &= !isNewer;
        if (isNewer) log("Load remoteInfo version:{0}", remote!.Version);
        take(isNewer ? remote! : local, fileName);
        if (info.IsGameFinishs.Count > 0) IsPassGameLocal = info.IsGameFinishs[0];
        markSoulDisk();
        IsLoadComplete = true;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "Load Data Success!");
    }

    void markSoulDisk() => (IsEvilSoulDiskEnd, IsEvilSoulDiskEndPassGame) = (info.IsSeverEvilSoulDiskEnd, info.IsServerEvilSoulDiskEndPassGame);

    /// Without waiting: the local save counts at once, the copy when it comes. Without one the player is asked to go on with the local save.
    public void Load()
    {
        IsLoadComplete = false;
        take(readLocal(DataName), DataName);
        log("LLLLLLLLLLLLLLLLLLLLLLLL Load Local {0}", SaveJson.Write(info));
        KorraController.Instance.LoadRemoteData(OnLoadRemoteCallback);
        markSoulDisk();
    }

    void OnLoadRemoteCallback(bool isSuccess, string result)
    {
        log("LoadRemoteData Callback! isSuccess {0}, result.Length:{1}", isSuccess, result.Length);
        if (isSuccess) takeNewer(info, result, _fileName);
        else UI_CommonTips.Ask(Words.TIPS_TITLE, Words.LOAD_REMOTE_FAILED, Words.BUTTON_SURE, () => takeNewer(info, result, _fileName));
    }

    /// For a scene that is opened directly, without hub and sign-in.
    public void LoadLocalOnly()
    {
        if (_UserInfo is null) take(readLocal(DataName), DataName);
    }

    internal static UserInfo? readRemote(string text, out bool isPartial)
    {
        isPartial = false;
        if (text.Length == 0)
        {
            log("None data load from server!");
            return null;
        }
        try
        {
            List<string> losses = [];
            var read = (UserInfo)SaveJson.Read(text, typeof(UserInfo), losses);
            isPartial = losses.Count > 0;
            if (isPartial) App.Current.Journal.Error($"Some of the remote data was lost: {string.Join(' ', losses.Take(MostNamed))} remote result:{text}");
            return read;
        }
        catch (InvalidDataException fault)
        {
            App.Current.Journal.Error("Read remote data error! remote result:" + text);
            App.Current.Journal.Fault(fault);
            return null;
        }
    }

    void take(UserInfo loaded, string fileName)
    {
        (_UserInfo, _fileName) = (loaded, fileName);
        string before = SaveJson.Write(loaded);
        if (loaded.fitToGame()) putAside(fileName + ".unfit", text: before);
        HeroSkillDataDic = [];
        foreach (var data in loaded.HeroSkillDatas) HeroSkillDataDic[data.SkillType] = data;
    }

    // ---- saving

    /// With a new version after progress. The local file first, then the copy at the game service.
    public void Save(bool needAddVersion)
    {
        if (_UserInfo is null) return;
        if (needAddVersion && _UserInfo.Version < uint.MaxValue) _UserInfo.Version++;
        var watch = Stopwatch.StartNew();
        string text = SaveJson.Write(_UserInfo);
        bool isWritten = writeFile(_fileName, text);
        if (_fileName == DataName && !isCopyNewer()) KorraController.Instance.FlushRemoteData(Encoding.UTF8.GetBytes(text), null);
        if (isWritten) NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", $"Save Data Success! DataName:  Version:{_UserInfo.Version}");
        log("Save:{0}", watch.ElapsedMilliseconds);
    }

    string seenCopy = "";
    uint seenVersion;

    /// Another machine may have gone on while this one was away.
    bool isCopyNewer()
    {
        string copy = KorraController.Instance.RemoteData;
        if (!ReferenceEquals(copy, seenCopy)) (seenCopy, seenVersion) = (copy, copy == "" ? 0 : readRemote(copy, out _)?.Version ?? 0);
        return seenVersion > info.Version;
    }

    /// At every fire.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) Save(false);
        return false;
    }

    public void SaveToServer() => KorraController.Instance.FlushRemoteDataForce(Utils.SerializeToByteArray(info)!);

    /// A new save in place of this one, but only when the game service has taken it.
    public void ResetUserData(Action<bool>? callback)
    {
        log("重置存档！");
        var fresh = new UserInfo { Version = info.Version + 1 };
        string text = SaveJson.Write(fresh);
        KorraController.Instance.FlushRemoteDataReset(Encoding.UTF8.GetBytes(text), success =>
        {
            if (success)
            {
                take(fresh, _fileName);
                if (writeFile(_fileName, text)) NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "Save Data Success!");
            }
            else // the copy may be gone all the same, and must not count as newer
            {
                info.Version = Math.Max(info.Version, fresh.Version + 1);
                writeFile(_fileName, SaveJson.Write(info));
            }
            callback?.Invoke(success);
        });
    }

    // ---- marks that are known before a save is loaded

    static bool flag(string key) => App.Current.Preferences.GetInt(key) == 1;
    static void setFlag(string key, bool value) => App.Current.Preferences.Set(key, value ? 1 : 0);

    public bool IsPassGameLocal { get => flag("IsPassGame"); set => setFlag("IsPassGame", value); }

    public bool IsEvilSoulDiskEnd
    {
        get => flag("EvilSoulDisk");
        set { setFlag("EvilSoulDisk", value); info.IsSeverEvilSoulDiskEnd = value; }
    }

    public bool IsEvilSoulDiskEndPassGame
    {
        get => flag("EvilSoulDiskEndPassGame");
        set { setFlag("EvilSoulDiskEndPassGame", value); info.IsServerEvilSoulDiskEndPassGame = value; }
    }
}
