namespace Vorlane;

/// <summary>A shock wave that grows to its full size within a moment. It is removed if the enemy who made it, a drummer, dies.</summary>
public sealed class DrummerWeapon : BaseWeapon
{
    const float GrowTime = .3f, LifeTime = .5f;

    // Speed of the wave, compared with the speed at which its particles were made.
    [Authored] readonly float _ExpandSpeed = 1;

    // The growing part, which hurts others.
    [Authored] readonly SceneObject _Model = null!;

    // The outermost circle of the effect. The wave grows at the same rate.
    [Authored] readonly Particles _QuanWaiParticle = null!;

    Particles[] particleSystems = [];

    /// <summary>Puts the wave into play, still without size. It grows after StartScale.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        _Model.LocalScale = default;
        particleSystems = [.. Object.GetAllInChildren<Particles>(withInactive: true)];
        foreach (var particles in particleSystems) particles.Tempo *= _ExpandSpeed;
    }

    /// <summary>Takes the wave out of play and clears its effect. Does nothing if it isn't in play.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        foreach (var particles in particleSystems) particles.Tempo /= _ExpandSpeed;
        _QuanWaiParticle.StopAndClear();
        base.unInit();
    }

    /// <summary>
    /// Lets the wave grow from nothing to its full size, and removes it soon afterwards. maxScale: the full size; 1 is the normal
    /// one.
    /// </summary>
    public void StartScale(float maxScale)
    {
        _QuanWaiParticle.Object.LocalScale = new(maxScale);
        _QuanWaiParticle.Play();
        _Model.ScaleTo(maxScale, GrowTime / _ExpandSpeed).Ease(_QuanWaiParticle.Growth!).OnComplete(() => _Model.LocalScale = default);
        StartRoutine(CoEnd());
    }

    IEnumerator<Wait> CoEnd()
    {
        yield return Wait.Seconds(LifeTime / _ExpandSpeed);
        dispose();
    }

    /// <summary>Removes the wave when the drummer who made it dies.</summary>
    public override void OnOwnerDie() => dispose();
}
