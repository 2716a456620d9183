namespace Vorlane;

/// Bosses show themselves the same way to all who meet them for the first time.
static class FirstFight
{
    /// True once in a save for each boss.
    public static bool Begins(string boss)
    {
        int key = PersistentId.Hash(boss);
        if (UserDataManager.Instance.CheckTaskHasBeenRun(key)) return false;
        UserDataManager.Instance.MaskTaskBeRun(key);
        return true;
    }
}
