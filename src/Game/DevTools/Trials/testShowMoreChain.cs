namespace Vorlane;

/// <summary>Shows one more link of a chain with each click, and starts again after the last.</summary>
public sealed class testShowMoreChain : Trial
{
    [Authored(Main = true)] readonly SceneObject[] chains = [];

    int totalShowedChain;

    public override string StatusText => $"{totalShowedChain} of {chains.Length} links";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("show")) show();
    }

    protected override void OnEnabled() => apply();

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
