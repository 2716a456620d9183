namespace Vorlane;

/// <summary>Follows its target smoothly, with a delay.</summary>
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

/// <summary>Makes the same movements as its target, at a constant offset.</summary>
[ExecutionOrder(Late = 100)]
public sealed class TraceTarget : Component
{
    const float Threshold = .0001f;

    Vector3 priviousPosition;

    [field: Authored] public bool IsActive { get; set; } = true;

    [field: Authored(Main = true)]
    public SceneObject? TargetTransform
    {
        get;
        set
        {
            field = value;
            if (value is not null) priviousPosition = value.Position;
        }
    }

    protected override void Start() => priviousPosition = TargetTransform?.Position ?? default;

    protected override void LateUpdate()
    {
        if (!IsActive || !TargetTransform.Exists()) return;
        var _CurrentPosition = TargetTransform.Position;
        if (Vector3.Distance(_CurrentPosition, priviousPosition) <= Threshold) return;
        Object.Position += _CurrentPosition - priviousPosition;
        priviousPosition = _CurrentPosition;
    }
}
