namespace Vorlane;

/// <summary>
/// The same part of both twins, in the older version of these bosses. When one is defeated, it recovers with the health of the
/// other. When both are, they are lost.
/// </summary>
public sealed class RelationGroup
{
    readonly List<OxHeadPart> enemys = [];

    /// <summary>Adds a part, unless the group has it already.</summary>
    public void AddToGroup(OxHeadPart part)
    {
        if (enemys.Contains(part)) return;
        ZLog.LogFormat("AddToGroup:{0}", part.Object.Name);
        enemys.Add(part);
    }

    /// <summary>Called when a part of the group is defeated. Lets it recover if the other part is alive; otherwise both are lost.</summary>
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
