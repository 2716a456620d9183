namespace Vorlane.Tests;

/// Plays like a person who does not look ahead: strokes over swords that lie about, on to an enemy or what can be hit of a mechanism,
/// and lets go there.
public class Bot(App app, uint seed)
{
    /// Seconds between the thought of a stroke and its beginning.
    public float Late { get; init; }

    /// The part of its strokes that end beside what they were meant for.
    public float Misses { get; init; }

    /// All it has: nothing but a game pad. Without any it has a finger.
    public Thumbs? Thumbs { get; init; }

    /// Strokes anywhere round its enemies.
    public bool Wild { get; set; }

    /// Mere flicks of a tenth of a second, each from one sword to an enemy.
    public bool Flicks { get; init; }

    /// Half a second for each stroke, over the nearest swords on one side of an enemy, and off as soon as it reaches him.
    public bool IsBrisk { get; init; }

    /// Between one stroke and the next.
    const int PauseFrames = 20;

    /// How close two enemies are at whom one finger between them aims.
    const float Both = 12;

    /// With no more swords about than this it pays to wait before they fly.
    const int Few = 2;

    protected readonly RandomSource dice = new(seed);
    Hand? hand;
    Camera? eye;
    int pause;
    bool isChoosing, isSteering; // a finger is down on a button, or leads the sword that is ridden

    /// Before each frame of the game.
    public void Frame()
    {
        if (CameraManager.instance?.mainCamera is not { } camera) return;
        if (app.Find<UIPanelManager>()?.PanelStack.First?.Value is UI_GameFailPanel or UI_CommonTips) // the last question comes when play is over
        {
            Answer(UIPanelManager.Instance.PanelStack.First!.Value);
            return;
        }
        if (GamePlay.instance?.isInPlayState() != true) return;
        if (app.Scenes.Find<DialogueUI>() is { IsShowing: true } words)
        {
            if (Thumbs is null) Click(words.Object.GetInChildren<Button>()!);
            else if (app.Clock.Frame % PauseFrames == 0) Thumbs.Hit("South");
            return;
        }
        if (camera != eye)
        {
            (eye, hand, isSteering) = (camera, new Hand(app, camera, Thumbs), false);
            if (app.Input.Touching.Count > 0) app.Input.Add(new(InputKind.Release)); // still down from before she fell
        }
        if (GamePlay.instance.heroSkillManager?.curSkill is YuJianSkill || isSteering)
        {
            Ride(GamePlay.instance.swordManager);
            return;
        }
        hand!.Frame();
        if (hand.IsBusy || --pause > 0) return;
        if (UseArt() || TakeStream()) return;
        pause = PauseFrames + dice.Range(0, 20);
        if (FindTarget() is { } target) Stroke(target);
    }

    /// What somebody does who has learned more than strokes.
    protected virtual bool UseArt() => false;

    /// Yes to every question. Fallen, it tries again, but if it came here weak it goes back to rest first.
    void Answer(UI_Panel panel)
    {
        bool isWeak = panel is UI_GameFailPanel && GoesBack;
        var buttons = panel.Object.GetAllInChildren<Button>();
        Click(buttons.Find(button => button.Object.Name == (isWeak ? "Back" : "Again")) ?? buttons[0]);
    }

    /// A press in one frame, a release in the next.
    void Click(Control button)
    {
        if (Thumbs is not null)
        {
            Thumbs.Reach(button.Object);
            return;
        }
        bool isDown = app.Input.Touching.Count > 0;
        var place = CameraManager.instance!.uiCamera!.WorldToViewport(button.Object.Position);
        if (button.IsInteractable || isDown) app.Input.Add(new(isDown ? InputKind.Release : InputKind.Press, place));
    }

    protected virtual bool GoesBack => GameManager.Instance.HeroHealthCache <= 100;

    protected virtual bool LikesHeavy => false;

    // ---- swords that carry her

    /// Only heavy swords open the stations. A stroke may have touched the button of another skill.
    bool TakeStream()
    {
        bool isHeavy = LikesHeavy
            || GamePlay.instance!.gearManager.getGearSet().Any(static gear => gear is TreadStation { canBeAimingAt: true } and not TreadOffYujian);
        if (!isChoosing && HeroSkillManager.Instance.CurSkillType == (isHeavy ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream))
            return false;
        var button = app.Scenes.FindByName(isHeavy ? "HSButton" : "LSButton")?.GetInChildren<Control>();
        if (button is not { Object.ActiveInHierarchy: true }) return false;
        isChoosing = Thumbs is null && app.Input.Touching.Count == 0;
        Click(button);
        return true;
    }

    /// Holds the finger where she is to fly: through the ring that waits, or into an enemy when the sword is whole. Rocks are flown over.
    void Ride(SwordManager swords)
    {
        var finger = Vector2.Zero;
        bool rides = swords is { isRiding: true, YuJianSword: { } };
        if (rides)
        {
            var sword = swords.YuJianSword!.Object;
            var goal = GoalOf(sword);
            if (app.Physics.LineCast(sword.Position2D, goal, app.Layers.Mask("TerrainBlock")) is not null) goal = sword.Position2D + new Vector2(4, 12);
            finger = Vector2.Clamp(eye!.WorldToViewport(new(goal, 0)), new(.03f), new(.97f));
        }
        if (Thumbs is not null) Thumbs.Push(default);
        if (Thumbs is not null && rides) Thumbs.PushTo(eye!.ViewportToWorld(finger), eye);
        else if (Thumbs is null && (rides || isSteering))
            app.Input.Add(new(!rides ? InputKind.Release : isSteering ? InputKind.Move : InputKind.Press, finger));
        isSteering = rides;
    }

