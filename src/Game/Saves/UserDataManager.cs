using System.Diagnostics;
using System.Text;
using static Vorlane.CommonEvent;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// The player's save and settings: the only one who writes them. Skills are changed by HeroSkillManager, settings by their pages.
public sealed partial class UserDataManager : ApplicationSingleton<UserDataManager>, IOutlivesScenes
{
    const string USERDATA_NAME = "User.data";

    UserInfo? userInfo;
    string owner = ""; // the account that it belongs to, whoever may sign in meanwhile
    EventHelper? eventHelper;
    bool isPartial; // some of the local save could not be read

    /// True once a load has ended with a save that can be used, and as long as whoever is signed in owns it.
    public bool IsLoadComplete { get => field && owner == SDKController.Instance.OpenID; internal set; }

    /// The skills of the loaded save by type, as far as the game has them.
    public Dictionary<HeroSkillType, HeroSkillManager.HeroSkillData> HeroSkillDataDic { get; private set; } = [];

    /// Holds the account's id, so it stands in no log.
    public static string DataName => fileOf(SDKController.Instance.OpenID);

    static string fileOf(string account) => FileHelper.SafeName(account) + USERDATA_NAME;

    /// None before the first load.
    public UserInfo? GetUserInfo() => userInfo;

    static void log(string format, params object?[] args) => App.Current.Journal.Info(StringHelper.Format(format, args));

    UserInfo info => userInfo ?? throw new InvalidOperationException("No save is loaded.");

    protected override void Wake()
    {
        base.Wake();
        log("UserDataManager Awake");
        App.Current.PauseChanged += OnApplicationPause;
        LoadSetting();
        RegisterEvents();
    }

    protected override void OnDestroyed()
    {
        log("OnApplicationQuit");
        saveAgain();
        App.Current.PauseChanged -= OnApplicationPause;
        eventHelper?.removeAllListener();
        base.OnDestroyed();
    }

    /// The window may close over the page of the settings: what was chosen there counts all the same.
    void OnApplicationPause(bool pause)
    {
        log("OnApplicationPause pause {0}", pause);
        saveAgain();
        endSetting();
        if (!pause || SaveJson.Write(SettingConfig) == keptSetting) return;
        SaveSetting();
        endSetting();
    }

    /// Again after every change of scene, since the event bus is a new one then.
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

    /// After the sign-in to the game service: the copy there replaces the local save only when it is newer.
    public IEnumerator<Wait> CoLoad()
    {
        IsLoadComplete = false;
        var watch = Stopwatch.StartNew();
        // saves are made from the tables, and fitted to them
        yield return Wait.Until(static () => config.SkillConfigs is not null && !config.IsLoading);
        yield return StartRoutine(KorraController.Instance.MultiLoadRemoteData(false));
        var state = KorraController.Instance.PLoadRemoteDataState;
        log("UserDataManager CoLoad : {0}", state);
        if (state != KorraController.LoadRemoteDataState.LoadSuccess) yield break;
        string account = SDKController.Instance.OpenID;
        saveAgain();
        takeNewer(readLocal(account), account);
        log("Load use time:{0}", watch.ElapsedMilliseconds);
    }

