namespace Vorlane;

/// <summary>An action that is called at one time of a sequence, and another one that is called at a later time.</summary>
public sealed class BossActionItem
{
    /// <summary>Only tells the reader of the content what the item is for.</summary>
    [Authored] public string name = "";

    /// <summary>When startAction (X) and endAction (Y) are called, in seconds from the start of the sequence.</summary>
    [Authored] public Vector2 timeSpan;

    /// <summary>
    /// startAction is called at timeSpan.X, endAction at timeSpan.Y. Both times are in seconds from the start of the sequence.
    /// Null for no action.
    /// </summary>
    [Authored] public Action? startAction, endAction;

    /// <summary>Seconds between startAction and endAction.</summary>
    public float duration => timeSpan.Y - timeSpan.X;

    /// <summary>
    /// Appends the items to a sequence (actions), so that the startAction and the endAction of each item are called at its times.
    /// Items must be sorted by time and can't overlap. Returns the time in seconds at which the last item ends, or 0 if actions
    /// is null.
    /// </summary>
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
