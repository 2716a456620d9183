namespace Vorlane;

/// Images that a thing of pictures leaves behind as it flies. They need no objects of their own; figures have MotionGhost.
public sealed class MotionGhostNew : Drawable
{
    record struct MeshInfo(Sprite Picture, Matrix3x2 Place, float Fade);

    /// Seconds from one to the next, and how much of its opacity each loses in a second.
    [Authored] readonly float _Interval = .05f, _FadeRate = 4;

    /// Whether it begins by itself.
    [Authored] readonly bool auto = true;

    readonly List<MeshInfo> _MeshInfos = new(10);
    Sprite[] _Pictures = [];
    float _CreateTimer;
    bool _IsStart;

    public int Count => _MeshInfos.Count;

    public void StartCreate() => _IsStart = true;

    /// Those that are there fade for their time.
    public void Stop() => _IsStart = false;

    protected override void Wake() => _Pictures = [.. Object.GetAllBelow<Sprite>(withInactive: true)];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (auto) StartCreate();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        (_IsStart, _CreateTimer) = (false, 0);
        _MeshInfos.Clear();
    }

    protected override void LateUpdate()
    {
        for (int i = _MeshInfos.Count - 1; i >= 0; i--)
        {
            var info = _MeshInfos[i];
            if (info.Fade <= 0) _MeshInfos.RemoveAt(i);
            else _MeshInfos[i] = info with { Fade = info.Fade - _FadeRate * Time.Delta };
        }
        if (!_IsStart || (_CreateTimer += Time.Delta) <= _Interval) return;
        _CreateTimer = 0;
        foreach (var picture in _Pictures)
            if (picture.Enabled && picture.Object.ActiveInHierarchy) _MeshInfos.Add(new(picture, picture.Object.World, 1));
    }

    public override void Draw(Batch batch)
    {
        foreach (var (picture, place, fade) in _MeshInfos)
            if (fade > 0) picture.DrawAt(batch, place, Tint.WithAlpha(Tint.A * fade));
    }
}
