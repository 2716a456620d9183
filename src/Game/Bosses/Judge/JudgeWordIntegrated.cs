namespace Vorlane;

/// <summary>A sentence of the judge, a boss, whose words appear in the air, one after the other.</summary>
public sealed class JudgeWordIntegrated : Component
{
    const string Gone = "_Dissolve";

    [Authored] readonly VFXActor _WordIntegratedEffect = null!;
    [Authored(Main = true)] readonly Drawable[] _WordRenderers = [];

    /// <summary>Seconds that a word needs to become fully visible.</summary>
    [field: Authored] public float DissolveDuration { get; } = 1.2f;

    Routine? dissolveCo;

    /// <summary>Number of words in the sentence.</summary>
    public int WordCount => _WordRenderers.Length;

    /// <summary>Gets the effect ready and hides all words.</summary>
    protected override void Wake()
    {
        _WordIntegratedEffect.init();
        hideAll();
    }

    void hideAll()
    {
        foreach (var word in _WordRenderers) word.Values.Set(Gone, 1);
    }

    /// <summary>Shows the effect that surrounds the sentence. The words stay hidden until <see cref="DissolveWord"/> shows them.</summary>
    public void PlayEffect()
    {
        Object.Active = true;
        _WordIntegratedEffect.playOnce(0, null, false);
    }

    /// <summary>
    /// Despite its name, lets the word with this index appear gradually. Wait DissolveDuration seconds before the next call, or
    /// this word stays half visible.
    /// </summary>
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

    /// <summary>Hides the sentence and all its words.</summary>
    public void StopEffect()
    {
        dissolveCo?.Stop();
        hideAll();
        _WordIntegratedEffect.stop();
        Object.Active = false;
    }
}
