namespace Vorlane;

/// Tells beside an enemy that he will strike: one drop of vermilion, running from him towards where the blow will go. Where no hit can stop that,
/// it has a black shell. That of the blow which reaches her first runs full until then; all others are small and empty.
public sealed class StatusBar : Component, IChecksItself
{
    public enum BarStatus { idle, move, charge, attack, defense }

    [Authored] readonly SceneObject core = null!;
    [Authored] readonly Sprite drop = null!, ink = null!;

    /// How large it is while its blow is the next; and how much of that until then: with 0 it isn't seen.
    [Authored] readonly float large = 1, small;

    /// How full it is from the start.
    [Authored] readonly float least = .3f;

    /// Its owner shows on the ground where he will strike: there is none below whoever rides a sword.
    [Authored] readonly bool marksPlace;

    /// With which parts of these figures he will strike: they are vermilion until then.
    [Authored] Figure[] figures = [];
    [Authored] string[] strikesWith = [];

    /// From one of these points of what he strikes with it springs, where there is room for it.
    [Authored] readonly SceneObject[] springsFrom = [];

    /// Its place is where content puts it: beside what is held close to the body there is none.
    [Authored] readonly bool stays;

    const float GrowTime = .12f;

    /// How far the middle of a sign of full size is from what it warns of.
    const float Away = 1.3f;

    /// How far the tail of a sign of full size begins from its middle, and how far its head reaches.
    const float Tail = 1.25f, Head = .9f;

    /// How red is what strikes later than the next, and how many seconds count as the same moment.
    const float Later = .25f, Together = .05f;

    /// Units that a blow is taken to go in a second: of those on the same beat the nearest one counts as the first.
    const float BlowSpeed = 400;

    /// Seconds by which another blow must be earlier to become the first in its place: among equals that sway nothing changes.
    const float Stays = .1f;

    sealed class AllShown { public readonly List<StatusBar> Signs = []; }

    public bool CanBeStopped { get; private set; }

    /// Of the blow; null if it counts from the beat. late: seconds between that and the blow.
    double? time;
    float late;

    /// How far it has grown, from 0 to 1: that of the first blow does.
    float grown;

    static Vector2? her => GamePlay.instance!.hero is { hasInit: true } hero ? hero.getAimPos().AsVector2() : null;
    static float roundTime => GamePlay.instance!.metronome.getRoundTime();

    /// Seconds until it strikes.
    public float secondsLeft => time is { } blow ? Math.Max((float)(blow - Time.Now), 0) : GamePlay.instance!.metronome.secondsLeft + late;
    float arrival => secondsLeft + (her is { } place ? Vector2.Distance(place, Object.Position2D) / BlowSpeed : 0) - grown * Stays;

    public IEnumerable<string> Faults()
    {
        foreach (var figure in figures)
            foreach (string part in strikesWith)
                if (!figure.Has(part)) yield return $"{Object.Parent!.Name} strikes with '{part}', which '{figure.File.Key}' does not have";
    }

    /// Instead of what its content says.
    public void StrikesWith(Figure figure, string part) => (figures, strikesWith) = ([figure], [part]);

    /// canBeStopped: a hit still costs him the blow. seconds: until the blow of who does not wait for the beat.
    /// late: how many pass between the beat and his blow.
    public void setStatus(BarStatus status, bool canBeStopped = false, float? seconds = null, float late = 0)
    {
        Object.Active = status == BarStatus.attack;
        CanBeStopped = canBeStopped;
        core.Active = !canBeStopped;
        (time, this.late) = (Time.Now + seconds, late);
    }

    protected override void OnEnabled()
    {
        App.Current.Shared<AllShown>().Signs.Add(this);
        grown = 0;
    }

    protected override void OnDisabled() => App.Current.Shared<AllShown>().Signs.Remove(this);

    protected override void LateUpdate()
    {
        if (GamePlay.instance?.metronome is null || CameraManager.instance?.mainCamera.View is not { } view) return;
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1); // its owner looks to the right
        var next = First()!;
        float step = Time.Delta / GrowTime;
        grown = Math.Clamp(grown + (next == this ? step : -step), 0, 1);
        float full = large * Utils.scaleFromAfar;
        float size = full * float.Lerp(small, 1, grown) * Presence;
        if (her is { } place) PointAt(place, size, full, view);
        drop.Object.LocalScale = new(size, drop.Object.Right.X < 0 ? -size : size); // its colour sinks down, whichever way it points
        ink.Alpha = grown * float.Lerp(1, least, Math.Min(secondsLeft / roundTime, 1));
        float heat = secondsLeft - next.secondsLeft < Together ? 1 : Later;
        foreach (var figure in figures)
        {
            if (!figure.Object.ActiveInHierarchy) continue;
            foreach (string part in strikesWith) figure.Heat(part, heat);
        }
    }

    /// Springs from the weapon, if a sign of full size has room there, or else lies beside it.
    void PointAt(Vector2 her, float size, float full, in Area view)
    {
        if (!stays && Weapon() is { } weapon)
        {
            if (SignPlace.From(springsFrom, weapon.Middle, her, full * (Tail + Head), view) is var (point, way))
            {
                Object.Position2D = point + way * full * Tail;
                (drop.Object.Position2D, drop.Object.Right) = (point + way * size * Tail, way); // it grows out of that point
                return;
            }
            Object.Position2D = SignPlace.Beside(weapon, figures[0].Area, her, full * Away, view);
        }
        (drop.Object.Position2D, drop.Object.Right) = (Object.Position2D, her - Object.Position2D);
    }

    /// It grows with whoever fades in: before that it would belong to nobody.
    float Presence => figures.Length > 0 ? figures[0].Alpha : 1;

    /// The area of what he will strike with, as far as it is seen.
    Area? Weapon()
    {
        Area? whole = null;
        foreach (var figure in figures)
            foreach (string part in strikesWith)
                if (figure.Object.ActiveInHierarchy && figure.AreaOf(part) is { } area) whole = whole?.With(area) ?? area;
        return whole;
    }

    /// The one whose blow reaches her before all others; or of those that strike from further away than this, and don't mark the place themselves.
    public static StatusBar? First(float? beyond = null)
    {
        StatusBar? first = null;
        foreach (var sign in App.Current.Shared<AllShown>().Signs)
            if ((beyond is not { } far || sign.strikesFrom(far)) && (first is null || sign.arrival < first.arrival)) first = sign;
        return first;
    }

    bool strikesFrom(float distance) =>
        (!marksPlace || GamePlay.instance!.swordManager.IsYuJianSword) && her is { } place && Vector2.Distance(place, Object.Position2D) >= distance;
}
