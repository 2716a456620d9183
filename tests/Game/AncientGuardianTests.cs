/*
 * Drives the boss through its stages by damaging its arms and by giving it turns by hand. An arm's
 * remaining health sets its stage, the first loss of a stage makes the boss stand up, and turns
 * then lead it to attack or to recover. State changes are read from its state machine, and
 * messages to the level script are collected in told. The last test uses the script of the same
 * level to move the camera with messages.
 */
using static Vorlane.HLSGuardian;

namespace Vorlane.Tests;

/// <summary>Tests the boss who carves the sky, on flat ground and with a single attack pattern for each arm.</summary>
public sealed class AncientGuardianTests : IDisposable
{
    /// <summary>
    /// A single pattern for each stage leaves the boss no choice, so the times below can be exact.
    /// The script waits for the words "go", "on" and "back" in this order, and each one releases a
    /// camera move.
    /// </summary>
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 120,0] }],
        "/Enemies": { "/Ancient": { "is": "bosses/ancient", "at": [60, 0], "HLSGuardian": {
            "LStage1Configs": [{ "actionNodesL": ["up"] }], "LStage2Configs": [{ "actionNodesL": ["up_low"] }],
            "LStage3Configs": [{ "actionNodesL": ["low_up"] }],
            "RStage1Configs": [{ "actionNodesR": [{}, { "RShootLevel": 0 }] }], "RStage2Configs": [{ "actionNodesR": [{}] }],
            "RStage3Configs": [{ "actionNodesR": [{}] }]
        } } },
        "/Eye": { "at": [0, 20], "SpecialCameraMove": { "movePos": ["One", "Two"], "BGCameraRoot": "Cameras/MainCamera/Background" } },
        "/One": { "at": [25, 20] }, "/Two": { "at": [25, 30] },
        "/Script": [
            { "WaitNextMessageTask": "go" }, { "DirectorTask": ["Eye.removeBGCameraFollow", "Eye.moveNextPos"] },
            { "WaitNextMessageTask": "on" }, { "DirectorTask": ["Eye.moveNextPos"] },
            { "WaitNextMessageTask": "back" }, { "DirectorTask": ["Eye.moveNextPos", "Eye.moveBack"] }, "Standby"
        ]
        """);

    readonly HLSGuardian guardian;
    readonly HLSGuardianArm right, left;
    readonly List<object?> told = [];
    readonly EventHelper ears = new();

    public AncientGuardianTests()
    {
        // With the metronome paused, turns come only from Beat and can't fall into a measured
        // time.
        GamePlay.instance!.metronome.pause();
        guardian = level.Game.App.Scenes.Find<HLSGuardian>()!;
        var arms = guardian.Object.GetAllInChildren<HLSGuardianArm>();
        (left, right) = (arms.Find(static arm => arm.Object.Name == "Left")!, arms.Find(static arm => arm.Object.Name == "Right")!);
        ears.addListener(CommonEvent.ID.onNextTask, message =>
        {
            told.Add(message.eventData);
            return false;
        });
    }

    public void Dispose() => level.Dispose();

    string State => guardian.fsm!.getStateName();

    /// <summary>
    /// Gives the boss one turn and then lets time pass, in which it can act on it.
    /// </summary>
    void Beat(float seconds = 0)
    {
        guardian.onTurn();
        Wait(seconds);
    }

    /// <summary>
    /// Converts seconds at 60 frames each and cuts off the fraction, so a product just below a
    /// whole number loses a frame.
    /// </summary>
    void Wait(float seconds) => level.Game.Frames((int)(seconds * 60));

    /// <summary>Damages the arm until this share of its health is left, from 0 to 1.</summary>
    static void Hit(HLSGuardianArm arm, float left) =>
        arm.filterDamage(new(Team.playerSide, arm.health!.curHealth - (int)(left * arm.health.maxHealth)));

    [Fact]
    public void AncientGuardianStandsUpOnceWhenAnArmHasLostAThirdOfItsHealth()
    {
        Assert.True(UserDataManager.Instance.CheckTaskHasBeenRun(-1550306128)); // saves contain this ID, so it must not change
        // The arm has lost 32 percent, just under a third, so nothing may change yet.
        Hit(left, .68f);
        Assert.Equal((Pattern.stay, LRStage.stage1), (guardian.pattern, guardian.lStage));
        Hit(left, .6f);
        // One hit takes the right arm down to a fifth of its health, which leads straight to stage
        // 3. It must not make the boss stand up again.
        Hit(right, .2f);
        // Standing up takes between 8.4 and 8.6 seconds. A restart by the second arm would still
        // show StandState at the later time.
        Wait(8.4f);
        Assert.Equal((Pattern.walk, LRStage.stage2, LRStage.stage3, "StandState"), (guardian.pattern, guardian.lStage, guardian.rStage, State));
        Wait(.2f);
        Assert.Equal("IdleState", State);
        // The message on standing up has no data. A single entry proves that it was sent once for
        // two damaged arms.
        Assert.Equal([null], told);
    }

    [Fact]
    public void AncientGuardianBreaksAfterStandingUpAndDiesWithBothArms()
    {
        Hit(left, 0);
        // The arm is lost at once, but the boss first stands up and breaks only afterwards.
        Assert.Equal((LRStage.dieHaveBroken, "StandState"), (guardian.lStage, State));
        // A lost arm is no longer a target, so only the other one is left to aim at.
        Assert.Equal([right], guardian.getWeaknessPoint());
        Wait(8.6f);
        Assert.Equal("BrokenState", State);
        // One turn is enough to end the broken state.
        Beat();
        Assert.Equal("IdleState", State);

        Hit(right, 0);
        Wait(.1f);
        Assert.Equal("DeadState", State);
        Assert.Equal([null, "HLSGDie"], told);
        Assert.Equal(0, level.Hero.filterDamage(new(Team.enemySide, 50))); // weapons that are still in flight no longer hurt the hero
    }

    [Fact]
    public void WalkingAncientGuardianFiresHighAndLowWaves()
    {
        // Half its health puts the left arm in stage 2, whose only pattern is "up_low": the high
        // wave comes first.
        Hit(left, .5f);
        Wait(8.7f);
        Beat(1);
        // The attack has begun by this second turn.
        Beat();
        Assert.Equal("AttackState", State);
        Dictionary<string, float> sent = [];
        float time = 0;
        for (; State == "AttackState"; time += 1 / 60f)
        {
            // Asks for slightly more than a frame, because 1/60 times 60 could be rounded to just
            // below 1 and would then give no frame at all.
            Wait(1.01f / 60);
            // TryAdd keeps the first time at which a wave is visible, although the wave is seen
            // again in later frames.
            foreach (var shot in guardian.Object.GetAllInChildren<HeavyLightShootSkill>())
                if (shot.Object.Child("Wave")!.Active) sent.TryAdd(shot.Object.Name, time);
        }
        Assert.Equal(1.9f, sent["High Shot"], .1f);
        Assert.Equal(4, sent["Low Shot"], .1f);
        Assert.Equal(5.5f, time, .1f);
    }

    [Fact]
    public void SpecialCameraMoveVisitsItsPointsAndReturns()
    {
        Wait(3); // until the camera has come closer, as it does between fights
        var cameras = CameraManager.instance!;
        var seen = cameras.gameCineCamera.Target!;
        var distance = cameras.mainCamera.Object.Child("Background")!;
        var before = distance.Position2D;
        Tell("go");
        Wait(1.2f);
        // The target must be on its way here, since a jump would already have put it at 25.
        Assert.InRange(seen.Position2D.X, 5, 24.9f);
        Wait(2);
        Assert.Equal(25, seen.Position2D.X, .01f);
        Assert.True(Vector2.Distance(cameras.mainCamera.Object.Position2D, before) > 10);
        Assert.Equal(before, distance.Position2D); // the background doesn't follow this move
        Tell("on");
        Wait(2);
        Assert.Equal(30, seen.Position2D.Y, .01f);
        Tell("back");
        // Both points have been visited, so moveNextPos has none left and moveBack follows. The
        // target then hangs on the hero again without an offset.
        Wait(.1f);
        Assert.Equal((level.Hero.Object, default), (seen.Parent, seen.LocalPosition));
    }

    void Tell(string word)
    {
        ears.fireEvent(CommonEvent.ID.onNextTask, word);
        // Gives the script time to pass its waiting task and start the move.
        Wait(.1f);
    }
}
