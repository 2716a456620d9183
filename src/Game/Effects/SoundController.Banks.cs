namespace Vorlane;

/// Which sounds are at hand: hub and levels each want their own, and a level only what is heard in its chapter.
public sealed partial class SoundController
{
    /// What a scene no longer wants may ring out first.
    const float UntilUnload = 1.7f;

    static readonly string[] BankInHall = ["UI", "Main_Amb", "Musics"];
    static readonly string[] BankInGame =
        ["UI", "Action", "C1_Amb", "C2_Amb", "C3_Amb", "C4_Amb", "Shared_Amb", "Monster", "Musics", "Skills", "VO"];

    readonly HashSet<string> _LoadedBanks = [];     // also those that still load
    readonly List<string> _LoadedBankNames = [];    // those that the scene wants
    Loading? _AMBBank;

    public IEnumerator<Wait> CoLoadHallBanks() => CoLoadBanks(BankInHall, BankInGame);

    public IEnumerator<Wait> CoLoadSoundBanks()
    {
        string own = $"C{(int)GameManager.Instance.CurJumpLevel.ChapterType + 1}_Amb";
        return CoLoadBanks(BankInGame.Where(bank => !IsOfChapter(bank) || bank == own), BankInHall);
    }

    static bool IsOfChapter(string bank) => bank.StartsWith('C');

    IEnumerator<Wait> CoLoadBanks(IEnumerable<string> wanted, string[] others)
    {
        _LoadedBankNames.Clear();
        foreach (string bank in wanted)
        {
            _LoadedBankNames.Add(bank);
            if (!_LoadedBanks.Add(bank)) continue;
            App.Current.Journal.Info("Load Bank : " + bank);
            var loading = App.Current.Sound.LoadBank(bank);
            if (IsOfChapter(bank)) _AMBBank = loading;
        }
        yield return Wait.Frame;
        App.Current.Sound.StopLoose();
        StartRoutine(CoUnloadBanks(others));
    }

    IEnumerator<Wait> CoUnloadBanks(string[] others)
    {
        yield return Wait.Seconds(UntilUnload);
        foreach (string bank in others)
        {
            if (_LoadedBankNames.Contains(bank) || !_LoadedBanks.Remove(bank)) continue;
            App.Current.Sound.UnloadBank(bank);
            App.Current.Journal.Info("Unload bank : " + bank);
        }
    }

    public static IEnumerator<Wait> CoWaitLoadComplete()
    {
        yield return Wait.Until(static () => App.Current.Sound.BanksPending == 0);
    }

    public IEnumerator<Wait> OnSceneLoaded()
    {
        yield return Wait.Frame;
        if (_AMBBank is { IsPending: true }) yield return _AMBBank;
        _CurrentChapterIndex = Enum.GetName(GameManager.Instance.CurJumpLevel.ChapterType)![^1..];
        PlayAMB();
    }
}
