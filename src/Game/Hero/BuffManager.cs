namespace Vorlane;

/// What burns, hurts or protects actors for a while.
public sealed class BuffManager : BaseActorManager, IManager
{
    readonly List<BuffContainer> _AllBuffContainer = [];

    public void afterLevelLoad() { }

    public BuffBase? AddBuff(BaseActor owner, string buffId, params object[] args)
    {
        var container = owner.Object.GetBelow<BuffContainer>() ?? owner.Object.Add<BuffContainer>();
        if (!_AllBuffContainer.Contains(container)) _AllBuffContainer.Add(container);
        container.Init(owner);
        return container.AddBuff(buffId, args);
    }

    /// Those of a hidden actor rest.
    public void update()
    {
        if (!HasInit) return;
        for (int i = _AllBuffContainer.Count - 1; i >= 0; i--)
        {
            var container = _AllBuffContainer[i];
            if (!container.Exists()) _AllBuffContainer.RemoveAt(i);
            else if (container.Object.ActiveInHierarchy) container.TickBuff(Time.Delta);
        }
    }
}
