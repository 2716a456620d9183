namespace Vorlane;

/// Keeps the order of a slice of the distance odd while it is being laid out, so that something can always come between two of them.
/// Play does without.
public sealed class BGSlice : Component
{
    Drawable sr = null!;

    protected override void Wake() => sr = Get<Drawable>()!;

    protected override void Start()
    {
        if (GamePlay.instance is not null) Destroy();
    }

    protected override void Update() => sr.Order |= 1;
}
