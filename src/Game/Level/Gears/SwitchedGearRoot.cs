namespace Vorlane;

/// A mechanism that may bring the effects of its switches: one for all of them at a place, or one for each where it stands.
public abstract class SwitchedGearRoot : BaseGearRoot
{
    /// While a switch waits to be hit, and when it opens.
    [Authored] readonly Template<VFXActor>? triggerOpenVfxTemplate, triggerCloseVfxTemplate;
    [Authored] readonly SceneObject? triggerVfxPos;

    protected void bringVFX(IReadOnlyList<TriggerGear> triggers)
    {
        VFXActor? open = null, close = null;
        foreach (var trigger in triggers)
        {
            if (triggerVfxPos is null || open is null && close is null)
            {
                var home = triggerVfxPos ?? trigger.Object;
                open = make(triggerOpenVfxTemplate, trigger.getOpenVfxTemplate(), home);
                close = make(triggerCloseVfxTemplate, trigger.getCloseVfxTemplate(), home);
            }
            trigger.takeVFX(open, close, triggerVfxPos is null ? [] : triggers);
        }
    }

    /// A switch may have something else in its place.
    static VFXActor? make(Template<VFXActor>? common, Template<VFXActor>? own, SceneObject home) =>
        common is null ? null : (own ?? common).Spawn(home);
}
