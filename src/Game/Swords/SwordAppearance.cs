namespace Vorlane;

public enum SwordAppearanceState { uncaught, caughtByHero, caughtByEnemy }

/// <summary>Appearance of a sword at one skill level, with a sprite for each kind of holder: nobody, the hero and enemies.</summary>
public sealed class SwordAppearance : Component
{
    public sealed class AppearanceSprite
    {
        public SwordAppearanceState state;
        public ImageAsset sprite = null!;
        public ImageAsset? fragile; // with cracks, shown before the sword breaks
        public VFXType vfxType; // shown with the sprite
    }

    [Authored(Main = true)] readonly AppearanceSprite[] appearanceArray = [];
    [Authored] readonly Sprite appearanceTexture = null!;
    [Authored] readonly SceneObject? _VFXParent;

    AppearanceSprite? curAppearance;
    VFXActor? vfxActor;
    bool isFragile;

    public SwordAppearanceState getState() => curAppearance?.state ?? SwordAppearanceState.uncaught;
    public SceneObject getAppearanceTrans() => appearanceTexture.Object;

    /// <summary>
    /// Shows the sprite for this state, or the last one if there is none. forceSet also restarts the effect of a sprite that is
    /// already shown.
    /// </summary>
    public void changeApperanceState(SwordAppearanceState state, bool forceSet)
    {
        var next = Array.Find(appearanceArray, look => look.state == state) ?? appearanceArray[^1];
        if (next == curAppearance && !forceSet) return;
        curAppearance = next;
        setFragileLook(isFragile);
        if (next.vfxType == VFXType.none) return;
        vfxActor?.dispose();
        vfxActor = GamePlay.instance?.vfxManager.generateVFX(next.vfxType, _VFXParent, Object.Position, default);
        if (vfxActor is null) return;
        vfxActor.Object.LocalPosition = default;
        vfxActor.playLoop(0, null, true);
    }

    /// <summary>Shows or hides the cracks of a sword that breaks at the next hit.</summary>
    public void setFragileLook(bool fragile)
    {
        isFragile = fragile;
        if (curAppearance is { } look) appearanceTexture.Picture = fragile && look.fragile is { } cracked ? cracked : look.sprite;
    }
}
