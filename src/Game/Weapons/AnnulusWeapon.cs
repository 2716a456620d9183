namespace Vorlane;

/// The older kind of ring: every piece draws its own stroke, and one that was hit is only switched off until the ring ends.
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

    /// Frame by frame, at every difficulty alike.
    IEnumerator<Wait> CoWiden()
    {
        while (widen(1))
        {
            spread();
            yield return Wait.Step; // so that it rests with the game
        }
        dispose();
    }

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

/// A piece of it. Any hit that does damage is enough.
public sealed class AnnulusSection : RingPiece
{
    /// The strokes lie over each other a little.
    const float Overhang = .1f;

    [Authored] readonly Line _LineRenderer = null!;

    /// Stretched to its length.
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
