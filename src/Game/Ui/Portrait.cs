namespace Vorlane;

/// <summary>An animated drawing in the component's box: a creature that stands on its feet, or the view of a place.</summary>
public sealed class Portrait : Component
{
    /// <summary>Height of a creature's feet above the lower edge, as a part of the box.</summary>
    const float Ground = .1f;

    /// <summary>Height of a creature of usual size, in units of its figure.</summary>
    const float UsualHeight = 3;

    /// <summary>Height at which a creature of usual size is drawn, as a part of the box.</summary>
    [Authored(Main = true)] readonly float height = .62f;

    SceneObject? drawn;
    // The figure that was added last, until its size has been adjusted to the box.
    Figure? unfitted;

    /// <summary>Removes the drawing.</summary>
    public void Clear()
    {
        drawn?.Destroy();
        (drawn, unfitted) = (null, null);
    }

    /// <summary>Replaces the drawing by that of subject, an EnemyConfig or a StoryConfig. Shows nothing if subject has no drawing.</summary>
    public void Show(DataAsset subject)
    {
        Clear();
        if (subject is EnemyConfig { Figure: { } figure } creature)
        {
            draw(new Figure { File = figure, Look = creature.Look, Motion = creature.Motion, IsInInterface = true }, creature.Size);
            if (creature.Shield is { Image: var shield })
                new SceneObject("Shield", drawn) { LocalPosition = new(-creature.ShieldAt, shield.Size.Y / 2 - shield.Pivot.Y, 0) }
                    .Add(new Image { Picture = creature.Shield });
        }
        else if (subject is EnemyConfig { DescriptionSprite: { } image }) draw(new Image { Picture = image, KeepsShape = true }, size: null);
        else if ((subject as StoryConfig)?.CreatePainting() is { } painting) draw(painting, size: null);
    }

    void draw(Drawable drawing, float? size)
    {
        var area = Get<Box>()!.Area;
        drawn = new SceneObject("Drawing", Object);
        if (size is null) drawn.Add(new Box(BoxAnchor.Parse("fill")));
        else
        {
            drawn.LocalPosition = new(area.Center.X, area.Min.Y + area.Height * Ground, 0);
            drawn.LocalScale = new(area.Height * height / UsualHeight * size.Value);
        }
        drawn.Add(drawing);
        unfitted = drawing as Figure;
    }

    /// <summary>
    /// Fits a new drawing of a creature into the box, once. Makes it smaller if it would leave the box at any time in its
    /// animation, and raises it if it hangs below the box.
    /// </summary>
    protected override void LateUpdate()
    {
        if (unfitted is null || !Matrix3x2.Invert(Object.World, out var toBox)) return;
        var (room, seen, feet) = (Get<Box>()!.Area, ReachOf(unfitted), drawn!.LocalPosition);
        if (drawn.GetInChildren<Image>() is { } shield) seen = seen.Union(shield.Bounds);
        seen = Rect.Around(toBox, seen.Min, seen.Size);
        float scale = Math.Min(1, Math.Min(room.Width / seen.Width, (room.Max.Y - feet.Y) / (seen.Max.Y - feet.Y)));
        drawn.LocalScale *= scale;
        float lifted = Math.Max(feet.Y, room.Y + (feet.Y - seen.Y) * scale);
        drawn.LocalPosition = new(room.Center.X + (feet.X - seen.Center.X) * scale, lifted, 0);
        unfitted = null;
    }

    // Returns the area that the figure covers in the course of its animation, after its hair has settled. Restarts the animation.
    static Rect ReachOf(Figure figure)
    {
        const float settling = 1.5f, moving = 3;
        figure.SimulateVisibleArea(settling);
        figure.Play(figure.Motion);
        var reach = figure.SimulateVisibleArea(moving);
        figure.Play(figure.Motion);
        return reach;
    }
}
