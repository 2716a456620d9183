namespace Vorlane.Tests;

public sealed class BuffTests
{
    sealed class Straw : BaseActor, IDamageHandler
    {
        public readonly List<int> Burns = [];
        public int filterDamage(DamageInfo damageInfo)
        {
            Burns.Add(damageInfo.damage);
            return damageInfo.damage;
        }
    }

    [Fact]
    public void HurtBuffDamagesFiveTimesAndRestartsWhenAddedAgain()
    {
        using var level = new TestLevel("0,0, 40,0");
        int before = level.Hero.curHealth;
        var buffs = GamePlay.instance!.buffManager;
        buffs.AddBuff(level.Hero, "HurtBuff", 10);
        level.Game.Frames(100); // after three of its five hits
        buffs.AddBuff(level.Hero, "HurtBuff", 10);
        level.Game.Frames(400);
        Assert.Equal(before - 8 * 10, level.Hero.curHealth);
    }

    [Fact]
    public void SecondBurnBuffAddsItsDamageAndRestartsTheTime()
    {
        using var level = new TestLevel("0,0, 60,0");
        var buffs = GamePlay.instance!.buffManager;
        var straw = new Straw();
        level.Game.Add(straw);
        straw.init();
        var fire = buffs.AddBuff(straw, "BurnBuff", 3, 1f, .4f);
        level.Game.Frames(50); // burns at 0, 0.4 and 0.8 s
        Assert.Same(fire, buffs.AddBuff(straw, "BurnBuff", 2, 1f, .4f));
        level.Game.Frames(90);
        Assert.Equal([3, 3, 3, 5, 5], straw.Burns);
        Assert.False(fire!.Object.ActiveInHierarchy);

        Assert.Same(fire, buffs.AddBuff(straw, "BurnBuff", 1, 1f, .4f));
        level.Game.Frames(2);
        straw.dispose();
        level.Game.Frames(60);
        Assert.Equal(6, straw.Burns.Count);
        Assert.Null(buffs.AddBuff(level.Hero, "no such buff"));
    }

    [Fact]
    public void DefenceCircleAddedAgainIsProlongedAndMoved()
    {
        using var level = new TestLevel("0,0, 40,0");
        var buffs = level.Hero.Object.Add<BuffContainer>();
        buffs.Init(level.Hero);
        var drum = new SceneObject("Drum", level.Hero.Object);
        var circle = buffs.AddBuff("DefenceCircle");
        Assert.Same(circle, buffs.AddBuff("DefenceCircle", drum, new(7, 3, 0)));
        Assert.Equal((5, drum, new Vector2(7, 3)), (circle!._RemainTime, circle.Object.Parent, circle.Object.Position2D));
        buffs.UnInit();
        Assert.Empty(buffs.Buffs);

        var next = new Straw();
        level.Game.Add(next);
        next.init();
        Assert.Same(circle, GamePlay.instance!.buffManager.AddBuff(next, "DefenceCircle"));
        Assert.Same(next, circle.Object.GetInChildren<CollideAbility>()!.owner);
    }
}
