namespace Vorlane;

/// Stays beside the finger that a skill is held with, but inside the picture. Where it would lie over her, or over the bar, the warning or
/// the face of an enemy, it changes to the other side of the finger, or further away.
public sealed class FingerSide : Component
{
    const float ChangeTime = .12f;

    /// Of her, with her hair.
    static readonly Vector2 HerSize = new(2.4f, 3.6f);

    /// From the finger, in units of the interface.
    [Authored(Main = true)] readonly Vector2 _away = new(0, -84);

    /// What it is taken for when it looks for a free place, in the same units.
    [Authored] readonly Vector2 _room = new(300, 40);

    /// Where it may be, the best first: as many times as far away; -1 is on the other side.
    static ReadOnlySpan<float> Places => [1, -1, 1.4f, -1.4f, 1.8f, -1.8f, 2.3f, -2.3f, 3];

    float side = 1, wanted = 1;

    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.heroSkillManager?.curSkill is not { } skill) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var unit = camera.View.Size / picture;
        if (IsTaken(skill.touchingPoint + _away * wanted * unit, _room * unit)) wanted = FindPlace(skill.touchingPoint, unit);
        float step = 2 * Time.Delta / ChangeTime;
        side += Math.Clamp(wanted - side, -step, step);
        var place = (camera.WorldToViewport(new(skill.touchingPoint, 0)) - new Vector2(.5f)) * picture + _away * side;
        Get<Box>()!.Offset = Vector2.Clamp(place, -picture * .45f, picture * .45f);
    }

    /// It stays where it is if none is free.
    float FindPlace(Vector2 finger, Vector2 unit)
    {
        foreach (float place in Places)
            if (!IsTaken(finger + _away * place * unit, _room * unit)) return place;
        return wanted;
    }

    static bool IsTaken(Vector2 middle, Vector2 room)
    {
        var area = Area.Around(middle, room);
        foreach (var bar in ProgressBar.Shown)
            if (bar.Object.ActiveInHierarchy && bar.Room.Overlaps(area)) return true;
        var enemies = GamePlay.instance!.enemyManager.getEnemySet();
        for (int i = 0; i < enemies.Count; i++)
            if (HasFaceIn(enemies[i], area)) return true;
        return GamePlay.instance.hero is { } hero && Area.Around(hero.getFootPos() + Vector2.UnitY * HerSize / 2, HerSize).Overlaps(area);
    }

    /// The upper half of whoever stands there.
    static bool HasFaceIn(BaseActor actor, in Area area) =>
        actor.Get<Collider>()?.Bounds is { } body && new Area(body.X, body.Middle.Y, body.Width, body.Height / 2).Overlaps(area);
}
