/*
 * Checks what the player sees while a finger aims swords at enemies. A stroke starts over five
 * swords, runs towards two dummies and is drawn over many frames, so the tests step the game until
 * the stream reaches the state they want to inspect. Where the stroke ends decides the display:
 * beside the targets each gets its own crosshair, on a target only one follows the finger. The
 * last test covers the marks on the hero, which several owners share.
 */
namespace Vorlane.Tests;

/// <summary>Tests the crosshairs and marks that show the player's aim, in a real level.</summary>
public sealed class AimTests : StrokeTestBase
{
    public AimTests()
    {
        // Five swords stand at x 24 to 28, below the first leg of each stroke from (24, 2) to (29,
        // 3). That gives the five marks counted later.
        for (int x = 24; x < 29; x++) Play.swordManager.generateSword(SwordType.lightSword, new(x, .8f), -90, Team.neutral);
        Frames(30);
    }

    /// <summary>Returns the position of each visible crosshair and the number of its marks.</summary>
    List<(float X, int Marks)> Shown() =>
    [
        .. Play.actorCrosshairManager!.Object.GetAllInChildren<ActorCrosshair>()
            .Select(seen => (seen.Object.Position2D.X, seen.Object.Child("Pointers")!.Children.Count)).Order(),
    ];

    /// <summary>
    /// The active parts tell which of its two looks the view under the finger has.
    /// </summary>
    string[] UnderTheFinger() => [.. from part in level.Game.App.Find<SwordStreamClickView>()!.Object.Child("ScaleBody")!.Children
        where part.Active select part.Name];

    [Fact]
    public void EachTargetShowsACrosshairWithItsSwordsUntilTheFingerLifts()
    {
        var (near, far) = (SpawnDummy(42), SpawnDummy(48));
        // Three units above the aim point the finger is on no target, so the crosshairs of both
        // dummies stay visible.
        var above = near.getAimPos().AsVector2() + new Vector2(0, 3);
        strokes.Draw(14, 1, new(24, 2), new(29, 3), new(38, 8), above);
        while (Stream.AimActorDict.Count < 2) Frames(1);
        Frames(30);
        // Each crosshair must carry as many marks as swords are assigned to its target. Both lists
        // are ordered by x, with the near dummy first.
        Assert.Equal([(near.getAimPos().X, Stream.AimActorDict[near]), (far.getAimPos().X, Stream.AimActorDict[far])], Shown());
        Assert.Equal(5, Shown().Sum(seen => seen.Marks));
        Assert.Equal(["TouchImage", "Circle", "AimRange", "ArrowParent"], UnderTheFinger());
        while (strokes.IsBusy) Frames(1);
        Assert.Empty(Shown());

        // Inactive sprites are counted too, because hidden crosshairs are kept. An equal count
        // after the second stroke shows that they were reused.
        int made = Play.actorCrosshairManager!.Object.GetAllInChildren<Sprite>(withInactive: true).Count;
        strokes.Draw(14, 1, above, above + new Vector2(1, 0));
        while (strokes.IsBusy) Frames(1);
        Assert.Equal(made, Play.actorCrosshairManager.Object.GetAllInChildren<Sprite>(withInactive: true).Count);
    }

    [Fact]
    public void SingleCrosshairFollowsTheFingerOnATarget()
    {
        var dummy = SpawnDummy(42);
        SpawnDummy(48);
        // Half a unit beside the aim point still counts as on the target. The offset also shows
        // that the crosshair follows the finger and not the dummy.
        var finger = dummy.getAimPos().AsVector2() + new Vector2(.5f, 0);
        strokes.Draw(14, 1, new(24, 2), new(29, 3), new(38, 6), finger);
        while (Vector2.Distance(Stream.touchingPoint, finger) > .01f) Frames(1);
        Assert.True(Stream.IsAimOne);
        // The crosshairs of the manager must give way here, or the target would show two.
        Assert.Empty(Shown());
        var crosshair = level.Game.App.Find<ActorCrosshairClickView>()!.Object;
        Assert.Equal(0, Vector2.Distance(finger, crosshair.Position2D), 3);
        Assert.Equal(["Circle", "ArrowParent"], UnderTheFinger());
        Assert.Equal(Stream.AimActorDict[dummy], crosshair.Child("Pointers")!.Children.Count);
        while (strokes.IsBusy) Frames(1);
        Assert.False(crosshair.Active);
    }

    [Fact]
    public void DefeatedEnemyLosesItsCrosshair()
    {
        var (near, far) = (SpawnDummy(42), SpawnDummy(48));
        strokes.Draw(14, 1, new(24, 2), new(29, 3), new(38, 8), near.getAimPos().AsVector2() + new Vector2(0, 3));
        while (Shown().Count < 2) Frames(1);
        ((BaseEnemy)near).filterDamage(new(Team.playerSide, 99999));
        // The stroke is still going on, so the crosshair has to vanish because of the defeat and
        // not because the finger lifts.
        Frames(1);
        Assert.Equal(far.getAimPos().X, Assert.Single(Shown()).X);
    }

    [Fact]
    public void ActorMarkStaysUntilEveryOwnerRemovesIt()
    {
        var (marks, template) = (level.Hero.MarkComponent, new Prefab("aim/pointer"));
        var mark = marks.AddMark(template, new(3, 4));
        // The template is the key: a second owner gets the same mark, and both must remove it.
        // Without a position the mark stays where the first call put it.
        Assert.Same(mark, marks.AddMark(template));
        Assert.Equal(new(3, 4, -5), mark.Position);
        marks.RemoveMark(template);
        Assert.True(mark.Active);
        marks.RemoveMark(template);
        // One removal more than there were owners must do no harm.
        marks.RemoveMark(template);
        Assert.False(mark.Active);
        Assert.Same(mark, marks.AddMark(template));
        // Clearing hides the mark whatever the number of its owners.
        marks.Clear();
        Assert.False(mark.Active);
    }
}
