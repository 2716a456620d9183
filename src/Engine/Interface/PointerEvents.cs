namespace Vorlane.Engine;

/// Lets no finger through to what lies behind it.
public interface ICatching
{
    bool Catches(Vector2 place);
}

/// What a component can hear of a finger over its box, or over an element below it that does not listen itself.
public interface IPointerListener : ICatching
{
    bool ICatching.Catches(Vector2 place) => this is Component component && component.Get<Box>() is { } box && box.Contains(place);
}

public interface IPointerEnter : IPointerListener { void OnPointerEnter(Pointer pointer); }
public interface IPointerExit : IPointerListener { void OnPointerExit(Pointer pointer); }
public interface IPointerDown : IPointerListener { void OnPointerDown(Pointer pointer); }

/// Comes to where it went down, wherever the finger is lifted.
public interface IPointerUp : IPointerListener { void OnPointerUp(Pointer pointer); }

/// Pressed and lifted over the same element.
public interface IPointerClick : IPointerListener { void OnPointerClick(Pointer pointer); }

public interface IBeginDrag : IPointerListener { void OnBeginDrag(Pointer pointer); }

/// Whoever has this is dragged.
public interface IDrag : IPointerListener
{
    void OnDrag(Pointer pointer);

    /// False where there was nothing to take along.
    bool IsLaden => true;
}

/// Comes after the drop.
public interface IEndDrag : IPointerListener { void OnEndDrag(Pointer pointer); }

/// Something is let go over it.
public interface IDrop : IPointerListener { void OnDrop(Pointer pointer); }
