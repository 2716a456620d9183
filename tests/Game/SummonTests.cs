namespace Vorlane.Tests;

public sealed class SummonTests : IDisposable
{
    readonly TestLevel level = new(["0,0, 80,0"], ("templates/caller", """
        {
          "SummonComponent": [
            { "SummonEnemyConfigs": [ { "EnemyType": "meleeDog", "SpawnPositionParent": "Few", "MaxSummonCount": 5 },
                { "EnemyType": "meleeWarrior", "SpawnPositionParent": "One", "MaxSummonCount": 1 },
                { "EnemyType": "thrower", "SpawnPositionParent": "One", "MaxSummonCount": 1 } ] },
            { "SummonEnemyConfigs": [ { "EnemyType": "thrower", "SpawnPositionParent": "One", "MaxSummonCount": 1 } ] }
          ],
          "/Few": [ { "at": [30, 0] }, { "at": [40, 0] } ],
          "/One": [ { "at": [50, 0] } ]
        }
        """));

    public void Dispose() => level.Dispose();

    [Fact]
    public void SummonPlaceIsFreeAgainWhenItsEnemyIsGone()
    {
        var caller = level.Game.App.Content.Spawn("caller")!.Get<SummonComponent>()!;
        level.Game.Frames(2);
        caller.SetActionLevel(0);
        List<BaseEnemy> came = [];
        while (caller.RandomAndReturnSlot() is { } slot) came.Add(caller.SummonEnemy(slot, slot.Position)!);
        Assert.Equal([30, 40, 50], came.Select(enemy => enemy.Object.Position2D.X).Order());
        Assert.False(caller.IsCanSummon());

        caller.SetActionLevel(1); // its only place is taken
        Assert.False(caller.IsCanSummon());
        came.Single(enemy => enemy.Object.Position2D.X == 50).dispose();
        Assert.True(caller.IsCanSummon());
        Assert.Equal((EnemyType.thrower, new Vector2(50, 0)), (caller.RandomAndReturnSlot()!.EnemyType, caller.RandomAndReturnSlot()!.Position));

        caller.SetActionLevel(7); // there is no such level
        Assert.Equal(1, level.Game.TakeErrors());
        Assert.Equal(EnemyType.thrower, caller.RandomAndReturnSlot()!.EnemyType);
    }

    [Fact]
    public void EnemySummonedToAnOccupiedPlaceIsCountedUntilItDies()
    {
        var caller = level.Game.App.Content.Spawn("caller")!.Get<SummonComponent>()!;
        level.Game.Frames(2);
        caller.SetActionLevel(1);
        var place = caller.RandomAndReturnSlot()!;
        BaseEnemy[] both = [caller.SummonEnemy(place, place.Position)!, caller.SummonEnemy(place, place.Position)!];
        both[0].dispose();
        Assert.False(caller.IsCanSummon());
        both[1].dispose();
        Assert.True(caller.IsCanSummon());
    }
}
