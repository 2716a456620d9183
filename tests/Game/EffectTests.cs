/*
 * Checks visual effects in a running level: pooled VFX actors, trails and afterimages, screen
 * overlays, and effects described by content. Time is counted in frames of a sixtieth of a second,
 * so an effect of .5 seconds is over after 31 frames. An actor that dies goes back to its pool,
 * and the next request for its type returns the same object; several tests use this to look for
 * traces of its earlier use. Tests that need their own templates or scenes start a second TestGame
 * beside the level.
 */
namespace Vorlane.Tests;

public sealed class EffectTests : IDisposable
{
    readonly TestLevel level = new("0,0, 60,0");

    public void Dispose() => level.Dispose();

    static VFXManager Effects => GamePlay.instance!.vfxManager;
    static VFXActor Make(VFXType type, Vector2 dir = default) => Effects.generateVFX(type, null, new(12, 5, 3), dir)!;

    [Fact]
    public void EveryEffectEndsAndReturnsToThePool()
    {
        var kinds = Enum.GetValues<VFXType>()[1..];
        for (int round = 0; round < 2; round++)
        {
            // The level may have effects of its own, so counts are compared with those before the
            // round.
            int before = Effects.getActorNum(), waiting = GamePlay.instance!.vfxFactory.pooledNum;
            foreach (var kind in kinds) Make(kind).playOnce(.5f, null, true);
            Assert.Equal(before + kinds.Length, Effects.getActorNum());
            level.Game.Frames(31);
            Assert.Equal(before, Effects.getActorNum());
            // The first round fills the pool. In the second each effect must be taken from it and
            // come back, so the number waiting is the same as before.
            if (round == 1) Assert.Equal(waiting, GamePlay.instance!.vfxFactory.pooledNum);
        }
    }

    [Fact]
    public void EffectWithoutADurationLastsAsLongAsItsParticles()
    {
        var effect = Make(VFXType.swordHitCircle_LS, new(0, 2));
        // The given depth of 3 is replaced by -10, and the direction (0, 2) becomes a rotation of
        // 90 degrees whatever its length.
        Assert.Equal((new Vector3(12, 5, -10), 90), (effect.Object.Position, effect.Object.Rotation));
        float longest = effect.Object.GetAllInChildren<Particles>().Max(one => one.Length);
        int ended = 0;
        effect.playOnce(0, _ => ended++, true);
        // A duration of 0 means that of the longest particles. If they last 1 second, the effect
        // still plays after 59 frames and has ended after 62, with one call of the callback.
        level.Game.Frames((int)(longest * 60) - 1);
        Assert.Equal((0, true), (ended, effect.isPlaying()));
        level.Game.Frames(3);
        Assert.Equal((1, false), (ended, effect.hasInit));
    }

    [Fact]
    public void HitEffectPointsAlongTheHitOrInARandomDirection()
    {
        Vector2 Way(Vector2 dir)
        {
            var hit = Make(VFXType.swordHit_LS, dir);
            // The direction is read before the effect dies, because the next call gets the same
            // object and turns it anew.
            var way = hit.Object.Children[0].Right;
            hit.die();
            return way;
        }
        Assert.Equal(-1, Way(new(-3, 0)).X, .001f);
        // A zero vector has no direction, so a random one is chosen, and two calls in a row must
        // differ.
        var unknown = Way(default);
        Assert.True(Vector2.Distance(unknown, Way(default)) > .001f);
    }

    [Fact]
    public void DeathInkSplashesOnlyOntoGroundThatIsNear()
    {
        // The ground is at height 0, so 9 is too far and 3 is near. The order far, near, near, far
        // makes the reused effect switch its pool on and off again.
        foreach (var (height, way, isNear) in new[] { (9f, 1, false), (3f, -1, true), (3f, 1, true), (9f, 1, false) }) // the same effect is reused
        {
            var burst = Effects.generateVFX(VFXType.EnemyDeath, null, new(20, height, 0), default)!;
            // The hit points downwards. Near the ground the ink must be thrown back up, elsewhere
            // it goes on down.
            burst.Rotate(new(way, -2));
            burst.playOnce(0, null, true);
            Assert.Equal(isNear, burst.Object.Children.Single(static part => part.Name == "Way").Right.Y > 0); // the ink splashes upwards
            var pool = burst.Object.Children.Single(static part => part.Name == "Ground");
            Assert.Equal(isNear, pool.Active);
            if (isNear) Assert.Equal((new(20, 0), way), (pool.Position2D, pool.Scale.X)); // the pool extends in the direction of the hit
            burst.die();
        }
    }

