namespace Vorlane;

/// <summary>Waits until this layer of an animator is in one of the states aniName, or the animator is destroyed.</summary>
public sealed class WaitForAnimationBegin(Animator animator, int layer, params string[] aniName) : IPending
{
    public bool IsPending => animator.Exists() && !aniName.Contains(animator.State(layer));
}

/// <summary>Waits until an animator has moved its object to the position that MatchTarget has set, or is destroyed.</summary>
public sealed class WaitForTargetMatchingEnd(Animator animator) : IPending
{
    public bool IsPending => animator.Exists() && animator.IsMatchingTarget;
}

/// <summary>Waits until a tween is complete or was killed.</summary>
public sealed class WaitForAnimationEnd(Tween animation) : IPending
{
    public bool IsPending => animation.IsPending;
}
