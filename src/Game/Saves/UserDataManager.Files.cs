using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

// The part of UserDataManager for the settings, and for reading and writing the player's files. It tells the player of files that
// can't be read or written.
public sealed partial class UserDataManager
{
    const string SettingName = "Setting.data";
    const float TipTime = 4;
    const int MaxNamedLosses = 10;

    readonly SortedSet<string> damagedFiles = []; // words for damaged files, until the player can be told of them
    readonly HashSet<string> unreadableFiles = [];   // files that could neither be read nor put aside so far
    string? unsavedFile;                       // the file that the player knows isn't saved
    bool isSaved = true;                    // true if the disk has the current save, or is writing it
    (string Name, Task Write)? pendingSave;      // the last save, until its result is known
    string savedSettings = "";                // the settings as the disk has them, or is writing them
    Task? savingSetting;

    /// <summary>
    /// The player's settings. Changes are written to disk when SaveSetting is called, or at the latest when the player leaves the
    /// game's window.
    /// </summary>
    public SettingConfig SettingConfig { get; private set; } = new();

    void LoadSetting()
    {
        SettingConfig = readFile<SettingConfig>(SettingName, out bool isPartial) ?? SettingConfig;
        savedSettings = SaveJson.Write(SettingConfig);
        if (isPartial) SaveSetting(); // otherwise, each start would put another copy aside
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", "LoadSetting");
    }

    /// <summary>Writes the settings to their file, without blocking.</summary>
    public void SaveSetting()
    {
        savedSettings = SaveJson.Write(SettingConfig);
        savingSetting = write(SettingName, savedSettings);
    }

    /// <summary>Resets the settings without saving them. Only the values of the player's own picture quality are kept.</summary>
    public void ResetSetting() => SettingConfig.Reset();

    // ---- reading

    // A save that couldn't be written yet is newer than its file.
    UserInfo readLocal(string account) =>
        !isSaved && account == owner ? info : readFile<UserInfo>(fileOf(account), out isPartial) ?? new UserInfo();

    // If only parts can't be read, keeps the rest and puts a copy of the file aside.
    T? readFile<T>(string name, out bool isPartial) where T : class
    {
        isPartial = false;
        try
        {
            string text = FileHelper.ReadPersistent(name);
            if (text.Length == 0) return null;
            var read = readPartially<T>(text, typeof(T).Name, out isPartial);
            if (isPartial)
            {
                putAside(name, keeps: true);
                damagedFiles.Add(wordFor(name));
            }
            return read;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error($"The file with the {typeof(T).Name} can't be read and is renamed: {fault.Message.Replace(name, "…")}");
            if (!putAside(name)) unreadableFiles.Add(name);
            damagedFiles.Add(wordFor(name));
            return null;
        }
    }

    // Reads whatever can be read.
    static T readPartially<T>(string text, string name, out bool isPartial)
    {
        List<string> losses = [];
        var read = (T)SaveJson.Read(text, typeof(T), losses);
        isPartial = losses.Count > 0;
        if (isPartial) App.Current.Journal.Error($"Parts of the {name} can't be read and are lost: {string.Join(' ', losses.Take(MaxNamedLosses))}");
        return read;
    }

    static string wordFor(string name) => name == SettingName ? Words.SETTINGS : Words.SAVE;

    // Puts a file aside. If a text is given, it is written to the file first.
    static bool putAside(string name, bool keeps = false, string? text = null)
    {
        try
        {
            if (text is not null) FileHelper.WritePersistent(name, text);
            FileHelper.Quarantine(name, keeps);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error("The damaged file couldn't be kept under another name: " + fault.Message.Replace(name, "…"));
            return false;
        }
    }

    void reportDamagedFiles()
    {
        if (damagedFiles.Count == 0 || App.Current.Find<UIPanelManager>() is null) return;
        UI_CommonTips.Ask(Words.TIPS_TITLE, StringHelper.Format(Words.DATA_BROKEN_TIPS, string.Join('和', damagedFiles)), Words.BUTTON_SURE);
        damagedFiles.Clear();
    }

    // ---- writing

    // Saves refer to skills and scenes by index. While one of these tables is faulty, saving would lose the progress that belongs to missing records.
    void writeSave(string text)
    {
        string name = fileOf(owner);
        if (!config.AreTablesFaulty) (isSaved, pendingSave) = (true, (name, write(name, text)));
        else
        {
            App.Current.Journal.Error("The game isn't saved, because a table of skills or scenes has errors.");
            if (unsavedFile is null) notifyPlayer(name, Words.GAME_BROKEN_TIPS);
        }
    }

    /// <summary>
    /// Checks whether the last saves and settings were written to disk, which happens in the background. Tells the player if that
    /// has failed.
    /// </summary>
    protected override void Update()
    {
        if (pendingSave?.Write.IsCompleted == true) endSave();
        if (savingSetting?.IsCompleted == true) endSetting();
    }

    void endSave()
    {
        if (pendingSave is not { } last) return;
        pendingSave = null;
        if (!isWritten(last.Name, last.Write)) isSaved = false;
        else NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UserDataManager", $"Save Data Success! DataName:  Version:{info.Version}");
    }

    void endSetting()
    {
        if (savingSetting is not { } last) return;
        savingSetting = null;
        if (!isWritten(SettingName, last)) savedSettings = "";
    }

    // Writes the save if the last attempt failed, or if a rest level or a worn talisman isn't saved yet. Called when the game loses or
    // regains focus, when it ends, and before a save is loaded.
    void savePendingChanges()
    {
        endSave();
        if (isSaved) return;
        writeSave(SaveJson.Write(info));
        endSave();
    }

    async Task write(string name, string text)
    {
        if (unreadableFiles.Contains(name)) FileHelper.Quarantine(name);
        unreadableFiles.Remove(name);
        await FileHelper.WritePersistentAsync(name, text).ConfigureAwait(false);
    }

    // Returns false if writing failed. The player is told once, and again when it works. The file's name may hold the account's id, so no
    // message shows it.
    bool isWritten(string name, Task write)
    {
        try
        {
            write.GetAwaiter().GetResult();
            if (name == unsavedFile) notifyPlayer(null, Words.SAVE_SUCCESS_TIPS);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            string kind = name == SettingName ? nameof(SettingConfig) : nameof(UserInfo);
            App.Current.Journal.Error($"Save data error! {kind}:{fault.Message.Replace(name, "…")}");
            if (unsavedFile is null) notifyPlayer(name, Words.SAVE_FAIL_TIPS);
            return false;
        }
    }

    // If no message can be shown now, the next attempt to write reports again.
    void notifyPlayer(string? lost, string text)
    {
        if (App.Current.Find<UITipsManager>() is not { } tips) return;
        unsavedFile = lost;
        tips.ShowUITips(text, null, TipTime);
    }
}
