using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests which swords a stroke catches, holds and shoots.</summary>
public sealed class SwordStreamTests : StrokeTestBase
{
    /// <summary>Draws a stroke, and runs the game until it is finished.</summary>
    void Draw(float speed, float rest, params ReadOnlySpan<Vector2> places)
    {
        strokes.Draw(speed, rest, places);
        while (strokes.IsBusy) Frames(1);
    }

    Sword[] Swords(params float[] xs) => Swords(SwordType.lightSword, xs);

    Sword[] Swords(SwordType type, params float[] xs)
    {
        Sword[] made = [.. xs.Select(x =>
            Play.swordManager.generateSword(type, new(x, type == SwordType.heavySword ? 1.6f : .8f), -90, Team.neutral)!)];
        Frames(30); // until they stick in the ground
        return made;
    }

    [Theory]
    [InlineData(.9f, 9)]     // right under the finger it takes half of the usual .3 s
    [InlineData(4.9f, 15)]   // from half of the reach
    public void SwordIsCaughtFasterWhenItIsNearer(float height, int frames)
    {
        var sword = Swords(30)[0];
        var above = sword.getCatchPointPos() + new Vector2(0, height - .9f);
        strokes.Draw(30, 2, above);
        int caught = 0;
        for (int frame = 1; Stream.heldCount == 0 && frame < 60; frame++, caught++) Frames(1);
        Assert.InRange(caught, frames, frames + 4);
        Assert.Equal(Sword.Holder.Hero, sword.CurHolder);
    }

    // A sword that is lost would leave the hero without one until the next beat. Swords beyond the level's own number aren't replaced.
    [Fact]
    public void SwordThatLeavesTheViewIsReplacedAtItsBorder()
    {
        Play.levelManager.getLevelSwordsData()!.roundNormalSwordNum = 1;
        Swords(34, 36);
        var view = CameraManager.instance!.mainCamera.View;
        Draw(90, 0, new(33, 1), new(37, 1), new(view.Max.X - 1, 4));
        Frames(150);
        var sword = (Sword)Assert.Single(Play.swordManager.getSwordsSet());
        Assert.Equal(Sword.Holder.None, sword.CurHolder);
        Assert.InRange(sword.getCatchPointPos().X, view.Max.X - 9, view.Max.X);
    }

    // The guard faces the hero, who stands to the left of him.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StoneShieldStopsOnlySwordsFromTheFront(bool isLedRound)
    {
        var health = Play.enemyManager.generateEnemy(EnemyType.meleeWarriorWithShield, new(45, 0))!.Get<StatusHealth>()!;
        int full = health.curHealth;
        Swords(34, 37, 40);
        if (isLedRound) Draw(24, .5f, new(33, 1), new(41, 1), new(43, 8), new(51, 6), new(51, 2));
        else Draw(24, .5f, new(33, 1), new(41, 1));
        Frames(90);
        Assert.Equal(isLedRound, health.curHealth < full);
    }

    // A level may end, or another skill be selected, while the finger is still down.
    [Fact]
    public void StrokeEndsWhenItsSkillEnds()
    {
        int ends = 0;
        new EventHelper().addListener(ID.onHeroStreamEnd, _ => { ends++; return false; });
        strokes.Draw(30, 2, new(28, 3), new(34, 3));
        Frames(20);
        Assert.True(Stream.isDrawing);
        Stream.unInit();
        Frames(2);
        Assert.Equal((false, 1), (Stream.isDrawing, ends)); // the hero lowers her hand at this event
    }

