namespace Vorlane;

/// <summary>A pair of actions with the times in seconds at which they are called, counted from the start of a sequence.</summary>
public sealed class BossActionItem
{
    [Authored] public string name = "";
    [Authored] public Vector2 timeSpan;
    [Authored] public Action? startAction, endAction;

    public float duration => timeSpan.Y - timeSpan.X;

    /// <summary>Adds the actions of several items to a sequence, one item after the other. Returns the time at which the last one ends.</summary>
    public static float apply(IReadOnlyList<BossActionItem> actionItems, ASInstance? actions)
    {
        float end = 0;
        if (actions is null) return end;
        foreach (var item in actionItems)
        {
            pause(actions, item.timeSpan.X - end);
            actions.then(item.startAction);
            pause(actions, item.duration);
            actions.then(item.endAction);
            end = item.timeSpan.Y;
        }
        return end;
    }

    static void pause(ASInstance actions, float seconds)
    {
        if (seconds > 0) actions.then(Wait.Seconds(seconds));
    }
}
