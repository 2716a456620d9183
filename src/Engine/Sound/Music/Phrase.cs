namespace Vorlane.Engine;

/// <summary>
/// A tone of a phrase. Start and Length: in beats. Step: its number on the five-tone scale, where 5 steps are an octave.
/// IsBetween: true for the tones 4 and 7, which this scale leaves out; Step is then the tone below. Strength: from 0 to 1. Mark:
/// sign of an ornament, such as ~ for a wide vibrato, or a space.
/// </summary>
readonly record struct Tone(float Start, float Length, int Step, char Mark = ' ', float Strength = .7f, bool IsBetween = false)
{
    /// <summary>The beat at which the tone ends, counted from the start of the phrase.</summary>
    public float End => Start + Length;

    /// <summary>
    /// The digit that stands for the tone in the notation: 1, 2, 3, 5 or 6 for a tone of the scale, 4 or 7 for a tone between two
    /// steps.
    /// </summary>
    public int Digit => PentatonicScale.Digit(Step) + (IsBetween ? 1 : 0);
}

/// <summary>
/// A phrase of music in numbered notation, such as "1 23 5 - | 0". Digits are tones, - holds the tone before it, 0 is a rest, and
/// | separates bars. Spaces separate beats: 23 are two tones in one beat.
/// </summary>
sealed class Phrase(List<Tone> tones, float length) : INotation
{
    // Spaces separate beats. Signs that are written together share one beat.
    //   1 2 3 5 6 tones   4 7 tones between them   ' octave up   , octave down   - hold   0 rest   x X soft and strong hit   | bar line, ignored
    // Marks before a tone:
    //   ~ wide vibrato   / slide up into it   \ slide down into it   ^ grace note from above   * roll   > slide into it from the tone before
    const string Scale = "1234567", Signs = Scale + "-0xX", Marks = "~/\\^*>";

    /// <summary>The tones, in the order in which they start.</summary>
    public List<Tone> Tones => tones;

    /// <summary>Length in beats.</summary>
    public float Length => length;

    /// <summary>
    /// Returns the phrase that content writes in numbered notation. If there is a mistake in it, reports a problem and returns
    /// null.
    /// </summary>
    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind != JsonKind.Text) problems.Add(json, "expected a phrase such as \"1 23 5 - | ~6, - - 0\"");
        else if (FaultIn(json.Text) is { } error) problems.Add(json, error);
        else return Read(json.Text);
        return null;
    }

    static string? FaultIn(string text)
    {
        bool hasTone = false;
        foreach (char sign in text)
        {
            if (!(Signs + Marks + "',| ").Contains(sign)) return $"'{sign}' isn't a sign of the notation";
            if (sign is '-' or '\'' or ',' or '>' && !hasTone) return $"there is no tone before '{sign}'";
            hasTone |= (Scale + "xX").Contains(sign);
        }
        return hasTone || text.Contains('0') ? null : "the phrase is empty";
    }

    static Phrase Read(string text)
    {
        var tones = new List<Tone>();
        float beat = 0;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|") continue;
            ReadBeat(word, beat, tones);
            beat++;
        }
        return new Phrase(tones, beat);
    }

    static void ReadBeat(string word, float beat, List<Tone> tones)
    {
        float part = 1f / Math.Max(1, word.Count(Signs.Contains)), start = beat;
        char mark = ' ';
        foreach (char sign in word)
        {
            if (sign == '\'') tones[^1] = tones[^1] with { Step = tones[^1].Step + 5 };
            else if (sign == ',') tones[^1] = tones[^1] with { Step = tones[^1].Step - 5 };
            else if (Marks.Contains(sign)) mark = sign;
            else
            {
                AddSign(sign, mark, start, part, tones);
                start += part;
                mark = ' ';
            }
        }
    }

    static void AddSign(char sign, char mark, float start, float part, List<Tone> tones)
    {
        if (sign == '-') tones[^1] = tones[^1] with { Length = tones[^1].Length + part };
        else if (sign is 'x' or 'X') tones.Add(new Tone(start, part, 0, mark, sign == 'X' ? 1 : .45f));
        else if (sign is '4' or '7') tones.Add(new Tone(start, part, PentatonicScale.Digits.IndexOf((char)(sign - 1)), mark, IsBetween: true));
        else if (sign != '0') tones.Add(new Tone(start, part, PentatonicScale.Digits.IndexOf(sign), mark));
    }
}

/// <summary>
/// The five-tone scale of all music: steps count its tones through all octaves, and a digit (1, 2, 3, 5 or 6) is a tone's place
/// within its octave. Step 0 has the digit 1, step 4 the digit 6, and step 5 again the digit 1. Tuned in pure fifths, like old
/// zithers.
/// </summary>
static class PentatonicScale
{
    /// <summary>The digits that stand for the five tones in the notation.</summary>
    public const string Digits = "12356";

    static readonly float[] ratios = [1, 9 / 8f, 81 / 64f, 3 / 2f, 27 / 16f];
    static readonly float[] between = [1, 9 / 8f, 4 / 3f, 3 / 2f, 243 / 128f];

    /// <summary>Returns the pitch of a step in Hz, or that of the tone between this step and the next. gong: pitch of step 0.</summary>
    public static float Pitch(float gong, int step, bool isBetween = false)
    {
        int octave = (int)MathF.Floor(step / 5f);
        return gong * MathF.Pow(2, octave) * (isBetween ? between : ratios)[step - octave * 5];
    }

    /// <summary>
    /// Returns how well a step of the scale sounds above a bass tone, which is given as a digit: from -0.4 for a neighbouring
    /// tone to 1 for the same tone.
    /// </summary>
    public static float Consonance(int digit, int step) =>
        intervals[(semitones[StepsUpTo(0, Digit(step))] - semitones[StepsUpTo(0, digit)] + 12) % 12];

    static readonly int[] semitones = [0, 2, 4, 7, 9];
    static readonly float[] intervals = [1, 0, -.4f, .6f, .7f, .2f, 0, .75f, .3f, .4f, -.2f, 0];

    /// <summary>Returns the digit that stands for a step in the notation: 1, 2, 3, 5 or 6.</summary>
    public static int Digit(int step) => Digits[(step % 5 + 5) % 5] - '0';

    /// <summary>
    /// Returns the digit of the tone on which a phrase must end to sound like a question. home: the digit on which the phrases of
    /// the piece come to rest.
    /// </summary>
    public static int Open(int home) => home switch { 1 => 5, 2 => 6, 3 => 6, 5 => 2, _ => 3 };

    /// <summary>Returns the step nearest to the given one whose tone has this digit.</summary>
    public static int Nearest(int step, int digit)
    {
        int away = StepsUpTo(step, digit);
        return away <= 2 ? step + away : step + away - 5;
    }

    /// <summary>
    /// Returns how many steps the next tone with this digit lies above the given step, from 0 to 4. 0 means that the step itself
    /// has this digit.
    /// </summary>
    public static int StepsUpTo(int step, int digit) => ((Digits.IndexOf((char)('0' + digit)) - step) % 5 + 5) % 5;
}
