namespace Vorlane;

/// <summary>Waits until this layer of an animator is in one of the states aniName, or the animator is destroyed.</summary>
public sealed class WaitForAnimationBegin(Animator animator, int layer, params string[] aniName) : IPending
{
    /// <summary>True until the animator's layer is in one of the given states, or the animator is destroyed.</summary>
    public bool IsPending => animator.Exists() && !aniName.Contains(animator.State(layer));
}

/// <summary>
/// Waits until an animator has moved its object to the position of the latest MatchTarget, or is destroyed. Call MatchTarget
/// first.
/// </summary>
public sealed class WaitForTargetMatchingEnd(Animator animator) : IPending
{
    /// <summary>True while the animator moves its object to the position of MatchTarget.</summary>
    public bool IsPending => animator.Exists() && animator.IsMatchingTarget;
}

/// <summary>Waits until a tween is complete or was killed.</summary>
public sealed class WaitForAnimationEnd(Tween animation) : IPending
{
    /// <summary>True until the tween is complete or was killed.</summary>
    public bool IsPending => animation.IsPending;
}
