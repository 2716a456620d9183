namespace Vorlane;

/// <summary>
/// Gives the player a sword soul, a story, a talisman or a slot for talismans: always, only if all enemies are dead, or only if
/// the hero wasn't hurt in the fight.
/// </summary>
public sealed class CollectionsTask : BaseTask
{
    /// <summary>What the player gets.</summary>
    public enum CollectionType { swordSoul, regionStory, fragmentStory, talisman, talismanSlot }

    /// <summary>When the player gets it: always, only if all enemies of the level are dead, or only if the hero wasn't hurt in the fight.</summary>
    public enum GainType { direct, killAllEnemy, heroNoHurt }

    /// <summary>ID of the story that the player gets together with the last talisman.</summary>
    const string StoryOfAllTalismans = "God_5";

    [Authored(Main = true)] readonly CollectionType colltype;
    [Authored] readonly GainType Gaintype;
    [Authored] readonly string storyId = "";
    [Authored] readonly TalismanType _TalismanType;
    [Authored] readonly ImageAsset? _TalismanSlotImage;

    /// <summary>
    /// True if the task gives a sword soul or a slot for talismans. The save then remembers the task, so that the player gets the
    /// gain only once per playthrough. Stories and talismans don't need that, because nobody can own the same one twice.
    /// </summary>
    public bool isOnce => colltype is CollectionType.swordSoul or CollectionType.talismanSlot;

    static CollectionDataJudge judge => CollectionDataJudge.Instance;
    static UserDataManager save => UserDataManager.Instance;

    /// <summary>Gives the gain if its condition is met, and continues at once. A soul or a slot is given only once per playthrough.</summary>
    public override void doTask()
    {
        bool isEarned = Gaintype switch
        {
            GainType.killAllEnemy => level.levelManager.allLevelEnemyDie(),
            GainType.heroNoHurt => hero?.isFightNoHurt() == true,
            _ => true,
        };
        if (isEarned) gainCollection();
        taskFinished();
    }

    void gainCollection()
    {
        switch (colltype)
        {
            case CollectionType.swordSoul when !save.CheckTaskHasBeenRun(ID):
                judge.gainSwordSoul();
                save.MaskTaskBeRun(ID);
                break;
            case CollectionType.regionStory or CollectionType.fragmentStory when storyId.Length == 0:
                App.Current.Journal.Error(StringHelper.Format("获得收集物没有配置对应的故事ID！collectType : {0}  JumpLevel:{1}", colltype,
                    GameManager.Instance.CurJumpLevel));
                break;
            case CollectionType.regionStory: judge.gainRegionStory(storyId); break;
            case CollectionType.fragmentStory: judge.gainFragmentStory(storyId); break;
            case CollectionType.talisman:
                judge.gainTalisman(_TalismanType);
                if (save.IsUnlockAllTalisman()) judge.gainFragmentStory(StoryOfAllTalismans);
                break;
            case CollectionType.talismanSlot when !save.CheckTaskHasBeenRun(ID):
                judge.gainTalismanSlot(_TalismanSlotImage);
                save.MaskTaskBeRun(ID);
                break;
        }
    }
}
