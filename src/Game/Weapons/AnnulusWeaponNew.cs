using System.Runtime.InteropServices;

namespace Vorlane;

/// <summary>
/// An expanding ring that hurts the hero where it touches her. It consists of sections. Where swords have destroyed one, the ring
/// has a gap.
/// </summary>
public sealed class AnnulusWeaponNew : RingWeapon
{
    static readonly Vector4 nowhere = new(1e9f); // a ring without gaps has its ends far away

    [Authored] readonly WeaponType _SectionType = WeaponType.AnnulusSectionNew;
    [Authored] readonly Prefab<Line> _LinePrefab = null!;

    // Where a hit on the hero is shown, for rings with a burning centre. Null means at the centre itself.
    [Authored] readonly SceneObject? _HitVFXPoint;

    // In the order of the ring. Null where a section was destroyed.
    readonly List<AnnulusSectionNew?> annulusSections = [];
    readonly List<Line> allAnnulusLine = [];

    // Corners of the line that is being drawn.
    readonly List<Vector2> run = [];
    float speedScale = 1;

    /// <summary>Always 1: the sections of which the ring consists are numbered counter-clockwise. -1 would mean clockwise.</summary>
    protected override int winding => 1;

    /// <summary>Creates the sections of the ring. Must be called after init and before Fire.</summary>
    public void initAnnulusSections()
    {
        for (int i = 0; i < _SectionCount; i++)
        {
            var section = (AnnulusSectionNew?)GamePlay.instance!.enemyWeaponManager.GenerateWeapon(_SectionType, sectionStart(i), 0, curTeam, owner);
            if (section is not null) section.onDisposeEvent += OnAnnulusSectionRemoved;
            annulusSections.Add(section);
        }
        spread();
    }

    /// <summary>
    /// Lets the ring widen around its own position; both points are ignored. shootScaleEffect: if true, the speed is adapted to
    /// the difficulty.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        speedScale = shootScaleEffect ? UserDataManager.Instance.GetEnemyShootWeaponScale() : 1;
    }

    /// <summary>
    /// Called when something touches the middle of the ring. Shows an effect if it is the hero, then handles the contact like any
    /// weapon. The sections handle their own contacts.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is Hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, (_HitVFXPoint ?? Object).Position, default)
                ?.playOnce(1, null, true);
        base.onGameCollisionEnter(other);
    }

    /// <summary>Widens the ring after Fire, and removes it at its maximum radius.</summary>
    protected override void PhysicsStep()
    {
        if (!IsFired || !hasInit) return;
        if (widen(speedScale)) spread();
        else dispose();
    }

    // Moves the sections to where the ring is now, and draws it.
    void spread()
    {
        for (int i = 0; i < _SectionCount; i++) annulusSections[i]?.PlaceBetween(sectionStart(i), sectionStart(i + 1));
        draw();
    }

    void OnAnnulusSectionRemoved(BaseActor section)
    {
        section.onDisposeEvent -= OnAnnulusSectionRemoved;
        annulusSections[annulusSections.IndexOf((AnnulusSectionNew)section)] = null;
        if (annulusSections.TrueForAll(static one => one is null)) dispose();
        else draw();
    }

    // ---- visuals

    // Draws one line for each part of the ring that has no gap.
    void draw()
    {
        int lines = 0, gap = annulusSections.IndexOf(null);
        run.Clear();
        for (int i = 1; i <= _SectionCount && gap >= 0; i++)
        {
            int index = (gap + i) % _SectionCount;
            if (annulusSections[index] is not null) run.Add(sectionStart(index));
            else if (run.Count > 0)
            {
                run.Add(sectionStart(index));
                show(lines++, loops: false);
            }
        }
        if (gap < 0)
        {
            for (int i = 0; i < _SectionCount; i++) run.Add(sectionStart(i));
            show(lines++, loops: true);
        }
        for (; lines < allAnnulusLine.Count; lines++) allAnnulusLine[lines].Object.Active = false;
    }

    void show(int index, bool loops)
    {
        if (index == allAnnulusLine.Count) allAnnulusLine.Add(_LinePrefab.Spawn(Object)!);
        var line = allAnnulusLine[index];
        line.Object.Active = true;
        line.Loops = loops;
        line.Values.Set("ring", new Vector4(Object.Position2D, Vector2.Distance(Object.Position2D, run[0]), 0));
        line.Values.Set("ends", loops ? nowhere : new Vector4(run[0].X, run[0].Y, run[^1].X, run[^1].Y));
        line.SetPoints(CollectionsMarshal.AsSpan(run));
        run.Clear();
    }

    /// <summary>Takes the ring out of play and destroys the sections that are left.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var section in annulusSections)
        {
            if (section is null) continue;
            section.onDisposeEvent -= OnAnnulusSectionRemoved;
            section.DestroySelf();
        }
        annulusSections.Clear();
    }
}

/// <summary>A section of an <see cref="AnnulusWeaponNew"/>. It deals and takes hits, but the ring draws it.</summary>
public sealed class AnnulusSectionNew : RingSection
{
    [Authored] readonly VFXType disposeVFX = VFXType.RemoteAttackHit;

    /// <summary>
    /// Handles the contact like any weapon. Also shows an effect, unless it was a contact with the level's border or the
    /// section's own team.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.type == ColliderType.wall || other.curTeam == curTeam) return;
        var position = getAimPos();
        if (other.owner is Hero hero) position = (position + hero.getAimPos()) / 2;
        GamePlay.instance!.vfxManager.generateVFX(disposeVFX, null, position, default)?.playOnce(1, null, true);
    }

    /// <summary>Destroys the section, with a sound if it is on the screen.</summary>
    public override void DestroySelf()
    {
        playCrackSound();
        base.DestroySelf();
    }
}
