using static Vorlane.CollectionDataJudge.CollectionGainInfo;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// Steps of the script that open the realm of sword souls, and the soul disk.
public sealed class UnlockSkillEvent : Component
{
    readonly EventHelper eventHelper = new();

    public void unlockLevel1(DirectorTask task) => unlock(task, ID.OnUnlockSwordSoul, EnemyType.NPC_SwordSoul, collectType.soulSoulPowerOpen);
    public void unlockLevel2(DirectorTask task) => unlock(task, ID.OnUnlockSoulDisk, EnemyType.NPC_Juhunpan, collectType.soulSoulDiskOpen);

    void unlock(DirectorTask task, ID opened, EnemyType teacher, collectType gain)
    {
        eventHelper.fireEvent(opened);
        CollectionDataJudge.Instance.gainTypeInfo(teacher);
        CollectionDataJudge.Instance.unLockSwordSoul(gain);
        task.onSubTaskComplete();
    }
}
