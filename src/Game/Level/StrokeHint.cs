using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// A hint that shows players which stroke to draw here: a pale moving line leads across swords on the ground to a target. Appears
/// after some seconds without input, until the first enemy is defeated. Players can switch such hints off in the settings.
/// </summary>
public sealed class StrokeHint : Component
{
    /// <summary>Speed at which the finger of the hint moves, in world units per second.</summary>
    public const float Speed = 15;

    const float Pause = 1.3f, LiftTime = .5f;

    // Seconds until the finger lifts, at least. If a sword lies right beside the target, the hint would otherwise only flash.
    const float MinTime = .8f;

    // Length of the line behind the finger, in world units.
    const float TailLength = 11;

    const int Points = 14;

    // After this many strokes in vain, the hint appears after only ShortPatience seconds without input. A player who keeps trying never
    // pauses for long.
    const int ManyVainStrokes = 12;
    const float ShortPatience = .3f;

    [Authored] readonly Line stroke = null!;
    [Authored] readonly Sprite finger = null!;
    [Authored] readonly float strength = .8f;

    /// <summary>Seconds without input until the hint appears.</summary>
    [Authored] readonly float patience = 2.5f;

    /// <summary>Seconds for which the finger rests before it lifts.</summary>
    [Authored] readonly float rest;

    /// <summary>Shows the hint only while the hero rides a sword.</summary>
    [Authored] readonly bool riding;

    /// <summary>
    /// Shows the hint only for an enemy that ordinary swords don't harm: it tells the player to catch and return those that the
    /// enemy throws.
    /// </summary>
    [Authored] readonly bool returning;

    /// <summary>Whether the stroke leads to a part of a mechanism, if there is one, before it leads to enemies.</summary>
    [Authored] readonly bool mechanismFirst;

    /// <summary>The last points of the stroke, relative to the target, which faces left. If empty, the stroke ends at the target.</summary>
    [Authored] readonly Vector2[] around = [];

    readonly EventHelper bus = new();
    readonly HintPathFinder finder = new();
    List<Vector2> path = [];
    LevelData? home;
    BaseActor? target;
    float idle, time, resting;
    int strokes;
    bool isKnown; // an enemy was defeated while the hero was riding

    /// <summary>
    /// The latest stroke that the hint has shown, even if the hint is hidden again. Way: the stroke's corners in the world, empty
    /// if there is none. Target: the actor that it leads to. Seconds: how long the finger rests at its end.
    /// </summary>
    public (IReadOnlyList<Vector2> Way, BaseActor? Target, float Seconds) Shown => (path, target, resting);

    /// <summary>Hides the hint for now. Also subscribes to the event that an enemy was defeated: then the player no longer needs the hint.</summary>
    protected override void Wake()
    {
        home = Object.GetInParents<LevelData>();
        bus.addListener(ID.onEnemyDie, onEnemyDie);
        Show(0, 0);
    }

    /// <summary>Stops listening to the event that an enemy was defeated.</summary>
    protected override void OnDestroyed() => bus.removeAllListener();

    bool onEnemyDie(CommonEvent eventObj)
    {
        if (!IsHere) return false;
        if (Swords.isRiding) isKnown = true;
        else Object.Destroy();
        return false;
    }

    static SwordManager Swords => GamePlay.instance!.swordManager;

    bool IsHere =>
        GamePlay.instance is { } game && game.isInPlayState() && game.levelManager.CurrentLevelData == home && (Swords.isRiding || !riding);

    static bool IsDrawing => App.Current.Input is var input && (input.Touching.Count > 0 || input.Stick != default);

    static bool IsAstray => GamePlay.instance is { swordManager: { isRiding: true, YuJianSword.isAtEndOfArea: true } };

    /// <summary>Shows the hint if the player has done nothing for some seconds, and hides it as soon as he draws.</summary>
    protected override void Update()
    {
        bool isWanted = IsAstray || !isKnown && !IsDrawing;
        if (idle > 0 && !isWanted) strokes = IsHere && IsInVain() ? strokes + 1 : 0;
        idle = isWanted && IsHere && UserDataManager.Instance.SettingConfig.IsOpenTutorial ? idle + Time.Delta : 0;
        if (idle >= (strokes > ManyVainStrokes && !riding ? ShortPatience : patience))
        {
            Play();
            return;
        }
        time = float.MaxValue; // the next hint starts from the beginning
        Show(0, 0);
    }

    // Returns whether the last stroke had no chance: no enemy is left, or only one that ordinary swords don't harm.
    bool IsInVain() => returning ? FindUnharmed() is not null : GamePlay.instance!.enemyManager.getEnemySet().Count == 0;

    void Play()
    {
        time += Time.Delta;
        float length = Length();
        float drawn = length / Speed + resting;
        if (time > drawn + LiftTime + Pause)
        {
            FindPath();
            time = 0;
        }
        float lifted = Math.Clamp((time - Math.Max(drawn, MinTime)) / LiftTime, 0, 1), begun = Math.Min(time / .25f, 1);
        Show(Math.Min(time * Speed, length), begun * (1 - lifted));
        finger.Object.LocalScale = new(1 + lifted * .8f);
    }

    // ---- choosing the stroke

    BaseActor? FindTarget() => mechanismFirst ? FindPart() ?? FindEnemy() : FindEnemy() ?? FindPart();