    [Theory]
    [InlineData(30, 1, 1, 1)]
    [InlineData(57, 1, .3f, .6f)] // three units from the end of the ground
    [InlineData(3, -1, .3f, .6f)]
    [InlineData(57, -1, 1, 1)]
    public void InkPoolIsNeverWiderThanTheGround(float x, int way, float min, float max)
    {
        var burst = Effects.generateVFX(VFXType.EnemyDeath, null, new(x, 1, 0), default)!;
        // The ground reaches from 0 to 60. At x = 57 a pool to the right has 3 units left and is
        // narrowed, while one to the left keeps its full width.
        burst.Rotate(new(way, 0));
        burst.playOnce(0, null, true);
        var pool = burst.Object.Children.Single(static part => part.Name == "Ground");
        // A pool to the left is mirrored by a negative scale. Multiplying by the direction leaves
        // its width: -.5 * -1 = .5.
        Assert.InRange(pool.Scale.X * way, min - .01f, max + .01f);
    }

    [Fact]
    public void EffectEndsInTimeThoughItsParentIsInactive()
    {
        var bearer = new SceneObject("Bearer", GamePlay.instance!.Object);
        var effect = Effects.generateVFX(VFXType.MeleeWarriorAppear, bearer, default, default)!;
        effect.playOnce(.5f, null, true);
        bearer.Active = false;
        level.Game.Frames(31);
        // Getting the same object proves that the effect went back to the pool on time, though its
        // parent is still inactive.
        Assert.Same(effect, Make(VFXType.MeleeWarriorAppear));
    }

    [Fact]
    public void ReusedEffectHasItsNormalScale()
    {
        var hit = Make(VFXType.swordHit_Hard_HS_1);
        // The doubled scale must not be left over when the object is handed out again.
        hit.Object.LocalScale *= 2;
        hit.die();
        Assert.Same(hit, Make(VFXType.swordHit_Hard_HS_1));
        Assert.Equal(Vector2.One, hit.Object.LocalScale);
    }

    [Fact]
    public void PausedEffectStandsStillAndResumes()
    {
        var effect = Make(VFXType.monkHand01);
        effect.pause();
        Assert.False(effect.isPlaying()); // an effect that isn't playing can't be paused
        effect.playLoop(0, null, true);
        level.Game.Frames(10);
        effect.pause();
        level.Game.Frames(10);
        // A paused effect still counts as playing, so both are true here.
        Assert.Equal((true, true), (effect.isPlaying(), effect.isPaused()));
        effect.resume();
        Assert.Equal((true, false), (effect.isPlaying(), effect.isPaused()));
    }

    [Fact]
    public void ParticleLifetimeOfATelegraphIsSetOnceAndRestoredOnReuse()
    {
        var sign = Make(VFXType.monkHand01);
        var breath = sign.Object.GetInChildren<Particles>()!;
        float usual = breath.Life.High;
        sign.Get<VFXLifeTime>()!.SetLifeTime(1);
        float shorter = breath.Life.High;
        // A second lifetime is refused with one logged error, and the first stays in force until
        // the effect is reused.
        sign.Get<VFXLifeTime>()!.SetLifeTime(2);
        Assert.True(shorter < usual && breath.Life.High == shorter);
        Assert.Equal(1, level.Game.TakeErrors());
        sign.die();
        Assert.Same(sign, Make(VFXType.monkHand01));
        Assert.Equal(usual, breath.Life.High);
    }

    [Fact]
    public void FlyingWeaponLeavesFadingAfterimages()
    {
        var ghosts = level.Game.App.Content.Spawn("weapons/seeking-sword")!.Get<MotionGhostNew>()!;
        level.Game.Frames(60);
        Assert.InRange(ghosts.SpriteCount, 3, 6); // each is visible for a third of a second
        // No new images appear after this, and those already there are gone after 20 frames, so 25
        // are enough.
        ghosts.Stop();
        level.Game.Frames(25);
        Assert.Equal(0, ghosts.SpriteCount);
    }

