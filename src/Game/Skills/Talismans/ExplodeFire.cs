namespace Vorlane;

/// <summary>The explosion of a burning sword. Enemies that it reaches catch fire.</summary>
public sealed class ExplodeFire : Blast
{
    const float Delay = .1f, Duration = .7f;

    /// <summary>After a short delay, lets the explosion hurt what touches it for 0.7 seconds, then removes it.</summary>
    protected override IEnumerator<Wait> CoExplode()
    {
        yield return Wait.Seconds(Delay);
        setContacts(true);
        yield return Wait.Seconds(Duration);
        dispose();
    }

    /// <summary>Damages what touches the explosion, and sets enemies on fire.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        ExplodeVFX.SetAlight(other);
    }
}
