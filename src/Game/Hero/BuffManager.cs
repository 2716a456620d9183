namespace Vorlane;

/// <summary>Adds buffs to actors and updates them.</summary>
public sealed class BuffManager : BaseActorManager, IManager
{
    readonly List<BuffContainer> allBuffContainer = [];

    public void afterLevelLoad() { }

    public BuffBase? AddBuff(BaseActor owner, string buffId, params object[] args)
    {
        var container = owner.Object.GetInChildren<BuffContainer>() ?? owner.Object.Add<BuffContainer>();
        if (!allBuffContainer.Contains(container)) allBuffContainer.Add(container);
        container.Init(owner);
        return container.AddBuff(buffId, args);
    }

    /// <summary>Updates the buffs of all active actors. Those of inactive ones are paused.</summary>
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