    // Every sword that the stroke has crossed is shot, even if late, whatever the player does meanwhile.
    [Theory]
    [InlineData(.6f, "", 1)]
    [InlineData(.25f, "", 1)]
    [InlineData(.07f, "", 1)]
    [InlineData(.03f, "", 1)] // two frames
    [InlineData(.07f, "by game pad", 1)]
    [InlineData(.07f, "a second stroke", 1)]
    [InlineData(.07f, "another skill", 1)]
    [InlineData(.07f, "a pause", 1)]
    [InlineData(.07f, "she falls", 0)]
    [InlineData(.6f, "", 1, SwordType.heavySword)]
    [InlineData(.07f, "", 1, SwordType.heavySword)]
    [InlineData(.07f, "a second stroke", 1, SwordType.heavySword)]
    [InlineData(.07f, "she has just left the sword that she rode on", 1, SwordType.heavySword)]
    public void FastStrokeFiresEverySwordItCrossed(float seconds, string meanwhile, int hits, SwordType type = SwordType.lightSword)
    {
        for (int i = 0; i < 2; i++) UserDataManager.Instance.AddSwordSoul();
        if (type == SwordType.heavySword) Take(HeroSkillType.heavySwordStream);
        var (target, other) = (SpawnDummy(45), SpawnDummy(15));
        if (meanwhile.EndsWith("rode on")) new EventHelper().fireEvent(ID.onHeavyStreamCatchDirect, new Vector2(35, 3));
        else Swords(type, 35, 25);
        Frames(2);
        List<BaseActor> hit = [];
        var stream = Stream;
        new EventHelper().addListener(ID.onHeroStreamEnd, _ =>
        {
            foreach (var (whom, sent) in stream.ActorAimedSword)
                for (int i = 0; i < sent.Count; i++) hit.Add(whom);
            return false;
        });
        int full = HealthOf(target);
        if (meanwhile == "by game pad") Flick(34, 37, 41, 44);
        else Draw(10 / seconds, 0, new(34, 2), new(44, 2));
        if (meanwhile == "a second stroke") Draw(50, 0, new(36, 2), new(16, 2)); // across the swords of the first stroke
        else if (meanwhile == "another skill") Take(HeroSkillType.heavySwordStream);
        else if (meanwhile == "she falls") new EventHelper().fireEvent(ID.onHeroDieReq, HeroDeathType.Bullet);
        else if (meanwhile == "a pause")
        {
            Time.Pause(this);
            Frames(60);
            Time.Resume(this);
        }
        Frames(90);
        Assert.Equal(Enumerable.Repeat(target, hits).Concat(meanwhile == "a second stroke" ? [other] : []), hit);
        Assert.Equal(hits > 0, HealthOf(target) < full);
    }

    [Theory]
    [InlineData(.1f, 15, 16)]
    [InlineData(.3f, 20, 26)]
    [InlineData(.55f, 30, 30)]
    public void StrokeGainsPowerWhileItIsDrawn(float seconds, int min, int max)
    {
        var target = SpawnDummy(45);
        Swords(SwordType.lightSword, 35);
        Frames(2);
        int full = HealthOf(target);
        Draw(10 / seconds, 0, new(34, 2), new(44, 2));
        Frames(90);
        Assert.InRange(full - HealthOf(target), min, max);
    }

    // Such swords still rise to the stroke when the finger is lifted, and might fly over enemies on the ground.
    [Theory]
    [InlineData(.35f, 25)]
    [InlineData(.45f, 28)]
    public void SwordsCaughtAtTheLastMomentHitToo(float seconds, float force)
    {
        const int strokes = 6;
        int hits = 0;
        for (int i = 0; i < strokes; i++)
        {
            var target = SpawnDummy(46 + i * .4f);
            var swords = Swords(32, 35, 38);
            int full = HealthOf(target);
            Draw((target.Object.Position2D.X - 31) / seconds, 0, new(31, 2), target.Object.Position2D + new Vector2(0, 2));
            Frames(60);
            hits += (int)MathF.Round((full - HealthOf(target)) / force);
            target.dispose();
            foreach (var sword in swords)
                if (sword.hasInit) sword.dispose();
            Frames(2);
        }
        Assert.InRange(hits, 3 * strokes - 2, 3 * strokes);
    }

