namespace Vorlane;

/// Tells how far a stroke aims: an arc round the finger, which nobody draws twice alike. One pull of a full brush, heaviest where the swords come from,
/// which runs out in a few dry hairs, and has dried before it is in the way.
public sealed class AimArc : Drawable
{
    /// Seconds until it has dried, and until the brush has come to its end.
    [Authored] readonly float _time = .7f, _pullTime = .12f;

    /// How much of its breadth it has from its root on, and how dry the brush is there.
    [Authored] readonly Curve _shape = new(new(0, .05f), new(.14f, .6f), new(.34f, 1), new(.7f, 1), new(1, .85f));
    [Authored] readonly Curve _dryness = new(new(0, .1f), new(.3f, .12f), new(.55f, .4f), new(.8f, .95f), new(1, 2.2f));

    const int Points = 14;

    /// So much broader than its ink a stroke may be.
    const float Room = 1.15f;

    /// A part of the hairs that her own stroke has, or they would be as thin as wire.
    const float Hairs = .62f;

    readonly Ribbon ribbon = new();
    float reach, root, turn, half, drift, thirst, way, age;

    /// side: -1 where the swords come from the left, 1 from the right.
    public void Pull(float distance, int side)
    {
        var dice = App.Current.LooksDice;
        (reach, age) = (distance, 0);
        root = MathF.PI / 2 - side * dice.Range(1.1f, 1.5f);
        turn = side * dice.Range(1.15f, 2.1f);
        half = dice.Range(.4f, .7f);
        drift = dice.Range(-.12f, .14f);
        thirst = dice.Range(.8f, 1.25f);
        way = dice.Range(0, 900f);
    }

    public override Area Bounds => Area.Between(Object.Place, Object.Place).Grow(1.25f * reach);

    protected override void LateUpdate() => age += Time.Delta;

    public override void Draw(Batch batch)
    {
        if (age >= _time) return;
        batch.Use(LookOf(null));
        ribbon.Clear();
        float dried = age / _time, drawn = age / _pullTime, length = Math.Abs(turn) * reach;
        for (int i = 0; i < Points; i++)
        {
            float part = i / (Points - 1f);
            var (sin, cos) = MathF.SinCos(root + part * turn);
            float dry = thirst * _dryness.At(part) + 2 * dried * dried + 6 * Math.Max(part - drawn, 0);
            var place = Object.Place + reach * (1 + drift * part * part) * new Vector2(cos, sin);
            ribbon.Add(new(place, Room * half, new(dry, Hairs * _shape.At(part), way + part * length, Hairs * Room)));
        }
        ribbon.Draw(batch, Region.Whole);
    }
}
