namespace Vorlane;

/// <summary>The explosion of a burning sword. Enemies that it reaches catch fire.</summary>
public sealed class ExplodeFire : Blast
{
    const float Delay = .1f, Duration = .7f;

    protected override IEnumerator<Wait> CoExplode()
    {
        yield return Wait.Seconds(Delay);
        setContacts(true);
        yield return Wait.Seconds(Duration);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        ExplodeVFX.SetAlight(other);
    }
}
