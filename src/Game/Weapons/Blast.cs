namespace Vorlane;

/// <summary>Base class of explosions. An explosion happens at the position of its object when Fire is called, and hurts nobody before that.</summary>
public abstract class Blast : BaseWeapon
{
    /// <summary>Puts the explosion into play, still harmless.</summary>
    public override void init()
    {
        base.init();
        setContacts(false);
    }

    /// <summary>Starts the explosion at the position of its object. All arguments are ignored.</summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, Object.Position, default)?.playOnce(1, null, true);
        StartRoutine(CoExplode());
    }

    /// <summary>Lets the explosion hurt what it touches (true), or makes it harmless.</summary>
    protected void setContacts(bool isOn) => colliJudgeAbility!.canReceiveCollision = isOn;

    /// <summary>
    /// A routine that runs after Fire and carries out the explosion. The override must call setContacts(true) to let the
    /// explosion hurt others, and dispose() at the end.
    /// </summary>
    protected abstract IEnumerator<Wait> CoExplode();
}
