namespace Vorlane;

/// <summary>Shows rain on the screen while the hero is inside the area, but only during fights and obstacle courses.</summary>
public sealed class RainEffectTrigger : HeroArea
{
    [Authored(Main = true)] readonly float _Power = 1;
    [Authored] readonly float _FadeTime = 1;

    static RainEffect? rain => ScreenEffectController.Instance.GetEffectInstance<RainEffect>();

    /// <summary>Fades the rain in.</summary>
    protected override void enter() => rain?.FadeIn(_Power, _FadeTime);

    /// <summary>Fades the rain out.</summary>
    protected override void exit() => rain?.FadeOut(0, _FadeTime);
}

/// <summary>Changes the strength of the skylight while the hero is inside the area, but only during fights and obstacle courses.</summary>
public sealed class SkylightEffectTrigger : HeroArea
{
    [Authored(Main = true)] readonly float _Power = 1;
    [Authored] readonly float _FadeTime = 1;
    [Authored] readonly bool _IsFade = true;

    float? powerOriginal; // strength before the hero first entered; at a later entry the light may still be fading back

    static SkylightEffect? light => ScreenEffectController.Instance.GetEffectInstance<SkylightEffect>();

    /// <summary>Changes the strength of the skylight to the one that is set for this area.</summary>
    protected override void enter()
    {
        powerOriginal ??= light?.GetPower();
        light?.SetPower(_Power, _IsFade, _FadeTime);
    }

    /// <summary>Restores the original strength of the skylight.</summary>
    protected override void exit() => light?.SetPower(powerOriginal ?? 0, _IsFade, _FadeTime);
}

/// <summary>
/// Changes the bloom of the picture when the hero enters the area for the first time, and restores it when she leaves. Only
/// notices her during fights and obstacle courses.
/// </summary>
public sealed class BloomEffectTrigger : HeroArea
{
    const float FadeTime = .3f;

    [Authored(Main = true)] readonly float _BloomIntensity = 1;

    float bloomIntensityOriginal;
    bool hasTrigger;

    /// <summary>Changes the bloom. Does nothing after the first time.</summary>
    protected override void enter()
    {
        if (hasTrigger) return;
        PostProcessingController.Instance.ChangeBloomIntensity(_BloomIntensity, true, FadeTime, out bloomIntensityOriginal);
        hasTrigger = true;
    }

    /// <summary>Restores the former bloom.</summary>
    protected override void exit() => PostProcessingController.Instance.ChangeBloomIntensity(bloomIntensityOriginal, true, FadeTime, out _);
}