    // The stroke leads straight up from a sword. As the sword circles it comes near the ground again, where it could stick. A heavy one
    // reaches even lower.
    [Theory]
    [InlineData(.05f)]
    [InlineData(.35f)]
    [InlineData(.7f, SwordType.heavySword)]
    public void SteepStrokeFiresItsSwordFromNearTheGround(float rest, SwordType type = SwordType.lightSword)
    {
        for (int i = 0; i < 2; i++) UserDataManager.Instance.AddSwordSoul();
        if (type == SwordType.heavySword) Take(HeroSkillType.heavySwordStream);
        var target = SpawnDummy(34);
        target.Object.Position2D = new(34, 8);
        for (int i = 0; i < 12; i++)
        {
            var sword = Swords(type, 30)[0];
            int before = HealthOf(target);
            Draw(90, rest, sword.Object.Position2D, target.getAimPos().AsVector2());
            Frames(60);
            Assert.True(HealthOf(target) < before, $"stroke {i}");
            target.Object.GetInChildren<StatusHealth>()!.reInitHp(before, before);
            if (sword.hasInit) sword.dispose();
            Frames(2);
        }
    }

    /// <summary>Pushes the stick for a moment and lets it spring back.</summary>
    void Flick(params ReadOnlySpan<float> xs)
    {
        SimulatedGamepad gamepad = new(level.Game.App);
        foreach (float x in xs)
        {
            gamepad.AimStickAt(new(x, 2), CameraManager.instance!.mainCamera);
            Frames(1);
        }
        foreach (float push in (ReadOnlySpan<float>)[.4f, 0])
        {
            gamepad.SetStick(new(push, 0));
            Frames(1);
        }
    }

    void Take(HeroSkillType skill)
    {
        new EventHelper().fireEvent(ID.onHeroSkillSwitch, skill);
        Frames(2);
    }

    static int HealthOf(BaseEnemy enemy) => enemy.Object.GetInChildren<StatusHealth>()!.curHealth;

    // The sword is gone while it is being caught, and spawns again elsewhere.
    [Fact]
    public void InterruptedCatchIsNotResumedFromAfar()
    {
        var sword = Swords(30)[0];
        strokes.Draw(30, 9, sword.getCatchPointPos() + new Vector2(0, 4));
        Frames(8);
        sword.dispose();
        Frames(200);
        Assert.Same(sword, Swords(50)[0]);
        Frames(60);
        Assert.Equal(0, Stream.heldCount);
    }

    [Fact]
    public void HeldSwordsFollowTheFingerAndFallWithoutATarget()
    {
        var swords = Swords(28, 30, 32);
        strokes.Draw(25, .4f, new(30, 3), new(30, 3.1f), new(36, 9), new(20, 9));
        while (strokes.IsBusy)
        {
            Frames(1);
            if (Stream.heldCount == 3)
                foreach (var sword in swords) Assert.True(Vector2.Distance(sword.getCatchPointPos(), Stream.line.head) < 16);
        }
        Assert.Equal(0, Stream.heldCount);
        Assert.All(swords, sword => Assert.True(Math.Abs(sword.getCatchPointPos().X - 20) < 8));
    }

    [Theory]
    [InlineData(3, new[] { 3, 2 })] // 3 and 6 units from the finger
    [InlineData(.5f, new[] { 5 })]  // on the first of them
    [InlineData(9, new int[0])]
    public void SwordsAreDividedAmongTheTargetsOfAStroke(float height, int[] shares)
    {
        Swords(22, 23, 24, 25, 26, 27); // one more than the hero can hold
        var (near, far) = (SpawnDummy(43), SpawnDummy(43 + MathF.Sqrt(27)));
        var finger = near.getAimPos().AsVector2() + new Vector2(0, height);

        Dictionary<BaseActor, int> flying = [];
        var ears = new EventHelper();
        ears.addListener(ID.onHeroStreamEnd, _ =>
        {
            foreach (var (target, sent) in Stream.ActorAimedSword) flying[target] = sent.Count;
            return false;
        });
        Draw(14, 0, new(24, 2), new(24.1f, 2), new(26, 6), new(38, 8), finger); // at once, before a sword touches an enemy
        Assert.Equal(new[] { near, far }.Take(shares.Length), flying.Keys);
        Assert.Equal(shares, flying.Values);
        Assert.Equal(0, Stream.heldCount);
    }