    Vector2 GoalOf(SceneObject sword)
    {
        var game = GamePlay.instance!;
        var here = game.levelManager.CurrentLevelData;
        var ring = game.gearManager.getGearSet()
            .Where(gear => gear.canBeAimingAt && gear.Object.GetInParents<LevelData>() == here) // a lamp may burn on behind her
            .SelectMany(static gear => gear.getWeaknessPoint() ?? []).FirstOrDefault();
        if (ring is not null) return PlaceOf(ring);
        var enemies = game.enemyManager.getEnemySet().Where(static enemy => enemy.canBeAimingAt).Select(PlaceOf)
            .OrderBy(place => Vector2.Distance(place, sword.Position2D)).ToArray();
        if (enemies.Length == 0) return sword.Position2D;
        var life = sword.Get<Resilience>()!;
        return life.curResilience >= life.maxResilience ? enemies[0] : enemies[0] + new Vector2(-4, 13);
    }

    /// Enemies first, two at once if they are close; now and then, or when there are none, a part of a mechanism, which has to lie under the finger.
    protected virtual Vector2? FindTarget()
    {
        var game = GamePlay.instance!;
        var enemies = InView(game.enemyManager.getEnemySet().Where(enemy => enemy.canBeAimingAt)
            .SelectMany(static enemy => enemy.getWeaknessPoint() ?? []));
        var parts = InView(game.gearManager.getGearSet().Where(gear => gear.canBeAimingAt)
            .SelectMany(gear => gear.getWeaknessPoint() ?? []).Where(part => part.Exists() && part.canBeAimingAt && part.Object.ActiveInHierarchy));
        if (parts.Length > 0 && (enemies.Length == 0 || dice.Chance(.2f))) return dice.Pick(parts);
        if (enemies.Length == 0) return null;
        var first = dice.Pick(enemies);
        var second = enemies.FirstOrDefault(other => other != first && Vector2.Distance(first, other) < Both, first);
        return (first + second) / 2;
    }

    protected Vector2[] InView(IEnumerable<BaseActor> actors) => [.. actors.Select(PlaceOf).Where(eye!.View.Contains)];

    protected static Vector2 PlaceOf(BaseActor actor) => actor.getAimPos() is var place ? new(place.X, place.Y) : default;

    void Stroke(Vector2 target)
    {
        var seen = eye!.View;
        if (Wild && GamePlay.instance!.enemyManager.getEnemySet().Any(static enemy => enemy.canBeAimingAt))
        {
            Draw(dice.Range(18f, 34), .1f,
                [.. Enumerable.Range(0, dice.Range(3, 6)).Select(_ => target + new Vector2(dice.Range(-11f, 11), dice.Range(-5f, 7)))]);
            return;
        }
        var swords = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>();
        if (swords.FirstOrDefault(sword => sword.curTeam == Team.enemySide && !IsInWhirl(sword) && seen.Contains(sword.Object.Position2D)) is { } shot)
        {
            SendBack(shot.Object.Position2D, target);
            return;
        }
        if (IsProof && dice.Chance(.8f)) return;
        var free = swords.Where(sword => sword.CurHolder == Sword.Holder.None && seen.Contains(sword.Object.Position2D))
            .Select(sword => sword.Object.Position2D).OrderByDescending(place => Vector2.Distance(place, target)).ToArray();
        if (free.Length == 0) return;
        int first = dice.Range(0, free.Length);
        if (Flicks)
        {
            Draw(10 * Vector2.Distance(free[first], target) + 1, 0, [free[first], target]);
            return;
        }
        if (IsBrisk)
        {
            bool isLeft = free[first].X < target.X;
            Vector2[] swift = [.. free.Where(place => place.X < target.X == isLeft).TakeLast(4), target];
            Draw(2 * swift.Zip(swift[1..], Vector2.Distance).Sum() + 1, 0, swift);
            return;
        }
        var way = free[first..Math.Min(free.Length, first + dice.Range(2, 5))];
        float rest = free.Length > Few ? dice.Range(.4f, .8f) : dice.Range(2.2f, 4.5f); // meanwhile one becomes two
        Draw(dice.Range(18f, 34), rest, [way[0] - new Vector2(0, 1), .. way, target]);
    }

    /// Real swords do no harm: it waits for those of its enemy, and now and then tries what becomes of others.
    static bool IsProof => GamePlay.instance!.enemyManager.getEnemySet() is [LSGuardian { stage: LSGuardian.Stage.shootTwo }];

    /// It goes round there, and never comes.
    static bool IsInWhirl(Sword sword) => !sword.swordToSwordCollision.Object.Active;

    /// Circles before her until what flies at her is caught.
    void SendBack(Vector2 shot, Vector2 target)
    {
        var hero = PlaceOf(GamePlay.instance!.hero!);
        var before = hero + Vector2.Normalize(shot - hero) * Math.Min(Vector2.Distance(shot, hero) * .6f, 13);
        var way = Enumerable.Range(0, 16).Select(i => before + 1.6f * Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(i * .8f)));
        Draw(speed: 18, .1f, [.. way, target]);
        pause = 0; // the next ones are on their way
    }

    protected void Draw(float speed, float rest, Vector2[] places)
    {
        if (Misses > 0 && dice.Chance(Misses)) places[^1] += Vector2.Transform(new(7, 0), Matrix3x2.CreateRotation(dice.Range(0, MathF.Tau)));
        hand!.Wait(Late);
        hand.Draw(speed, rest, places);
    }
}
