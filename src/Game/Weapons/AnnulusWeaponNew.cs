using System.Runtime.InteropServices;

namespace Vorlane;

/// A ring that widens until it has reached its full size. Each piece of it that swords have broken leaves a gap, and the brush draws what is left.
public sealed class AnnulusWeaponNew : RingWeapon
{
    static readonly Vector4 nowhere = new(1e9f); // where a whole ring ends

    [Authored] readonly WeaponType _SectionType = WeaponType.AnnulusSectionNew;
    [Authored] readonly Template<Line> _LinePrefab = null!;

    /// Some burn in their middle too: there a hit on the hero shows.
    [Authored] readonly SceneObject? _HitVFXPoint;

    /// In the order of the ring; null where one was broken.
    readonly List<AnnulusSectionNew?> _AnnulusSections = [];
    readonly List<Line> _AllAnnulusLine = [];
    readonly List<Vector2> _run = [];
    float _SpeedScale = 1;

    protected override int turn => 1;

    /// Before it is fired.
    public void initAnnulusSections()
    {
        for (int i = 0; i < _SectionCount; i++)
        {
            var section = (AnnulusSectionNew?)GamePlay.instance!.enemyWeaponManager.GenerateWeapon(_SectionType, corner(i), 0, curTeam, owner);
            if (section is not null) section.onDisposeEvent += OnAnnulusSectionRemoved;
            _AnnulusSections.Add(section);
        }
        spread();
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        _SpeedScale = shootScaleEffect ? UserDataManager.Instance.GetEnemyShootWeaponScale() : 1;
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is Hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, (_HitVFXPoint ?? Object).Position, default)
                ?.playOnce(1, null, true);
        base.onGameCollisionEnter(other);
    }

    protected override void PhysicsStep()
    {
        if (!IsFired || !hasInit) return;
        if (widen(_SpeedScale)) spread();
        else dispose();
    }

    void spread()
    {
        for (int i = 0; i < _SectionCount; i++) _AnnulusSections[i]?.Span(corner(i), corner(i + 1));
        draw();
    }

    void OnAnnulusSectionRemoved(BaseActor section)
    {
        section.onDisposeEvent -= OnAnnulusSectionRemoved;
        _AnnulusSections[_AnnulusSections.IndexOf((AnnulusSectionNew)section)] = null;
        if (_AnnulusSections.TrueForAll(static one => one is null)) dispose();
        else draw();
    }

    // ---- its looks

    /// One line for each stretch without a gap.
    void draw()
    {
        int lines = 0, gap = _AnnulusSections.IndexOf(null);
        _run.Clear();
        for (int i = 1; i <= _SectionCount && gap >= 0; i++)
        {
            int at = (gap + i) % _SectionCount;
            if (_AnnulusSections[at] is not null) _run.Add(corner(at));
            else if (_run.Count > 0)
            {
                _run.Add(corner(at));
                show(lines++, loops: false);
            }
        }
        if (gap < 0)
        {
            for (int i = 0; i < _SectionCount; i++) _run.Add(corner(i));
            show(lines++, loops: true);
        }
        for (; lines < _AllAnnulusLine.Count; lines++) _AllAnnulusLine[lines].Object.Active = false;
    }

    void show(int index, bool loops)
    {
        if (index == _AllAnnulusLine.Count) _AllAnnulusLine.Add(_LinePrefab.Spawn(Object)!);
        var line = _AllAnnulusLine[index];
        line.Object.Active = true;
        line.Loops = loops;
        line.Values.Set("ring", new Vector4(Object.Place, Vector2.Distance(Object.Place, _run[0]), 0));
        line.Values.Set("ends", loops ? nowhere : new Vector4(_run[0].X, _run[0].Y, _run[^1].X, _run[^1].Y));
        line.SetPoints(CollectionsMarshal.AsSpan(_run));
        _run.Clear();
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var section in _AnnulusSections)
        {
            if (section is null) continue;
            section.onDisposeEvent -= OnAnnulusSectionRemoved;
            section.DestroySelf();
        }
        _AnnulusSections.Clear();
    }
}

/// A piece of a ring: a weapon of its own, which draws nothing.
public sealed class AnnulusSectionNew : RingPiece
{
    [Authored] readonly VFXType disposeVFX = VFXType.RemoteAttackHit;

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.type == ColliderType.wall || other.curTeam == curTeam) return;
        var at = getAimPos();
        if (other.owner is Hero hero) at = (at + hero.getAimPos()) / 2;
        GamePlay.instance!.vfxManager.generateVFX(disposeVFX, null, at, default)?.playOnce(1, null, true);
    }

    public override void DestroySelf()
    {
        crack();
        base.DestroySelf();
    }
}
