namespace Vorlane;

/// <summary>
/// The warning (telegraph) of an enemy's attack: a red drop beside the enemy that points to the hero. Only the drop of the next
/// attack is large and fills up. If a drop has a black shell, hits can't stop the attack.
/// </summary>
public sealed class StatusBar : Component, IValidatable
{
    /// <summary>What an enemy is about to do. The warning is only shown for attack.</summary>
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject core = null!;
    [Authored] readonly Sprite drop = null!, ink = null!;

    // Scale of the drop while its attack is the next one, and the fraction of that while it isn't. At 0 it is invisible until then.
    [Authored] readonly float large = 1, small;

    // How full the drop is when it appears, from 0 to 1.
    [Authored] readonly float least = .3f;

    // Whether the enemy also marks the ground where the attack will hit. While the hero rides a sword there is no ground to mark.
    [Authored] readonly bool marksPlace;

    // The parts of these figures that the enemy attacks with. They are red until the attack.
    [Authored] Figure[] figures = [];
    [Authored] string[] strikesWith = [];

    // Points of the weapon from which the drop may start, if there is room for it.
    [Authored] readonly SceneObject[] springsFrom = [];

    // If true, the drop stays where content has put it. Meant for weapons held close to the body, which have no free space beside them.
    [Authored] readonly bool stays;

    // Seconds in which the drop grows from small to large.
    const float GrowTime = .12f;

    // Distance between the weapon and the centre of a drop at scale 1, in world units.
    const float Away = 1.3f;

    // Distances from the centre of a drop at scale 1 to its tail and to its head, in world units.
    const float Tail = 1.25f, Head = .9f;

    // How red the weapon is if its attack comes later than the next one, and how many seconds apart attacks still count as simultaneous.
    const float Later = .25f, Together = .05f;

    // Assumed speed of attacks, in world units per second. Of several on the same beat, the nearest one counts as the first.
    const float BlowSpeed = 400;

    // Seconds by which another attack must be earlier to replace the current first one, so that the large drop doesn't jump between nearly
    // equal attacks.
    const float Stays = .1f;

    /// <summary>All warnings that are shown now.</summary>
    sealed class AllShown
    {
        /// <summary>The warnings, in the order in which they have appeared.</summary>
        public readonly List<StatusBar> Warnings = [];
    }

    /// <summary>True if a hit still cancels the announced attack.</summary>
    public bool CanBeStopped { get; private set; }

    // Time of the attack, or null if it comes with the beat. late: seconds between that beat and the attack.
    double? time;
    float late;

    // 0 for a small drop, 1 for a large one.
    float grown;

    static Vector2? her => GamePlay.instance!.hero is { hasInit: true } hero ? hero.getAimPos().AsVector2() : null;
    static float roundTime => GamePlay.instance!.metronome.getRoundTime();

    /// <summary>Seconds until the announced attack. Has no meaning while the warning is hidden.</summary>
    public float secondsLeft => time is { } attack ? Math.Max((float)(attack - Time.Now), 0) : GamePlay.instance!.metronome.secondsLeft + late;

    // Seconds until the attack reaches the hero, a little less for the one that is already shown as the first.
    float arrival => secondsLeft + (her is { } position ? Vector2.Distance(position, Object.Position2D) / BlowSpeed : 0) - grown * Stays;

    /// <summary>Reports parts of a figure that content names here but that don't exist.</summary>
    public IEnumerable<string> FindErrors()
    {
        foreach (var figure in figures)
            foreach (string part in strikesWith)
                if (!figure.HasPart(part))
                    yield return $"{Object.Parent!.Name} attacks with '{part}', but the figure '{figure.File.Key}' has no such part";
    }

    /// <summary>
    /// Sets the part of a figure that the enemy attacks with. It is red while the warning is shown. Replaces the parts that
    /// content has set.
    /// </summary>
    public void SetAttackingPart(Figure figure, string part) => (figures, strikesWith) = ([figure], [part]);

