namespace Vorlane.Tests;

/// <summary>
/// A bot that also takes potions, spends its souls and equips talismans before each level, and may use one special skill.
/// </summary>
public sealed class CampaignBot(App app, uint seed) : Bot(app, seed)
{
    static readonly HeroSkillType[] all =
        [HeroSkillType.lightSwordStream, HeroSkillType.lightSwordWave, HeroSkillType.heavySwordStream, HeroSkillType.heavySwordWave];

    enum Move { None, Taken, Done }

    Move move;
    int wait;

    /// <summary>If true, the bot spends its souls on skills and equips talismans.</summary>
    public bool SpendsSouls { get; init; }

    /// <summary>The only skill that the bot buys and uses besides its strokes. If none, it buys all streams and waves.</summary>
    public HeroSkillType SpecialSkill { get; init; }

    /// <summary>If true, the bot always retries a lost level and never returns to the campfire.</summary>
    public bool AlwaysRetries { get; init; }
    protected override bool ReturnsToCampfire => !AlwaysRetries && base.ReturnsToCampfire;

    protected override bool PrefersHeavyStream => SpecialSkill == HeroSkillType.heavySwordStream;
    bool isUltima => SpecialSkill is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;
    bool isShield => SpecialSkill == HeroSkillType.heavySwordWave;

    /// <summary>Spends souls on the wanted skills, cheapest slots first, and equips talismans.</summary>
    public void SpendSouls()
    {
        if (!SpendsSouls || HeroSkillManager.Instance is not { HasInit: true } skills) return;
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

    /// <summary>Returns the skills to buy at this slot level. The first souls unlock both streams automatically.</summary>
    HeroSkillType[] WantedAt(int level) => SpecialSkill == HeroSkillType.none ? all
        : level > 0 ? [SpecialSkill] : [HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream, SpecialSkill];

    protected override Vector2? FindTarget()
    {
        var game = GamePlay.instance!;
        bool isHurt = game.hero is { } she && she.curHealth < she.MaxHealth / 2;
        if (!isHurt || IsRandom) return base.FindTarget();
        var potions = InView(game.propsManager.getPropsSet().Where(static prop => prop is HealthProps { canBeAimingAt: true }));
        return potions is [var potion, ..] && dice.Chance(.5f) ? potion : base.FindTarget();
    }

    /// <summary>Selects the special skill, uses it, and returns to strokes.</summary>
    protected override bool UseSpecialSkill()
    {
        if (!isUltima && !isShield && SpecialSkill != HeroSkillType.lightSwordWave || HeroSkillManager.Instance is not { } skills) return false;
        if (--wait > 0) return true;
        switch (move)
        {
            case Move.None:
                if (!IsTimeFor(skills)) return false;
                selectSkill(SpecialSkill, Move.Taken);
                return true;
            case Move.Taken:
                ChargeSkill();
                (move, wait) = (Move.Done, 10);
                return true;
            default:
                if (isUltima && skills.isAttacking()) return true;
                selectSkill(HeroSkillType.lightSwordStream, Move.None);
                return true;
        }
    }

    /// <summary>
    /// Returns true if the special skill should be used now: a shield while an enemy is about to attack and none is active, a wave every
    /// other time, an ultimate once there is enough energy.
    /// </summary>
    bool IsTimeFor(HeroSkillManager skills)
    {
        var enemies = GamePlay.instance!.enemyManager.getEnemySet();
        int energy = isShield ? 1 : isUltima ? 4 : 2;
        bool isTime = isShield ? !GamePlay.instance.hero!.HasShield() && GamePlay.instance.metronome.rest > .35f
            && enemies.Any(static enemy => enemy.Object.GetInChildren<StatusBar>() is not null) : isUltima || dice.Chance(.5f);
        return isTime && skills.GetSkillLatestLevel(SpecialSkill) > 0 && enemies.Any(static enemy => enemy.canBeAimingAt)
            && skills.IsCanUseSkill(SpecialSkill, energy) == SkillAvailableResult.Usable;
    }

    /// <summary>
    /// Charges the skill and releases it. An ultimate is drawn to and fro over an enemy, a shield is held until the enemy attacks.
    /// </summary>
    void ChargeSkill()
    {
        var beat = GamePlay.instance!.metronome;
        if (isShield) Draw(18, beat.secondsLeft, [AimPositionOf(GamePlay.instance.hero!) + new Vector2(3, 6)]);
        else if (FindTarget() is not { } enemy) return;
        else if (isUltima) Draw(30, .1f, [enemy, .. Enumerable.Range(0, 8).Select(i => enemy + new Vector2(i % 2 == 0 ? 9 : -9, 0)), enemy]);
        else Draw(18, 1.1f, [enemy]);
    }

    void selectSkill(HeroSkillType skill, Move next)
    {
        new EventHelper().fireEvent(CommonEvent.ID.onHeroSkillSwitch, skill);
        (move, wait) = (next, 4);
    }
}
