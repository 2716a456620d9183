namespace Vorlane;

/// Two sides report the same clash: only the first report within half a second counts, so that it is seen and heard once.
public sealed class OneTimeJudge : Component
{
    const float _clearInterval = .5f;

    readonly Dictionary<int, (bool CanBeTaken, double Time)> _transactionLog = [];
    readonly List<int> _Keys = [];

    public bool isFirstReport(SceneObject one, SceneObject other)
    {
        int pair = MathUtil.PairTwoNumber(one.Id & 0xfff, other.Id & 0xfff);
        return tryPut(pair) && tryGet(pair);
    }

    public bool tryPut(int hash) => _transactionLog.TryAdd(hash, (true, Time.RealNow));

    public bool tryGet(int hash)
    {
        if (!_transactionLog.TryGetValue(hash, out var put) || !put.CanBeTaken) return false;
        _transactionLog[hash] = put with { CanBeTaken = false };
        return true;
    }

    protected override void Start() => StartRoutine(Purge());

    IEnumerator<Wait> Purge()
    {
        while (true)
        {
            yield return Wait.RealSeconds(_clearInterval);
            _Keys.Clear();
            foreach (var (hash, put) in _transactionLog)
                if (Time.RealNow - put.Time > _clearInterval) _Keys.Add(hash);
            foreach (int hash in _Keys) _transactionLog.Remove(hash);
        }
    }
}
