namespace Vorlane;

/// <summary>An explosion that hurts everybody who is there at the moment it is fired.</summary>
public sealed class ExplodeBullet : Blast
{
    /// <summary>Routine that turns contacts on for a single physics step, then removes the explosion.</summary>
    protected override IEnumerator<Wait> CoExplode()
    {
        setContacts(true);
        yield return Wait.Step;
        yield return Wait.Frame;
        dispose();
    }
}
