namespace Vorlane.Tests;

/// A bot that also does what players do between their strokes: it takes potions, spends its souls and wears talismans before each level,
/// and may have learned one great skill.
public sealed class Person(App app, uint seed) : Bot(app, seed)
{
    static readonly HeroSkillType[] all =
        [HeroSkillType.lightSwordStream, HeroSkillType.lightSwordWave, HeroSkillType.heavySwordStream, HeroSkillType.heavySwordWave];

    enum Move { None, Taken, Done }

    Move move;
    int wait;

    public bool Spends { get; init; }

    /// The only skill that it buys and uses beside its strokes.
    public HeroSkillType Art { get; init; }

    public bool Insists { get; init; }
    protected override bool GoesBack => !Insists && base.GoesBack;

    protected override bool LikesHeavy => Art == HeroSkillType.heavySwordStream;
    bool isUltima => Art is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;
    bool isShield => Art == HeroSkillType.heavySwordWave;

    /// The cheapest slots first.
    public void Spend()
    {
        if (!Spends || HeroSkillManager.Instance is not { HasInit: true } skills) return;
        var user = UserDataManager.Instance;
        if (isUltima && user.IsUnlockSoulDisk) user.SetSoulDiskActive();
        for (int level = 0; level < 4; level++)
            foreach (var type in WantedAt(level))
                if (ConfigManager.Instance.GetSkillConfig(type)!.SkillLevelConfigs.ElementAtOrDefault(level)?.UpgradeSwordSoulNum <= user.SwordSoul
                    && skills.GetHeroSkillItemData(type, level) is { SwordSoulNum: 0 })
                    skills.SkillAddSwordSoul(type, level);
        int slot = 0;
        foreach (var talisman in user.TalismanDatas.ToArray())
            if (slot < user.EquipSlotNum) user.UpdateEquipTalisman(talisman.TalismanType, slot++);
    }

    /// The first souls that are found open both streams by themselves.
    HeroSkillType[] WantedAt(int level) => Art == HeroSkillType.none ? all
        : level > 0 ? [Art] : [HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream, Art];

    protected override Vector2? FindTarget()
    {
        var game = GamePlay.instance!;
        bool isHurt = game.hero is { } she && she.curHealth < she.MaxHealth / 2;
        if (!isHurt || Wild) return base.FindTarget();
        var potions = InView(game.propsManager.getPropsSet().Where(static thing => thing is HealthProps { canBeAimingAt: true }));
        return potions is [var potion, ..] && dice.Chance(.5f) ? potion : base.FindTarget();
    }

    /// Takes the skill in hand, gathers it, and goes back to its strokes.
    protected override bool UseArt()
    {
        if (!isUltima && !isShield && Art != HeroSkillType.lightSwordWave || HeroSkillManager.Instance is not { } skills) return false;
        if (--wait > 0) return true;
        switch (move)
        {
            case Move.None:
                if (!IsTimeFor(skills)) return false;
                take(Art, Move.Taken);
                return true;
            case Move.Taken:
                Gather();
                (move, wait) = (Move.Done, 10);
                return true;
            default:
                if (isUltima && skills.isAttacking()) return true;
                take(HeroSkillType.lightSwordStream, Move.None);
                return true;
        }
    }

    /// For a shield when somebody is about to strike and none stands, for a wave every other time, and for an ultimate once there is much energy.
    bool IsTimeFor(HeroSkillManager skills)
    {
        var enemies = GamePlay.instance!.enemyManager.getEnemySet();
        int energy = isShield ? 1 : isUltima ? 4 : 2;
        bool isTime = isShield ? !GamePlay.instance.hero!.HasShield() && GamePlay.instance.metronome.rest > .35f
            && enemies.Any(static enemy => enemy.Object.GetInChildren<StatusBar>() is not null) : isUltima || dice.Chance(.5f);
        return isTime && skills.GetSkillLatestLevel(Art) > 0 && enemies.Any(static enemy => enemy.canBeAimingAt)
            && skills.IsCanUseSkill(Art, energy) == SkillAvailableResult.Usable;
    }

    /// An ultimate is led to and fro over an enemy. The dome of a shield closes as the blow comes.
    void Gather()
    {
        var beat = GamePlay.instance!.metronome;
        if (isShield) Draw(18, beat.secondsLeft, [PlaceOf(GamePlay.instance.hero!) + new Vector2(3, 6)]);
        else if (FindTarget() is not { } enemy) return;
        else if (isUltima) Draw(30, .1f, [enemy, .. Enumerable.Range(0, 8).Select(i => enemy + new Vector2(i % 2 == 0 ? 9 : -9, 0)), enemy]);
        else Draw(18, 1.1f, [enemy]);
    }

    void take(HeroSkillType skill, Move next)
    {
        new EventHelper().fireEvent(CommonEvent.ID.onHeroSkillSwitch, skill);
        (move, wait) = (next, 4);
    }
}
