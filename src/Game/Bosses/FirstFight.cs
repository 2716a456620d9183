namespace Vorlane;

/// <summary>Remembers in the save which bosses the player has already met in this playthrough.</summary>
static class FirstFight
{
    /// <summary>
    /// Returns true the first time it is called with this name in a playthrough, and false until the next playthrough begins.
    /// boss: the name of the boss's class.
    /// </summary>
    public static bool TryBegin(string boss)
    {
        int key = PersistentId.Hash(boss);
        if (UserDataManager.Instance.CheckTaskHasBeenRun(key)) return false;
        UserDataManager.Instance.MaskTaskBeRun(key);
        return true;
    }
}
