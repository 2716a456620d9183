namespace Vorlane;

/// A sentence of which one word after the other comes out of the air.
public sealed class JudgeWordIntegrated : Component
{
    const string Gone = "_Dissolve";

    [Authored] readonly VFXActor _WordIntegratedEffect = null!;
    [Authored(Main = true)] readonly Drawable[] _WordRenderers = [];

    /// Seconds until a word is there.
    [field: Authored] public float DissolveDuration { get; } = 1.2f;

    Routine? dissolveCo;

    public int WordCount => _WordRenderers.Length;

    protected override void Wake()
    {
        _WordIntegratedEffect.init();
        hideAll();
    }

    void hideAll()
    {
        foreach (var word in _WordRenderers) word.Values.Set(Gone, 1);
    }

    public void PlayEffect()
    {
        Object.Active = true;
        _WordIntegratedEffect.playOnce(0, null, false);
    }

    public void DissolveWord(int index)
    {
        dissolveCo?.Stop();
        dissolveCo = StartRoutine(CoDissolve(_WordRenderers[index]));
    }

    IEnumerator<Wait> CoDissolve(Drawable word)
    {
        for (float timer = 0; timer < DissolveDuration;)
        {
            timer += Time.Delta;
            word.Values.Set(Gone, Math.Max(0, 1 - timer / DissolveDuration));
            yield return Wait.Frame;
        }
    }

    public void StopEffect()
    {
        dissolveCo?.Stop();
        hideAll();
        _WordIntegratedEffect.stop();
        Object.Active = false;
    }
}
