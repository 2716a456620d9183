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
    public void InkHurtsFiveTimesAndAnotherOneBeginsAnew()
    {
        using var field = new Field("0,0, 40,0");
        int before = field.Hero.curHealth;
        var buffs = GamePlay.instance!.buffManager;
        buffs.AddBuff(field.Hero, "HurtBuff", 10);
        field.Game.Frames(100); // has hurt three times
        buffs.AddBuff(field.Hero, "HurtBuff", 10);
        field.Game.Frames(400);
        Assert.Equal(before - 8 * 10, field.Hero.curHealth);
    }

    [Fact]
    public void ASecondFireJoinsTheFirstAndBurnsItsWholeTimeAgain()
    {
        using var field = new Field("0,0, 60,0");
        var buffs = GamePlay.instance!.buffManager;
        var straw = new Straw();
        field.Game.Make(straw);
        straw.init();
        var fire = buffs.AddBuff(straw, "BurnBuff", 3, 1f, .4f);
        field.Game.Frames(50); // burns at 0, 0.4 and 0.8 s
        Assert.Same(fire, buffs.AddBuff(straw, "BurnBuff", 2, 1f, .4f));
        field.Game.Frames(90);
        Assert.Equal([3, 3, 3, 5, 5], straw.Burns);
        Assert.False(fire!.Object.ActiveInHierarchy);

        Assert.Same(fire, buffs.AddBuff(straw, "BurnBuff", 1, 1f, .4f));
        field.Game.Frames(2);
        straw.dispose();
        field.Game.Frames(60);
        Assert.Equal(6, straw.Burns.Count);
        Assert.Null(buffs.AddBuff(field.Hero, "no such buff"));
    }

    [Fact]
    public void ACircleThatIsDrawnAgainIsLengthenedAndStandsWhereItIsPut()
    {
        using var field = new Field("0,0, 40,0");
        var buffs = field.Hero.Object.Add<BuffContainer>();
        buffs.Init(field.Hero);
        var drum = new SceneObject("Drum", field.Hero.Object);
        var circle = buffs.AddBuff("DefenceCircle");
        Assert.Same(circle, buffs.AddBuff("DefenceCircle", drum, new(7, 3, 0)));
        Assert.Equal((5, drum, new Vector2(7, 3)), (circle!._RemainTime, circle.Object.Parent, circle.Object.Position2D));
        buffs.UnInit();
        Assert.Empty(buffs.Buffs);

        var next = new Straw();
        field.Game.Make(next);
        next.init();
        Assert.Same(circle, GamePlay.instance!.buffManager.AddBuff(next, "DefenceCircle"));
        Assert.Same(next, circle.Object.GetInChildren<CollideAbility>()!.owner);
    }
}
