namespace Vorlane.Engine;

/// Where two dark figures overlap, the gap round the one in front is broader, and the other one is paler.
public sealed partial class Figure
{
    /// Seconds until both have changed.
    const float CrowdTime = .25f;

    /// How much broader the gap gets, in world units.
    const float Broader = .06f;

    /// How much of its ink is lost behind one of its kind. Behind the hero it keeps all: there the gap is enough.
    const float Palest = .2f;

    /// How far two may overlap, in world units, before that counts: those who only touch each other are told apart anyway.
    const float Touch = 1.2f;

    Area body; // its core, without what hangs on it
    float parted, pale; // from 0 to 1

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Halo > 0) App.Current.Shared<Rigs>().Crowd.Add(this);
    }

    void LookRound(Rigs all)
    {
        if (Halo == 0 || AreaOf(Shape, static part => part is PaintedPart or StrokePart { Head.IsMist: false }) is not { } seen) return;
        body = seen.Grow(-Touch / 2);
        bool isBefore = false, isBehind = false;
        foreach (var other in all.Crowd)
        {
            if (other == this || !other.body.Overlaps(body)) continue;
            if (Covers(other)) isBefore = true;
            else isBehind |= other.Wash > 0;
        }
        float step = Time.Delta / CrowdTime;
        parted = Math.Clamp(isBefore ? 1 : 0, parted - step, parted + step);
        pale = Math.Clamp(isBehind ? 1 : 0, pale - step, pale + step);
    }

    bool Covers(Figure other)
    {
        ulong own = SortingKey(Object.Depth), its = other.SortingKey(other.Object.Depth);
        return own > its || own == its && CreationIndex > other.CreationIndex;
    }
}
