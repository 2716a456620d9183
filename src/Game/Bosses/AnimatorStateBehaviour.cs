namespace Vorlane;

/// <summary>
/// Sets the speed of the animator on the same object whenever the animator enters the state that content names, and back to 1
/// when it leaves that state.
/// </summary>
public sealed class AnimatorStateBehaviour : Component, IStateListener
{
    [Authored(Main = true)] readonly string _State = "";
    [field: Authored] float Speed { get; set; } = 1;

    /// <summary>Sets the speed that the animator gets the next time it enters the state that content names. 1 is normal.</summary>
    public void SetSpeed(float value) => Speed = value;

    void IStateListener.OnStateEntered(Animator animator, int layer, string state)
    {
        if (state == _State) animator.Speed = Speed;
    }

    void IStateListener.OnStateLeft(Animator animator, int layer, string state)
    {
        if (state == _State) animator.Speed = 1;
    }
}
