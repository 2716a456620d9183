namespace Vorlane;

/// Where a sign that warns of a weapon covers neither that nor her, nor the face of whoever holds it.
static class SignPlace
{
    /// How much the way out of its owner's body counts, against the one to her.
    const float Outwards = 1.4f;

    /// How near to her middle no sign stands.
    const float HerSize = 2.9f;

    /// From which height on a body may have a sign before it, in units: lower ones would be hidden by it.
    const float Giant = 8;

    /// How near to the border of the picture no sign stands, as a part of it. At the upper one lies the beat.
    const float Margin = .1f;

    /// The cosine of the least angle between a weapon and a sign that springs from it.
    const float Spread = .5f;

    /// From which of these points of a weapon a sign of this length springs, and on which way: from the first where that to her doesn't lead back
    /// over the weapon, or else a little past it. Null where none has room. middle: of the weapon.
    public static (Vector2 Point, Vector2 Way)? From(SceneObject[] points, Vector2 middle, Vector2 her, float length, in Area view)
    {
        (Vector2, Vector2)? past = null;
        foreach (var point in points)
        {
            var (way, back) = (Vector2.Normalize(her - point.Position2D), Vector2.Normalize(middle - point.Position2D));
            bool isFree = Vector2.Dot(way, back) < Spread;
            if (!isFree)
            {
                var aside = new Vector2(-back.Y, back.X);
                way = Spread * back + MathF.CopySign(MathF.Sqrt(1 - Spread * Spread), Vector2.Dot(way, aside)) * aside;
            }
            var end = point.Position2D + way * length;
            bool isSeen = view.Contains(point.Position2D) && view.Contains(end) && end.Y < view.High.Y - Margin * view.Height;
            if (!isSeen || end.Y < her.Y || Vector2.Distance(end, her) < HerSize) continue;
            if (isFree) return (point.Position2D, way);
            past ??= (point.Position2D, way);
        }
        return past;
    }

    /// Beside the weapon, on the side that is turned away from its owner's body (unless it is all there is of him), and the lower the steeper
    /// the way to her is; above the ground, within the picture, and never over her or a small body: then above the weapon, or beside one that
    /// is held so high that there is no room. away: from there to the sign's middle.
    public static Vector2 Beside(in Area weapon, in Area body, Vector2 her, float away, in Area view)
    {
        var towards = Vector2.Normalize(her - weapon.Middle);
        float aside = (weapon.Middle.X - body.Middle.X) / body.Width;
        float isPart = Math.Clamp(4 - 6 * (weapon.Width * weapon.Height) / (body.Width * body.Height), 0, 1);
        float outwards = Outwards * isPart * Math.Clamp(12 * MathF.Abs(aside) - 1, 0, 1);
        var way = Vector2.Normalize(new(MathF.CopySign(outwards, aside) + towards.X, towards.Y * MathF.Abs(towards.Y)));
        float edge = Math.Min(weapon.Width / MathF.Abs(way.X), weapon.Height / MathF.Abs(way.Y)) / 2;
        var (border, highest) = (Margin * view.Size, view.High - Margin * view.Size);
        var place = Vector2.Clamp(weapon.Middle + way * (edge + away), new(view.X + border.X, her.Y), highest);
        bool isOverHer = MathF.Abs(place.X - her.X) < HerSize; // there it would look like her blood
        if (isOverHer) place.X = weapon.Middle.X < her.X ? Math.Min(weapon.Middle.X, her.X - HerSize) : Math.Max(weapon.Middle.X, her.X + HerSize);
        else if (!weapon.Grow(away / 2).Contains(place) && (body.Height >= Giant || !body.Contains(place))) return place;
        float above = (body.Height >= Giant ? weapon.High.Y : Math.Max(weapon.High.Y, body.High.Y)) + away;
        if (above < highest.Y) return new(place.X, above);
        float beside = weapon.Middle.X + MathF.CopySign(weapon.Width / 2 + away, place.X - her.X);
        bool isSeen = beside > view.X + border.X && beside < highest.X;
        return isSeen ? new(beside, Math.Min(weapon.Middle.Y, highest.Y)) : new(place.X, weapon.Low.Y - away);
    }
}
