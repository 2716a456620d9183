namespace Vorlane;

/// <summary>
/// Keeps the sorting order of its drawable odd while a layout is being edited, so that another one always fits between two of them.
/// The component removes itself when a level is played.
/// </summary>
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