    [Fact]
    public void TrailShrinksBeforeItsEndAndIsWholeWhenReused()
    {
        var effect = Make(VFXType.swordTail);
        var trail = effect.Object.GetInChildren<Trail>()!;
        float whole = trail.Time;
        effect.playLoop(0, null, true);
        level.Game.Frames(60);
        // Half a second is 30 frames. After 15 the trail has half its length, and after 32 the
        // effect has ended.
        effect.DieDelay(.5f);
        level.Game.Frames(15);
        Assert.Equal(whole / 2, trail.Time, whole / 10);
        level.Game.Frames(17);
        Assert.False(effect.hasInit);
        Assert.Same(effect, Make(VFXType.swordTail));
        Assert.Equal(whole, trail.Time);
    }

    [Fact]
    public void ScreenFadeRunsInUnscaledTimeAndTheLatestOneWins()
    {
        var fader = ScreenFadeController.Instance;
        var ink = fader.Object.GetInChildren<Image>()!;
        level.Game.Frames(60);
        Assert.False(ink.Enabled);
        // With the game's time standing still, a fade that used scaled time would never end.
        Time.Scale = 0;
        fader.StartRoutine(fader.FadeOut());
        level.Game.Frames(15);
        // This fade replaces the one started 15 frames ago. If both went on, the screen would not
        // end up fully covered.
        var covered = fader.StartRoutine(fader.FadeIn());
        level.Game.Frames(50);
        Assert.Equal((false, true, 1), (covered.IsPending, ink.Enabled, fader.Get<CanvasGroup>()!.Opacity));
        // The screen is already covered, so there is nothing to fade and the routine is over after
        // one frame.
        covered = fader.StartRoutine(fader.FadeIn());
        level.Game.Frames(1);
        Assert.False(covered.IsPending);
        // The fade lasts 6 frames. Afterwards the image is off and the overlay no longer blocks
        // input.
        fader.StartRoutine(fader.FadeOut(.1f));
        level.Game.Frames(8);
        Assert.Equal((false, false), (ink.Enabled, fader.Get<CanvasGroup>()!.Blocks));
        // The scale is static and would otherwise stay 0 for tests that run later.
        Time.Scale = 1;
    }

    [Fact]
    public void DuskOverlayIncludesLightsReportedBeforeItAppears()
    {
        var bus = new EventHelper();
        var dusk = GamePlay.instance!.gameUI!.Object.FindInChildren(below => below.Name == "Dusk")!;
        var lights = dusk.Get<Image>()!.Values;
        for (int round = 0; round < 2; round++)
        {
            // This light is reported while the overlay is still hidden, and must be shown once the
            // second light brings the overlay up.
            if (round == 0) bus.fireEventImmediately(CommonEvent.ID.OnShowDarkMark, new DarkMarkParam("_OffsetA", new(20, 1), false));
            Assert.False(dusk.Active);
            bus.fireEventImmediately(CommonEvent.ID.OnShowDarkMark, new DarkMarkParam("_OffsetB", new(12, 1), true));
            level.Game.Frames(32);
            // In the first round light A is at 20 and B at 12, so A is greater. In the second A
            // was not reported, and its old position must have been forgotten.
            Assert.Equal((true, .5f, round == 0), (dusk.Active, lights.Get("_DarkAlpha"), lights.Get("_OffsetA") > lights.Get("_OffsetB")));
            bus.fireEventImmediately(CommonEvent.ID.OnShowDarkMark, new DarkMarkParam("_OffsetB", new(12, 1), false));
            level.Game.Frames(32);
        }
    }

    [Fact]
    public void ScreenCornersPulseRedAtLowHealth()
    {
        var bus = new EventHelper();
        var corner = ScreenEffectController.Instance.GetEffectInstance<ScreenDarkCorner>()!.Object.GetInChildren<Image>()!;
        var dark = corner.Tint;
        // The event is sent twice, as a repeated one must not disturb the pulse.
        foreach (bool isLow in (ReadOnlySpan<bool>)[true, true]) bus.fireEventImmediately(CommonEvent.ID.OnLowHealth, isLow);
        level.Game.Frames(60);
        var red = corner.Tint;
        level.Game.Frames(60);
        // The corners are red after one second and almost clear after two. When health is no
        // longer low, the original tint must come back exactly.
        Assert.True(red.A > .5f && corner.Tint.A < .1f);
        bus.fireEventImmediately(CommonEvent.ID.OnLowHealth, false);
        level.Game.Frames(90);
        Assert.Equal(dark, corner.Tint);
    }

