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

    /// <summary>Hides the glow and the cracks.</summary>
    public void init()
    {
        chargeFull.init();
        flow.Active = fissure.Active = false;
    }

    /// <summary>Shows the sprite of the steered sword (true) or of the idle one (false).</summary>
    public void changeTexture(bool inOperat) => _Renderer.Picture = inOperat ? operatTex : normalTex;

    /// <summary>
    /// Shows or hides the glow. The sword glows as long as it has all its lives. When the glow appears, also plays an effect and
    /// a sound.
    /// </summary>
    public void setChargeFull(bool full)
    {
        if (full == flow.Active) return;
        flow.Active = full;
        if (!full) return;
        chargeFull.playOnce(1, null, false);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_YuJian);
    }

    /// <summary>Shows or hides the cracks of a sword that breaks at the next hit.</summary>
    public void setFissure(bool isCracked)
    {
        if (isCracked != fissure.Active) fissure.Active = isCracked;
    }
}
