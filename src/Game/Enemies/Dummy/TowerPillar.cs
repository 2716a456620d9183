namespace Vorlane;

/// <summary>A pillar that carries a part of a tower. It does nothing until hits break it.</summary>
public sealed class TowerPillar : BaseEnemy
{
    // Seconds for which the broken pillar stays.
    const float Remains = 4;

    // Effects of a hit and of breaking.
    [Authored] readonly SceneObject hitVFX = null!, brokenVFX = null!;

    // Lights in the background that go out when the pillar breaks.
    [Authored] readonly SceneObject[] bglights = [];

    /// <summary>Puts the pillar into play, unbroken.</summary>
    public override void init()
    {
        base.init();
        animation!.Play("mozhu@idle");
    }

    /// <summary>Plays the pillar's hit motion. If it has no health left, breaks it and turns off its lights instead.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! <= 0)
        {
            animation!.Play("mozhu@break", loops: false);
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Tree);
            doDie();
            return;
        }
        animation!.Play("mozhu@attack", loops: false);
        animation.Queue("mozhu@idle");
        hitVFX.Restart();
    }

    void doDie()
    {
        brokenVFX.Active = true;
        foreach (var light in bglights) light.Active = false;
        Get<BuffContainer>()?.UnInit();
        StartRoutine(vanish());
    }

    IEnumerator<Wait> vanish()
    {
        yield return Wait.Seconds(Remains);
        dispose();
    }
}
