namespace Vorlane.Tests;

/// <summary>
/// Plays the game by itself: it draws strokes over nearby swords to an enemy, or to a part of a mechanism, and releases them there. It does
/// not plan ahead.
/// </summary>
public class Bot(App app, uint seed)
{
    /// <summary>Seconds between the decision to draw a stroke and its start.</summary>
    public float ReactionTime { get; init; }

    /// <summary>Share of strokes, from 0 to 1, that end beside their target.</summary>
    public float MissRate { get; init; }

    /// <summary>The simulated gamepad that the bot plays with. If null, it uses touch input.</summary>
    public SimulatedGamepad? Gamepad { get; init; }

    /// <summary>If true, the bot draws random strokes around its enemies.</summary>
    public bool IsRandom { get; set; }

    /// <summary>If true, each stroke takes a tenth of a second and leads from one sword straight to an enemy.</summary>
    public bool Flicks { get; init; }

    /// <summary>
    /// If true, each stroke takes half a second, runs over the nearest swords on one side of an enemy and ends as soon as it reaches the
    /// enemy.
    /// </summary>
    public bool IsBrisk { get; init; }

    /// <summary>Minimum number of frames between two strokes.</summary>
    const int PauseFrames = 20;

    /// <summary>Largest distance between two enemies at which the bot aims at the middle of both.</summary>
    const float MaxPairDistance = 12;

    /// <summary>With this many free swords or fewer, the bot holds its stroke longer, so that the held swords can duplicate.</summary>
    const int FewSwords = 2;

    protected readonly RandomSource dice = new(seed);
    StrokeSimulator? strokes;
    Camera? eye;
    int pause;
    // True while a finger is down on a skill button, and while a finger leads the ridden sword.
    bool isChoosing, isSteering;

    /// <summary>Plays one frame. Call this before the game runs its frame.</summary>
    public void Frame()
    {
        if (CameraManager.instance?.mainCamera is not { } camera) return;
        // A question may still be open after gameplay has ended.
        if (app.Find<UIPanelManager>()?.PanelStack.First?.Value is UI_GameFailPanel or UI_CommonTips)
        {
            Answer(UIPanelManager.Instance.PanelStack.First!.Value);
            return;
        }
        if (GamePlay.instance?.isInPlayState() != true) return;
        if (app.Scenes.Find<DialogueUI>() is { IsShowing: true } words)
        {
            if (Gamepad is null) Click(words.Object.GetInChildren<Button>()!);
            else if (app.Clock.Frame % PauseFrames == 0) Gamepad.PressKey("South");
            return;
        }
        if (camera != eye)
        {
            (eye, strokes, isSteering) = (camera, new StrokeSimulator(app, camera, Gamepad), false);
            if (app.Input.Touching.Count > 0) app.Input.Add(new(InputKind.Release)); // may still be down from before the hero died
        }
        if (GamePlay.instance.heroSkillManager?.curSkill is YuJianSkill || isSteering)
        {
            Ride(GamePlay.instance.swordManager);
            return;
        }
        strokes!.Frame();
        if (strokes.IsBusy || --pause > 0) return;
        if (UseSpecialSkill() || SelectStream()) return;
        pause = PauseFrames + dice.Range(0, 20);
        if (FindTarget() is { } target) Stroke(target);
    }

    /// <summary>Uses a special skill if it is time for one. Returns true if no stroke should be drawn in this frame.</summary>
    protected virtual bool UseSpecialSkill() => false;

    /// <summary>
    /// Answers any question with yes. After a defeat the bot retries, or returns to the campfire if the hero had entered the level with
    /// little health.
    /// </summary>
    void Answer(UI_Panel panel)
    {
        bool isWeak = panel is UI_GameFailPanel && ReturnsToCampfire;
        var buttons = panel.Object.GetAllInChildren<Button>();
        Click(buttons.Find(button => button.Object.Name == (isWeak ? "Back" : "Again")) ?? buttons[0]);
    }

