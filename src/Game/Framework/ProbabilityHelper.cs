namespace Vorlane;

/// <summary>Chooses one of several options at random, by their weights.</summary>
public sealed class ProbabilityHelper
{
    /// <summary>The weight of each option. An option with twice the weight is chosen twice as often.</summary>
    public List<int> Weights = [];

    /// <summary>Returns the index of a random option, chosen by the weights. Returns -1 if all weights are 0 or there are none.</summary>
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
