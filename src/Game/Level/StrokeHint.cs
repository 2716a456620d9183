using static Vorlane.CommonEvent;

namespace Vorlane;

/// Shows with a pale stroke what a finger can do here: over swords that lie about, on to a target, and off. It is seen while nobody
/// draws, and never again once a target has fallen.
public sealed class StrokeHint : Component
{
    const float Pause = 1.3f, LiftTime = .5f;

    /// Units a second, and from the finger to the end of the line.
    const float Speed = 15, TailLength = 11;

    /// It leads over so many swords, but not over those that are as good as there.
    const int Swords = 3, Points = 14;
    const float Near = 7;

    [Authored] readonly Line stroke = null!;
    [Authored] readonly Sprite finger = null!;
    [Authored] readonly float strength = .55f;

    /// Seconds without a finger until it begins.
    [Authored] readonly float patience = 2.5f;

    /// Seconds that the finger rests before it lifts.
    [Authored] readonly float rest;

    /// A part of a mechanism has to go before the enemies.
    [Authored] readonly bool mechanismFirst;

    /// The end of the way where it isn't the target itself: counted from it, which looks to the left.
    [Authored] readonly Vector2[] around = [];

    readonly EventHelper bus = new();
    readonly List<Vector2> way = [];
    LevelData? home;
    BaseActor? target;
    float idle, time;

    protected override void Wake()
    {
        home = Object.GetAbove<LevelData>();
        bus.addListener(ID.onEnemyDie, onEnemyDie);
        Show(0, 0);
    }

    protected override void OnDestroyed() => bus.removeAllListener();

    bool onEnemyDie(CommonEvent eventObj)
    {
        if (IsHere) Object.Destroy();
        return false;
    }

    bool IsHere => GamePlay.instance is { } game && game.isInPlayState() && game.levelManager.CurrentLevelData == home;

    protected override void Update()
    {
        idle = App.Current.Input.Touching.Count == 0 && IsHere && UserDataManager.Instance.SettingConfig.IsOpenTutorial ? idle + Time.Delta : 0;
        if (idle >= patience)
        {
            Play();
            return;
        }
        time = float.MaxValue; // the next one begins at its beginning
        Show(0, 0);
    }

    void Play()
    {
        time += Time.Delta;
        float length = Length();
        float drawn = length / Speed + rest;
        if (time > drawn + LiftTime + Pause)
        {
            FindWay();
            time = 0;
        }
        float lifted = Math.Clamp((time - drawn) / LiftTime, 0, 1), begun = Math.Min(time / .25f, 1);
        Show(Math.Min(time * Speed, length), begun * (1 - lifted));
        finger.Object.LocalScale = new(1 + lifted * .8f);
    }

    // ---- the way

    BaseActor? FindTarget() => mechanismFirst ? FindPart() ?? FindEnemy() : FindEnemy() ?? FindPart();

    static BaseActor? FindEnemy() => GamePlay.instance!.enemyManager.getEnemySet().FirstOrDefault(IsOpen);

    static BaseActor? FindPart() =>
        GamePlay.instance!.gearManager.getGearSet().Where(IsOpen).SelectMany(static gear => gear.getWeaknessPoint() ?? []).FirstOrDefault(IsOpen);

    static bool IsOpen(BaseActor? actor) => actor.Exists() && actor.canBeAimingAt && actor.Object.ActiveInHierarchy;

    /// Over the swords nearest to the target, the farthest of them first, all from one side.
    void FindWay()
    {
        way.Clear();
        target = FindTarget();
        if (target is null) return;
        var aim = target.getAimPos();
        var end = new Vector2(aim.X, aim.Y);
        var seen = CameraManager.instance!.mainCamera!.View.Grow(-2);
        var swords = GamePlay.instance!.swordManager.getSwordsSet().Select(sword => sword.Object.Place)
            .Where(seen.Contains).OrderBy(place => Vector2.Distance(place, end)).ToList();
        if (swords.Exists(place => Vector2.Distance(place, end) > Near)) swords.RemoveAll(place => Vector2.Distance(place, end) <= Near);
        way.AddRange(swords.Where(place => place.X < end.X == swords[0].X < end.X).Take(Swords).Reverse());
        if (way.Count == 0) return;
        foreach (var place in around) way.Add(Vector2.Transform(place, target.Object.World));
        if (around.Length == 0) way.Add(end);
    }

    float Length()
    {
        float length = 0;
        for (int i = 1; i < way.Count; i++) length += Vector2.Distance(way[i - 1], way[i]);
        return length;
    }

    Vector2 PlaceAt(float distance)
    {
        for (int i = 1; i < way.Count; i++)
        {
            float part = Vector2.Distance(way[i - 1], way[i]);
            if (distance <= part) return Vector2.Lerp(way[i - 1], way[i], part > 0 ? distance / part : 1);
            distance -= part;
        }
        return way[^1];
    }

    // ---- looks

    void Show(float head, float alpha)
    {
        bool isSeen = alpha > 0 && way.Count > 1 && IsOpen(target);
        stroke.Enabled = finger.Enabled = isSeen;
        if (!isSeen) return;
        Span<Vector2> line = stackalloc Vector2[Points];
        for (int i = 0; i < Points; i++) line[i] = PlaceAt(Math.Max(0, head - TailLength * i / (Points - 1)));
        stroke.SetPoints(line);
        finger.Object.Place = line[0];
        stroke.Tint = stroke.Tint.WithAlpha(alpha * strength);
        finger.Tint = finger.Tint.WithAlpha(alpha);
    }
}