    /// <summary>Presses a control in one frame and releases it in the next. With a gamepad it selects the control and presses it.</summary>
    void Click(Control button)
    {
        if (Gamepad is not null)
        {
            Gamepad.SelectAndPress(button.Object);
            return;
        }
        bool isDown = app.Input.Touching.Count > 0;
        var position = CameraManager.instance!.uiCamera!.WorldToViewport(button.Object.Position);
        if (button.IsInteractable || isDown) app.Input.Add(new(isDown ? InputKind.Release : InputKind.Press, position));
    }

    /// <summary>True if the bot leaves a lost level for the campfire, because the hero had entered it with little health.</summary>
    protected virtual bool ReturnsToCampfire => GameManager.Instance.HeroHealthCache <= 100;

    /// <summary>True if the bot draws its strokes with the heavy stream.</summary>
    protected virtual bool PrefersHeavyStream => false;

    // ---- riding a sword

    /// <summary>
    /// Selects the skill that draws strokes: the heavy stream where a station needs heavy swords, otherwise the light one. A stroke may
    /// have selected another skill by accident. Returns true while it is busy.
    /// </summary>
    bool SelectStream()
    {
        bool isHeavy = PrefersHeavyStream
            || GamePlay.instance!.gearManager.getGearSet().Any(static gear => gear is TreadStation { canBeAimingAt: true } and not TreadOffYujian);
        if (!isChoosing && HeroSkillManager.Instance.CurSkillType == (isHeavy ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream))
            return false;
        var button = app.Scenes.FindByName(isHeavy ? "HSButton" : "LSButton")?.GetInChildren<Control>();
        if (button is not { Object.ActiveInHierarchy: true }) return false;
        isChoosing = Gamepad is null && app.Input.Touching.Count == 0;
        Click(button);
        return true;
    }

    /// <summary>
    /// Steers the ridden sword through the next ring, or into an enemy while the sword is undamaged. It flies over rocks.
    /// </summary>
    void Ride(SwordManager swords)
    {
        var finger = Vector2.Zero;
        bool rides = swords is { isRiding: true, YuJianSword: { } };
        if (rides)
        {
            var sword = swords.YuJianSword!.Object;
            var goal = GoalOf(sword);
            if (app.Physics.LineCast(sword.Position2D, goal, app.Layers.Mask("TerrainBlock")) is not null)
                goal = sword.Position2D + new Vector2(4, 12);
            finger = Vector2.Clamp(eye!.WorldToViewport(new(goal, 0)), new(.03f), new(.97f));
        }
        if (Gamepad is not null) Gamepad.SetStick(default);
        if (Gamepad is not null && rides) Gamepad.AimStickAt(eye!.ViewportToWorld(finger), eye);
        else if (Gamepad is null && (rides || isSteering))
            app.Input.Add(new(!rides ? InputKind.Release : isSteering ? InputKind.Move : InputKind.Press, finger));
        isSteering = rides;
    }

    Vector2 GoalOf(SceneObject sword)
    {
        var game = GamePlay.instance!;
        var here = game.levelManager.CurrentLevelData;
        var ring = game.gearManager.getGearSet()
            .Where(gear => gear.canBeAimingAt && gear.Object.GetInParents<LevelData>() == here) // those of the last level may be active
            .SelectMany(static gear => gear.getWeaknessPoint() ?? []).FirstOrDefault();
        if (ring is not null) return AimPositionOf(ring);
        var enemies = game.enemyManager.getEnemySet().Where(static enemy => enemy.canBeAimingAt).Select(AimPositionOf)
            .OrderBy(position => Vector2.Distance(position, sword.Position2D)).ToArray();
        if (enemies.Length == 0) return sword.Position2D;
        var life = sword.Get<Resilience>()!;
        return life.curResilience >= life.maxResilience ? enemies[0] : enemies[0] + new Vector2(-4, 13);
    }

