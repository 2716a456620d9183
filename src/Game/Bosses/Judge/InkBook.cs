using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>
/// The book of the judge, a boss. One shield guards the closed book, another one the open book before it attacks. Breaking the
/// second shield cancels the attack.
/// </summary>
public sealed class InkBook : JudgePart
{
    /// <summary>
    /// Guards the closed book. Hits on this shield make the book flash. When they have broken the shield, the book itself can be
    /// hurt.
    /// </summary>
    [field: Authored] public Shield BookShield { get; } = null!;

    /// <summary>Guards the open book until it attacks. Breaking this shield interrupts the book.</summary>
    [field: Authored] public Shield PrepareShield { get; } = null!;
    [Authored] readonly InkBookSkill _Skill = null!;

    List<Figure> pages = [];

    /// <summary>Puts the book into play, and finds the figures of its pages.</summary>
    public override void init()
    {
        base.init();
        pages = Body.Object.GetAllInChildren<Figure>(withInactive: true);
    }

    /// <summary>The book's only skill: a beam of ink.</summary>
    protected override JudgeBossBaseSkill currentSkill => _Skill;

    /// <summary>Gets both shields ready and turns on the one for the closed book.</summary>
    protected override void onReady()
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

    /// <summary>Takes the book and its shields out of play.</summary>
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

    /// <summary>Turns the shield of the open book on or off. While it is on, the book itself can't be hit.</summary>
    public void TurnPrepareShield(bool isOn)
    {
        colliJudgeAbility!.canReceiveCollision = !isOn;
        if (isOn) PrepareShield.turnOn(-1);
        else PrepareShield.turnOff();
    }

    /// <summary>
    /// Always true: the telegraph shows that the book can be interrupted. To do that, the player must break the shield of the
    /// open book.
    /// </summary>
    protected override bool looksInterruptible => true;

    /// <summary>Shows the telegraph and opens the book, which can't be hit until it attacks or is interrupted.</summary>
    public override void DoPrepare()
    {
        base.DoPrepare();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    /// <summary>Lets the rims of the book's cover and of its pages flash.</summary>
    public override void FlashWhite()
    {
        foreach (var page in pages) page.FlashRim();
    }

    /// <summary>Turns off both shields; the book can no longer be hit.</summary>
    protected override void onDefeated()
    {
        base.onDefeated();
        BookShield.turnOff();
        PrepareShield.turnOff();
    }
}
