namespace Vorlane;

/// Whenever it is switched on its sprite shows another one of some pictures, and as often as not mirrored.
public sealed class AnyPicture : Component
{
    [Authored(Main = true)] readonly Picture[] pictures = [];

    protected override void OnEnabled()
    {
        var (dice, sprite) = (App.Current.LooksDice, Get<Sprite>()!);
        sprite.Picture = dice.Pick(pictures);
        sprite.FlipX = dice.Chance(.5f);
    }
}
