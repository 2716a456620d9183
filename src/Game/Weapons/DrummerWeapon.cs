namespace Vorlane;

/// A shock wave that is as large as it gets in a moment, and gone with whom it came from.
public sealed class DrummerWeapon : BaseWeapon
{
    const float GrowTime = .3f, LifeTime = .5f;

    /// So many times faster.
    [Authored] readonly float _ExpandSpeed = 1;

    /// What grows, and hurts.
    [Authored] readonly SceneObject _Model = null!;

    public override void init()
    {
        base.init();
        _Model.LocalScale = default;
    }

    public void StartScale(float maxScale)
    {
        _Model.ScaleTo(maxScale, GrowTime / _ExpandSpeed).OnComplete(() => _Model.LocalScale = default);
        StartRoutine(CoEnd());
    }

    IEnumerator<Wait> CoEnd()
    {
        yield return Wait.Seconds(LifeTime / _ExpandSpeed);
        dispose();
    }

    public override void OnOwnerDie() => dispose();
}
