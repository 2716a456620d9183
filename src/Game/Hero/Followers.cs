namespace Vorlane;

/// Goes after its target, soft and a little late.
public sealed class PositionFollow : Component
{
    [Authored(Main = true)] readonly SceneObject _Target = null!;
    [Authored] readonly float _SmoothTime = 1;

    Vector3 vec;

    protected override void Update()
    {
        if (_Target.Exists()) Object.Position = Smoothing.Approach(Object.Position, _Target.Position, ref vec, _SmoothTime, Time.Delta);
    }
}

/// Moves as its target does, from wherever it is itself.
[FrameOrder(Late = 100)]
public sealed class TraceTarget : Component
{
    const float Threshold = .0001f;

    [Authored(Main = true)] SceneObject? _TargetTransform;

    Vector3 _PriviousPosition;

    [field: Authored] public bool IsActive { get; set; } = true;

    public SceneObject? TargetTransform
    {
        get => _TargetTransform;
        set
        {
            _TargetTransform = value;
            if (value is not null) _PriviousPosition = value.Position;
        }
    }

    protected override void Start() => TargetTransform = _TargetTransform;

    protected override void LateUpdate()
    {
        if (!IsActive || !_TargetTransform.Exists()) return;
        var _CurrentPosition = _TargetTransform.Position;
        if (Vector3.Distance(_CurrentPosition, _PriviousPosition) <= Threshold) return;
        Object.Position += _CurrentPosition - _PriviousPosition;
        _PriviousPosition = _CurrentPosition;
    }
}
