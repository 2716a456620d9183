namespace Vorlane;

/// <summary>
/// An older kind of ring weapon than AnnulusWeaponNew. Each section draws its own line, and one that was hit is only turned off until the
/// ring ends.
/// </summary>
public sealed class AnnulusWeapon : RingWeapon
{
    AnnulusSection[] annulusSections = [];

    protected override int turn => -1;

    public override void init()
    {
        if (hasInit) return;
        base.init();
        annulusSections = new AnnulusSection[_SectionCount];
        for (int i = 0; i < _SectionCount; i++)
        {
            var section = (AnnulusSection)GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.AnnulusSection,
                corner(i), 0, Team.enemySide)!;
            section.Index = i;
            annulusSections[i] = section;
        }
        spread();
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        StartRoutine(CoWiden());
    }

    // Widens the ring in each physics step, at the same speed on all difficulties.
    IEnumerator<Wait> CoWiden()
    {
        while (widen(1))
        {
            spread();
            yield return Wait.Step; // a physics step, so that the ring stops while the game is paused
        }
        dispose();
    }

    // Moves the sections to where the ring is now.
    void spread()
    {
        foreach (var section in annulusSections) section.Span(corner(section.Index), corner(section.Index + 1));
    }

    public override void unInit()
    {
        base.unInit();
        StopRoutines();
        foreach (var section in annulusSections) section.dispose();
        annulusSections = [];
    }
}

/// <summary>A section of an AnnulusWeapon. Any hit that deals damage turns it off.</summary>
public sealed class AnnulusSection : RingPiece
{
    // How far the line of a section continues into the next one, as a fraction of its length.
    const float Overhang = .1f;

    [Authored] readonly Line _LineRenderer = null!;

    // Scaled to the length of the section.
    [Authored] readonly SceneObject? _ModelTransform;

    public int Index { get; set; }

    public override void init()
    {
        if (hasInit) return;
        base.init();
        SetEnable(true);
    }

    public void SetEnable(bool enable)
    {
        _LineRenderer.Object.Active = enable;
        colliJudgeAbility!.canReceiveCollision = enable;
    }

    public override void Span(Vector2 first, Vector2 second)
    {
        base.Span(first, second);
        _LineRenderer.SetPoints(first, second + (second - first) * Overhang);
        if (_ModelTransform is not null) _ModelTransform.LocalScale = size;
    }

    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        turnOff();
    }

    public override void DestroySelf()
    {
        crack();
        turnOff();
    }

    void turnOff()
    {
        SetEnable(false);
        canBeAimingAt = false;
    }
}
