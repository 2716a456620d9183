namespace Vorlane;

/// <summary>A sword that falls from the sky, sticks in the ground for some seconds and fades out.</summary>
public sealed class FallingSword : Component
{
    const float TipAhead = 1.02f, Sunk = .05f, LowestHeight = -60;

    [Authored] readonly Body body = null!;
    [Authored] readonly Sprite blade = null!;
    [Authored] readonly Figure tassel = null!;
    [Authored] readonly Trail trail = null!;
    [Authored] readonly SceneObject crack = null!, dust = null!;

    /// <summary>Seconds that the sword stays in the ground, including the last three, in which it fades out.</summary>
    [Authored] readonly float stays = 40;

    double? stuckAt;
    float restingRotation;

    /// <summary>True once the sword sticks in the ground.</summary>
    public bool IsStuck => stuckAt is not null;

    /// <summary>Turns the sword along its flight, and lets it stick in the ground it has reached.</summary>
    protected override void PhysicsStep()
    {
        if (IsStuck) return;
        Object.Right = body.Velocity;
        var tip = Object.ToWorld(new(TipAhead, 0));
        if (Ground.HighestAt(tip.X) is { } height && tip.Y < height - Sunk && tip.Y > height - 3) Stick(tip, height);
        else if (tip.Y < LowestHeight) Object.Destroy();
    }

    // A fast sword may be too deep in the ground after one step, so it is moved back along its path first.
    void Stick(Vector2 tip, float height)
    {
        var back = Object.Right * ((height - Sunk - tip.Y) / Object.Right.Y);
        Object.Position2D += back;
        var position = new Vector2(tip.X + back.X, height);
        stuckAt = Time.Now;
        restingRotation = Object.Rotation;
        body.Enabled = false;
        trail.Follows = false;
        crack.Active = true;
        crack.Position2D = position;
        crack.Rotation = 0;
        (dust.Position2D, dust.Rotation) = (position, 0);
        foreach (var puff in dust.GetAllInChildren<Particles>()) puff.Play();
        App.Current.Sound.Post("Play_Sword_Luodi", Object);
        App.Current.Find<Wanderer>()?.NoticeSword(position.X);
    }

    /// <summary>Lets the sword quiver after the impact, and fade out at the end.</summary>
    protected override void Update()
    {
        if (stuckAt is not { } then) return;
        float since = (float)(Time.Now - then);
        Object.Rotation = restingRotation + 5 * MathF.Exp(-since * 4) * MathF.Sin(since * 50);
        float left = Math.Clamp((stays - since) / 3, 0, 1);
        blade.Tint = Color.White.WithAlpha(left);
        tassel.Tint = blade.Tint;
        if (left == 0) Object.Destroy();
    }
}
