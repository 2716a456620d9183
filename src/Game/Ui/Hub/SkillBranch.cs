namespace Vorlane;

/// <summary>
/// A line in the skill tree from a skill to one that depends on it. Wet ink if the dependent skill is bought or can be bought,
/// otherwise a pale trace.
/// </summary>
public sealed class SkillBranch : Component
{
    [Authored] readonly Line _Lit = null!, _Base = null!;

    /// <summary>How far the middle of the line is moved from the straight line, in units.</summary>
    [Authored] readonly Vector2 _Bend;

    /// <summary>Distance between the middle of a skill's button and its border, in units. The line begins and ends at the borders.</summary>
    [Authored] readonly float _Border;

    /// <summary>
    /// Draws the line between two skills. from, to: the world positions of their buttons. The line begins and ends at the borders
    /// of the buttons.
    /// </summary>
    public void Connect(Vector2 from, Vector2 to)
    {
        Vector2 start = Object.ToLocal(from), end = Object.ToLocal(to), inside = Vector2.Normalize(end - start) * _Border;
        (start, end) = (start + inside, end - inside);
        foreach (var line in (ReadOnlySpan<Line>)[_Lit, _Base]) line.SetPoints(start, (start + end) / 2 + _Bend, end);
    }

    /// <summary>Shows the line as wet ink (true) or as a pale trace (false).</summary>
    public void SetLit(bool isLit) => (_Lit.Object.Active, _Base.Object.Active) = (isLit, !isLit);
}
