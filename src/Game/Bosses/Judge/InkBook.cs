using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// The judge's book. A shield guards it, and another one while it gathers ink: whoever breaks that one closes it.
public sealed class InkBook : JudgePart
{
    [field: Authored] public Shield BookShield { get; } = null!;
    [field: Authored] public Shield PrepareShield { get; } = null!;
    [Authored] readonly InkBookSkill _Skill = null!;

    List<Figure> pages = [];

    public override void init()
    {
        base.init();
        pages = Body.Object.GetAllInChildren<Figure>(withInactive: true);
    }

    protected override JudgeBossBaseSkill currentSkill => _Skill;

    protected override void wake()
    {
        foreach (var shield in (ReadOnlySpan<Shield>)[BookShield, PrepareShield])
        {
            shield.init();
            shield.owner = this;
        }
        PrepareShield.shieldBroken += OnPrepareShieldBroken;
        BookShield.shieldhit += OnBookShieldHit;
        BookShield.turnOn(-1);
    }

    public override void unInit()
    {
        PrepareShield.shieldBroken -= OnPrepareShieldBroken;
        BookShield.shieldhit -= OnBookShieldHit;
        foreach (var shield in (ReadOnlySpan<Shield>)[BookShield, PrepareShield])
            if (shield.hasInit) shield.unInit();
        base.unInit();
    }

    void OnPrepareShieldBroken()
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianQi_JiSui);
        Raise(BossEvent.OnBroken);
    }

    void OnBookShieldHit(CollideAbility other) => FlashWhite();

    /// Behind it the book itself cannot be hit.
    public void TurnPrepareShield(bool isOn)
    {
        colliJudgeAbility!.canReceiveCollision = !isOn;
        if (isOn) PrepareShield.turnOn(-1);
        else PrepareShield.turnOff();
    }

    protected override bool canBeInterrupted => true;

    public override void DoPrepare()
    {
        base.DoPrepare();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    /// Its front and its pages are figures of their own.
    public override void FlashWhite()
    {
        foreach (var page in pages) page.FlashRim();
    }

    protected override void fall()
    {
        base.fall();
        BookShield.turnOff();
        PrepareShield.turnOff();
    }
}
