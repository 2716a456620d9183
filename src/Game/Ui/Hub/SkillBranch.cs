namespace Vorlane;

/// From one skill to the next that grows on it: wet ink where the way is open, else only a dry trace.
public sealed class SkillBranch : Component
{
    [Authored] readonly Line _Lit = null!, _Base = null!;

    /// How it hangs through, and to which side.
    [Authored] readonly Vector2 _Bend;

    /// How far the border of what it joins is from the middle of that.
    [Authored] readonly float _Border;

    public void Grow(Vector2 from, Vector2 to)
    {
        Vector2 start = Object.ToLocal(from), end = Object.ToLocal(to), inside = Vector2.Normalize(end - start) * _Border;
        (start, end) = (start + inside, end - inside);
        foreach (var line in (ReadOnlySpan<Line>)[_Lit, _Base]) line.SetPoints(start, (start + end) / 2 + _Bend, end);
    }

    public void SetLit(bool isLit) => (_Lit.Object.Active, _Base.Object.Active) = (isLit, !isLit);
}
