namespace Vorlane;

/// How the ridden sword looks at one level of skill. Light runs along it while it is whole, and cracks show before it breaks.
public sealed class YJSwordModelControl : Component
{
    [Authored] readonly Sprite _Renderer = null!;

    /// At rest, and steered.
    [Authored] readonly Picture normalTex = null!, operatTex = null!;
    [Authored] readonly VFXActor chargeFull = null!;
    [Authored] readonly SceneObject flow = null!, fissure = null!;

    public void init()
    {
        chargeFull.init();
        flow.Active = fissure.Active = false;
    }

    public void changeTexture(bool inOperat) => _Renderer.Picture = inOperat ? operatTex : normalTex;

    public void setChargeFull(bool full)
    {
        if (full == flow.Active) return;
        flow.Active = full;
        if (!full) return;
        chargeFull.playOnce(1, null, false);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_YuJian);
    }

    public void setFissure(bool isCracked)
    {
        if (isCracked != fissure.Active) fissure.Active = isCracked;
    }
}