    // If the hero returns before the rain has faded, it goes on.
    [Fact]
    public void RainEffectFadesInAndOutWithTheHerosArea()
    {
        Surround<RainEffectTrigger>();
        level.Game.Frames(70);
        var rain = ScreenEffectController.Instance.GetEffectInstance<RainEffect>()!;
        Assert.Equal((1, true), (rain.GetPower(), rain.Object.Active));

        var inside = level.Hero.Object.Position2D;
        level.Hero.Object.Position2D += new Vector2(20, 0);
        // Fading takes about a second, so after 30 frames the rain has half its power. The hero
        // then returns before it is gone.
        level.Game.Frames(30);
        Assert.Equal(.5f, rain.GetPower(), .1f);
        level.Hero.Object.Position2D = inside;
        level.Game.Frames(70);
        Assert.Equal((1, true), (rain.GetPower(), rain.Object.Active));

        level.Hero.Object.Position2D += new Vector2(20, 0);
        level.Game.Frames(70);
        // Once fully faded, the effect is switched off and not just invisible.
        Assert.False(rain.Object.Active);
    }

    /// <summary>Adds a trigger area of this type around the hero.</summary>
    void Surround<T>() where T : HeroArea, new()
    {
        // The area is placed where the hero stands at the time of the call, so she is inside it
        // from the start.
        var area = new SceneObject("Area") { Position2D = level.Hero.Object.Position2D, Layer = level.Game.App.Layers.GetOrAdd("Detection") };
        level.Game.App.Scenes.Active.Add(area);
        area.Add<BoxCollider>().IsTrigger = true;
        area.Add<T>();
    }

    [Fact]
    public void SkylightReturnsToItsEarlierStrengthAfterTheHeroLeaves()
    {
        var light = ScreenEffectController.Instance.GetEffectInstance<SkylightEffect>()!;
        light.SetPower(.2f, false, 0);
        var (inside, outside) = (level.Hero.Object.Position2D, level.Hero.Object.Position2D + new Vector2(20, 0));
        Surround<SkylightEffectTrigger>();
        // The hero stays away for 30 frames only, so the light is still fading when she returns.
        // The strength to go back to must remain .2 and not become one from the middle of a fade.
        for (int i = 0; i < 3; i++)
        {
            level.Hero.Object.Position2D = inside;
            level.Game.Frames(70);
            Assert.Equal(1, light.GetPower());
            level.Hero.Object.Position2D = outside;
            level.Game.Frames(30);
        }
        // Together with the last 30 frames this makes 70, enough for the whole fade.
        level.Game.Frames(40);
        Assert.Equal(.2f, light.GetPower());
    }

