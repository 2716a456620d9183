namespace Vorlane;

/// Chooses by weights.
public sealed class ProbabilityHelper
{
    public List<int> Weights = [];

    /// An index, chosen as often as its weight says; -1 when there is nothing to choose.
    public int Choose()
    {
        int sum = 0;
        foreach (int weight in Weights) sum += weight;
        if (sum <= 0) return -1;
        int rest = App.Current.Random.Range(1, sum + 1);
        for (int i = 0; i < Weights.Count; i++)
            if ((rest -= Weights[i]) <= 0) return i;
        return -1;
    }
}