    [Fact]
    public void HeldSwordDuplicatesAfterEachInterval()
    {
        Swords(30);
        strokes.Draw(10, 30, new(30, 3), new(30, 10));
        while (Stream.heldCount == 0) Frames(1);
        foreach (float seconds in Stream.StreamData.duplicateLimitSecondArray)
        {
            int held = Stream.heldCount, frames = 0;
            for (; Stream.heldCount == held && frames < 600; frames++) Frames(1);
            Assert.Equal(held + 1, Stream.heldCount);
            Assert.InRange(frames / 60f, seconds - .05f, seconds + .05f);
        }
        Frames(300);
        Assert.Equal(Stream.StreamData.duplicateCap, Stream.heldCount);
    }

    [Fact]
    public void HeavyStreamHoldsOneHeavySwordAndSomeLightOnes()
    {
        for (int i = 0; i < 2; i++) UserDataManager.Instance.AddSwordSoul();
        new EventHelper().fireEvent(ID.onHeroSkillSwitch, HeroSkillType.heavySwordStream);
        Swords(SwordType.heavySword, 29, 31);
        Swords(27, 28, 30, 32, 33);
        var dummy = SpawnDummy(46);
        strokes.Draw(8, 1, new(30, 3), new(30, 8), dummy.getAimPos().AsVector2() + new Vector2(0, 4));
        while (Stream.heldCount < 4 && strokes.IsBusy) Frames(1);
        Frames(30);
        var held = Play.swordManager.getSwordsSet().Cast<Sword>().Where(sword => sword.CurHolder == Sword.Holder.Hero).ToLookup(sword => sword.type);
        Assert.Equal((1, 3), (held[SwordType.heavySword].Count(), held[SwordType.lightSword].Count()));

        var health = dummy.Object.GetInChildren<StatusHealth>()!;
        int before = health.curHealth;
        while (strokes.IsBusy) Frames(1);
        Frames(60);
        Assert.InRange(health.curHealth, 0, before - 60);
    }

    [Fact]
    public void StrokeAllocatesNothing()
    {
        Swords(28, 30, 32, 55);
        SpawnDummy(50);
        var positions = new Vector2[60];
        for (int i = 0; i < positions.Length; i++) positions[i] = new(34 + 14 * MathF.Sin(i * .5f), 7 + 3 * MathF.Cos(i * .7f));
        strokes.Draw(20, 30, [new(30, 3), new(32, 4), .. positions]);
        Frames(240);
        Assert.InRange(Stream.heldCount, 1, 5);
        List<long> garbage = [];
        for (int i = 0; i < 240; i++)
        {
            strokes.Frame();
            long before = GC.GetAllocatedBytesForCurrentThread();
            level.Game.Frames(1);
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, garbage.Order().ElementAt(garbage.Count / 2));
    }

    [Fact]
    public void DeadHeroCatchesNoSwords()
    {
        var sword = Swords(30)[0];
        new EventHelper().fireEvent(ID.onHeroDieReq, HeroDeathType.Bullet);
        Frames(3);
        strokes.Draw(30, 2, sword.getCatchPointPos() + new Vector2(0, 1));
        int max = 0;
        for (int i = 0; i < 50; i++, max = Math.Max(max, Stream.heldCount)) Frames(1);
        Assert.Equal(0, max);
    }

    [Fact]
    public void DisablingInputReleasesHeldSwords()
    {
        Swords(30);
        strokes.Draw(30, 2, new Vector2(30, 3));
        while (Stream.heldCount == 0) Frames(1);
        new EventHelper().fireEvent(ID.onInputEnable, false);
        Frames(3);
        Assert.Equal((0, false), (Stream.heldCount, Stream.isDrawing));
    }
}
