namespace Vorlane;

/// <summary>Draws a flock of birds that crosses the sky far away from time to time.</summary>
public sealed class Birds : Drawable
{
    const float Beats = 1.9f; // wing beats per second

    /// <summary>Largest number of birds in a flock.</summary>
    [Authored(Main = true)] readonly int most = 9;

    /// <summary>Seconds from the start of one flight to the next.</summary>
    [Authored] readonly float every = 75;

    /// <summary>Seconds in which a flock crosses the view.</summary>
    [Authored] readonly float crosses = 46;

    /// <summary>Range of the height at which flocks fly, above the usual height of the ground.</summary>
    [Authored] readonly Vector2 height = new(9, 17);

    readonly ImageAsset[] wings = [new("props/bird-1"), new("props/bird-2"), new("props/bird-3"), new("props/bird-2")];

    float begun;

    public Birds() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 2);

    /// <summary>Prepares the flights, so that a flock is already in view when the scene begins.</summary>
    protected override void Wake()
    {
        base.Wake();
        float own = MathF.Abs(Object.Position2D.X) * .0618f;
        begun = every * (MathF.Floor(own) + .1f + .4f * (own % 1));
    }

    /// <summary>Draws the flock where it is now, or nothing between two flights.</summary>
    public override void Draw(Batch batch)
    {
        double time = Time.UnscaledNow + begun;
        int flight = (int)(time / every);
        float part = (float)(time - flight * every) / crosses;
        if (part > 1) return;

        var view = batch.View;
        float side = flight % 2 == 0 ? 1 : -1, scale = view.Height / Backdrop.ViewHeight;
        float line = float.Lerp(height.X, height.Y, Noise.At(flight * 7.3f, 1)), span = view.Width / scale + 30;
        var middle = view.Center + new Vector2(side * (part - .5f) * span, line - Backdrop.EyeHeight) * scale;
        batch.Use(new RenderState(App.Current.Graphics.Atlas.Texture));
        batch.Tint = Tint;
        int count = most - flight * 5 % (most / 2 + 1);
        for (int i = 0; i < count; i++)
        {
            // The flock is a loose wedge in which each bird keeps its place only roughly.
            float row = (i + 1) / 2, drift = (float)time * .3f + i * 9;
            var position = new Vector2(-side * row * 1.5f, (i % 2 == 0 ? 1 : -1) * row * .55f);
            position += new Vector2(Noise.At(drift, i), Noise.At(drift, i + 40)) * 1.6f;
            float beat = (float)(time % 1000) * Beats + i * .37f;
            bool glides = Noise.At((float)time * .23f, i * 3.1f) > .62f;
            var painted = wings[glides ? 1 : (int)(beat * wings.Length) % wings.Length].Image;
            var frame = Matrix3x2.CreateScale(new Vector2(side, 1) * scale * .62f) * Matrix3x2.CreateTranslation(middle + position * scale);
            painted.Draw(batch, frame);
        }
    }
}
