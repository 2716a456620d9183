using static Vorlane.CommonEvent;

namespace Vorlane;

/// Shows with a pale stroke what a finger can do here: over swords that lie about, on to a target, and off. Who needs another skill for
/// that sees first which one, who rides a sword where to hold the finger, and who strikes in vain where to catch what is sent at her.
/// It is seen while nobody draws, and never again once a target has fallen, but for who has flown past everything to the end of the sky.
public sealed class StrokeHint : Component
{
    /// Units a second.
    public const float Speed = 15;

    const float Pause = 1.3f, LiftTime = .5f;

    /// Until the finger lifts, however short the stroke: where a sword lies beside the target it would only flash.
    const float LeastTime = .8f;

    /// How long the line behind the finger is.
    const float TailLength = 11;

    const int Points = 14;

    /// After so many strokes in vain a short pause will do: who tries on and on never makes a long one.
    const int Many = 12;
    const float Breath = .3f;

    [Authored] readonly Line stroke = null!;
    [Authored] readonly Sprite finger = null!;
    [Authored] readonly float strength = .8f;

    /// Seconds without a finger until it begins.
    [Authored] readonly float patience = 2.5f;

    /// Seconds that the finger rests before it lifts.
    [Authored] readonly float rest;

    /// Only for whoever rides a sword.
    [Authored] readonly bool riding;

    /// Only against whom real swords do no harm: he has to get back those that he sends.
    [Authored] readonly bool returning;

    /// A part of a mechanism has to go before the enemies.
    [Authored] readonly bool mechanismFirst;

    /// The end of the way where it isn't the target itself: counted from it, which looks to the left.
    [Authored] readonly Vector2[] around = [];

    readonly EventHelper bus = new();
    readonly GuideWay finder = new();
    List<Vector2> way = [];
    LevelData? home;
    BaseActor? target;
    float idle, time, resting;
    int strokes;
    bool isKnown; // somebody has fallen to the sword that she rides

    /// Which stroke it shows, at whom, and how long the finger rests at its end.
    public (IReadOnlyList<Vector2> Way, BaseActor? Target, float Seconds) Shown => (way, target, resting);

    protected override void Wake()
    {
        home = Object.GetInParents<LevelData>();
        bus.addListener(ID.onEnemyDie, onEnemyDie);
        Show(0, 0);
    }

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

    static bool IsAstray => GamePlay.instance is { swordManager: { isRiding: true, YuJianSword.isAtEnd: true } };

    protected override void Update()
    {
        bool isWanted = IsAstray || !isKnown && !IsDrawing;
        if (idle > 0 && !isWanted) strokes = IsHere && IsInVain() ? strokes + 1 : 0;
        idle = isWanted && IsHere && UserDataManager.Instance.SettingConfig.IsOpenTutorial ? idle + Time.Delta : 0;
        if (idle >= (strokes > Many && !riding ? Breath : patience))
        {
            Play();
            return;
        }
        time = float.MaxValue; // the next one begins at its beginning
        Show(0, 0);
    }

    /// Where nobody fights, or at somebody whom they do no harm.
    bool IsInVain() => returning ? FindUnharmed() is not null : GamePlay.instance!.enemyManager.getEnemySet().Count == 0;

    void Play()
    {
        time += Time.Delta;
        float length = Length();
        float drawn = length / Speed + resting;
        if (time > drawn + LiftTime + Pause)
        {
            FindWay();
            time = 0;
        }
        float lifted = Math.Clamp((time - Math.Max(drawn, LeastTime)) / LiftTime, 0, 1), begun = Math.Min(time / .25f, 1);
        Show(Math.Min(time * Speed, length), begun * (1 - lifted));
        finger.Object.LocalScale = new(1 + lifted * .8f);
    }

    // ---- the way

    BaseActor? FindTarget() => mechanismFirst ? FindPart() ?? FindEnemy() : FindEnemy() ?? FindPart();

