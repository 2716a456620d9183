namespace Vorlane;

/// The same part of both twins: what one has lost comes back with the strength of the other, and what both have lost is gone.
public sealed class RelationGroup
{
    readonly List<OxHeadPart> _Enemys = [];

    public void AddToGroup(OxHeadPart part)
    {
        if (_Enemys.Contains(part)) return;
        ZLog.LogFormat("AddToGroup:{0}", part.Object.Name);
        _Enemys.Add(part);
    }

    public void EnemyOnHurt()
    {
        if (_Enemys.FindLast(static part => part.isAlive) is { } left)
        {
            foreach (var part in _Enemys)
                if (!part.isAlive) part.OnRecover(left.health!.curHealth);
        }
        else
            for (int i = _Enemys.Count - 1; i >= 0; i--) _Enemys[i].OnDeath();
    }
}
