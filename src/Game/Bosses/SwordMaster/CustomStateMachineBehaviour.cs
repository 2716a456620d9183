namespace Vorlane.SwordMaster;

/// <summary>Tells whether the sword master's animator, on the same object, is in the state of a certain skill.</summary>
public sealed class CustomStateMachineBehaviour : Component, IStateListener
{
    /// <summary>The skill whose state is watched. The state has the same name.</summary>
    [field: Authored(Main = true)] public SkillName SkillName { get; }

    /// <summary>True while the animator is in the state of this skill.</summary>
    public bool IsInState { get; private set; }

    /// <summary>Called when the animator leaves the state of this skill.</summary>
    public Action? StateExitAction { get; set; }

    void IStateListener.OnStateEntered(Animator animator, int layer, string state) => IsInState |= state == SkillName.ToString();

    void IStateListener.OnStateLeft(Animator animator, int layer, string state)
    {
        if (state != SkillName.ToString()) return;
        IsInState = false;
        StateExitAction?.Invoke();
    }
}
