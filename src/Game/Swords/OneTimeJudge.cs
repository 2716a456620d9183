namespace Vorlane;

/// <summary>Tells whether a collision is reported for the first time. Both objects report it, but effects and sounds must play only once.</summary>
public sealed class OneTimeJudge : Component
{
    const float ClearInterval = .5f;

    readonly Dictionary<int, (bool CanBeTaken, double Time)> transactionLog = [];
    readonly List<int> keys = [];

    /// <summary>
    /// Returns true for the first report of a collision between these two objects, in either order. Further reports return false,
    /// until the collision is forgotten after half a second to a second.
    /// </summary>
    public bool isFirstReport(SceneObject first, SceneObject second)
    {
        int pair = MathUtil.PairTwoNumber(first.Id & 0xfff, second.Id & 0xfff);
        return tryPut(pair) && tryGet(pair);
    }

    /// <summary>
    /// Adds a number that stands for a collision. <see cref="tryGet"/> then returns true once for this number. Returns false if
    /// the number is there already.
    /// </summary>
    public bool tryPut(int hash) => transactionLog.TryAdd(hash, (true, Time.UnscaledNow));

    /// <summary>
    /// Despite its name, returns true only once for each key: at the first call after <see cref="tryPut"/> has added the key.
    /// Otherwise returns false.
    /// </summary>
    public bool tryGet(int hash)
    {
        if (!transactionLog.TryGetValue(hash, out var put) || !put.CanBeTaken) return false;
        transactionLog[hash] = put with { CanBeTaken = false };
        return true;
    }

    /// <summary>Starts to forget old collisions regularly, so that the same objects can collide again.</summary>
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
