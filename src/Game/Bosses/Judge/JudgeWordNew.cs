namespace Vorlane.JudgeBossSkill;

/// <summary>A word that the pen of the judge, a boss, has written. When it is complete, swords can destroy it for a while; then it fades.</summary>
public sealed class JudgeWordNew : JudgeWord
{
    const float GrowTime = .3f, RestTime = .2f, FadeTime = 1, SmallSize = .8f;

    // The ink of the word, which writes itself.
    [Authored] readonly Text _Letter = null!;

    // Glow round the word while it can be hit.
    [Authored] readonly BlackHoleControlNew _ParticleControl = null!, _WordEndEffect = null!;

    Routine? coPlayEffect;
    int whole; // its full health

    /// <summary>Puts the word into play. Swords can't hit it until it is written.</summary>
    public override void init()
    {
        base.init();
        SetEnable(false);
    }

    /// <summary>Starts to write the word. When it is complete, it can be hit for this many seconds; then it fades.</summary>
    public void PlayEffect(float duration)
    {
        coPlayEffect?.Stop();
        whole = CurrentHealth;
        _Letter.Values.Set("_Crack", 0);
        coPlayEffect = StartRoutine(CoPlay(duration));
    }

    IEnumerator<Wait> CoPlay(float duration)
    {
        var letter = _Letter.Object;
        (letter.LocalScale, _Letter.Alpha) = (new(SmallSize), 1);
        var area = _Letter.Bounds;
        _Letter.Values.Set("rows", new Vector4(area.Min.Y, area.Max.Y, 0, 0));
        App.Current.Tweens.Number(_Letter, 0, 1, GrowTime + RestTime, written => _Letter.Values.Set("_TitleTime", written)).Ease(Ease.Linear);
        _ParticleControl.play(duration);
        _WordEndEffect.play(duration);
        yield return Wait.Seconds(GrowTime);
        letter.ScaleTo(1, GrowTime);
        yield return Wait.Seconds(RestTime);
        SetEnable(true);
        yield return Wait.Seconds(duration);
        SetEnable(false);
        _Letter.FadeTo(0, FadeTime);
        yield return Wait.Seconds(FadeTime);
        DestroySelf();
    }

    /// <summary>Handles the contact like any weapon, and shows an effect if a heavy sword has hit the word.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is not ISword { type: SwordType.heavySword }) return;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHit_HS, null, getAimPos(), default)?.playOnce(1.5f, null, true);
        SoundController.Instance.PlaySwordHit(MaterialType.Glass, SwordType.heavySword, true, Object);
    }

    /// <summary>Shows the damage: with each hit more of the ink is gone. Destroys the word if no health is left.</summary>
    public override void OnHurt(int realDamage)
    {
        _Letter.Flash();
        _Letter.Values.Set("_Crack", 1 - CurrentHealth / (float)whole);
        if (CurrentHealth <= 0)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHeavy_Word, null, getAimPos(), default)?.playOnce(1.5f, null, true);
        base.OnHurt(realDamage);
    }

    /// <summary>Stops the writing and hides the word, which is used again.</summary>
    public override void DestroySelf()
    {
        coPlayEffect?.Stop();
        base.DestroySelf();
    }
}
