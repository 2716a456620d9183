namespace Vorlane;

/// <summary>The effects of a flyer that can dodge by blinking: shown while it can, when it can again, and where it was when it blinked.</summary>
public sealed class FlyerBlinkVFXRoot : Component
{
    /// <summary>Shown while the flyer can blink, when it can again, and when it blinks.</summary>
    [Authored] public readonly VFXActor blickIdleVFX = null!, blickGetVFX = null!, blickVFX = null!;

    bool haveInit;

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
