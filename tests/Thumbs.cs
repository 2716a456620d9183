namespace Vorlane.Tests;

/// A person with nothing but a game pad: pushes its stick where others would put a finger, and goes from button to button with its cross.
public sealed class Thumbs(App app)
{
    const int PauseFrames = 6;
    readonly RandomSource dice = new(1);
    int pause;
    Rect last;
    bool goesUp;

    /// The stick leads a stroke to this place in the world.
    public void PushTo(Vector2 place, Camera eye)
    {
        var game = GamePlay.instance!;
        var centre = game.swordManager is { isRiding: true, YuJianSword: { } sword }
            ? sword.Object.Position2D : game.hero!.Object.Position2D + new Vector2(0, 1.5f);
        var way = place - centre;
        if (way.Length() < .5f) way = new(0, .5f);
        float part = Math.Clamp(1 / (eye.View.IntersectRay(centre, way)?.Out ?? 1), 0, 1), push = 0;
        while (push < 1 && push * float.Lerp(.45f, 1, push * push) < part) push += .01f;
        Push(Vector2.Normalize(way) * Math.Max(push, .26f));
    }

    public void Push(Vector2 stick) => app.Input.Add(new(InputKind.Stick, stick));

    public void Hit(string key) => app.Input.Add(new(InputKind.KeyDown, Key: "Pad" + key));

    /// Every few frames: a step to the button, and in the end this key there. Where one way leads nowhere it tries the other.
    public bool Reach(SceneObject button, string key = "South")
    {
        if (--pause > 0) return false;
        pause = PauseFrames;
        if (app.Input.Stick != default) Push(default);
        else if (app.Pointers.Gamepad.SelectedArea is not { } here) Hit("Down");
        else
        {
            var way = button.GetInParents<Canvas>()!.Camera!.WorldToViewport(new(button.ToWorld(button.Get<Box>()!.Area.Center), 0)) - here.Center;
            goesUp = here == last ? !goesUp : Math.Abs(way.Y) > Math.Abs(way.X) != dice.Chance(.25f); // or it would go round in circles
            last = here;
            if (Math.Abs(way.X) < here.Width / 2 && Math.Abs(way.Y) < here.Height / 2)
            {
                Hit(key);
                return true;
            }
            if (goesUp) Hit(way.Y > 0 ? "Up" : "Down");
            else Hit(way.X > 0 ? "Right" : "Left");
        }
        return false;
    }
}