    void takeNewer(UserInfo local, string account)
    {
        var remote = readCopy(account, out bool isRemotePartial);
        if (KorraController.Instance.RemoteData == "") log("None data load from server!");
        var (newer, older) = isNewer(remote, isRemotePartial, local) ? (remote!, local) : (local, remote);
        if (newer == remote)
        {
            log("Load remoteInfo version:{0}", remote.Version);
            broken.Remove(Words.SAVE); // nothing of it is missed
            isPartial = false;
        }
        // Two machines may have gone on from the same save while one had no connection: what only the older one knows would be gone.
        if (older?.Feats.Except(newer.Feats).Any() == true) putAside(fileOf(account) + ".other", text: SaveJson.Write(older));
        take(newer, account);
        if (info.IsGameFinishs.Count > 0) IsPassGameLocal = info.IsGameFinishs[0];
        markSoulDisk();
        if (isPartial) writeSave(SaveJson.Write(info)); // a copy was put aside, and the next start has nothing to complain of
        (isPartial, IsLoadComplete) = (false, true);
        tellBroken();
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "Load Data Success!");
    }

    /// Progress counts first. Of two that have come equally far, the whole one does, and then the later choices.
    bool isNewer(UserInfo? copy, bool isCopyPartial, UserInfo local) => copy is not null
        && (copy.Version, !isCopyPartial, copy.Choices).CompareTo((local.Version, !isPartial, local.Choices)) > 0;

    void markSoulDisk() => (IsEvilSoulDiskEnd, IsEvilSoulDiskEndPassGame) = (info.IsSeverEvilSoulDiskEnd, info.IsServerEvilSoulDiskEndPassGame);

    /// Without waiting: the local save counts at once, the copy when it comes. Without one the player is asked to go on with the local save.
    public void Load()
    {
        IsLoadComplete = false;
        string account = SDKController.Instance.OpenID;
        saveAgain();
        take(readLocal(account), account);
        log("LLLLLLLLLLLLLLLLLLLLLLLL Load Local {0}", SaveJson.Write(info));
        KorraController.Instance.LoadRemoteData(OnLoadRemoteCallback);
        markSoulDisk();
    }

    void OnLoadRemoteCallback(bool isSuccess, string result)
    {
        log("LoadRemoteData Callback! isSuccess {0}, result.Length:{1}", isSuccess, result.Length);
        if (isSuccess) takeNewer(info, owner);
        else UI_CommonTips.Ask(Words.TIPS_TITLE, Words.LOAD_REMOTE_FAILED, Words.BUTTON_SURE, () => takeNewer(info, owner));
    }

    /// For a scene that is opened directly, without hub and sign-in.
    public void LoadLocalOnly()
    {
        string account = SDKController.Instance.OpenID;
        if (userInfo is null) take(readLocal(account), account);
    }

    /// What the game service has, as far as it is known. A copy that cannot be read whole is put aside, since the next save replaces it.
    UserInfo? readCopy(string account, out bool isPartial)
    {
        string text = KorraController.Instance.RemoteData;
        var copy = readRemote(text, out isPartial);
        if (text.Length > 0 && (copy is null || isPartial)) putAside(fileOf(account) + ".cloud", text: text);
        return copy;
    }

    internal static UserInfo? readRemote(string text, out bool isPartial)
    {
        isPartial = false;
        try
        {
            return text.Length > 0 ? salvage<UserInfo>(text, "remote data", out isPartial) : null;
        }
        catch (InvalidDataException fault)
        {
            App.Current.Journal.Error("Read remote data error! remote result:" + text);
            App.Current.Journal.Fault(fault);
            return null;
        }
    }

    void take(UserInfo loaded, string account)
    {
        (userInfo, owner) = (loaded, account);
        string before = SaveJson.Write(loaded);
        if (loaded.fitToGame()) putAside(fileOf(account) + ".unfit", text: before);
        HeroSkillDataDic = [];
        foreach (var data in loaded.HeroSkillDatas)
            if (config.SkillConfigs?.Any(skill => skill.SkillType == data.SkillType) != false) HeroSkillDataDic[data.SkillType] = data;
    }

    // ---- saving

    /// With a new version after progress. The local file first, then the copy at the game service, unless another machine has gone further.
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

    public void SaveChoice()
    {
        info.Choices++;
        Save(false);
    }

    /// At every fire.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) Save(false);
        return false;
    }

    public KorraController.Upload SaveToServer() => KorraController.Instance.FlushRemoteDataForce(Utils.SerializeToByteArray(info)!);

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
                take(fresh, owner);
                writeSave(text);
            }
            else // the copy may be gone all the same, and must not count as newer
            {
                info.Version = Math.Max(info.Version, fresh.Version + 1);
                writeSave(SaveJson.Write(info));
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
