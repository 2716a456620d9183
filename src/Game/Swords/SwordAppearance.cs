namespace Vorlane;

/// <summary>Who holds a sword, as its sprite shows it: nobody, the hero or an enemy.</summary>
public enum SwordAppearanceState { uncaught, caughtByHero, caughtByEnemy }

/// <summary>Appearance of a sword at one skill level, with a sprite for each kind of holder: nobody, the hero and enemies.</summary>
public sealed class SwordAppearance : Component
{
    /// <summary>The sprite of a sword for one kind of holder.</summary>
    public sealed class AppearanceSprite
    {
        /// <summary>The kind of holder for which the sprite is shown.</summary>
        public SwordAppearanceState state;
        public ImageAsset sprite = null!;

        /// <summary>The sprite with cracks, shown while the next hit would break the sword. If null, the normal sprite is shown instead.</summary>
        public ImageAsset? fragile;

        /// <summary>A looping effect that is shown with the sprite.</summary>
        public VFXType vfxType;
    }

    [Authored(Main = true)] readonly AppearanceSprite[] appearanceArray = [];
    [Authored] readonly Sprite appearanceTexture = null!;
    [Authored] readonly SceneObject? _VFXParent;

    AppearanceSprite? curAppearance;
    VFXActor? vfxActor;
    bool isFragile;

    /// <summary>Returns the kind of holder whose sprite is shown.</summary>
    public SwordAppearanceState getState() => curAppearance?.state ?? SwordAppearanceState.uncaught;

    /// <summary>Returns the object that shows the sword's sprite. It is always the same object, whoever holds the sword.</summary>
    public SceneObject getAppearanceTrans() => appearanceTexture.Object;

    /// <summary>
    /// Shows the sprite for this kind of holder, or the last one of the list if there is none for it. forceSet: true to restart
    /// the sprite's effect, even if the sprite is shown already.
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

    /// <summary>Shows or hides the cracks of a sword that the next hit would break.</summary>
    public void setFragileLook(bool fragile)
    {
        isFragile = fragile;
        if (curAppearance is { } appearance) appearanceTexture.Picture = fragile && appearance.fragile is { } cracked ? cracked : appearance.sprite;
    }
}
