namespace Vorlane;

/// <summary>Shows one more link of a chain with each click. The click after the last link hides all of them.</summary>
public sealed class testShowMoreChain : Trial
{
    [Authored(Main = true)] readonly SceneObject[] chains = [];

    int totalShowedChain;

    /// <summary>How many links are shown.</summary>
    public override string StatusText => $"{totalShowedChain} of {chains.Length} links";

    /// <summary>Draws the button that shows one more link.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("show")) show();
    }

    /// <summary>Shows as many links as when the trial was last active.</summary>
    protected override void OnEnabled() => apply();

    /// <summary>Shows one more link. If all are shown already, hides them all.</summary>
    public void show()
    {
        totalShowedChain = (totalShowedChain + 1) % (chains.Length + 1);
        App.Current.Journal.Info($"{totalShowedChain}");
        apply();
    }

    void apply()
    {
        for (int i = 0; i < chains.Length; i++) chains[i].Active = i < totalShowedChain;
    }
}
