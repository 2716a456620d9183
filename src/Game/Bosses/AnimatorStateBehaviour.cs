namespace Vorlane;

/// <summary>Changes the speed of an animator while it is in a certain state. Content names the state. The animator is on the same object.</summary>
public sealed class AnimatorStateBehaviour : Component, IStateListener
{
    [Authored(Main = true)] readonly string _State = "";
    [field: Authored] float Speed { get; set; } = 1;

    /// <summary>Sets the speed for that state, from the next time the animator enters it. 1 is normal.</summary>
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
