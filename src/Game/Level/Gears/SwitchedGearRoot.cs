namespace Vorlane;

/// <summary>Base class for mechanisms with switches. Derived classes call createEffects in init, to show which switches can be hit.</summary>
public abstract class SwitchedGearRoot : BaseGearRoot
{
    /// <summary>Prefabs of the effects that are shown while a switch can be hit, and when it has been hit.</summary>
    [Authored] readonly Prefab<VFXActor>? triggerOpenVfxTemplate, triggerCloseVfxTemplate;

    /// <summary>Where the shared effect is shown. If null, each switch has its own effect.</summary>
    [Authored] readonly SceneObject? triggerVfxPos;

    /// <summary>
    /// Creates the effects that show whether these switches can be hit. Each switch gets its own, unless content has set
    /// triggerVfxPos: then all share the effects at that position.
    /// </summary>
    protected void createEffects(IReadOnlyList<TriggerGear> triggers)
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
            trigger.setEffects(open, close, triggerVfxPos is null ? [] : triggers);
        }
    }

    // A switch can replace the common prefab by its own.
    static VFXActor? make(Prefab<VFXActor>? common, Prefab<VFXActor>? own, SceneObject home) =>
        common is null ? null : (own ?? common).Spawn(home);
}