    static BaseActor? FindEnemy() => GamePlay.instance!.enemyManager.getEnemySet().FirstOrDefault(static enemy => IsInSight(enemy) || IsPassed(enemy));

    /// Whoever rides may have flown far past it.
    static BaseActor? FindPart() => GamePlay.instance!.gearManager.getGearSet().Where(IsOpen)
        .SelectMany(static gear => gear.getWeaknessPoint() ?? []).FirstOrDefault(Swords.isRiding ? IsOpen : IsInSight);

    /// Who lies ahead of her ride comes into the picture by himself, but nobody behind her does.
    static bool IsPassed(BaseActor enemy) => Swords.isRiding && IsOpen(enemy) && enemy.Object.Position2D.X < Swords.YuJianSword!.Object.Position2D.X;

    static bool IsInSight(BaseActor actor) => IsOpen(actor) && CameraManager.instance!.mainCamera!.View.Contains(actor.getAimPos().AsVector2());

    static bool IsOpen(BaseActor? actor) => actor.Exists() && actor.canBeAimingAt && actor.Object.ActiveInHierarchy;

    static BaseActor? FindUnharmed() => GamePlay.instance!.enemyManager.getEnemySet().SelectMany(static enemy => enemy.getWeaknessPoint() ?? [])
        .FirstOrDefault(static part => part is BaseEnemy enemy && !enemy.getCanHurtByNormalSword() && IsInSight(part));

    /// Round and round before her, where they come from, and back.
    static List<Vector2> Catch(Vector2 sender)
    {
        const int rounds = 2, corners = 8;
        const float distance = 7, radius = 2.2f;
        var hero = GamePlay.instance!.hero!.getAimPos().AsVector2();
        var middle = hero + distance * Vector2.Normalize(sender - hero);
        return [.. Enumerable.Range(0, rounds * corners + 1).Select(i => middle + radius * Angles.Direction(MathF.Tau * i / corners)), sender];
    }

    /// Where a finger can point at it.
    static Vector2 InPicture(Vector2 place)
    {
        const float border = 4;
        var seen = CameraManager.instance!.mainCamera!.View.Grow(-border);
        return Vector2.Clamp(place, seen.Low, seen.High);
    }

    void FindWay()
    {
        const float toFly = 2;
        (target, way) = (returning ? FindUnharmed() : FindTarget(), []);
        if (target is null) return;
        bool needsHeavy = Swords.isRiding || target.Object.GetInParents<TreadStation>() is not null;
        if (FindButton(needsHeavy) is { } button) Point(button);
        else if (returning) way = Catch(target.getAimPos().AsVector2());
        else if (Swords.isRiding) (way, resting) = ([Swords.YuJianSword!.Object.Position2D, InPicture(target.getAimPos().AsVector2())], toFly);
        else (way, resting) = (finder.Find(target, [.. around.Select(place => Vector2.Transform(place, target.Object.World))], needsHeavy), rest);
    }

    /// Of the skill that has to be chosen first; none where the one in hand will do.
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

    /// Rounds the corners of the way, but still begins and ends where that does.
    Vector2 BentPlaceAt(float distance, float length)
    {
        float reach = Math.Clamp(Math.Min(distance, length - distance), 0, 1.5f);
        return (PlaceAt(distance - reach) + PlaceAt(distance + reach)) / 2;
    }

    void Show(float head, float alpha)
    {
        bool isSeen = alpha > 0 && way.Count > 1 && IsOpen(target);
        stroke.Enabled = finger.Enabled = isSeen;
        if (!isSeen) return;
        Span<Vector2> line = stackalloc Vector2[Points];
        float length = Length();
        for (int i = 0; i < Points; i++) line[i] = BentPlaceAt(Math.Max(0, head - TailLength * i / (Points - 1)), length);
        stroke.SetPoints(line);
        finger.Object.Position2D = line[0];
        stroke.Tint = stroke.Tint.WithAlpha(alpha * strength);
        finger.Tint = finger.Tint.WithAlpha(alpha);
    }
}
