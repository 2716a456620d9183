namespace Vorlane;

/// <summary>Plays the animations of a figure when keys are pressed, and hides two of its parts.</summary>
public sealed class SkeletonTest : Trial
{
    [Authored] readonly Figure _Animation = null!;
    [Authored] readonly string Idle = "idle", IdleToReady = "", Ready = "", Attack = "", Move = "";

    /// <summary>Parts of the figure that can be hidden.</summary>
    [Authored] readonly string ignoreSlotName = "", ignoreSlotName1 = "";

    /// <summary>The keys.</summary>
    public override string StatusText => "R: ready   F: attack\nM: move   I: idle\nL: hide two parts   P: show them";

    /// <summary>
    /// Plays the animation whose key was pressed: R ready, F attack, M move, I idle. L hides two parts of the figure, P shows
    /// them.
    /// </summary>
    protected override void Update()
    {
        if (pressed("R")) PlayThen(IdleToReady, Ready);
        if (pressed("F")) PlayThen(Attack, Idle);
        else if (pressed("M")) _Animation.Play(Move, loops: true);
        else if (pressed("I")) _Animation.Play(Idle, loops: true);
        else if (pressed("L")) ShowSlots(0);
        else if (pressed("P")) ShowSlots(1);
    }

    void PlayThen(string once, string next)
    {
        _Animation.Play(once, loops: false);
        _Animation.Queue(next, loops: true);
    }

    void ShowSlots(float alpha)
    {
        _Animation.SetAlpha(ignoreSlotName, alpha);
        _Animation.SetAlpha(ignoreSlotName1, alpha);
    }
}
