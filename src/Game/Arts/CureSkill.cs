namespace Vorlane;

/// <summary>
/// An enemy's skill that heals others: <see cref="MarkParter"/> marks the wounded enemies with the least health,
/// <see cref="Cure"/> heals them.
/// </summary>
public sealed class CureSkill : Component
{
    const float CureTime = 1.6f;

    [Authored] readonly Prefab _MarkTipsPrefab = null!;

    /// <summary>_CureNum: how many enemies are healed at once. _CureHealth: how much health each of them regains.</summary>
    [Authored] readonly int _CureNum = 2, _CureHealth = 30;

    readonly List<BaseEnemy> markPartners = [];

    static GamePlay game => GamePlay.instance!;

    /// <summary>
    /// Chooses the wounded enemies with the least health, and shows a mark on each. The healer can be among them. Replaces
    /// earlier marks.
    /// </summary>
    public void MarkParter()
    {
        UnInit();
        markPartners.AddRange(game.enemyManager.getEnemySet().OfType<BaseEnemy>()
            .Where(static enemy => enemy.isAlive && !enemy.health!.IsFullHealth())
            .OrderBy(static enemy => enemy.health!.curHealth).Take(_CureNum));
        foreach (var partner in markPartners) partner.MarkComponent.AddMark(_MarkTipsPrefab);
    }

    /// <summary>Heals the marked enemies that are still alive, and removes all marks.</summary>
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

    /// <summary>Removes all marks without healing anybody. Call this when the skill is interrupted.</summary>
    public void UnInit()
    {
        foreach (var partner in markPartners) partner.MarkComponent.RemoveMark(_MarkTipsPrefab);
        markPartners.Clear();
    }
}