    /// <summary>
    /// Returns the position to aim at: an enemy, or the middle of two close ones. Sometimes, and without enemies, it is a part of a
    /// mechanism, which needs an exact stroke. Null if nothing is in view.
    /// </summary>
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
        var second = enemies.FirstOrDefault(other => other != first && Vector2.Distance(first, other) < MaxPairDistance, first);
        return (first + second) / 2;
    }

    /// <summary>Returns the aim positions of all actors that are in view.</summary>
    protected Vector2[] InView(IEnumerable<BaseActor> actors) => [.. actors.Select(AimPositionOf).Where(eye!.View.Contains)];

    protected static Vector2 AimPositionOf(BaseActor actor) => actor.getAimPos() is var place ? new(place.X, place.Y) : default;

    void Stroke(Vector2 target)
    {
        var seen = eye!.View;
        if (IsRandom && GamePlay.instance!.enemyManager.getEnemySet().Any(static enemy => enemy.canBeAimingAt))
        {
            Draw(dice.Range(18f, 34), .1f,
                [.. Enumerable.Range(0, dice.Range(3, 6)).Select(_ => target + new Vector2(dice.Range(-11f, 11), dice.Range(-5f, 7)))]);
            return;
        }
        var swords = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>();
        if (swords.FirstOrDefault(sword =>
            sword.curTeam == Team.enemySide && !IsTrapped(sword) && seen.Contains(sword.Object.Position2D)) is { } shot)
        {
            SendBack(shot.Object.Position2D, target);
            return;
        }
        if (IsTargetImmune && dice.Chance(.8f)) return;
        var free = swords.Where(sword => sword.CurHolder == Sword.Holder.None && seen.Contains(sword.Object.Position2D))
            .Select(sword => sword.Object.Position2D).OrderByDescending(position => Vector2.Distance(position, target)).ToArray();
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
            Vector2[] swift = [.. free.Where(position => position.X < target.X == isLeft).TakeLast(4), target];
            Draw(2 * swift.Zip(swift[1..], Vector2.Distance).Sum() + 1, 0, swift);
            return;
        }
        var path = free[first..Math.Min(free.Length, first + dice.Range(2, 5))];
        float rest = free.Length > FewSwords ? dice.Range(.4f, .8f) : dice.Range(2.2f, 4.5f); // long enough for a held sword to duplicate
        Draw(dice.Range(18f, 34), rest, [path[0] - new Vector2(0, 1), .. path, target]);
    }

    /// <summary>
    /// True while the only enemy is immune to real swords. The bot then mostly waits for the enemy's own swords and sends them back.
    /// </summary>
    static bool IsTargetImmune => GamePlay.instance!.enemyManager.getEnemySet() is [LSGuardian { stage: LSGuardian.Stage.shootTwo }];

    /// <summary>Returns true if the sword circles in a gravity field, so that it won't come near.</summary>
    static bool IsTrapped(Sword sword) => !sword.swordToSwordCollision.Object.Active;

    /// <summary>Circles the finger in front of the hero until the enemy's sword is caught, then draws on to the target.</summary>
    void SendBack(Vector2 shot, Vector2 target)
    {
        var hero = AimPositionOf(GamePlay.instance!.hero!);
        var before = hero + Vector2.Normalize(shot - hero) * Math.Min(Vector2.Distance(shot, hero) * .6f, 13);
        var way = Enumerable.Range(0, 16).Select(i => before + 1.6f * Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(i * .8f)));
        Draw(speed: 18, .1f, [.. way, target]);
        pause = 0; // more enemy swords are on their way
    }

    /// <summary>
    /// Queues a stroke through these positions, at this speed in units per second, with a rest in seconds at its end. Some strokes miss, as
    /// <see cref="MissRate"/> says.
    /// </summary>
    protected void Draw(float speed, float rest, Vector2[] positions)
    {
        if (MissRate > 0 && dice.Chance(MissRate)) positions[^1] += Vector2.Transform(new(7, 0), Matrix3x2.CreateRotation(dice.Range(0, MathF.Tau)));
        strokes!.Wait(ReactionTime);
        strokes.Draw(speed, rest, positions);
    }
}
