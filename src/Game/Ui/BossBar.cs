namespace Vorlane;

/// The life of a boss who is hurt part by part: one stroke along the edge of the floor below his feet, with a piece for each part, in the order
/// in which they are seen above it. It is seen once he is hurt.
public sealed class BossBar : Component
{
    const float Gap = .34f;

    /// How wide the whole stroke is, and how far below his feet it lies: farther down stand the buttons of the skills.
    [Authored(Main = true)] readonly float width = 12;
    [Authored] readonly float depth = .9f;
    [Authored] readonly Template<ProgressBar> piece = null!;

    readonly List<(StatusHealth Part, ProgressBar Piece)> pieces = [];
    bool wasHurt;

    protected override void Start()
    {
        if (Object.Parent is not { } boss) return; // being looked at alone
        foreach (var part in boss.GetAllInChildren<StatusHealth>(withInactive: true))
            if (part.Object != boss) pieces.Add((part, piece.Spawn(Object)));
        foreach (var (_, piece) in pieces)
        {
            piece.init();
            piece.setWidthScale(width / pieces.Count - Gap); // it was laid out one unit wide
        }
    }

    void arrange()
    {
        pieces.Sort(static (one, other) => one.Part.Object.Position2D.X.CompareTo(other.Part.Object.Position2D.X));
        for (int i = 0; i < pieces.Count; i++) pieces[i].Piece.Object.LocalPosition = new(((i + .5f) / pieces.Count - .5f) * width, 0, 0);
    }

    protected override void LateUpdate()
    {
        bool hasTurned = Object.Scale.X < 0;
        if (hasTurned) Object.LocalScale *= new Vector2(-1, 1); // it is read from left to right, whichever way he looks
        if (Ground.HighestAt(Object.Position2D.X) is { } height) Object.Position2D = Object.Position2D with { Y = height - depth };
        bool isHurt = false, isBeaten = true;
        foreach (var (part, _) in pieces)
        {
            isHurt |= !part.IsFullHealth();
            isBeaten &= part <= 0;
        }
        if (isHurt && (hasTurned || !wasHurt)) arrange();
        wasHurt = isHurt;
        foreach (var (part, piece) in pieces)
        {
            piece.Object.Active = isHurt && !isBeaten;
            piece.updateValue(part.maxHealth == 0 ? 1 : (float)part.curHealth / part.maxHealth);
        }
    }
}
