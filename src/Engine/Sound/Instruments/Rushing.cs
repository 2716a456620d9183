namespace Vorlane.Engine;

/// Moving air, cloth, water, fire: noise in a band that follows the pitch.
sealed class Rushing : Instrument
{
    public float Sharp = 1.2f;     // narrow bands whistle, wide ones rush
    public float Gusts;            // how much strength and pitch wander by themselves
    public float GustRate = .4f;   // times a second
    public float Flutter;          // cloth, flames: quick uneven beats
    public float FlutterRate = 18;

    const int Stride = 32;

    public override int Duration(in Note note) => Signal.Samples(note.Length);

    protected override void Sound(in Note note, RandomSource dice, Span<float> sound)
    {
        ToneFilter first = new(), second = new();
        Wander gust = new(GustRate, dice), flutter = new(FlutterRate, dice);
        float loud = 0, change = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % Stride == 0)
            {
                float wind = gust.Next(Stride) * Gusts, pitch = note.PitchAt(i / (float)Signal.Rate) * MathF.Pow(2, wind);
                first.Tune(pitch, Sharp);
                second.Tune(pitch * 1.1f, Sharp);
                float wanted = MathF.Pow(4, wind) * MathF.Max(0, 1 + flutter.Next(Stride) * Flutter * 1.5f);
                change = (wanted - loud) / Stride;
            }
            loud += change;
            first.Step(dice.Range(-1f, 1f));
            second.Step(first.Band);
            sound[i] = second.Band * loud * (.3f + note.Strength);
        }
    }
}

/// A smooth random walk between -1 and 1.
struct Wander(float rate, RandomSource dice)
{
    float from = dice.Range(-1f, 1f), to = dice.Range(-1f, 1f), way;

    public float Next(int samples)
    {
        way += rate * samples / Signal.Rate;
        if (way >= 1) (from, to, way) = (to, dice.Range(-1f, 1f), way % 1);
        return from + (to - from) * way * way * (3 - 2 * way);
    }
}
