using static Vorlane.SoundController;

namespace Vorlane;

/// What is heard when a control is used.
public sealed class UIEventSounds : Component, IPointerClick, IBeginDrag
{
    [Authored(Main = true)] readonly UIClickedEvents _PointerClickSound;
    [Authored] readonly UIClickedEvents _BeginDragSound;

    public void OnPointerClick(Pointer pointer) => play(_PointerClickSound);
    public void OnBeginDrag(Pointer pointer) => play(_BeginDragSound);

    void play(UIClickedEvents sound)
    {
        if (sound != UIClickedEvents.None && Get<Control>()?.IsInteractable != false) SoundController.Instance.PlaySoundClickedEvent(sound);
    }
}
