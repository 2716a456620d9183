namespace Vorlane;

/// While the animator beside it is in one of its states, it runs at a speed of its own.
public sealed class AnimatorStateBehaviour : Component, IStateListener
{
    [Authored(Main = true)] readonly string _State = "";
    [field: Authored] float Speed { get; set; } = 1;

    /// From the next time on.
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
