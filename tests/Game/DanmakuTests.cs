/*
 * Follows shots from their configuration through warning and flight to their end, by running the
 * level for a number of frames and looking at it in between. The level is made anew for each test,
 * with the hero at x = 100. The static helpers read the current GamePlay and warning manager, so
 * they need that level.
 */
namespace Vorlane.Tests;

/// <summary>Tests projectiles that come from outside the screen, over flat ground.</summary>
public sealed class DanmakuTests : IDisposable
{
    readonly TestLevel level = new(["0,0, 200,0"]);

    public DanmakuTests() => level.Hero.Object.Position2D = new(100, 0);

    public void Dispose() => level.Dispose();

    static SceneObject At(float x, float y) => new("Place") { Position2D = new(x, y) };

    static BaseWeapon[] Flying => [.. GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet().Cast<BaseWeapon>()];
    static int Warnings => WarningUIManager.Instance.Object.GetAllInChildren<UI_DanmakuWarning>().Count;

    [Fact]
    public void ScreenDanmakuWarnsAndAimsAtTheHerosEarlierPosition()
    {
        var start = At(100, 60);
        bool isOver = false;
        ScreenDanmakuManager.Instance.GetDanmakuGroup().StartCount(new()
        {
            Delay = .5f, DanmakuUintConfigs = [new() { WeaponType = WeaponType.Javelin, UintDelay = .5f, StartTrans = start }],
        }, _ => isOver = true);
        // The two delays of .5 add up to one second, or 60 frames. So there is no warning yet
        // after 55 frames, and one after 70.
        level.Game.Frames(40);
        level.Hero.Object.Position2D = new(110, 0);
        level.Game.Frames(15);
        Assert.Equal(0, Warnings);
        level.Game.Frames(15);
        Assert.Equal(1, Warnings);
        // The shot later appears at x = 90, so its start is read when it is fired and not when the
        // warning begins.
        start.Position2D = new(90, 60);
        level.Game.Frames(115);
        Assert.Equal((0, 1), (Warnings, Flying.Length));
        Assert.Equal(90, Flying[0].Object.Position2D.X, 1f);
        level.Game.Frames(140);
        // The hero moved to 110 after 40 frames, before the warning, but the shot comes down near
        // 100, where she was earlier.
        Assert.InRange(Flying[0].Object.Position2D.X, 98, 101);
        level.Game.Frames(60);
        Assert.True(isOver);
    }

    [Theory]
    [InlineData(WeaponType.Javelin)]
    [InlineData(WeaponType.None)] // there is no such weapon, which is logged
    public void DanmakuPatternCompletesWhenItsLastShotIsGone(WeaponType type)
    {
        var gear = (ScreenDanmakuGear)level.Game.Add(new ScreenDanmakuGear()).Components[0];
        // Each shot falls from a height of 10 straight to the ground at x = 60, away from the
        // hero, and without a warning.
        DanmakuUintConfig Shot(float delay) =>
            new() { WeaponType = type, UintDelay = delay, HasWarnning = false, StartTrans = At(60, 10), TargetTrans = At(60, 0) };
        gear.SetupConfig(2, [new() { DanmakuUintConfigs = [Shot(0), Shot(.2f)] }, new() { Delay = 1, DanmakuUintConfigs = [Shot(0)] }]);
        gear.init();
        int shots = 0;
        GamePlay.instance!.enemyWeaponManager.actorRemoveEvent += _ => shots++;
        level.Game.Frames(115);
        Assert.False(gear.isCompleted);
        level.Game.Frames(60);
        Assert.True(gear.isCompleted);
        // The pattern has three shots and is played twice, which makes six removed weapons. With
        // WeaponType.None nothing is created or removed, and still the pattern must complete.
        Assert.Equal(type == WeaponType.None ? 0 : 6, shots);
    }

    // If the shot never ended, its attack pattern would never be complete. It flies on, here into the hero.
    [Fact]
    public void ShotAimedAtItsOwnStartStillEnds()
    {
        var position = new Vector2(95, 1.5f);
        var bullet = GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.JudgeDanmaku, position, 0, Team.enemySide)!;
        // Start and target are equal, so they give no direction to fly in. The weapon has ended
        // when hasInit is false again.
        bullet.Fire(position, position, true);
        level.Game.Frames(60);
        Assert.False(bullet.hasInit);
    }
}
