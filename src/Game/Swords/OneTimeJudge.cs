namespace Vorlane;

/// <summary>
/// Recognizes the first report of a collision, because both sides report it. Further reports are ignored for at least half a
/// second, so that effects and sounds play once.
/// </summary>
public sealed class OneTimeJudge : Component
{
    const float ClearInterval = .5f;

    readonly Dictionary<int, (bool CanBeTaken, double Time)> transactionLog = [];
    readonly List<int> keys = [];

    /// <summary>
    /// Returns true for the first report of a collision between these two objects, in either order. Returns false for further
    /// reports within at least half a second.
    /// </summary>
    public bool isFirstReport(SceneObject one, SceneObject other)
    {
        int pair = MathUtil.PairTwoNumber(one.Id & 0xfff, other.Id & 0xfff);
        return tryPut(pair) && tryGet(pair);
    }

    /// <summary>
    /// Registers the key hash for tryGet. Returns false if it is registered already. A key is forgotten after half a second to a
    /// second.
    /// </summary>
    public bool tryPut(int hash) => transactionLog.TryAdd(hash, (true, Time.UnscaledNow));

    /// <summary>Returns true at the first call for a registered key. Returns false at later calls, and for unknown keys.</summary>
    public bool tryGet(int hash)
    {
        if (!transactionLog.TryGetValue(hash, out var put) || !put.CanBeTaken) return false;
        transactionLog[hash] = put with { CanBeTaken = false };
        return true;
    }

    /// <summary>Starts to remove old keys regularly.</summary>
    protected override void Start() => StartRoutine(Purge());

    IEnumerator<Wait> Purge()
    {
        while (true)
        {
            yield return Wait.UnscaledSeconds(ClearInterval);
            keys.Clear();
            foreach (var (hash, put) in transactionLog)
                if (Time.UnscaledNow - put.Time > ClearInterval) keys.Add(hash);
            foreach (int hash in keys) transactionLog.Remove(hash);
        }
    }
}
