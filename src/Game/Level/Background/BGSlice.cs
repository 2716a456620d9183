namespace Vorlane;

/// <summary>
/// Helps to lay out background objects: keeps the sorting order of its drawable odd, so that another object always fits between
/// two of them. Has no effect during gameplay.
/// </summary>
public sealed class BGSlice : Component
{
    Drawable sr = null!;

    /// <summary>Finds the drawable of the same object.</summary>
    protected override void Wake() => sr = Get<Drawable>()!;

    /// <summary>During gameplay, removes this component, but not its object.</summary>
    protected override void Start()
    {
        if (GamePlay.instance is not null) Destroy();
    }

    /// <summary>Changes an even sorting order to the next higher number.</summary>
    protected override void Update() => sr.Order |= 1;
}
