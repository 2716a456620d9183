namespace Vorlane;

// This part loads the banks of sounds that a scene needs. Levels load only the ambience of their own chapter.
public sealed partial class SoundController
{
    // Seconds before banks that the scene doesn't need are unloaded, so that their last sounds can fade.
    const float UntilUnload = 1.7f;

    const string BANK_UI = "UI", BANK_ACTION = "Action", BANK_MONSTER = "Monster", BANK_MUSIC = "Musics", BANK_SKILL = "Skills", BANK_VO = "VO";
    const string BANK_C1_AMB = "C1_Amb", BANK_C2_AMB = "C2_Amb", BANK_C3_AMB = "C3_Amb", BANK_C4_AMB = "C4_Amb";
    const string BANK_MAIN_AMB = "Main_Amb", BANK_SHARED_AMB = "Shared_Amb";

    static readonly string[] BankInHall = [BANK_UI, BANK_MAIN_AMB, BANK_MUSIC];
    static readonly string[] BankInGame =
        [BANK_UI, BANK_ACTION, BANK_C1_AMB, BANK_C2_AMB, BANK_C3_AMB, BANK_C4_AMB, BANK_SHARED_AMB, BANK_MONSTER, BANK_MUSIC, BANK_SKILL, BANK_VO];

    readonly HashSet<string> loadedBanks = [];     // including those that are still loading
    readonly List<string> loadedBankNames = [];    // those that the scene needs
    LoadOperation? ambBank;

    /// <summary>
    /// Routine that loads the sound banks for the hub and fades out the old scene's sounds. The routine ends before the banks are
    /// loaded: use CoWaitLoadComplete to wait for them. Banks that the hub doesn't need are unloaded a moment later.
    /// </summary>
    public IEnumerator<Wait> CoLoadHallBanks() => CoLoadBanks(BankInHall);

    /// <summary>
    /// Routine that starts to load the sound banks for the current level and fades out the old scene's sounds. Banks that the
    /// level doesn't need are unloaded 1.7 seconds later. CoWaitLoadComplete waits until loading has finished.
    /// </summary>
    public IEnumerator<Wait> CoLoadSoundBanks()
    {
        string own = $"C{(int)GameManager.Instance.CurJumpLevel.ChapterType + 1}_Amb";
        return CoLoadBanks(BankInGame.Where(bank => !IsOfChapter(bank) || bank == own));
    }

    static bool IsOfChapter(string bank) => bank.StartsWith('C');

    IEnumerator<Wait> CoLoadBanks(IEnumerable<string> banks)
    {
        loadedBankNames.Clear();
        foreach (string bank in banks)
        {
            loadedBankNames.Add(bank);
            if (!loadedBanks.Add(bank)) continue;
            App.Current.Journal.Info("Load Bank : " + bank);
            var operation = App.Current.Sound.LoadBank(bank);
            if (IsOfChapter(bank)) ambBank = operation;
        }
        yield return Wait.Frame;
        App.Current.Sound.StopSoundsWithoutObject();
        StartRoutine(CoUnloadOthers());
    }

    IEnumerator<Wait> CoUnloadOthers()
    {
        yield return Wait.Seconds(UntilUnload);
        foreach (string bank in loadedBanks.Except(loadedBankNames).ToArray())
        {
            loadedBanks.Remove(bank);
            App.Current.Sound.UnloadBank(bank);
            App.Current.Journal.Info("Unload bank : " + bank);
        }
    }

    /// <summary>
    /// Routine that fades out all sounds except the background music, and unloads all sound banks. Sounds that are played later
    /// can still be heard.
    /// </summary>
    public static IEnumerator<Wait> CoUnloadBanks()
    {
        var (sound, own) = (App.Current.Sound, Instance);
        sound.StopSoundsWithoutObject();
        foreach (string bank in own.loadedBanks) sound.UnloadBank(bank);
        yield return Wait.Frame;
        own.loadedBanks.Clear();
        own.loadedBankNames.Clear();
        yield return Wait.Frame;
    }

    /// <summary>Routine that ends when all requested sound banks are loaded.</summary>
    public static IEnumerator<Wait> CoWaitLoadComplete()
    {
        yield return Wait.Until(static () => App.Current.Sound.BanksPending == 0);
    }

    /// <summary>Routine that starts the ambience of the current chapter as soon as its sound bank is loaded.</summary>
    public IEnumerator<Wait> OnSceneLoaded()
    {
        yield return Wait.Frame;
        if (ambBank is { IsPending: true }) yield return ambBank;
        currentChapterIndex = Enum.GetName(GameManager.Instance.CurJumpLevel.ChapterType)![^1..];
        PlayAMB();
    }
}
