namespace Vorlane;

/// <summary>
/// Tells whether a collision is reported for the first time, because both sides report it. Effects and sounds are then played
/// only once.
/// </summary>
public sealed class OneTimeJudge : Component
{
    const float ClearInterval = .5f;

    readonly Dictionary<int, (bool CanBeTaken, double Time)> transactionLog = [];
    readonly List<int> keys = [];

    /// <summary>
    /// Returns true for the first report of a collision between these two objects, in either order. Returns false for reports
    /// within the next half second. After a second at the latest, a collision counts as new.
    /// </summary>
    public bool isFirstReport(SceneObject first, SceneObject second)
    {
        int pair = MathUtil.PairTwoNumber(first.Id & 0xfff, second.Id & 0xfff);
        return tryPut(pair) && tryGet(pair);
    }

    /// <summary>
    /// Adds a key, which <see cref="tryGet"/> then accepts once. Returns false if the key is there already. Keys are removed
    /// after half a second to a second.
    /// </summary>
    public bool tryPut(int hash) => transactionLog.TryAdd(hash, (true, Time.UnscaledNow));

    /// <summary>Returns true the first time it is called for a key that <see cref="tryPut"/> has added. Otherwise returns false.</summary>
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
