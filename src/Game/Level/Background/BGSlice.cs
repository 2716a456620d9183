namespace Vorlane;

/// <summary>
/// Keeps the sorting order of its drawable odd while background objects are being laid out, so that another one always fits
/// between two of them. Removes itself when a level is played.
/// </summary>
public sealed class BGSlice : Component
{
    Drawable sr = null!;

    /// <summary>Finds the drawable of the same object.</summary>
    protected override void Wake() => sr = Get<Drawable>()!;

    /// <summary>Removes the component if a level is being played.</summary>
    protected override void Start()
    {
        if (GamePlay.instance is not null) Destroy();
    }

    /// <summary>Raises an even sorting order to the next odd number.</summary>
    protected override void Update() => sr.Order |= 1;
}
