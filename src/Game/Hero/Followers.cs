namespace Vorlane;

/// <summary>Moves its object smoothly towards another one, which it follows with a delay.</summary>
public sealed class PositionFollow : Component
{
    [Authored(Main = true)] readonly SceneObject _Target = null!;
    [Authored] readonly float _SmoothTime = 1;

    Vector3 vec;

    /// <summary>Moves the object closer to its target.</summary>
    protected override void Update()
    {
        if (_Target.Exists()) Object.Position = Smoothing.Approach(Object.Position, _Target.Position, ref vec, _SmoothTime, Time.Delta);
    }
}

/// <summary>Repeats each movement of another object, so that the distance between the two stays the same.</summary>
[ExecutionOrder(LateUpdate = 100)]
public sealed class TraceTarget : Component
{
    const float Threshold = .0001f;

    Vector3 priviousPosition;

    /// <summary>
    /// True while the object repeats the target's movements. While this is false, the object stands still. When this becomes true
    /// again, the object jumps by the distance that the target has moved meanwhile.
    /// </summary>
    [field: Authored] public bool IsActive { get; set; } = true;

    /// <summary>The object whose movements are repeated, or null for none. A new target's movements count from the moment when it is set.</summary>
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

    /// <summary>Stores the target's position, from which its movements are measured.</summary>
    protected override void Start() => priviousPosition = TargetTransform?.Position ?? default;

    /// <summary>Moves the object by the same distance as the target since the last frame.</summary>
    protected override void LateUpdate()
    {
        if (!IsActive || !TargetTransform.Exists()) return;
        var _CurrentPosition = TargetTransform.Position;
        if (Vector3.Distance(_CurrentPosition, priviousPosition) <= Threshold) return;
        Object.Position += _CurrentPosition - priviousPosition;
        priviousPosition = _CurrentPosition;
    }
}
