using System.Diagnostics;
using System.Text;
using static Vorlane.CommonEvent;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>
/// Loads, holds and saves the player's progress and settings, on disk and in the cloud. Other code changes the progress only
/// through its methods, except for skills, which HeroSkillManager changes directly.
/// </summary>
public sealed partial class UserDataManager : ApplicationSingleton<UserDataManager>, IOutlivesScenes
{
    const string USERDATA_NAME = "User.data";

    UserInfo? userInfo;
    string owner = ""; // the account that userInfo belongs to, even if another one signs in meanwhile
    EventHelper? eventHelper;
    bool isPartial; // true if parts of the local save could not be read

    /// <summary>
    /// True once CoLoad or Load has loaded the save and looked for a newer cloud copy, as long as the same account stays signed
    /// in. LoadLocalOnly leaves this false. While it is false, the save isn't uploaded.
    /// </summary>
    public bool IsLoadComplete { get => field && owner == SDKController.Instance.OpenID; internal set; }

    /// <summary>The player's skills by type. Skills that this version of the game doesn't have are left out.</summary>
    public Dictionary<HeroSkillType, HeroSkillManager.HeroSkillData> HeroSkillDataDic { get; private set; } = [];

    /// <summary>The file name of the save. Never log it: it holds the account's id.</summary>
    public static string DataName => fileOf(SDKController.Instance.OpenID);

    static string fileOf(string account) => FileHelper.ToSafeFileName(account) + USERDATA_NAME;

    /// <summary>Returns the loaded save, or null before the first load.</summary>
    public UserInfo? GetUserInfo() => userInfo;

    static void log(string format, params object?[] args) => App.Current.Journal.Info(StringHelper.Format(format, args));

    UserInfo info => userInfo ?? throw new InvalidOperationException("No save is loaded.");

    /// <summary>Loads the settings, and subscribes to game events.</summary>
    protected override void Wake()
    {
        base.Wake();
        log("UserDataManager Awake");
        App.Current.PauseChanged += OnApplicationPause;
        LoadSetting();
        RegisterEvents();
    }

    /// <summary>Saves what wasn't written to disk yet, and unsubscribes from events.</summary>
    protected override void OnDestroyed()
    {
        log("OnApplicationQuit");
        savePendingChanges();
        App.Current.PauseChanged -= OnApplicationPause;
        eventHelper?.removeAllListener();
        base.OnDestroyed();
    }

    // If the window is closed while the settings page is open, the settings are saved here.
    void OnApplicationPause(bool pause)
    {
        log("OnApplicationPause pause {0}", pause);
        savePendingChanges();
        endSetting();
        if (!pause || SaveJson.Write(SettingConfig) == savedSettings) return;
        SaveSetting();
        endSetting();
    }

    /// <summary>Subscribes to game events. Must be called again after each change of scene, which replaces the event bus.</summary>
    public void RegisterEvents()
    {
        eventHelper?.removeAllListener();
        eventHelper = new EventHelper();
        eventHelper.addListener(ID.OnGetSwordSoul, OnGetSwordSoul);
        eventHelper.addListener(ID.OnGetFragmentStory, OnGetFragmentStory);
        eventHelper.addListener(ID.OnGetChapterStory, OnGetChapterStory);
        eventHelper.addListener(ID.OnGetEnemyData, OnGetEnemyData);
        eventHelper.addListener(ID.onLevelStart, OnLevelStart);
        eventHelper.addListener(ID.OnUnlockSwordSoul, OnUnlockSwordSoul);
        eventHelper.addListener(ID.OnUnlockSoulDisk, OnUnlockSoulDisk);
        eventHelper.addListener(ID.OnRestEvent, OnRestEvent);
    }

    // ---- loading

    /// <summary>
    /// Loads the save after the sign-in: the local file, or the cloud copy if that is newer. IsLoadComplete stays false if the
    /// cloud can't be reached. This is a routine: start it with StartRoutine.
    /// </summary>
    public IEnumerator<Wait> CoLoad()
    {
        IsLoadComplete = false;
        var watch = Stopwatch.StartNew();
        // saves refer to these tables
        yield return Wait.Until(static () => config.SkillConfigs is not null && !config.IsLoading);
        yield return StartRoutine(KorraController.Instance.MultiLoadRemoteData(false));
        var state = KorraController.Instance.PLoadRemoteDataState;
        log("UserDataManager CoLoad : {0}", state);
        if (state != KorraController.LoadRemoteDataState.LoadSuccess) yield break;
        string account = SDKController.Instance.OpenID;
        savePendingChanges();
        useNewerSave(readLocal(account), account);
        log("Load use time:{0}", watch.ElapsedMilliseconds);
    }

