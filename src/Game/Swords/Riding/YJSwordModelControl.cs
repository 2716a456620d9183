namespace Vorlane;

/// How the ridden sword looks at one level of skill. Light runs along it while it is whole, and cracks show before it breaks.
public sealed class YJSwordModelControl : Component
{
    [Authored] readonly Sprite _Renderer = null!;

    /// At rest, and steered.
    [Authored] readonly Picture _normalTex = null!, _operatTex = null!;
    [Authored] readonly VFXActor _chargeFull = null!;
    [Authored] readonly SceneObject _flow = null!, _fissure = null!;

    public void init()
    {
        _chargeFull.init();
        _flow.Active = _fissure.Active = false;
    }

    public void changeTexture(bool inOperat) => _Renderer.Picture = inOperat ? _operatTex : _normalTex;

    public void setChargeFull(bool full)
    {
        if (full == _flow.Active) return;
        _flow.Active = full;
        if (!full) return;
        _chargeFull.playOnce(1, null, false);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_YuJian);
    }

    public void setFissure(bool fissure)
    {
        if (fissure != _fissure.Active) _fissure.Active = fissure;
    }
}
