namespace Vorlane;

/// What is seen of a flyer that can be gone in a moment: that it can, that it can again, and that it was there.
public sealed class FlyerBlinkVFXRoot : Component
{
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
