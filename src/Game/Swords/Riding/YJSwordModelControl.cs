namespace Vorlane;

/// <summary>
/// Appearance of the ridden sword at one skill level. Glows while the sword has all its lives, and shows cracks before it breaks.
/// </summary>
public sealed class YJSwordModelControl : Component
{
    [Authored] readonly Sprite _Renderer = null!;

    /// <summary>Sprites of the sword while it is idle, and while it is steered.</summary>
    [Authored] readonly ImageAsset normalTex = null!, operatTex = null!;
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
