namespace Vorlane;

/// The same part of both twins: what one has lost comes back with the strength of the other, and what both have lost is gone.
public sealed class RelationGroup
{
    readonly List<OxHeadPart> enemys = [];

    public void AddToGroup(OxHeadPart part)
    {
        if (enemys.Contains(part)) return;
        ZLog.LogFormat("AddToGroup:{0}", part.Object.Name);
        enemys.Add(part);
    }

    public void EnemyOnHurt()
    {
        if (enemys.FindLast(static part => part.isAlive) is { } left)
        {
            foreach (var part in enemys)
                if (!part.isAlive) part.OnRecover(left.health!.curHealth);
        }
        else
            for (int i = enemys.Count - 1; i >= 0; i--) enemys[i].OnDeath();
    }
}