    void useNewerSave(UserInfo local, string account)
    {
        var remote = readCopy(account, out bool isRemotePartial);
        if (KorraController.Instance.RemoteData == "") log("None data load from server!");
        var (newer, older) = isNewer(remote, isRemotePartial, local) ? (remote!, local) : (local, remote);
        if (newer == remote)
        {
            log("Load remoteInfo version:{0}", remote.Version);
            damagedFiles.Remove(Words.SAVE); // the damaged local save isn't needed
            isPartial = false;
        }
        // Two devices may have continued from the same save while one was offline. Progress that only the older save has would be lost.
        if (older?.Feats.Except(newer.Feats).Any() == true) putAside(fileOf(account) + ".other", text: SaveJson.Write(older));
        useSave(newer, account);
        if (info.IsGameFinishs.Count > 0) IsPassGameLocal = info.IsGameFinishs[0];
        readSoulDiskFlags();
        if (isPartial) writeSave(SaveJson.Write(info)); // the damaged file was put aside, and the next start should find a good one
        (isPartial, IsLoadComplete) = (false, true);
        reportDamagedFiles();
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "Load Data Success!");
    }

    // Compares progress first. If that is equal, a complete save counts as newer than a damaged one, then the one with more changed choices.
    bool isNewer(UserInfo? copy, bool isCopyPartial, UserInfo local) => copy is not null
        && (copy.Version, !isCopyPartial, copy.Choices).CompareTo((local.Version, !isPartial, local.Choices)) > 0;

    void readSoulDiskFlags() => (IsEvilSoulDiskEnd, IsEvilSoulDiskEndPassGame) = (info.IsSeverEvilSoulDiskEnd, info.IsServerEvilSoulDiskEndPassGame);

    /// <summary>
    /// Loads the local save at once, and replaces it by the cloud copy if that arrives later and is newer. If the cloud can't be
    /// reached, tells the player so and continues with the local save.
    /// </summary>
    public void Load()
    {
        IsLoadComplete = false;
        string account = SDKController.Instance.OpenID;
        savePendingChanges();
        useSave(readLocal(account), account);
        log("LLLLLLLLLLLLLLLLLLLLLLLL Load Local {0}", SaveJson.Write(info));
        KorraController.Instance.LoadRemoteData(OnLoadRemoteCallback);
        readSoulDiskFlags();
    }

    void OnLoadRemoteCallback(bool isSuccess, string result)
    {
        log("LoadRemoteData Callback! isSuccess {0}, result.Length:{1}", isSuccess, result.Length);
        if (isSuccess) useNewerSave(info, owner);
        else UI_CommonTips.Ask(Words.TIPS_TITLE, Words.LOAD_REMOTE_FAILED, Words.BUTTON_SURE, () => useNewerSave(info, owner));
    }

    /// <summary>Loads the local save, unless a save is loaded already. Used when a scene is opened directly, without sign-in.</summary>
    public void LoadLocalOnly()
    {
        string account = SDKController.Instance.OpenID;
        if (userInfo is null) useSave(readLocal(account), account);
    }

    // Returns the cloud copy, or null if it is missing or unreadable. A damaged copy is put aside as a file, since the next save replaces it.
    UserInfo? readCopy(string account, out bool isPartial)
    {
        string text = KorraController.Instance.RemoteData;
        var copy = readRemote(text, out isPartial);
        if (text.Length > 0 && (copy is null || isPartial)) putAside(fileOf(account) + ".cloud", text: text);
        return copy;
    }

    /// <summary>
    /// Reads a save from the text of the cloud copy. Returns null if the text is empty or can't be read. isPartial is true if
    /// only parts of it could be read.
    /// </summary>
    internal static UserInfo? readRemote(string text, out bool isPartial)
    {
        isPartial = false;
        try
        {
            return text.Length > 0 ? readPartially<UserInfo>(text, "remote data", out isPartial) : null;
        }
        catch (InvalidDataException fault)
        {
            App.Current.Journal.Error("Read remote data error! remote result:" + text);
            App.Current.Journal.Exception(fault);
            return null;
        }
    }

    void useSave(UserInfo loaded, string account)
    {
        (userInfo, owner) = (loaded, account);
        string before = SaveJson.Write(loaded);
        if (loaded.normalize()) putAside(fileOf(account) + ".unfit", text: before);
        HeroSkillDataDic = [];
        foreach (var data in loaded.HeroSkillDatas)
            if (config.SkillConfigs?.Any(skill => skill.SkillType == data.SkillType) != false) HeroSkillDataDic[data.SkillType] = data;
    }

    // ---- saving

    /// <summary>
    /// Writes the save to its local file, without blocking, and uploads it unless the cloud copy is newer. needAddVersion: pass
    /// true if the player has made progress. This raises the save's version number: of two saves, the one with the higher number
    /// is newer.
    /// </summary>
    public void Save(bool needAddVersion)
    {
        if (userInfo is null) return;
        if (needAddVersion && userInfo.Version < uint.MaxValue) userInfo.Version++;
        var watch = Stopwatch.StartNew();
        string text = SaveJson.Write(userInfo);
        writeSave(text);
        bool isBehind = isNewer(readCopy(owner, out bool isCopyPartial), isCopyPartial, userInfo);
        if (!isBehind) KorraController.Instance.FlushRemoteData(Encoding.UTF8.GetBytes(text), null);
        log("Save:{0}", watch.ElapsedMilliseconds);
    }

    /// <summary>
    /// Counts a change of difficulty, skills or talismans, and saves. Of two saves with equal progress, the one with more such
    /// changes counts as newer.
    /// </summary>
    public void SaveChoice()
    {
        info.Choices++;
        Save(false);
    }

    // Saves when the hero sits down at a fire.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) Save(false);
        return false;
    }

    /// <summary>Uploads the save to the cloud, even if the copy there is newer. Returns an object that tells the state of the upload.</summary>
    public KorraController.Upload SaveToServer() => KorraController.Instance.FlushRemoteDataForce(Utils.SerializeToByteArray(info)!);

    /// <summary>Deletes the player's progress and starts a new save, but only if the cloud accepts that. callback receives true if it did.</summary>
    public void ResetUserData(Action<bool>? callback)
    {
        log("重置存档！");
        var fresh = new UserInfo { Version = info.Version + 1 };
        string text = SaveJson.Write(fresh);
        KorraController.Instance.FlushRemoteDataReset(Encoding.UTF8.GetBytes(text), success =>
        {
            if (success)
            {
                useSave(fresh, owner);
                writeSave(text);
            }
            else // the cloud copy may be gone nevertheless, and must not count as newer
            {
                info.Version = Math.Max(info.Version, fresh.Version + 1);
                writeSave(SaveJson.Write(info));
            }
            callback?.Invoke(success);
        });
    }

    // ---- flags that are also known before a save is loaded

    static bool flag(string key) => App.Current.Preferences.GetInt(key) == 1;
    static void setFlag(string key, bool value) => App.Current.Preferences.Set(key, value ? 1 : 0);

    /// <summary>
    /// True if the player has ever finished the game, according to the save that was loaded last. Can be read before a save is
    /// loaded in this session.
    /// </summary>
    public bool IsPassGameLocal { get => flag("IsPassGame"); set => setFlag("IsPassGame", value); }

    /// <summary>True once the player has used the soul disk so often in this playthrough that the story ends differently.</summary>
    public bool IsEvilSoulDiskEnd
    {
        get => flag("EvilSoulDisk");
        set { setFlag("EvilSoulDisk", value); info.IsSeverEvilSoulDiskEnd = value; }
    }

    /// <summary>True once the player has defeated the final boss after using the soul disk so often that the story ends differently.</summary>
    public bool IsEvilSoulDiskEndPassGame
    {
        get => flag("EvilSoulDiskEndPassGame");
        set { setFlag("EvilSoulDiskEndPassGame", value); info.IsServerEvilSoulDiskEndPassGame = value; }
    }
}
