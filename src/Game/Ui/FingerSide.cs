namespace Vorlane;

/// Stays beside the finger that a skill is held with, but inside the picture. It changes to the other side of the finger where it would
/// lie over the bar, the warning or the face of an actor.
public sealed class FingerSide : Component
{
    const float ChangeTime = .12f;

    /// From the finger, in units of the interface.
    [Authored(Main = true)] readonly Vector2 _away = new(0, -84);

    /// What it is taken for when it looks for a free place, in the same units.
    [Authored] readonly Vector2 _room = new(300, 40);

    float side = 1, wanted = 1; // -1: on the other one

    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.heroSkillManager?.curSkill is not { } skill) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var unit = camera.View.Size / picture;
        if (IsTaken(skill.touchingPoint + _away * wanted * unit, _room * unit) && !IsTaken(skill.touchingPoint - _away * wanted * unit, _room * unit)) wanted = -wanted;
        float step = 2 * Time.Delta / ChangeTime;
        side += Math.Clamp(wanted - side, -step, step);
        var place = (camera.WorldToViewport(new(skill.touchingPoint, 0)) - new Vector2(.5f)) * picture + _away * side;
        Get<Box>()!.Offset = Vector2.Clamp(place, -picture * .45f, picture * .45f);
    }

    static bool IsTaken(Vector2 middle, Vector2 room)
    {
        var area = Area.Around(middle, room);
        foreach (var bar in ProgressBar.Shown)
            if (bar.Object.ActiveInHierarchy && bar.Room.Overlaps(area)) return true;
        var enemies = GamePlay.instance!.enemyManager.getEnemySet();
        for (int i = 0; i < enemies.Count; i++)
            if (HasFaceIn(enemies[i], area)) return true;
        return HasFaceIn(GamePlay.instance.hero, area);
    }

    /// The upper half of whoever stands there.
    static bool HasFaceIn(BaseActor? actor, in Area area) =>
        actor?.Get<Collider>()?.Bounds is { } body && new Area(body.X, body.Middle.Y, body.Width, body.Height / 2).Overlaps(area);
}
