namespace Vorlane;

/// <summary>Base class of explosions. They happen where their object is when Fire is called, and touch nothing before that.</summary>
public abstract class Blast : BaseWeapon
{
    /// <summary>Puts the explosion into play, still without contacts.</summary>
    public override void init()
    {
        base.init();
        setContacts(false);
    }

    /// <summary>Shows the explosion at its own position and starts it; all arguments are ignored.</summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, Object.Position, default)?.playOnce(1, null, true);
        StartRoutine(CoExplode());
    }

    /// <summary>Turns the contacts of the explosion on or off.</summary>
    protected void setContacts(bool isOn) => colliJudgeAbility!.canReceiveCollision = isOn;

    /// <summary>Routine that carries out the explosion. Must turn contacts on when it hurts, and end with dispose.</summary>
    protected abstract IEnumerator<Wait> CoExplode();
}
