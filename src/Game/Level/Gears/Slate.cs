namespace Vorlane;

/// A stone tablet that the player's swords break.
public sealed class Slate : BaseGear, IDamageHandler, IRollingStoneRebound
{
    [Authored(Main = true)] int _health = 200;
    [Authored] readonly VFXType deadVFX = VFXType.SlateBreak;

    int _whole;

    public SlateRoot gearRoot { get; set; } = null!;

    public override GearType gearType => GearType.damagable;
    public override int getHealth() => _health;

    public override void init()
    {
        base.init();
        _whole = _health;
    }

    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        _health -= damageInfo.Taken;
        if (_health <= 0) onGearDamaged();
        else this.AnswerHit(_health / (float)_whole);
        return damageInfo.Taken;
    }

    public override void onGearDamaged()
    {
        base.onGearDamaged();
        var splinters = GamePlay.instance!.vfxManager.generateVFX(deadVFX, null, Object.Position, default);
        if (splinters is not null) splinters.Object.Up = Object.Right;
        splinters?.playOnce(1.5f, null, true);
        gearRoot.onSlateBreak(this);
        Object.Active = false;
    }
}

/// Tablets that belong together. It is complete when the last one is broken.
public sealed class SlateRoot : BaseGearRoot
{
    /// Strokes look for a single tablet; where there are several, the player finds them himself.
    [Authored] readonly bool canBeAim = true;

    readonly List<Slate> _slateSet = [];
    List<Slate> _slateInfos = [];

    public override GearRootType gearRootType => GearRootType.slate;
    public override HashSet<BaseActor>? getWeaknessPoint() => _slateInfos is [{ hasInit: true } only] ? [only] : null;

    public override void init()
    {
        base.init();
        _slateInfos = Object.GetAllBelow<Slate>();
        _slateSet.AddRange(_slateInfos);
        foreach (var slate in _slateInfos)
        {
            slate.gearRoot = this;
            slate.init();
            slate.setEnable(true);
        }
        canBeAimingAt = canBeAim;
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var slate in _slateInfos) slate.unInit();
    }

    public override void doGearAuto()
    {
        foreach (var slate in _slateSet.ToArray()) slate.onGearDamaged();
    }

    public void onSlateBreak(Slate slate)
    {
        _slateSet.Remove(slate);
        if (_slateSet.Count > 0) return;
        canBeAimingAt = false;
        complete();
    }
}
