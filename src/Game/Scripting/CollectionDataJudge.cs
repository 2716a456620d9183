using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.CollectionDataJudge.CollectionGainInfo;
using static Vorlane.UserDataManager;

namespace Vorlane;

/// <summary>
/// Gives the player souls, stories and talismans: adds them to the save, and lists them to be shown at the end of the current
/// section of the level.
/// </summary>
public sealed class CollectionDataJudge : ApplicationSingleton<CollectionDataJudge>, IOutlivesScenes
{
    /// <summary>
    /// Something that the player has gained, as the interface shows it. Name: its name. explain: a line that explains it.
    /// gainDesc: a further text, only for stories. image: the picture beside the texts. subject: a creature or place that is
    /// drawn there instead of a picture, or null. type: the kind of gain.
    /// </summary>
    public readonly record struct CollectionGainInfo(string Name, string explain, string gainDesc, ImageAsset? image,
        DataAsset? subject, collectType type)
    {
        /// <summary>
        /// What the player has gained. soul: a sword soul. soulSoulPowerOpen: he can use sword souls from now on.
        /// soulSoulDiskOpen: he can use the soul disk from now on. talisman: a talisman or a slot for one. fragment: a story, or
        /// the first encounter with a kind of creature.
        /// </summary>
        public enum collectType { soul, soulSoulPowerOpen, soulSoulDiskOpen, talisman, fragment }
    }

    readonly List<CollectionGainInfo> curLevelCollections = [], levelCacheGainCollections = [];
    EventHelper? eventHelper;

    /// <summary>Despite its name, the gains that the player has already been shown since his last rest at a campfire.</summary>
    public IReadOnlyList<CollectionGainInfo> LevelCacheGainCollections => levelCacheGainCollections;

    static UserDataManager save => UserDataManager.Instance;
    static ConfigManager config => ConfigManager.Instance;

    /// <summary>
    /// Subscribes to the events of the level scene. Call this in each new scene. Gains that weren't shown before the next level
    /// starts are never shown, but the save keeps them.
    /// </summary>
    public void RegisterEvents()
    {
        // Each level scene has its own event bus.
        eventHelper?.removeAllListener();
        eventHelper = new EventHelper();
        eventHelper.addListener(CommonEvent.ID.onLevelStart, onLevelStart);
    }

    /// <summary>Stops listening to the events of the level scene.</summary>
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

    /// <summary>Empties the lists of gains, whether they were shown or not. The save keeps the gains.</summary>
    public void clearDataCache()
    {
        curLevelCollections.Clear();
        levelCacheGainCollections.Clear();
    }

    void add(string name, string explain, collectType type, string gainDesc = "", ImageAsset? image = null, DataAsset? subject = null) =>
        curLevelCollections.Add(new(name, explain, gainDesc, image, subject, type));

    // ---- gains

    /// <summary>
    /// Counts a defeated enemy in the save. The first one of each type is listed as a gain. Actors that aren't enemies are
    /// ignored.
    /// </summary>
    public void killEnemy(BaseActor actor)
    {
        if (actor is BaseEnemy enemy) gainTypeInfo(enemy.getType());
    }

    /// <summary>Counts a defeated enemy, or a meeting with a character, in the save. The first one of each type is listed as a gain.</summary>
    public void gainTypeInfo(EnemyType enemyType)
    {
        save.addAndJudgeEnemyData(enemyType); // its result says gainSenior instead of gain if the first one unlocks all details
        if (save.GetEnemyKilledNum(enemyType.ToString()) == 1 && config.GetEnemyConfig(enemyType) is { } known)
            add(known.Name, Words.NewCreature, collectType.fragment, subject: known);
    }

    /// <summary>Gives the player a sword soul, with which skills are bought, unless the maximum is reached.</summary>
    public void gainSwordSoul()
    {
        if (save.SwordSoulIsMax()) return;
        eventHelper?.fireEventImmediately(CommonEvent.ID.OnGetSwordSoul, 1); // saved before the script records that the soul was found
        add(Words.SwordSoulTitle, Words.SwordSoulExplain, collectType.soul);
    }

    /// <summary>
    /// Despite its name, unlocks nothing. Only adds a message to the gains that are shown to the player: that he can now use
    /// sword souls (soulSoulPowerOpen) or the soul disk (soulSoulDiskOpen).
    /// </summary>
    public void unLockSwordSoul(collectType kind) => add(Words.UnlockTitle, Words.UnlockExplain, kind);

    /// <summary>Adds the story of a region to the player's collection, and lists it as a gain. Does nothing if the player has it already.</summary>
    public void gainRegionStory(string storyId)
    {
        if (save.addAndJudgeChapterStory(storyId) == GainType.gain && config.GetChapterStoryConfig(storyId) is { } story)
            addStory(story, Words.NewRegion);
    }

    /// <summary>
    /// Adds the story of a found object to the player's collection, and lists it as a gain. Does nothing if the player has it
    /// already.
    /// </summary>
    public void gainFragmentStory(string storyId)
    {
        if (save.addAndJudgeFragmentStory(storyId) == GainType.gain && config.GetFragmentStoryConfig(storyId) is { } story)
            addStory(story, Words.NewFragment);
    }

    void addStory(StoryConfig story, string explain) => add(story.Title, explain, collectType.fragment, story.LockDescription, subject: story);

    /// <summary>Gives the player a talisman, and lists it as a gain. Does nothing if the player has it already.</summary>
    public void gainTalisman(TalismanType talismanType)
    {
        if (save.GetTalismanData(talismanType) is not null) return; // the level is played again
        if (config.GetTalismanConfig(talismanType) is { } talisman)
            add(talisman.Name, Words.NewTalisman, collectType.talisman, image: talisman.GetSprite(0));
        save.UnlockTalisman(talismanType);
    }

    /// <summary>Gives the player another slot for talismans, unless the maximum is reached. The image is shown with the gain.</summary>
    public void gainTalismanSlot(ImageAsset? image)
    {
        if (save.EquipSlotNum >= MaxTalismanSlots) return;
        add(Words.TalismanSlotTitle, Words.TalismanSlotExplain, collectType.talisman, image: image);
        save.EquipSlotNum++;
    }
}
