namespace Vorlane;

/// <summary>Finds positions for the warning of an attack where it covers neither the weapon, nor the hero, nor the attacker's face.</summary>
static class TelegraphPlacement
{
    // Weight of the direction away from the attacker's body, compared with 1 for the direction to the hero.
    const float Outwards = 1.4f;

    // A telegraph stays at least this far from the hero's centre, in world units.
    const float HerSize = 2.9f;

    // Bodies from this height on, in world units, may have a telegraph in front of them. It would hide smaller ones.
    const float Giant = 8;

    // Margin at the edges of the screen, as a fraction of its size. At the top it keeps the beat indicator free.
    const float Margin = .1f;

    // Cosine of the smallest angle between a telegraph and the weapon that it starts from.
    const float Spread = .5f;

    /// <summary>
    /// Finds a point of the weapon where a warning has room, and returns it with the warning's direction. Null if there is none.
    /// points: the points to choose from. length: length of the warning, in world units. view: the area that the camera shows.
    /// </summary>
    public static (Vector2 Point, Vector2 Way)? FindOnWeapon(
        SceneObject[] points, Vector2 weaponCenter, Vector2 heroPosition, float length, in Rect view)
    {
        (Vector2, Vector2)? past = null;
        foreach (var point in points)
        {
            var (direction, back) = (Vector2.Normalize(heroPosition - point.Position2D), Vector2.Normalize(weaponCenter - point.Position2D));
            bool isFree = Vector2.Dot(direction, back) < Spread;
            if (!isFree)
            {
                var side = new Vector2(-back.Y, back.X);
                direction = Spread * back + MathF.CopySign(MathF.Sqrt(1 - Spread * Spread), Vector2.Dot(direction, side)) * side;
            }
            var end = point.Position2D + direction * length;
            bool isSeen = view.Contains(point.Position2D) && view.Contains(end) && end.Y < view.Max.Y - Margin * view.Height;
            if (!isSeen || end.Y < heroPosition.Y || Vector2.Distance(end, heroPosition) < HerSize) continue;
            if (isFree) return (point.Position2D, direction);
            past ??= (point.Position2D, direction);
        }
        return past;
    }

    /// <summary>
    /// Returns a position beside the weapon for the centre of a warning. weapon, body: the areas that the attacker's weapon and
    /// body cover. distance: world units between the weapon's edge and the position. view: the area that the camera shows.
    /// </summary>
    public static Vector2 FindBesideWeapon(in Rect weapon, in Rect body, Vector2 heroPosition, float distance, in Rect view)
    {
        var towards = Vector2.Normalize(heroPosition - weapon.Center);
        float offset = (weapon.Center.X - body.Center.X) / body.Width;
        // Near 0 if the weapon makes up most of the attacker: then it has no outer side.
        float isPart = Math.Clamp(4 - 6 * (weapon.Width * weapon.Height) / (body.Width * body.Height), 0, 1);
        float outwards = Outwards * isPart * Math.Clamp(12 * MathF.Abs(offset) - 1, 0, 1);
        var direction = Vector2.Normalize(new(MathF.CopySign(outwards, offset) + towards.X, towards.Y * MathF.Abs(towards.Y)));
        float edge = Math.Min(weapon.Width / MathF.Abs(direction.X), weapon.Height / MathF.Abs(direction.Y)) / 2;
        var (border, highest) = (Margin * view.Size, view.Max - Margin * view.Size);
        var position = Vector2.Clamp(weapon.Center + direction * (edge + distance), new(view.X + border.X, heroPosition.Y), highest);
        bool isOverHer = MathF.Abs(position.X - heroPosition.X) < HerSize; // there the red telegraph would look like her blood
        if (isOverHer)
            position.X = weapon.Center.X < heroPosition.X
                ? Math.Min(weapon.Center.X, heroPosition.X - HerSize) : Math.Max(weapon.Center.X, heroPosition.X + HerSize);
        else if (!weapon.Inflate(distance / 2).Contains(position) && (body.Height >= Giant || !body.Contains(position))) return position;
        float above = (body.Height >= Giant ? weapon.Max.Y : Math.Max(weapon.Max.Y, body.Max.Y)) + distance;
        if (above < highest.Y) return new(position.X, above);
        float beside = weapon.Center.X + MathF.CopySign(weapon.Width / 2 + distance, position.X - heroPosition.X);
        bool isSeen = beside > view.X + border.X && beside < highest.X;
        return isSeen ? new(beside, Math.Min(weapon.Center.Y, highest.Y)) : new(position.X, weapon.Min.Y - distance);
    }
}
