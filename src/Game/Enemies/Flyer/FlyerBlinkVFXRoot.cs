namespace Vorlane;

/// <summary>The three visual effects of a flyer that can blink: dodge by moving to another place in an instant.</summary>
public sealed class FlyerBlinkVFXRoot : Component
{
    /// <summary>
    /// blickIdleVFX: shown while the flyer can dodge. blickGetVFX: when it can dodge again. blickVFX: when it dodges. (Misspelt:
    /// "blink".)
    /// </summary>
    [Authored] public readonly VFXActor blickIdleVFX = null!, blickGetVFX = null!, blickVFX = null!;

    bool haveInit;

    /// <summary>Prepares all effects and stops those that are playing.</summary>
    public void init()
    {
        VFXActor[] all = [blickIdleVFX, blickGetVFX, blickVFX];
        foreach (var one in all)
        {
            if (!haveInit) one.init();
            one.stop();
        }
        haveInit = true;
    }
}
