namespace Vorlane;

/// <summary>
/// A pair of equal parts, one of each twin boss, such as their lanterns, in the older version of the twins. If only one of the
/// two parts is defeated, it recovers.
/// </summary>
public sealed class RelationGroup
{
    readonly List<OxHeadPart> enemys = [];

    /// <summary>Adds a part to the pair. Does nothing if the pair has it already.</summary>
    public void AddToGroup(OxHeadPart part)
    {
        if (enemys.Contains(part)) return;
        ZLog.LogFormat("AddToGroup:{0}", part.Object.Name);
        enemys.Add(part);
    }

    /// <summary>Called when a part of the pair is defeated. Lets it recover if the other part is alive; otherwise both are lost.</summary>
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