    static BaseActor? FindEnemy() =>
        GamePlay.instance!.enemyManager.getEnemySet().FirstOrDefault(static enemy => IsInSight(enemy) || IsPassed(enemy));

    // The part must be in view, unless the hero rides a sword: she may have flown far past it.
    static BaseActor? FindPart() => GamePlay.instance!.gearManager.getGearSet().Where(IsOpen)
        .SelectMany(static gear => gear.getWeaknessPoint() ?? []).FirstOrDefault(Swords.isRiding ? IsOpen : IsInSight);

    // Returns whether the enemy is behind the riding hero. An enemy ahead of her comes into view without a hint.
    static bool IsPassed(BaseActor enemy) => Swords.isRiding && IsOpen(enemy) && enemy.Object.Position2D.X < Swords.YuJianSword!.Object.Position2D.X;

    static bool IsInSight(BaseActor actor) => IsOpen(actor) && CameraManager.instance!.mainCamera!.View.Contains(actor.getAimPos().AsVector2());

    static bool IsOpen(BaseActor? actor) => actor.Exists() && actor.canBeAimingAt && actor.Object.ActiveInHierarchy;

    static BaseActor? FindUnharmed() => GamePlay.instance!.enemyManager.getEnemySet().SelectMany(static enemy => enemy.getWeaknessPoint() ?? [])
        .FirstOrDefault(static part => part is BaseEnemy enemy && !enemy.getCanHurtByNormalSword() && IsInSight(part));

    // Circles in front of the hero, where the enemy's swords arrive, then leads back to the enemy.
    static List<Vector2> Catch(Vector2 sender)
    {
        const int rounds = 2, corners = 8;
        const float distance = 7, radius = 2.2f;
        var hero = GamePlay.instance!.hero!.getAimPos().AsVector2();
        var middle = hero + distance * Vector2.Normalize(sender - hero);
        return [.. Enumerable.Range(0, rounds * corners + 1).Select(i => middle + radius * Angles.Direction(MathF.Tau * i / corners)), sender];
    }

    // Moves the point into the view, away from its border, so that the player can touch it.
    static Vector2 MoveIntoView(Vector2 position)
    {
        const float border = 4;
        var seen = CameraManager.instance!.mainCamera!.View.Inflate(-border);
        return Vector2.Clamp(position, seen.Min, seen.Max);
    }

    void FindPath()
    {
        const float toFly = 2;
        (target, path) = (returning ? FindUnharmed() : FindTarget(), []);
        if (target is null) return;
        bool needsHeavy = Swords.isRiding || target.Object.GetInParents<TreadStation>() is not null;
        if (FindButton(needsHeavy) is { } button) Point(button);
        else if (returning) path = Catch(target.getAimPos().AsVector2());
        else if (Swords.isRiding) (path, resting) = ([Swords.YuJianSword!.Object.Position2D, MoveIntoView(target.getAimPos().AsVector2())], toFly);
        else
            (path, resting) = (
                finder.Find(target, [.. around.Select(position => Vector2.Transform(position, target.Object.World))], needsHeavy), rest);
    }

    // Returns the button of the skill that the stroke needs, or null if that skill is already selected.
    static SceneObject? FindButton(bool needsHeavy)
    {
        var skills = HeroSkillManager.Instance;
        if (needsHeavy ? skills.CurSkillType is HeroSkillType.heavySwordStream or HeroSkillType.yujianSword : skills.curSkill is SwordStream)
            return null;
        var row = UIPanelManager.Instance.Get(UIPanelType.SelectSkill) as UI_SelectSkill;
        return row?.buttonOf(needsHeavy ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream);
    }

    static void Point(SceneObject button)
    {
        const float growth = 1.5f, time = 1;
        button.LocalScale = new(growth);
        button.ScaleTo(1, time).Ease(Ease.OutBounce);
    }

    float Length()
    {
        float length = 0;
        for (int i = 1; i < path.Count; i++) length += Vector2.Distance(path[i - 1], path[i]);
        return length;
    }

    Vector2 PositionAt(float distance)
    {
        for (int i = 1; i < path.Count; i++)
        {
            float part = Vector2.Distance(path[i - 1], path[i]);
            if (distance <= part) return Vector2.Lerp(path[i - 1], path[i], part > 0 ? distance / part : 1);
            distance -= part;
        }
        return path[^1];
    }

    // ---- drawing

    // Like PositionAt, but with rounded corners. The stroke still begins and ends at the same points.
    Vector2 BentPositionAt(float distance, float length)
    {
        float reach = Math.Clamp(Math.Min(distance, length - distance), 0, 1.5f);
        return (PositionAt(distance - reach) + PositionAt(distance + reach)) / 2;
    }

    void Show(float head, float alpha)
    {
        bool isSeen = alpha > 0 && path.Count > 1 && IsOpen(target);
        stroke.Enabled = finger.Enabled = isSeen;
        if (!isSeen) return;
        Span<Vector2> line = stackalloc Vector2[Points];
        float length = Length();
        for (int i = 0; i < Points; i++) line[i] = BentPositionAt(Math.Max(0, head - TailLength * i / (Points - 1)), length);
        stroke.SetPoints(line);
        finger.Object.Position2D = line[0];
        stroke.Tint = stroke.Tint.WithAlpha(alpha * strength);
        finger.Tint = finger.Tint.WithAlpha(alpha);
    }
}
