namespace Vorlane;

/// <summary>An explosion that hurts everybody who is there at the moment it is fired.</summary>
public sealed class ExplodeBullet : Blast
{
    // Waits for a physics step, because contacts are reported there. In slow motion, not every frame has one.
    protected override IEnumerator<Wait> CoBurst()
    {
        touches(true);
        yield return Wait.Step;
        yield return Wait.Frame;
        dispose();
    }
}
