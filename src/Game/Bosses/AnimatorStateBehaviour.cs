namespace Vorlane;

/// While the animator beside it is in one of its states, it runs at a speed of its own.
public sealed class AnimatorStateBehaviour : Component, IStateListener
{
    [Authored(Main = true)] readonly string _State = "";
    [Authored] float _Speed = 1;

    /// From the next time on.
    public void SetSpeed(float value) => _Speed = value;

    void IStateListener.OnStateEntered(Animator animator, int layer, string state)
    {
        if (state == _State) animator.Speed = _Speed;
    }

    void IStateListener.OnStateLeft(Animator animator, int layer, string state)
    {
        if (state == _State) animator.Speed = 1;
    }
}
