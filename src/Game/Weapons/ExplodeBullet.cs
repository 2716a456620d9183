namespace Vorlane;

/// <summary>An explosion that hurts everybody who is inside it at the moment when Fire is called, except its own team.</summary>
public sealed class ExplodeBullet : Blast
{
    /// <summary>A routine that lets the explosion hurt for a single physics step, then removes it.</summary>
    protected override IEnumerator<Wait> CoExplode()
    {
        setContacts(true);
        yield return Wait.Step;
        yield return Wait.Frame;
        dispose();
    }
}