    [Fact]
    public void AnimationCurveDrivesItsPropertyAndRestoresItWhenDisabled()
    {
        using var game = new TestGame(("scenes/Curves", """
            { "/Kite": { "at": [3, 4], "VelkorAnimationCurve": [
                { "PositionCurve": { "p_animationCurve": [0, 1], "p_delayTime": 0.5, "p_speed": 2 } },
                { "ScaleCurve": { "p_animationCurve": [0, 1], "p_durationTime": 0.5, "p_isLoop": true } },
                { "MaterialColorCurve": { "p_animationCurve": [0, 1], "p_sourceColor": "#ff0000" } } ], "Image": {} } }
            """));
        game.App.Scenes.Load("Curves");
        game.Frames(2);
        var curves = game.App.Scenes.Find<VelkorAnimationCurve>()!;
        var kite = curves.Object;
        Assert.Equal(1.5f, curves.GetAniLife());
        // With the two frames before, 29 have passed, and the position curve's delay of .5 seconds
        // is not yet over.
        game.Frames(27);
        Assert.Equal(new Vector2(3, 4), kite.Position2D);
        kite.Position2D += new Vector2(0, 1); // moved by something else, such as wind
        game.Frames(70);
        // The curve has reached its end value of 1, which the speed of 2 turns into a way of 2: 3
        // + 2 = 5. The move upwards by something else is kept, 4 + 1 = 5.
        Assert.Equal(5, kite.Position2D.X, .1f);
        Assert.Equal(5, kite.Position2D.Y, .1f);
        Assert.InRange(kite.LocalScale.X, 1, 2);
        curves.Enabled = false;
        // Disabling restores the values from before the curves ran, so the move from outside is
        // undone too.
        Assert.Equal((new Vector2(3, 4), Vector2.One), (kite.Position2D, kite.LocalScale));
        Assert.Equal(Vector4.One, kite.Get<Image>()!.Values.GetVector("_TintColor"));
        curves.Enabled = true;
        // The new item borrows the first one's curve from 0 to 1, so a speed of 90 turns the kite
        // by 90 degrees. At double speed this is done within 40 frames.
        var turn = curves.AddItem((int)EffectCurveType.ROTATION)!;
        (turn.p_animationCurve, turn.p_speed) = (curves.Items[0].p_animationCurve, 90);
        curves.SetSpeed(2);
        game.Frames(40);
        Assert.Equal(90, kite.LocalRotation, 3f);
        // There is no curve type 9. The result is null, and one error is logged.
        Assert.Null(curves.AddItem(9));
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void EffectManagerSpawnsByNameAndReusesEffects()
    {
        using var game = new TestGame(
            ("templates/sparks", """{ "Effect": "sparks", "Particles": { "duration": 1.2 }, "/Smoke": { "Particles": { "duration": 2 } } }"""),
            ("scenes/Named", """{ "EffectManager": ["sparks"] }"""));
        game.App.Scenes.Load("Named");
        game.Frames(2);
        var sparks = EffectManager.Instance.GenerateEffect("sparks")!;
        // The longest particles count, including those of children: the smoke's 2 seconds and not
        // the sparks' own 1.2.
        Assert.Equal(2, sparks.LifeTime);
        sparks.Emit(disposeSelf: true);
        // After 110 frames, or 1.83 seconds, the effect is still there; after 125, or 2.08
        // seconds, it has been put away.
        game.Frames(110);
        Assert.True(sparks.Object.Active);
        game.Frames(15);
        Assert.False(sparks.Object.Active);
        Assert.Same(sparks, EffectManager.Instance.GenerateEffect("sparks"));
        // The scene's manager lists no effect of this name.
        Assert.Null(EffectManager.Instance.GenerateEffect("rain"));
    }

    [Fact]
    public void FigureLeavesAfterimagesThatAreReused()
    {
        var ghosts = level.Hero.Object.GetInChildren<MotionGhost>()!;
        // Afterimages are roots of the scene. Inactive ones are found as well, so this counts the
        // objects ever made.
        List<Figure> images() => level.Game.App.Scenes.Active.Roots.Where(root => root.Name == "Ghost").Select(root => root.Get<Figure>()!).ToList();
        ghosts.StartMotionGhost(.1f, .35f);
        level.Game.Frames(243);
        // A new image comes every 6 frames and lasts 21, so four at most are visible together.
        // About 40 were shown in 243 frames, but by reuse no more than four objects exist.
        Assert.Equal(4, images().Count);
        float[] fades = [.. images().Select(image => image.Values.Get("_Fade")).Order()];
        // The images have different ages and so must differ in how far they have faded.
        Assert.True(fades[0] < .4f && fades[^1] > .6f && fades.Distinct().Count() == 4, string.Join(' ', fades));
        ghosts.StopGhost();
        level.Game.Frames(30);
        Assert.All(images(), image => Assert.False(image.Object.Active));
    }

    [Fact]
    public void HitObjectFlashesWhiteForThreeFrames()
    {
        using var game = new TestGame(("templates/stone",
            """{ "FlashWhite": { "renderers": ["Look"], "FlashTimes": 2 }, "/Look": { "Line": [0,0, 1,0] } }"""));
        var stone = game.App.Content.Spawn("stone")!;
        float[] phases = new float[5];
        stone.Get<FlashWhite>()!.Flash();
        for (int i = 0; i < phases.Length; i++)
        {
            // The phase is read before the frame runs, so the first value is the one set by Flash
            // itself. Three readings are white, then the look is normal again.
            phases[i] = stone.GetInChildren<Line>()!.Values.Get("_FillPhase");
            game.Frames(1);
        }
        Assert.Equal([1, 1, 1, 0, 0], phases);
    }

    // An enemy's shadow fades with it.
    [Fact]
    public void SpawningEnemyFadesInAndDissolvedOneIsInvisible()
    {
        var body = GamePlay.instance!.enemyManager.generateEnemy(EnemyType.lurker, new(20, 0))!.Object.GetInChildren<Figure>()!;
        level.Game.Frames(2);
        // The enemy has just appeared and is almost invisible; a second later it is fully visible.
        Assert.InRange(body.GetVisibility(), 0, .1f);
        level.Game.Frames(60);
        Assert.Equal(1, body.GetVisibility());
        // Dissolving is a value apart from the fade, and must bring the visibility down to 0 by
        // itself.
        body.Values.Set("_Dissolve", 1);
        Assert.Equal(0, body.GetVisibility());
    }
}
