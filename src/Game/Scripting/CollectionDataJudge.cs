using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;
using static Vorlane.UserDataManager;

namespace Vorlane;

/// Writes what the player gains into the save, and keeps it to be shown at the end of the stretch.
public sealed class CollectionDataJudge : ApplicationSingleton<CollectionDataJudge>, IOutlivesScenes
{
    /// A gain as the interface shows it: with a picture, or with the portrait of a creature or place.
    public readonly record struct CollectionGainInfo(string Name, string explain, string gainDesc, Picture? image,
        DataAsset? subject, collectType type)
    {
        public enum collectType { soul, soulSoulPowerOpen, soulSoulDiskOpen, talisman, fragment }
    }

    readonly List<CollectionGainInfo> curLevelCollections = [], levelCacheGainCollections = [];
    EventHelper? eventHelper;

    /// All that was handed out since the last rest.
    public IReadOnlyList<CollectionGainInfo> LevelCacheGainCollections => levelCacheGainCollections;

    static UserDataManager save => UserDataManager.Instance;
    static ConfigManager config => ConfigManager.Instance;

    /// Each level scene has a bus of its own.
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

    public List<CollectionGainInfo> getAndClearGainCollections()
    {
        List<CollectionGainInfo> gained = [.. curLevelCollections];
        levelCacheGainCollections.AddRange(gained);
        curLevelCollections.Clear();
        return gained;
    }

    public void clearDataCache()
    {
        curLevelCollections.Clear();
        levelCacheGainCollections.Clear();
    }

    void add(string name, string explain, collectType type, string gainDesc = "", Picture? image = null, DataAsset? subject = null) =>
        curLevelCollections.Add(new(name, explain, gainDesc, image, subject, type));

    // ---- gains

    public void killEnemy(BaseActor actor)
    {
        if (actor is BaseEnemy enemy) gainTypeInfo(enemy.getType());
    }

    /// Only the first of a kind is news.
    public void gainTypeInfo(EnemyType enemyType)
    {
        save.addAndJudgeEnemyData(enemyType); // says nothing of a first one that opens the whole page
        if (save.GetEnemyKilledNum(enemyType.ToString()) == 1 && config.GetEnemyConfig(enemyType) is { } known)
            add(known.Name, Words.NewCreature, collectType.fragment, subject: known);
    }

    public void gainSwordSoul()
    {
        if (save.SwordSoulIsMax()) return;
        eventHelper?.fireEventImmediately(CommonEvent.ID.OnGetSwordSoul, 1); // saved before anybody notes that it was found
        add(Words.SwordSoulTitle, Words.SwordSoulExplain, collectType.soul);
    }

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

    public void gainTalismanSlot(Picture? image)
    {
        if (save.EquipSlotNum >= MostTalismanSlots) return;
        add(Words.TalismanSlotTitle, Words.TalismanSlotExplain, collectType.talisman, image: image);
        save.EquipSlotNum++;
    }
}
