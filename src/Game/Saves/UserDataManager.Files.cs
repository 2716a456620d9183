using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// The settings, and how the player's files are read and written.
/// What cannot be read is put aside, what cannot be written costs only itself: he hears of both.
public sealed partial class UserDataManager
{
    const string SettingName = "Setting.data";
    const float TipTime = 4;
    const int MostNamed = 10;

    readonly SortedSet<string> broken = []; // what the player has to hear of once he can read it
    readonly HashSet<string> unread = [];   // files that could not be read nor put aside so far
    string? lostFile;                       // the player has read that it is not saved
    bool isSaved = true;                    // the disk has all of it, or is taking it
    (string Name, Task Write)? saving;      // the last save, until the disk has said what has become of it
    string keptSetting = "";                // as the disk has it, or is taking it
    Task? savingSetting;

    public SettingConfig SettingConfig { get; private set; } = new();

    void LoadSetting()
    {
        SettingConfig = readFile<SettingConfig>(SettingName, out bool isPartial) ?? SettingConfig;
        keptSetting = SaveJson.Write(SettingConfig);
        if (isPartial) SaveSetting(); // or each start would put another copy aside
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "LoadSetting");
    }

    public void SaveSetting()
    {
        keptSetting = SaveJson.Write(SettingConfig);
        savingSetting = write(SettingName, keptSetting);
    }

    public void ResetSetting() => SettingConfig.Reset();

    // ---- reading

    /// What the disk has not taken yet is newer than what it has.
    UserInfo readLocal(string account) =>
        !isSaved && account == owner ? info : readFile<UserInfo>(fileOf(account), out isPartial) ?? new UserInfo();

    /// Where only some of it is wrong the rest is kept, and a copy of the whole.
    T? readFile<T>(string name, out bool isPartial) where T : class
    {
        isPartial = false;
        try
        {
            string text = FileHelper.ReadPersistent(name);
            if (text.Length == 0) return null;
            var read = salvage<T>(text, typeof(T).Name, out isPartial);
            if (isPartial)
            {
                putAside(name, keeps: true);
                broken.Add(wordFor(name));
            }
            return read;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error($"The {typeof(T).Name} cannot be read and is put aside: {fault.Message.Replace(name, "…")}");
            if (!putAside(name)) unread.Add(name);
            broken.Add(wordFor(name));
            return null;
        }
    }

    /// All of it that can be read.
    static T salvage<T>(string text, string what, out bool isPartial)
    {
        List<string> losses = [];
        var read = (T)SaveJson.Read(text, typeof(T), losses);
        isPartial = losses.Count > 0;
        if (isPartial) App.Current.Journal.Error($"Some of the {what} cannot be read and was lost: {string.Join(' ', losses.Take(MostNamed))}");
        return read;
    }

    static string wordFor(string name) => name == SettingName ? Words.SETTINGS : Words.SAVE;

    /// Also a text that is no file yet.
    static bool putAside(string name, bool keeps = false, string? text = null)
    {
        try
        {
            if (text is not null) FileHelper.WritePersistent(name, text);
            FileHelper.PutAside(name, keeps);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error("It could not be put aside: " + fault.Message.Replace(name, "…"));
            return false;
        }
    }

    void tellBroken()
    {
        if (broken.Count == 0 || App.Current.Find<UIPanelManager>() is null) return;
        UI_CommonTips.Ask(Words.TIPS_TITLE, StringHelper.Format(Words.DATA_BROKEN_TIPS, string.Join('和', broken)), Words.BUTTON_SURE);
        broken.Clear();
    }

    // ---- writing

    /// A save counts skills and scenes as the tables do: while one of these is faulty, what is missing there would be lost here as well.
    void writeSave(string text)
    {
        string name = fileOf(owner);
        if (!config.AreTablesFaulty) (isSaved, saving) = (true, (name, write(name, text)));
        else
        {
            App.Current.Journal.Error("Nothing is saved while a table of skills or scenes is faulty.");
            if (lostFile is null) tell(name, Words.GAME_BROKEN_TIPS);
        }
    }

    /// No frame waits for the disk.
    protected override void Update()
    {
        if (saving?.Write.IsCompleted == true) endSave();
        if (savingSetting?.IsCompleted == true) endSetting();
    }

    void endSave()
    {
        if (saving is not { } last) return;
        saving = null;
        if (!isWritten(last.Name, last.Write)) isSaved = false;
        else NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", $"Save Data Success! DataName:  Version:{info.Version}");
    }

    void endSetting()
    {
        if (savingSetting is not { } last) return;
        savingSetting = null;
        if (!isWritten(SettingName, last)) keptSetting = "";
    }

    /// As she leaves, comes back or signs in anew: the disk was full, or she has reached a fire and gained nothing since.
    void saveAgain()
    {
        endSave();
        if (isSaved) return;
        writeSave(SaveJson.Write(info));
        endSave();
    }

    async Task write(string name, string text)
    {
        if (unread.Contains(name)) FileHelper.PutAside(name);
        unread.Remove(name);
        await FileHelper.WriteLater(name, text).ConfigureAwait(false);
    }

    /// A full disk costs what was to be written, not the game: the player hears of it once, and again when it is over.
    /// The name may hold the account's id, so it is told to nobody.
    bool isWritten(string name, Task write)
    {
        try
        {
            write.GetAwaiter().GetResult();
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
}
