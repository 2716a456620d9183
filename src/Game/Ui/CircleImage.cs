namespace Vorlane;

/// <summary>An image cut to a circle, which is as wide as the component's box unless content sets another size.</summary>
public sealed class CircleImage : Drawable
{
    const int segmentCount = 100;

    /// <summary>The image, multiplied by the component's Tint. If null, the circle is filled with the Tint.</summary>
    [Authored(Main = true)] public ImageAsset? Picture;

    /// <summary>Radius of the circle; 1 makes it as wide as the box.</summary>
    [Authored] readonly float _RadiusFactor = 1;

    /// <summary>The point of the image that is in the middle of the circle, from 0 to 1.</summary>
    [Authored] readonly float UV_X = .5f, UV_Y = .5f;

    Rect area => Get<Box>()!.Area;

    /// <summary>World area of the component's box. The circle can be larger, but isn't drawn while this area is out of view.</summary>
    public override Rect Bounds => Rect.Around(Object.World, area.Min, area.Size);

    /// <summary>Draws the image, cut to the circle.</summary>
    public override void Draw(Batch batch)
    {
        var atlas = App.Current.Graphics.Atlas;
        batch.Use(GetRenderState(atlas.Texture));
        batch.Tint = Tint;
        var region = Picture?.Image.Region ?? atlas.White;
        batch.Page = region.Page;
        var (middle, size) = (area.Center, area.Size);
        float radius = _RadiusFactor * size.X / 2;
        for (int i = 0; i < segmentCount; i += 2) batch.Quad(at(0, 0), at(i, radius), at(i + 1, radius), at(i + 2, radius));

        QuadCorner at(int step, float distance)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * step / segmentCount);
            var aside = new Vector2(cos, sin) * distance;
            return new(Object.ToWorld(middle + aside), region.At(UV_X + aside.X / size.X, 1 - UV_Y - aside.Y / size.Y));
        }
    }
}