    /// <summary>
    /// Shows the warning if status is attack, otherwise hides it. canBeStopped: true if a hit still cancels the attack. seconds:
    /// time until the attack. Without it, the attack comes delayAfterBeat seconds after the next beat.
    /// </summary>
    public void setStatus(BarStatus status, bool canBeStopped = false, float? seconds = null, float delayAfterBeat = 0)
    {
        Object.Active = status == BarStatus.attack;
        CanBeStopped = canBeStopped;
        core.Active = !canBeStopped;
        (time, this.late) = (Time.Now + seconds, delayAfterBeat);
    }

    /// <summary>Adds this warning to those that are shown.</summary>
    protected override void OnEnabled()
    {
        App.Current.Shared<AllShown>().Warnings.Add(this);
        grown = 0;
    }

    /// <summary>Removes this warning from those that are shown.</summary>
    protected override void OnDisabled() => App.Current.Shared<AllShown>().Warnings.Remove(this);

    /// <summary>Moves, turns and fills the drop, and colours the weapon of the coming attack red.</summary>
    protected override void LateUpdate()
    {
        if (GamePlay.instance?.metronome is null || CameraManager.instance?.mainCamera.View is not { } view) return;
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1); // the owner faces right, which mirrors its children
        var next = First()!;
        float step = Time.Delta / GrowTime;
        grown = Math.Clamp(grown + (next == this ? step : -step), 0, 1);
        float full = large * Utils.zoomedOutScale;
        float size = full * float.Lerp(small, 1, grown) * Presence;
        if (her is { } position) PointAt(position, size, full, view);
        drop.Object.LocalScale = new(size, drop.Object.Right.X < 0 ? -size : size); // the filling sinks to the bottom, wherever the drop points
        ink.Alpha = grown * float.Lerp(1, least, Math.Min(secondsLeft / roundTime, 1));
        float heat = secondsLeft - next.secondsLeft < Together ? 1 : Later;
        foreach (var figure in figures)
        {
            if (!figure.Object.ActiveInHierarchy) continue;
            foreach (string part in strikesWith) figure.Heat(part, heat);
        }
    }

    // Puts the drop where it starts from a point of the weapon, if a large one has room there, and otherwise beside the weapon.
    void PointAt(Vector2 heroPosition, float size, float full, in Rect view)
    {
        if (!stays && Weapon() is { } weapon)
        {
            if (TelegraphPlacement.FindOnWeapon(springsFrom, weapon.Center, heroPosition, full * (Tail + Head), view) is var (point, direction))
            {
                Object.Position2D = point + direction * full * Tail;
                (drop.Object.Position2D, drop.Object.Right) = (point + direction * size * Tail, direction); // so that it grows out of that point
                return;
            }
            Object.Position2D = TelegraphPlacement.FindBesideWeapon(weapon, figures[0].Area, heroPosition, full * Away, view);
        }
        (drop.Object.Position2D, drop.Object.Right) = (Object.Position2D, heroPosition - Object.Position2D);
    }

    // Fades the drop in together with the enemy.
    float Presence => figures.Length > 0 ? figures[0].Alpha : 1;

    // Returns the visible area of the parts that the enemy attacks with, or null.
    Rect? Weapon()
    {
        Rect? weaponArea = null;
        foreach (var figure in figures)
            foreach (string part in strikesWith)
                if (figure.Object.ActiveInHierarchy && figure.AreaOf(part) is { } area) weaponArea = weaponArea?.Union(area) ?? area;
        return weaponArea;
    }

    /// <summary>
    /// Returns the shown warning of the attack that reaches the hero first, or null if there is none. minDistance: leaves out
    /// attacks that start closer to her than this, in world units. Attacks on a marked spot on the ground count as close.
    /// </summary>
    public static StatusBar? First(float? minDistance = null)
    {
        StatusBar? first = null;
        foreach (var bar in App.Current.Shared<AllShown>().Warnings)
            if ((minDistance is not { } far || bar.strikesFrom(far)) && (first is null || bar.arrival < first.arrival)) first = bar;
        return first;
    }

    bool strikesFrom(float distance) =>
        (!marksPlace || GamePlay.instance!.swordManager.IsYuJianSword)
        && her is { } position && Vector2.Distance(position, Object.Position2D) >= distance;
}
