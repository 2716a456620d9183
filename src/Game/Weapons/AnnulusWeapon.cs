namespace Vorlane;

/// <summary>
/// An expanding ring that hurts the hero where it touches her. It consists of sections; a hit turns off the section that it
/// strikes. Only a test scene still uses this older version of <see cref="AnnulusWeaponNew"/>.
/// </summary>
public sealed class AnnulusWeapon : RingWeapon
{
    AnnulusSection[] annulusSections = [];

    /// <summary>Always -1: the sections of which the ring consists are numbered clockwise. 1 would mean counter-clockwise.</summary>
    protected override int winding => -1;

    /// <summary>Puts the ring into play and creates its sections. The ring widens only after Fire.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        annulusSections = new AnnulusSection[_SectionCount];
        for (int i = 0; i < _SectionCount; i++)
        {
            var section = (AnnulusSection)GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.AnnulusSection,
                sectionStart(i), 0, Team.enemySide)!;
            section.Index = i;
            annulusSections[i] = section;
        }
        spread();
    }

    /// <summary>
    /// Lets the ring widen around its own position. It is removed when it has reached its maximum radius. All arguments are
    /// ignored.
    /// </summary>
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
        foreach (var section in annulusSections) section.PlaceBetween(sectionStart(section.Index), sectionStart(section.Index + 1));
    }

    /// <summary>Takes the ring out of play, together with its sections.</summary>
    public override void unInit()
    {
        base.unInit();
        StopRoutines();
        foreach (var section in annulusSections) section.dispose();
        annulusSections = [];
    }
}

/// <summary>
/// A section of an <see cref="AnnulusWeapon"/>, an expanding ring that hurts the hero where it touches her. Once a hit has
/// damaged the section, it is hidden and harmless until the ring ends.
/// </summary>
public sealed class AnnulusSection : RingSection
{
    // How far the line of a section continues into the next one, as a fraction of its length.
    const float Overhang = .1f;

    [Authored] readonly Line _LineRenderer = null!;

    // Scaled to the length of the section.
    [Authored] readonly SceneObject? _ModelTransform;

    /// <summary>Index of the section in its ring, from 0.</summary>
    public int Index { get; set; }

    /// <summary>Puts the section into play, visible and able to hurt.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        SetEnable(true);
    }

    /// <summary>Shows the section and lets it hurt others (true), or hides it and makes it harmless.</summary>
    public void SetEnable(bool enable)
    {
        _LineRenderer.Object.Active = enable;
        colliJudgeAbility!.canReceiveCollision = enable;
    }

    /// <summary>Moves the section so that it reaches from first to second, two positions in the world, and draws it there.</summary>
    public override void PlaceBetween(Vector2 first, Vector2 second)
    {
        base.PlaceBetween(first, second);
        _LineRenderer.SetPoints(first, second + (second - first) * Overhang);
        if (_ModelTransform is not null) _ModelTransform.LocalScale = size;
    }

    /// <summary>Called after a hit that dealt damage. Turns the section off, whatever health it has left.</summary>
    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        turnOff();
    }

    /// <summary>Turns the section off, with a sound if it is on the screen. Its object is removed only when the ring ends.</summary>
    public override void DestroySelf()
    {
        playCrackSound();
        turnOff();
    }

    void turnOff()
    {
        SetEnable(false);
        canBeAimingAt = false;
    }
}
