namespace Vorlane;

public enum SwordAppearanceState { uncaught, caughtByHero, caughtByEnemy }

/// A sword's look at one level of skill: one picture while it lies about, one in the hero's hand, one in an enemy's.
public sealed class SwordAppearance : Component
{
    public sealed class AppearanceSprite
    {
        public SwordAppearanceState state;
        public Picture sprite = null!;
        public Picture? fragile; // cracked
        public VFXType vfxType;  // goes with it
    }

    [Authored(Main = true)] readonly AppearanceSprite[] appearanceArray = [];
    [Authored] readonly Sprite appearanceTexture = null!;
    [Authored] readonly SceneObject? _VFXParent;

    AppearanceSprite? curAppearance;
    VFXActor? vfxActor;
    bool isFragile;

    public SwordAppearanceState getState() => curAppearance?.state ?? SwordAppearanceState.uncaught;
    public SceneObject getAppearanceTrans() => appearanceTexture.Object;

    /// Without a picture for that state the last one is taken.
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

    public void setFragileLook(bool fragile)
    {
        isFragile = fragile;
        if (curAppearance is { } look) appearanceTexture.Picture = fragile && look.fragile is { } cracked ? cracked : look.sprite;
    }
}
