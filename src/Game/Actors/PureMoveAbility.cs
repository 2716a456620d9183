namespace Vorlane;

/// Moves an actor to a point or along a path.
public class PureMoveAbility : BaseAbility
{
    /// With the text of who asked for the move.
    public event Action<string>? moveEndEvent;

    protected void onMoveEnd(string callerInfo) => moveEndEvent?.Invoke(callerInfo);
}
