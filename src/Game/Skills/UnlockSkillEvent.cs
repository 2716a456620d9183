using static Vorlane.CollectionDataJudge.CollectionGainInfo;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Steps of a level's script that unlock sword souls, which improve skills, and the soul disk, which ultimate skills need.</summary>
public sealed class UnlockSkillEvent : Component
{
    readonly EventHelper eventHelper = new();

    /// <summary>Unlocks sword souls, with which the player improves skills, and completes the step.</summary>
    public void unlockLevel1(DirectorTask task) => unlock(task, ID.OnUnlockSwordSoul, EnemyType.NPC_SwordSoul, collectType.soulSoulPowerOpen);

    /// <summary>Unlocks the soul disk, which the ultimate skills need, and completes the step.</summary>
    public void unlockLevel2(DirectorTask task) => unlock(task, ID.OnUnlockSoulDisk, EnemyType.NPC_Juhunpan, collectType.soulSoulDiskOpen);

    void unlock(DirectorTask task, ID opened, EnemyType teacher, collectType gain)
    {
        eventHelper.fireEvent(opened);
        CollectionDataJudge.Instance.gainTypeInfo(teacher);
        CollectionDataJudge.Instance.unLockSwordSoul(gain);
        task.onSubTaskComplete();
    }
}
