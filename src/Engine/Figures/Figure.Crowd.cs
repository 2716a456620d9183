namespace Vorlane.Engine;

// The part of Figure that sets overlapping figures apart: the one in front gets a broader halo, the one behind becomes paler.
public sealed partial class Figure
{
    // Seconds in which halo and ink change fully.
    const float CrowdTime = .25f;

    // World units by which the halo of the figure in front grows.
    const float Broader = .06f;

    // Fraction of its ink that an enemy loses behind another figure. The hero loses none.
    const float Palest = .2f;

    // World units by which two figures may overlap before they count. Figures that only touch are easy to tell apart.
    const float MinOverlap = 1.2f;

    Rect body; // the figure's core, without hair and cloth
    float parted, pale; // progress of the broader halo and of the paler ink, from 0 to 1

    /// <summary>
    /// Registers the figure if it has a halo, a soft pale outline. Where registered figures overlap, the one in front gets a
    /// broader halo, and the one behind becomes paler.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Halo > 0) App.Current.Shared<RigLibrary>().FiguresWithHalo.Add(this);
    }

    // Finds the figures that overlap this one, and moves its halo and ink towards the values they require.
    void UpdateOverlap(RigLibrary all)
    {
        if (Halo == 0 || AreaOf(Shape, static part => part is PaintedPart or StrokePart { Info.IsMist: false }) is not { } seen) return;
        body = seen.Inflate(-MinOverlap / 2);
        bool isBefore = false, isBehind = false;
        foreach (var other in all.FiguresWithHalo)
        {
            if (other == this || !other.body.Overlaps(body)) continue;
            if (Covers(other)) isBefore = true;
            else isBehind |= other.Wash > 0;
        }
        float step = Time.Delta / CrowdTime;
        parted = Math.Clamp(isBefore ? 1 : 0, parted - step, parted + step);
        pale = Math.Clamp(isBehind ? 1 : 0, pale - step, pale + step);
    }

    // Returns whether this figure is drawn in front of the other one.
    bool Covers(Figure other)
    {
        ulong own = SortingKey(Object.Depth), its = other.SortingKey(other.Object.Depth);
        return own > its || own == its && CreationIndex > other.CreationIndex;
    }
}
