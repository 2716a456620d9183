namespace Vorlane;

/// <summary>Lets swords fall from the sky into the view of a camera at random times, one or a few at once.</summary>
public sealed class SwordRain : Component
{
    [Authored] readonly Prefab<FallingSword>[] swords = [];
    [Authored] readonly Vector2 pause = new(3, 14); // shortest and longest time between two showers, in seconds
    [Authored] readonly float[] first = [0];        // when the first swords fall, in seconds after the start
    [Authored] readonly Camera over = null!;
    [Authored] readonly Vector2 range = new(-1000, 1000); // leftmost and rightmost position where swords land

    /// <summary>Starts the endless rain of swords.</summary>
    protected override void Start() => StartRoutine(Fall());

    IEnumerator<Wait> Fall()
    {
        var random = App.Current.Random;
        double start = Time.Now;
        foreach (float moment in first)
        {
            yield return Wait.Seconds(moment - (float)(Time.Now - start));
            Drop(random);
        }
        while (true)
        {
            yield return Wait.Seconds(random.Range(pause.X, pause.Y));
            for (int count = random.Chance(.25f) ? random.Range(2, 5) : 1; count > 0; count--)
            {
                Drop(random);
                yield return Wait.Seconds(random.Range(.12f, .5f));
            }
        }
    }

    void Drop(RandomSource random)
    {
        var view = over.View;
        float slant = random.Range(-.28f, .28f);
        float landing = random.Range(Math.Max(view.X, range.X), Math.Min(view.Max.X, range.Y));
        var position = new Vector2(landing - slant * view.Height, view.Max.Y + 3);
        var sword = random.Pick(swords).Spawn(position: new(position, 0));
        sword.Get<Body>()!.Velocity = new Vector2(slant, -1) * 26;
    }
}
