namespace Vorlane;

/// <summary>
/// An expanding ring that hurts the hero where it touches her. It consists of sections, each of which a hit turns off. Older
/// version of <see cref="AnnulusWeaponNew"/>.
/// </summary>
public sealed class AnnulusWeapon : RingWeapon
{
    AnnulusSection[] annulusSections = [];

    /// <summary>Always -1: the sections are numbered clockwise.</summary>
    protected override int winding => -1;

    /// <summary>Puts the ring into play and creates its sections.</summary>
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
    /// Starts to widen the ring around its own position; all arguments are ignored. The ring is removed at its maximum radius.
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

/// <summary>A section of an <see cref="AnnulusWeapon"/>. Any hit that deals damage turns it off until the ring ends.</summary>
public sealed class AnnulusSection : RingSection
{
    // How far the line of a section continues into the next one, as a fraction of its length.
    const float Overhang = .1f;

    [Authored] readonly Line _LineRenderer = null!;

    // Scaled to the length of the section.
    [Authored] readonly SceneObject? _ModelTransform;

    /// <summary>Position of the section in the ring, from 0.</summary>
    public int Index { get; set; }

    /// <summary>Puts the section into play and turns it on.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        SetEnable(true);
    }

    /// <summary>Shows the section and lets it touch others, or hides it and ends its contacts.</summary>
    public void SetEnable(bool enable)
    {
        _LineRenderer.Object.Active = enable;
        colliJudgeAbility!.canReceiveCollision = enable;
    }

    /// <summary>Places and draws the section between two points.</summary>
    public override void PlaceBetween(Vector2 first, Vector2 second)
    {
        base.PlaceBetween(first, second);
        _LineRenderer.SetPoints(first, second + (second - first) * Overhang);
        if (_ModelTransform is not null) _ModelTransform.LocalScale = size;
    }

    /// <summary>Turns the section off after any hit that dealt damage, whatever health it has left.</summary>
    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        turnOff();
    }

    /// <summary>Turns the section off with a sound. It is removed only when the ring ends.</summary>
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
