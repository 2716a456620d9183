namespace Vorlane;

/// <summary>Leaves fading afterimages behind a moving object made of sprites. For animated figures use <see cref="MotionGhost"/>.</summary>
public sealed class MotionGhostNew : Drawable
{
    record struct MeshInfo(Sprite Sprite, Matrix3x2 Transform, float Fade);

    /// <summary>Seconds between two afterimages, and the opacity that each loses per second.</summary>
    [Authored] readonly float _Interval = .05f, _FadeRate = 4;

    /// <summary>If true, the object leaves afterimages whenever the component is enabled.</summary>
    [Authored] readonly bool auto = true;

    readonly List<MeshInfo> meshInfos = new(10);
    Sprite[] sprites = [];
    float createTimer;
    bool isStart;

    /// <summary>The number of sprites in all visible afterimages together.</summary>
    public int SpriteCount => meshInfos.Count;

    /// <summary>Starts to leave afterimages at regular intervals.</summary>
    public void StartCreate() => isStart = true;

    /// <summary>Stops leaving afterimages. Visible ones fade out as usual.</summary>
    public void Stop() => isStart = false;

    /// <summary>Finds the sprites of the object.</summary>
    protected override void Wake() => sprites = [.. Object.GetAllInChildren<Sprite>(withInactive: true)];

    /// <summary>Starts to leave afterimages, if content says so.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (auto) StartCreate();
    }

    /// <summary>Removes all afterimages.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        (isStart, createTimer) = (false, 0);
        meshInfos.Clear();
    }

    /// <summary>Fades the afterimages, and adds the next one when it is due.</summary>
    protected override void LateUpdate()
    {
        for (int i = meshInfos.Count - 1; i >= 0; i--)
        {
            var info = meshInfos[i];
            if (info.Fade <= 0) meshInfos.RemoveAt(i);
            else meshInfos[i] = info with { Fade = info.Fade - _FadeRate * Time.Delta };
        }
        if (!isStart || (createTimer += Time.Delta) <= _Interval) return;
        createTimer = 0;
        foreach (var sprite in sprites)
            if (sprite.Enabled && sprite.Object.ActiveInHierarchy) meshInfos.Add(new(sprite, sprite.Object.World, 1));
    }

    /// <summary>Draws all afterimages.</summary>
    public override void Draw(Batch batch)
    {
        foreach (var (sprite, transform, fade) in meshInfos)
            if (fade > 0) sprite.DrawAt(batch, transform, Tint.WithAlpha(Tint.A * fade));
    }
}
