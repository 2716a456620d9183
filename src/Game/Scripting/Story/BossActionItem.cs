namespace Vorlane;

/// Something in a scene that begins and ends at set times, counted from the start of its list.
public sealed class BossActionItem
{
    [Authored] public string name = "";
    [Authored] public Vector2 timeSpan;
    [Authored] public Action? startAction, endAction;

    public float duration => timeSpan.Y - timeSpan.X;

    /// One after the other, never two at once. Returns when the last one ends.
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
