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

    [Authored(Main = true)] readonly AppearanceSprite[] _appearanceArray = [];
    [Authored] readonly Sprite appearanceTexture = null!;
    [Authored] readonly SceneObject? _VFXParent;

    AppearanceSprite? _curAppearance;
    VFXActor? _VFXActor;
    bool isFragile;

    public SwordAppearanceState getState() => _curAppearance?.state ?? SwordAppearanceState.uncaught;
    public SceneObject getAppearanceTrans() => appearanceTexture.Object;

    /// Without a picture for that state the last one is taken.
    public void changeApperanceState(SwordAppearanceState state, bool forceSet)
    {
        var next = Array.Find(_appearanceArray, look => look.state == state) ?? _appearanceArray[^1];
        if (next == _curAppearance && !forceSet) return;
        _curAppearance = next;
        setFragileLook(isFragile);
        if (next.vfxType == VFXType.none) return;
        _VFXActor?.dispose();
        _VFXActor = GamePlay.instance?.vfxManager.generateVFX(next.vfxType, _VFXParent, Object.Position, default);
        if (_VFXActor is null) return;
        _VFXActor.Object.LocalPosition = default;
        _VFXActor.playLoop(0, null, true);
    }

    public void setFragileLook(bool fragile)
    {
        isFragile = fragile;
        if (_curAppearance is { } look) appearanceTexture.Picture = fragile && look.fragile is { } cracked ? cracked : look.sprite;
    }
}
