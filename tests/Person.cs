namespace Vorlane.Tests;

/// A bot that also does what players do between their strokes: it takes potions, spends its souls and wears talismans before each level,
/// and may have learned one great skill.
public sealed class Person(App app, uint seed) : Bot(app, seed)
{
    static readonly HeroSkillType[] all =
        [HeroSkillType.lightSwordStream, HeroSkillType.lightSwordWave, HeroSkillType.heavySwordStream, HeroSkillType.heavySwordWave];

    /// Found souls open these by themselves.
    static readonly HeroSkillType[] streams = [HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream];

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

    /// The cheapest slots first.
    public void Spend()
    {
        if (!Spends || HeroSkillManager.Instance is not { HasInit: true } skills) return;
        var user = UserDataManager.Instance;
        if (isUltima && user.IsUnlockSoulDisk) user.SetSoulDiskActive();
        for (int level = 0; level < 4; level++)
            foreach (var type in Art == HeroSkillType.none ? all : level == 0 ? [.. streams, Art] : [Art])
                if (ConfigManager.Instance.GetSkillConfig(type)!.SkillLevelConfigs.ElementAtOrDefault(level)?.UpgradeSwordSoulNum <= user.SwordSoul
                    && skills.GetHeroSkillItemData(type, level) is { SwordSoulNum: 0 })
                    skills.SkillAddSwordSoul(type, level);
        int slot = 0;
        foreach (var talisman in user.TalismanDatas.ToArray())
            if (slot < user.EquipSlotNum) user.UpdateEquipTalisman(talisman.TalismanType, slot++);
    }

    protected override Vector2? FindTarget()
    {
        var game = GamePlay.instance!;
        bool isHurt = game.hero is { } she && she.curHealth < she.MaxHealth / 2;
        if (!isHurt || Wild) return base.FindTarget();
        var potions = InView(game.propsManager.getPropsSet().Where(static thing => thing is HealthProps { canBeAimingAt: true }));
        return potions is [var potion, ..] && dice.Chance(.5f) ? potion : base.FindTarget();
    }

    /// Takes the skill in hand, gathers it, and goes back to its strokes. A shield is raised when somebody is about to strike,
    /// a wave every other time there is energy, an ultimate to and fro over an enemy once there is enough of it.
    protected override bool UseArt()
    {
        bool isWave = Art is HeroSkillType.lightSwordWave or HeroSkillType.heavySwordWave;
        if (!isWave && !isUltima || HeroSkillManager.Instance is not { } skills) return false;
        if (--wait > 0) return true;
        var enemies = GamePlay.instance!.enemyManager.getEnemySet();
        var beat = GamePlay.instance.metronome;
        bool isShield = Art == HeroSkillType.heavySwordWave;
        switch (move)
        {
            case Move.None:
                bool isTime = isShield ? !GamePlay.instance.hero!.HasShield() && beat.rest > .35f
                    && enemies.Any(static enemy => enemy.Object.GetBelow<StatusBar>() is not null) : isUltima || dice.Chance(.5f);
                if (!isTime || skills.GetSkillLatestLevel(Art) == 0 || !enemies.Any(static enemy => enemy.canBeAimingAt)) return false;
                if (skills.IsCanUseSkill(Art, isShield ? 1 : isUltima ? 4 : 2) != SkillAvailableResult.Usable) return false;
                take(Art, Move.Taken);
                return true;
            case Move.Taken:
                if (isUltima && FindTarget() is { } enemy)
                    Draw(30, .1f, [enemy, .. Enumerable.Range(0, 8).Select(i => enemy + new Vector2(i % 2 == 0 ? 9 : -9, 0)), enemy]);
                else if ((isShield ? PlaceOf(GamePlay.instance.hero!) + new Vector2(3, 6) : FindTarget()) is { } aim)
                    Draw(18, isShield ? beat.rest * beat.getRoundTime() : 1.1f, [aim]); // the dome closes as the blow comes
                (move, wait) = (Move.Done, 10);
                return true;
            default:
                if (isUltima && skills.isAttacking()) return true;
                take(HeroSkillType.lightSwordStream, Move.None);
                return true;
        }
    }

    void take(HeroSkillType skill, Move next)
    {
        new EventHelper().fireEvent(CommonEvent.ID.onHeroSkillSwitch, skill);
        (move, wait) = (next, 4);
    }
}
