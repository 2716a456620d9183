namespace Vorlane.Tests;

/// Draws strokes as a person does, through the game's input. Each place in the world is aimed at when the finger gets there:
/// the camera may have moved since the stroke began. thumbs: it draws with the stick of a game pad.
public sealed class Hand(App app, Camera camera, Thumbs? thumbs = null)
{
    readonly Queue<(InputKind Kind, Vector2 Place)?> toDo = [];

    public bool IsBusy => toDo.Count > 0;

    /// From the first place to the last; rests there before it is lifted. speed: units a second.
    public void Draw(float speed, float restSeconds, params ReadOnlySpan<Vector2> places)
    {
        toDo.Enqueue((InputKind.Press, places[0]));
        for (int i = 1; i < places.Length; i++)
        {
            int steps = Math.Max((int)MathF.Ceiling(Vector2.Distance(places[i - 1], places[i]) / speed * 60), 1);
            for (int step = 1; step <= steps; step++) toDo.Enqueue((InputKind.Move, Vector2.Lerp(places[i - 1], places[i], (float)step / steps)));
        }
        for (int frame = 0; frame < restSeconds * 60; frame++) toDo.Enqueue((InputKind.Move, places[^1]));
        toDo.Enqueue((InputKind.Release, places[^1]));
    }

    public void Wait(float seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++) toDo.Enqueue(null);
    }

    /// The game runs, and it draws.
    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Frame();
            app.RunFrame();
        }
    }

    /// Before each frame of the game.
    public void Frame()
    {
        if (!toDo.TryDequeue(out var next) || next is not var (kind, place)) return;
        if (thumbs is null) app.Input.Add(new(kind, camera.WorldToViewport(new(place, 0))));
        else if (kind == InputKind.Release) thumbs.Push(default);
        else thumbs.PushTo(place, camera);
    }
}
