namespace Vorlane;

/// A shock wave that is as large as it gets in a moment, and gone with whom it came from.
public sealed class DrummerWeapon : BaseWeapon
{
    const float GrowTime = .3f, LifeTime = .5f;

    /// How many times as fast as its particles were made.
    [Authored] readonly float _ExpandSpeed = 1;

    /// What grows, and hurts.
    [Authored] readonly SceneObject _Model = null!;

    /// Its outermost circle, as which it grows.
    [Authored] readonly Particles _QuanWaiParticle = null!;

    Particles[] particleSystems = [];

    public override void init()
    {
        if (hasInit) return;
        base.init();
        _Model.LocalScale = default;
        particleSystems = [.. Object.GetAllInChildren<Particles>(withInactive: true)];
        foreach (var one in particleSystems) one.Tempo *= _ExpandSpeed;
    }

    public override void unInit()
    {
        if (!hasInit) return;
        foreach (var one in particleSystems) one.Tempo /= _ExpandSpeed;
        _QuanWaiParticle.StopAndClear();
        base.unInit();
    }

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

    public override void OnOwnerDie() => dispose();
}
