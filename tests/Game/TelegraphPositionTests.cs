namespace Vorlane.Tests;

public sealed class TelegraphPositionTests
{
    // The screen has 46 by 26 units, with the hero in its middle. The position is the middle of the weapon.
    [Theory]
    [InlineData(16, 9)]
    [InlineData(27, 9)]  // between the hero and its owner
    [InlineData(27, 22)] // the same, but so high that there is no room above it
    [InlineData(3, 9)]   // at the edge of the screen
    [InlineData(3, 22)]
    public void TelegraphIsBesideTheWeaponAndNeverOverTheHero(float x, float y)
    {
        Rect weapon = Rect.Around(new(x, y), new(3, 3)), body = Rect.Around(new(x + 4, 8), new(10, 14)), view = new(0, 0, 46, 26);
        Vector2 her = new(23, 2), position = TelegraphPlacement.FindBesideWeapon(weapon, body, her, distance: 2, view);
        Assert.False(weapon.Inflate(.9f).Contains(position), $"{position}");
        Assert.True(MathF.Abs(position.X - her.X) > 2.8f && view.Contains(position), $"{position}");
    }

    // The owner is as tall as the hero. The offset leads from the middle of his body to that of his weapon.
    [Theory]
    [InlineData(1.5f, 1)] // raised behind his head
    [InlineData(-1, -1)]  // claws in front of his chest
    public void TelegraphNeverCoversItsOwnersFace(float x, float y)
    {
        Vector2 her = new(23, 2), middle = new(30, 3);
        Rect body = Rect.Around(middle, new(4, 4.5f)), weapon = Rect.Around(middle + new Vector2(x, y), new(1, 2));
        var position = TelegraphPlacement.FindBesideWeapon(weapon, body, her, distance: 1.3f, new(0, 0, 46, 26));
        Assert.False(body.Contains(position), $"{position}");
    }
}
