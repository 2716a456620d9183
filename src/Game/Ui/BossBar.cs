namespace Vorlane;

/// <summary>
/// A health bar for a boss whose parts are hurt separately. It lies on the ground below him and has a piece for each part, in the
/// same order from left to right. Hidden while no part is hurt.
/// </summary>
public sealed class BossBar : Component
{
    const float Gap = .34f;

    /// <summary>Width of the whole stroke, and its depth below the ground, in units. Any deeper it would lie behind the skill buttons.</summary>
    [Authored(Main = true)] readonly float width = 12;

    [Authored] readonly float depth = .9f;
    [Authored] readonly Prefab<ProgressBar> piece = null!;

    readonly List<(StatusHealth Part, ProgressBar Piece)> pieces = [];
    bool wasHurt;

    /// <summary>Creates a piece of the bar for each part of the boss that has its own health.</summary>
    protected override void Start()
    {
        if (Object.Parent is not { } boss) return; // shown alone, for a test
        foreach (var part in boss.GetAllInChildren<StatusHealth>(withInactive: true))
            if (part.Object != boss) pieces.Add((part, piece.Spawn(Object)));
        foreach (var (_, piece) in pieces)
        {
            piece.init();
            piece.setWidthScale(width / pieces.Count - Gap); // in its prefab a piece is one unit wide
        }
    }

    // Puts the pieces into the same order as the parts of the boss, from left to right.
    void sortPieces()
    {
        pieces.Sort(static (one, other) => one.Part.Object.Position2D.X.CompareTo(other.Part.Object.Position2D.X));
        for (int i = 0; i < pieces.Count; i++) pieces[i].Piece.Object.LocalPosition = new(((i + .5f) / pieces.Count - .5f) * width, 0, 0);
    }

    /// <summary>
    /// Keeps the bar on the ground and shows the health of each part. Hides the bar while no part is hurt, and when all parts are
    /// beaten.
    /// </summary>
    protected override void LateUpdate()
    {
        bool hasTurned = Object.Scale.X < 0;
        if (hasTurned) Object.LocalScale *= new Vector2(-1, 1); // keeps the order from left to right when the boss is mirrored
        if (Ground.HighestAt(Object.Position2D.X) is { } height) Object.Position2D = Object.Position2D with { Y = height - depth };
        bool isHurt = false, isBeaten = true;
        foreach (var (part, _) in pieces)
        {
            isHurt |= !part.IsFullHealth();
            isBeaten &= part <= 0;
        }
        if (isHurt && (hasTurned || !wasHurt)) sortPieces();
        wasHurt = isHurt;
        foreach (var (part, piece) in pieces)
        {
            piece.Object.Active = isHurt && !isBeaten;
            piece.updateValue(part.maxHealth == 0 ? 1 : (float)part.curHealth / part.maxHealth);
        }
    }
}
