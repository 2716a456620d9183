namespace Vorlane;

/// A living drawing in its box: a creature on its feet, or the view of a place.
public sealed class Portrait : Component
{
    /// Of the box, from its lower border to a creature's feet.
    const float Ground = .1f;

    /// In the units of figures.
    const float UsualHeight = 3;

    /// Of a creature of the usual size, in parts of the box.
    [Authored(Main = true)] readonly float height = .62f;

    SceneObject? drawn;

    public void Clear()
    {
        drawn?.Destroy();
        drawn = null;
    }

    public void Show(DataAsset subject)
    {
        Clear();
        if (subject is EnemyConfig { Figure: { } figure } creature)
            draw(new Figure { File = figure, Look = creature.Look, Motion = creature.Motion, IsOnPage = true }, creature.Size);
        else if (subject is EnemyConfig { DescriptionSprite: { } picture }) draw(new Image { Picture = picture, KeepsShape = true }, size: null);
        else if (subject is StoryConfig { Mood: { } mood } story) draw(new Painting { mood = mood, seed = story.Seed }, size: null);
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
    }
}
