namespace Vorlane;

/// It rains on the picture while the hero is inside.
public sealed class RainEffectTrigger : HeroArea
{
    [Authored(Main = true)] readonly float _Power = 1;
    [Authored] readonly float _FadeTime = 1;

    static RainEffect? rain => ScreenEffectController.Instance.GetEffectInstance<RainEffect>();

    protected override void enter() => rain?.FadeIn(_Power, _FadeTime);
    protected override void exit() => rain?.FadeOut(0, _FadeTime);
}

/// Another light falls into the picture while the hero is inside.
public sealed class SkylightEffectTrigger : HeroArea
{
    [Authored(Main = true)] readonly float _Power = 1;
    [Authored] readonly float _FadeTime = 1;
    [Authored] readonly bool _IsFade = true;

    float? powerOriginal; // as it was when she first came: later it may still be on its way back

    static SkylightEffect? light => ScreenEffectController.Instance.GetEffectInstance<SkylightEffect>();

    protected override void enter()
    {
        powerOriginal ??= light?.GetPower();
        light?.SetPower(_Power, _IsFade, _FadeTime);
    }

    protected override void exit() => light?.SetPower(powerOriginal ?? 0, _IsFade, _FadeTime);
}

/// Light spreads further in the picture from when the hero first comes in until she leaves.
public sealed class BloomEffectTrigger : HeroArea
{
    const float FadeTime = .3f;

    [Authored(Main = true)] readonly float _BloomIntensity = 1;

    float bloomIntensityOriginal;
    bool hasTrigger;

    protected override void enter()
    {
        if (hasTrigger) return;
        PostProcessingController.Instance.ChangeBloomIntensity(_BloomIntensity, true, FadeTime, out bloomIntensityOriginal);
        hasTrigger = true;
    }

    protected override void exit() => PostProcessingController.Instance.ChangeBloomIntensity(bloomIntensityOriginal, true, FadeTime, out _);
}
