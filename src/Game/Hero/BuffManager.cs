namespace Vorlane;

/// <summary>Adds buffs (temporary effects) to actors, and updates them.</summary>
public sealed class BuffManager : BaseActorManager, IManager
{
    readonly List<BuffContainer> allBuffContainer = [];

    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>
    /// Adds the buff with this id to an actor and starts it. args are passed to its Init. If the actor already has a buff of the
    /// same type, the buff's settings decide what happens (see BuffStackType). Returns the new buff, or the old one if no other
    /// was added. Returns null for an unknown id.
    /// </summary>
    public BuffBase? AddBuff(BaseActor owner, string buffId, params object[] args)
    {
        var container = owner.Object.GetInChildren<BuffContainer>() ?? owner.Object.Add<BuffContainer>();
        if (!allBuffContainer.Contains(container)) allBuffContainer.Add(container);
        container.Init(owner);
        return container.AddBuff(buffId, args);
    }

    /// <summary>Updates the buffs of all active actors. Buffs of inactive actors are paused.</summary>
    public void update()
    {
        if (!HasInit) return;
        for (int i = allBuffContainer.Count - 1; i >= 0; i--)
        {
            var container = allBuffContainer[i];
            if (!container.Exists()) allBuffContainer.RemoveAt(i);
            else if (container.Object.ActiveInHierarchy) container.TickBuff(Time.Delta);
        }
    }
}
