using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;
using static Vorlane.UserDataManager;

namespace Vorlane;

/// <summary>Adds what the player gains to the save, and collects it to be shown at the end of the current section of the level.</summary>
public sealed class CollectionDataJudge : ApplicationSingleton<CollectionDataJudge>, IOutlivesScenes
{
    /// <summary>A gain as the interface shows it: with an image, or with the portrait of the creature or place that subject describes.</summary>
    public readonly record struct CollectionGainInfo(string Name, string explain, string gainDesc, ImageAsset? image,
        DataAsset? subject, collectType type)
    {
        public enum collectType { soul, soulSoulPowerOpen, soulSoulDiskOpen, talisman, fragment }
    }

    readonly List<CollectionGainInfo> curLevelCollections = [], levelCacheGainCollections = [];
    EventHelper? eventHelper;

    /// <summary>All gains since the last rest that getAndClearGainCollections has returned.</summary>
    public IReadOnlyList<CollectionGainInfo> LevelCacheGainCollections => levelCacheGainCollections;

    static UserDataManager save => UserDataManager.Instance;
    static ConfigManager config => ConfigManager.Instance;

    // Each level scene has its own event bus.
    public void RegisterEvents()
    {
        eventHelper?.removeAllListener();
        eventHelper = new EventHelper();
        eventHelper.addListener(CommonEvent.ID.onLevelStart, onLevelStart);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        eventHelper?.removeAllListener();
    }

    bool onLevelStart(CommonEvent eventObj)
    {
        curLevelCollections.Clear();
        return false;
    }

    /// <summary>Returns the gains that haven't been shown to the player yet. They count as shown afterwards.</summary>
    public List<CollectionGainInfo> getAndClearGainCollections()
    {
        List<CollectionGainInfo> gained = [.. curLevelCollections];
        levelCacheGainCollections.AddRange(gained);
        curLevelCollections.Clear();
        return gained;
    }

    /// <summary>Forgets all gains, whether they were shown or not. The save keeps them.</summary>
    public void clearDataCache()
    {
        curLevelCollections.Clear();
        levelCacheGainCollections.Clear();
    }

    void add(string name, string explain, collectType type, string gainDesc = "", ImageAsset? image = null, DataAsset? subject = null) =>
        curLevelCollections.Add(new(name, explain, gainDesc, image, subject, type));

    // ---- gains

    /// <summary>Counts a defeated enemy in the save, and shows the first one of each type as a gain.</summary>
    public void killEnemy(BaseActor actor)
    {
        if (actor is BaseEnemy enemy) gainTypeInfo(enemy.getType());
    }

    /// <summary>Counts a defeated enemy or a meeting with a character in the save, and shows the first one of each type as a gain.</summary>
    public void gainTypeInfo(EnemyType enemyType)
    {
        save.addAndJudgeEnemyData(enemyType); // its result says gainSenior instead of gain if the first one unlocks all details
        if (save.GetEnemyKilledNum(enemyType.ToString()) == 1 && config.GetEnemyConfig(enemyType) is { } known)
            add(known.Name, Words.NewCreature, collectType.fragment, subject: known);
    }

    /// <summary>Gives the player a sword soul, unless the maximum is reached.</summary>
    public void gainSwordSoul()
    {
        if (save.SwordSoulIsMax()) return;
        eventHelper?.fireEventImmediately(CommonEvent.ID.OnGetSwordSoul, 1); // saved before the script records that the soul was found
        add(Words.SwordSoulTitle, Words.SwordSoulExplain, collectType.soul);
    }

    /// <summary>Only shows that sword souls or the soul disk were unlocked. An event unlocks them.</summary>
    public void unLockSwordSoul(collectType kind) => add(Words.UnlockTitle, Words.UnlockExplain, kind);

    public void gainRegionStory(string storyId)
    {
        if (save.addAndJudgeChapterStory(storyId) == GainType.gain && config.GetChapterStoryConfig(storyId) is { } story)
            addStory(story, Words.NewRegion);
    }

    public void gainFragmentStory(string storyId)
    {
        if (save.addAndJudgeFragmentStory(storyId) == GainType.gain && config.GetFragmentStoryConfig(storyId) is { } story)
            addStory(story, Words.NewFragment);
    }

    void addStory(StoryConfig story, string explain) => add(story.Title, explain, collectType.fragment, story.LockDescription, subject: story);

    public void gainTalisman(TalismanType talismanType)
    {
        if (save.GetTalismanData(talismanType) is not null) return; // the level is played again
        if (config.GetTalismanConfig(talismanType) is { } talisman)
            add(talisman.Name, Words.NewTalisman, collectType.talisman, image: talisman.GetSprite(0));
        save.UnlockTalisman(talismanType);
    }

    public void gainTalismanSlot(ImageAsset? image)
    {
        if (save.EquipSlotNum >= MostTalismanSlots) return;
        add(Words.TalismanSlotTitle, Words.TalismanSlotExplain, collectType.talisman, image: image);
        save.EquipSlotNum++;
    }
}
