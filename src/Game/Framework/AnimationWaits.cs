namespace Vorlane;

/// <summary>
/// Waits until an animator is in one of the given states (aniName), or is destroyed. layer: the layer of the animator whose state
/// counts.
/// </summary>
public sealed class WaitForAnimationBegin(Animator animator, int layer, params string[] aniName) : IPending
{
    /// <summary>True until the animator's layer is in one of the given states, or the animator is destroyed.</summary>
    public bool IsPending => animator.Exists() && !aniName.Contains(animator.State(layer));
}

/// <summary>
/// Waits until an animator has moved its object to the target of <see cref="Animator.MatchTarget"/>, which must be called first.
/// Also ends if the animator changes its state or is destroyed.
/// </summary>
public sealed class WaitForTargetMatchingEnd(Animator animator) : IPending
{
    /// <summary>
    /// True while the animator is moving its object to the position that was passed to MatchTarget. False once the object has
    /// arrived, and also if the animator changes its state or is destroyed.
    /// </summary>
    public bool IsPending => animator.Exists() && animator.IsMatchingTarget;
}

/// <summary>Waits until a tween is complete or was killed.</summary>
public sealed class WaitForAnimationEnd(Tween animation) : IPending
{
    /// <summary>True until the tween is complete or was killed.</summary>
    public bool IsPending => animation.IsPending;
}
