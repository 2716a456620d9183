using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Plays sounds when the control on the same object is used. Disabled controls are silent.</summary>
public sealed class UIEventSounds : Component, IPointerClick, IPointerDown, IPointerUp, IBeginDrag
{
    [Authored(Main = true)] readonly UIClickedEvents _PointerClickSound;
    [Authored] readonly UIClickedEvents _PointerDownSound, _PointerUpSound, _BeginDragSound;

    /// <summary>Plays the sound for a click, if there is one.</summary>
    public void OnPointerClick(Pointer pointer) => play(_PointerClickSound);

    /// <summary>Plays the sound for the start of a press, if there is one.</summary>
    public void OnPointerDown(Pointer pointer) => play(_PointerDownSound);

    /// <summary>Plays the sound for the end of a press, if there is one.</summary>
    public void OnPointerUp(Pointer pointer) => play(_PointerUpSound);

    /// <summary>Plays the sound for the start of a drag, if there is one.</summary>
    public void OnBeginDrag(Pointer pointer) => play(_BeginDragSound);

    void play(UIClickedEvents sound)
    {
        if (sound != UIClickedEvents.None && Get<Control>()?.IsInteractable != false) SoundController.Instance.PlaySoundClickedEvent(sound);
    }
}
