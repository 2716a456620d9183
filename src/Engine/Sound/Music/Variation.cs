using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>Varies phrases of music that were played before, and makes other voices that fit them.</summary>
static class Variation
{
    /// <summary>
    /// Returns a copy of the phrase that ends on another tone, so that it sounds like a question or an answer.
    /// <paramref name="lastDigit"/>: this tone, as a digit of the notation: 1, 2, 3, 5 or 6.
    /// </summary>
    public static Phrase WithLastTone(Phrase phrase, int lastDigit) => Shape([.. phrase.Tones], lastDigit, phrase.Length);

    /// <summary>
    /// Returns a random variation of the phrase: some tones are left out, divided or decorated. <paramref name="steps"/>: steps
    /// by which the phrase is moved up the scale. <paramref name="lastDigit"/>: the tone on which the variation must end, as a
    /// digit of the notation.
    /// </summary>
    public static Phrase Vary(Phrase phrase, int steps, int lastDigit, RandomSource random)
    {
        var tones = new List<Tone>();
        var plain = phrase.Tones.FindAll(tone => tone.Length >= 1 && tone.Mark == ' ');
        float surely = plain.Count > 0 ? random.Pick(plain).Start : -1; // changes at least one tone, so that the phrase is never the same again
        foreach (var tone in phrase.Tones)
        {
            bool weak = tone.Start % 1 != 0;
            if (weak && tones.Count > 0 && random.Chance(.2f)) tones[^1] = tones[^1] with { Length = tone.End - tones[^1].Start };
            else if (plain.Contains(tone) && (tone.Start == surely || random.Chance(.3f)))
                Divide(tone with { Step = tone.Step + steps }, tones, random);
            else tones.Add(tone with { Step = tone.Step + steps, Mark = tone.Mark == ' ' ? Decorate(tone, random) : tone.Mark });
        }
        return Shape(tones, lastDigit, phrase.Length);
    }

    /// <summary>
    /// Returns the phrase with louder and softer tones, as a singer would perform it. force: factor for the strength of all
    /// tones. random: if given, some tones also get ornaments, such as vibrato.
    /// </summary>
    public static Phrase AddDynamics(Phrase phrase, float force, RandomSource? random)
    {
        List<Tone> tones = [.. phrase.Tones];
        for (int from = 0, to; from < tones.Count; from = to)
        {
            for (to = from + 1; to < tones.Count && tones[to].Start <= tones[to - 1].End;) to++;
            Weigh(CollectionsMarshal.AsSpan(tones)[from..to], force);
        }
        if (random is null) return new Phrase(tones, phrase.Length);
        return new Phrase([.. tones.Select(tone => tone.Mark == ' ' ? tone with { Mark = Decorate(tone, random) } : tone)], phrase.Length);
    }

    // A breath swells towards its middle. High and long tones are stressed, tones between the beats are soft.
    static void Weigh(Span<Tone> breath, float force)
    {
        float start = breath[0].Start, length = breath[^1].End - start, lowest = breath[0].Step, highest = lowest;
        foreach (var tone in breath) (lowest, highest) = (MathF.Min(lowest, tone.Step), MathF.Max(highest, tone.Step));
        foreach (ref var tone in breath)
        {
            float arch = MathF.Sin(MathF.PI * (.2f + .75f * (tone.Start - start) / length));
            float height = (tone.Step - lowest) / MathF.Max(1, highest - lowest);
            float weight = .3f + .28f * arch + .2f * height + .08f * MathF.Min(2, tone.Length) - (tone.Start % 1 == 0 ? 0 : .12f);
            tone = tone with { Strength = weight * force };
        }
    }

    /// <summary>
    /// Returns a copy of the phrase that gets steadily louder or softer. startFactor and endFactor: factors for its strength at
    /// the start and at the end.
    /// </summary>
    public static Phrase Swell(Phrase phrase, float startFactor, float endFactor) =>
        new([.. phrase.Tones.Select(tone => tone with { Strength = tone.Strength * float.Lerp(startFactor, endFactor, tone.Start / phrase.Length) })],
            phrase.Length);

    // Divides a long tone in two, the second of which is a neighbour.
    static void Divide(in Tone tone, List<Tone> tones, RandomSource random)
    {
        float first = tone.Length * (random.Chance(.5f) ? .5f : .75f);
        tones.Add(tone with { Length = first });
        tones.Add(tone with { Start = tone.Start + first, Length = tone.Length - first, Step = tone.Step + (random.Chance(.6f) ? 1 : -1) });
    }

    static char Decorate(in Tone tone, RandomSource random) => tone.Length < 1 || !random.Chance(.4f) ? ' ' : "~~/^\\"[random.Range(0, 5)];

