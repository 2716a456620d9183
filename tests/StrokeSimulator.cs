namespace Vorlane.Tests;

/// <summary>
/// Draws strokes through the game's input, as a player does. Positions are in the world and converted when the finger gets there, since the
/// camera may have moved. With <paramref name="gamepad"/> it draws with the stick of a gamepad.
/// </summary>
public sealed class StrokeSimulator(App app, Camera camera, SimulatedGamepad? gamepad = null)
{
    readonly Queue<(InputKind Kind, Vector2 Place)?> toDo = [];

    public bool IsBusy => toDo.Count > 0;

    /// <summary>
    /// Queues a stroke through these positions, at this speed in units per second. The finger rests at the end before it is lifted.
    /// </summary>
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

    /// <summary>Queues a pause without any input.</summary>
    public void Wait(float seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++) toDo.Enqueue(null);
    }

    /// <summary>Runs the game for this many frames while drawing.</summary>
    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Frame();
            app.RunFrame();
        }
    }

    /// <summary>Applies the next queued input. Call this before the game runs its frame.</summary>
    public void Frame()
    {
        if (!toDo.TryDequeue(out var next) || next is not var (kind, position)) return;
        if (gamepad is null) app.Input.Add(new(kind, camera.WorldToViewport(new(position, 0))));
        else if (kind == InputKind.Release) gamepad.SetStick(default);
        else gamepad.AimStickAt(position, camera);
    }
}
