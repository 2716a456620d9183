namespace Vorlane.Tests;

/// <summary>Plays with a gamepad alone: draws with its stick, and moves between buttons with its D-pad.</summary>
public sealed class SimulatedGamepad(App app)
{
    const int PauseFrames = 6;
    readonly RandomSource dice = new(1);
    int pause;
    Rect last;
    bool goesUp;

    /// <summary>Pushes the stick so that the stroke leads to this position in the world.</summary>
    public void AimStickAt(Vector2 position, Camera eye)
    {
        var game = GamePlay.instance!;
        var centre = game.swordManager is { isRiding: true, YuJianSword: { } sword }
            ? sword.Object.Position2D : game.hero!.Object.Position2D + new Vector2(0, 1.5f);
        var way = position - centre;
        if (way.Length() < .5f) way = new(0, .5f);
        float part = Math.Clamp(1 / (eye.View.IntersectRay(centre, way)?.Out ?? 1), 0, 1), push = 0;
        while (push < 1 && push * float.Lerp(.45f, 1, push * push) < part) push += .01f;
        SetStick(Vector2.Normalize(way) * Math.Max(push, .26f));
    }

    /// <summary>Sets the stick: each axis goes from -1 to 1.</summary>
    public void SetStick(Vector2 stick) => app.Input.Add(new(InputKind.Stick, stick));

    /// <summary>Presses a key of the gamepad, such as "South" or "Up".</summary>
    public void PressKey(string key) => app.Input.Add(new(InputKind.KeyDown, Key: "Pad" + key));

    /// <summary>
    /// Moves the selection one step towards the button every few frames, and finally presses this key there. Returns true in that frame. If
    /// one direction leads nowhere it tries the other.
    /// </summary>
    public bool SelectAndPress(SceneObject button, string key = "South")
    {
        if (--pause > 0) return false;
        pause = PauseFrames;
        if (app.Input.Stick != default) SetStick(default);
        else if (app.Pointers.Gamepad.SelectedArea is not { } here) PressKey("Down");
        else
        {
            var way = button.GetInParents<Canvas>()!.Camera!.WorldToViewport(new(button.ToWorld(button.Get<Box>()!.Area.Center), 0)) - here.Center;
            goesUp = here == last ? !goesUp : Math.Abs(way.Y) > Math.Abs(way.X) != dice.Chance(.25f); // at random, or it could circle for ever
            last = here;
            if (Math.Abs(way.X) < here.Width / 2 && Math.Abs(way.Y) < here.Height / 2)
            {
                PressKey(key);
                return true;
            }
            if (goesUp) PressKey(way.Y > 0 ? "Up" : "Down");
            else PressKey(way.X > 0 ? "Right" : "Left");
        }
        return false;
    }
}