    // A phrase is one breath: it swells towards its middle, fades, and ends on the given digit. If that isn't written there, the
    // nearest such tone to the one before is used.
    static Phrase Shape(List<Tone> tones, int lastDigit, float length)
    {
        int from = tones[^1].Digit == lastDigit ? tones[^1].Step : tones[Math.Max(0, tones.Count - 2)].Step;
        tones[^1] = tones[^1] with { Step = PentatonicScale.Nearest(from, lastDigit), IsBetween = false };
        for (int i = 0; i < tones.Count; i++)
        {
            float arch = MathF.Sin(MathF.PI * (.15f + .8f * tones[i].Start / length));
            tones[i] = tones[i] with { Strength = tones[i].Strength * (.65f + .45f * arch) };
        }
        return new Phrase(tones, length);
    }

    // Returns the digit of the bass tone that fits best to what the tune plays in that time.
    static int Root(Phrase tune, float at, float length, int home)
    {
        int root = home;
        float max = 0;
        foreach (char sign in PentatonicScale.Digits)
        {
            int digit = sign - '0';
            float bears = digit == home ? .5f : 0;
            foreach (var tone in tune.Tones)
                bears += MathF.Max(0, MathF.Min(tone.End, at + length) - MathF.Max(tone.Start, at)) * PentatonicScale.Consonance(digit, tone.Step);
            if (bears > max) (root, max) = (digit, bears);
        }
        return root;
    }

    /// <summary>
    /// Returns a copy of a bass figure, moved up or down the scale to be in harmony with the tune. start: beat of the tune at
    /// which the figure starts. home: keynote of the piece: 1, 2, 3, 5 or 6, as in the notation.
    /// </summary>
    public static Phrase FitBass(Phrase figure, Phrase tune, float start, int home)
    {
        int move = PentatonicScale.StepsUpTo(figure.Tones[0].Step, Root(tune, start, figure.Length, home));
        if (move == 4) move = -1; // other figures move up, because far below they would only rumble
        return new([.. figure.Tones.Select(tone => tone with { Step = tone.Step + move })], figure.Length);
    }

    /// <summary>
    /// Returns a second voice below a tune, with one tone for each strong beat. Each tone fits the tune and lies near the tone
    /// before.
    /// </summary>
    public static Phrase Second(Phrase tune, MusicPiece piece)
    {
        var tones = new List<Tone>();
        for (int at = 0; at < tune.Length; at += piece.StrongBeatInterval)
        {
            int heard = tune.Tones.FindIndex(tone => tone.Start < at + piece.StrongBeatInterval && tone.End > at);
            if (heard < 0) continue;
            var above = tune.Tones[heard];
            int before = tones.Count > 0 ? tones[^1].Step : above.Step - 2;
            int step = Below(above.Step, Root(tune, at - at % piece.Bar, piece.Bar, piece.Home), before);
            bool holds = at % piece.Bar > 0 && tones.Count > 0 && step == before && tones[^1].End == at;
            if (holds) tones[^1] = tones[^1] with { Length = tones[^1].Length + piece.StrongBeatInterval };
            else tones.Add(new Tone(at, piece.StrongBeatInterval, step, Strength: above.Strength * .8f));
        }
        return new Phrase(tones, tune.Length);
    }

    static int Below(int above, int root, int before)
    {
        int step = before;
        float max = float.MinValue;
        for (int tried = above - 1; tried > above - 5; tried--)
        {
            float fits = PentatonicScale.Consonance(root, tried) + PentatonicScale.Consonance(PentatonicScale.Digit(tried), above) / 2
                - Math.Abs(tried - before) * .15f;
            if (fits > max) (step, max) = (tried, fits);
        }
        return step;
    }

    /// <summary>
    /// Returns a simplified tune for an accompanying player: only tones on strong beats, each held until the next strong beat.
    /// Some of them become arpeggios. stride: beats from one strong beat to the next.
    /// </summary>
    public static Phrase Simplify(Phrase phrase, int stride, RandomSource random)
    {
        var tones = new List<Tone>();
        foreach (var tone in phrase.Tones)
        {
            if (tone.Start % stride != 0 || random.Chance(.25f)) continue;
            var bone = tone with { Length = stride, Mark = ' ', Strength = tone.Strength * .8f };
            tones.Add(bone);
            if (!random.Chance(.45f)) continue;
            tones.Add(bone with { Start = tone.Start + .5f, Step = tone.Step + 2, Strength = bone.Strength * .7f });
            tones.Add(bone with { Start = tone.Start + 1, Step = tone.Step + 5, Strength = bone.Strength * .6f });
        }
        return new Phrase(tones, phrase.Length);
    }
}
