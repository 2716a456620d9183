namespace Vorlane;

/// A blast: hurts what is there in the moment it is fired.
public sealed class ExplodeBullet : Blast
{
    /// Contacts are told in a step, and slowed time has frames without one.
    protected override IEnumerator<Wait> CoBurst()
    {
        touches(true);
        yield return Wait.Step;
        yield return Wait.Frame;
        dispose();
    }
}
