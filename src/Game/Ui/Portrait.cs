namespace Vorlane;

/// A living drawing in its box: a creature on its feet, or the view of a place.
public sealed class Portrait : Component
{
    /// How high a creature's feet stand, as a part of the box.
    const float Ground = .1f;

    /// How high a usual creature is, in the units of figures.
    const float UsualHeight = 3;

    /// How high that is shown, as a part of the box.
    [Authored(Main = true)] readonly float height = .62f;

    SceneObject? drawn;
    Figure? unfitted;

    public void Clear()
    {
        drawn?.Destroy();
        (drawn, unfitted) = (null, null);
    }

    public void Show(DataAsset subject)
    {
        Clear();
        if (subject is EnemyConfig { Figure: { } figure } creature)
        {
            draw(new Figure { File = figure, Look = creature.Look, Motion = creature.Motion, IsOnPage = true }, creature.Size);
            if (creature.Shield is { Painted: var shield })
                new SceneObject("Shield", drawn) { LocalPosition = new(-creature.ShieldAt, shield.Size.Y / 2 - shield.Foot.Y, 0) }
                    .Add(new Image { Picture = creature.Shield });
        }
        else if (subject is EnemyConfig { DescriptionSprite: { } picture }) draw(new Image { Picture = picture, KeepsShape = true }, size: null);
        else if ((subject as StoryConfig)?.Paint() is { } painting) draw(painting, size: null);
    }

    void draw(Drawable drawing, float? size)
    {
        var area = Get<Box>()!.Area;
        drawn = new SceneObject("Drawing", Object);
        if (size is null) drawn.Add(new Box(BoxAnchor.Parse("fill")));
        else
        {
            drawn.LocalPosition = new(area.Middle.X, area.Low.Y + area.Height * Ground, 0);
            drawn.LocalScale = new(area.Height * height / UsualHeight * size.Value);
        }
        drawn.Add(drawing);
        unfitted = drawing as Figure;
    }

    /// Whoever is broader or taller than the box at any time is drawn smaller: words stand beside it. What hangs below the box is lifted.
    protected override void LateUpdate()
    {
        if (unfitted is null || !Matrix3x2.Invert(Object.World, out var toBox)) return;
        var (room, seen, feet) = (Get<Box>()!.Area, ReachOf(unfitted), drawn!.LocalPosition);
        if (drawn.GetInChildren<Image>() is { } shield) seen = seen.With(shield.Bounds);
        seen = Area.Around(toBox, seen.Low, seen.Size);
        float scale = Math.Min(1, Math.Min(room.Width / seen.Width, (room.High.Y - feet.Y) / (seen.High.Y - feet.Y)));
        drawn.LocalScale *= scale;
        float lifted = Math.Max(feet.Y, room.Y + (feet.Y - seen.Y) * scale);
        drawn.LocalPosition = new(room.Middle.X + (feet.X - seen.Middle.X) * scale, lifted, 0);
        unfitted = null;
    }

    /// How far it moves, once its hair hangs as it will. It begins anew then.
    static Area ReachOf(Figure figure)
    {
        const float settling = 1.5f, moving = 3;
        figure.SeenWithin(settling);
        figure.Play(figure.Motion);
        var reach = figure.SeenWithin(moving);
        figure.Play(figure.Motion);
        return reach;
    }
}
