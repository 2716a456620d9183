namespace Vorlane;

/// Picks out the most wounded of its side, and heals them later if nobody comes between.
public sealed class CureSkill : Component
{
    const float CureTime = 1.6f;

    [Authored] readonly Template _MarkTipsPrefab = null!;

    /// How many it heals at once, and by how much each.
    [Authored] readonly int _CureNum = 2, _CureHealth = 30;

    readonly List<BaseEnemy> markPartners = [];

    static GamePlay game => GamePlay.instance!;

    public void MarkParter()
    {
        UnInit();
        markPartners.AddRange(game.enemyManager.getEnemySet().OfType<BaseEnemy>()
            .Where(static enemy => enemy.isAlive && !enemy.health!.IsFullHealth())
            .OrderBy(static enemy => enemy.health!.curHealth).Take(_CureNum));
        foreach (var partner in markPartners) partner.MarkComponent.AddMark(_MarkTipsPrefab);
    }

    /// Whoever has died since then stays dead.
    public void Cure()
    {
        foreach (var partner in markPartners)
        {
            if (!partner.hasInit || !partner.isAlive) continue;
            partner.restoreHealth(partner.health!.curHealth + _CureHealth);
            game.vfxManager.generateVFX(VFXType.HuifuEffect, partner.Object, partner.getAimPos(), default)?.playOnce(CureTime, null, true);
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_ZhiLiao);
        }
        UnInit();
    }

    /// They lose their marks, healed or not.
    public void UnInit()
    {
        foreach (var partner in markPartners) partner.MarkComponent.RemoveMark(_MarkTipsPrefab);
        markPartners.Clear();
    }
}
