namespace Vorlane;

/// Lets swords fall into the view, now one, now a few.
public sealed class SwordRain : Component
{
    [Authored] readonly Template<FallingSword>[] swords = [];
    [Authored] readonly Vector2 pause = new(3, 14); // seconds from one shower to the next
    [Authored] readonly float[] first = [0];        // moments, in seconds, at which the first ones begin to fall
    [Authored] readonly Camera over = null!;
    [Authored] readonly Vector2 range = new(-1000, 1000); // they come down between these places

    protected override void Start() => StartRoutine(Fall());

    IEnumerator<Wait> Fall()
    {
        var dice = App.Current.Random;
        double start = Time.Now;
        foreach (float moment in first)
        {
            yield return Wait.Seconds(moment - (float)(Time.Now - start));
            Drop(dice);
        }
        while (true)
        {
            yield return Wait.Seconds(dice.Range(pause.X, pause.Y));
            for (int count = dice.Chance(.25f) ? dice.Range(2, 5) : 1; count > 0; count--)
            {
                Drop(dice);
                yield return Wait.Seconds(dice.Range(.12f, .5f));
            }
        }
    }

    void Drop(RandomSource dice)
    {
        var view = over.View;
        float slant = dice.Range(-.28f, .28f);
        float landing = dice.Range(Math.Max(view.X, range.X), Math.Min(view.High.X, range.Y));
        var place = new Vector2(landing - slant * view.Height, view.High.Y + 3);
        var sword = dice.Pick(swords).Spawn(at: new(place, 0));
        sword.Get<Body>()!.Velocity = new Vector2(slant, -1) * 26;
    }
}
