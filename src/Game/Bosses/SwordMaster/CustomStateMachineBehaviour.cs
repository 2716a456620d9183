namespace Vorlane.SwordMaster;

/// Knows whether the animator beside it is in the state of one of the arts.
public sealed class CustomStateMachineBehaviour : Component, IStateListener
{
    [field: Authored(Main = true)] public SkillName SkillName { get; }

    public bool IsInState { get; private set; }

    /// Told when it is left.
    public Action? StateExitAction { get; set; }

    void IStateListener.OnStateEntered(Animator animator, int layer, string state) => IsInState |= state == SkillName.ToString();

    void IStateListener.OnStateLeft(Animator animator, int layer, string state)
    {
        if (state != SkillName.ToString()) return;
        IsInState = false;
        StateExitAction?.Invoke();
    }
}
