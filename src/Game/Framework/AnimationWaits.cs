namespace Vorlane;

/// Until an animator is in one of these states.
public sealed class WaitForAnimationBegin(Animator animator, int layer, params string[] aniName) : IPending
{
    public bool IsPending => animator.Exists() && !aniName.Contains(animator.State(layer));
}

/// Until an animator has led its object to where it was told to.
public sealed class WaitForTargetMatchingEnd(Animator animator) : IPending
{
    public bool IsPending => animator.Exists() && animator.IsMatchingTarget;
}

/// Until a tween is complete, or was killed.
public sealed class WaitForAnimationEnd(Tween animation) : IPending
{
    public bool IsPending => animation.IsPending;
}
