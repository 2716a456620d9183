using Xunit.Abstractions;

namespace Vorlane.Tests;

/// <summary>Measures the game's sounds: they must be clean, easy to tell apart, and audible over the music.</summary>
[Trait("Speed", "Slow")]
public sealed class SoundContentTests(ITestOutputHelper output)
{
    static readonly ContentLibrary content = new(ContentFolder.Locate());

    readonly record struct Heard(SoundVariant Sound, float[] First, SoundFingerprint Impression, float OwnSpread)
    {
        public override string ToString() => $"{Sound.Sound.Name} {Sound.State}".Trim();
        public string Group => Sound.Sound.Group;
    }

    /// <summary>All sounds, with each state of those that have a switch. They are rendered once for all tests.</summary>
    static readonly Lazy<Heard[]> all = new(() =>
    {
        var sounds = content.Sounds.EventNames.Select(name => content.Sounds.Event(name)!).Where(sound => sound.Piece is null).ToArray();
        return [.. sounds.SelectMany(sound => sound.Variants).AsParallel().AsOrdered().Select(Listen)];
    });

    static Heard Listen(SoundVariant sound)
    {
        float[][] takes = [.. Enumerable.Range(0, Math.Min(3, sound.TakeCount)).Select(take => Make(sound, take))];
        SoundFingerprint[] impressions = [.. takes.Select(take => new SoundFingerprint(take))];
        return new(sound, takes[0], impressions[0], impressions.Max(one => impressions.Max(one.Difference)));
    }

    static float[] Make(SoundVariant sound, int take) =>
        Array.ConvertAll(new SoundSynthesizer().Make(sound, take), sample => sample / (float)short.MaxValue);

    [Fact]
    public void EverySoundThatTheGameUsesExists()
    {
        var sounds = Enum.GetNames<SoundController.SoundEvents>().Concat(Enum.GetNames<SoundController.UIClickedEvents>()).Except(["None"]);
        var pieces = Enum.GetNames<SoundController.BGMusicEvents>().Except(["Play_Music", "Stop_Music"]);
        NoneOf(sounds.Where(name =>
            !(name.StartsWith("Stop_")
            ? content.Sounds.EventNames.Any(known => known.StartsWith("Play_" + name[5..])) : content.Sounds.IsEvent(name))));
        NoneOf(pieces.Except(content.Sounds.MusicNames));
    }

    void NoneOf(IEnumerable<string> errors) => Assert.Empty(errors.Order());

    [Fact]
    public void SoundsNeitherClipNorClickNorStartLate() => NoneOf(all.Value.SelectMany(FaultsOf));

    static IEnumerable<string> FaultsOf(Heard heard)
    {
        var sound = heard.First;
        bool loops = heard.Sound.Sound.Loop > 0;
        if (Signal.Peak(sound) > .96f) yield return $"{heard} clips";
        if (!loops && (MathF.Abs(sound[0]) > .001f || MathF.Abs(sound[^1]) > .001f)) yield return $"{heard} clicks at an end";
        if (loops && Seam(sound) > 1) yield return $"{heard} clicks where it begins again";
        float expected = heard.Sound.Sound.GroupSettings.Loud + heard.Sound.Sound.Gain;
        if (MathF.Abs(Loudness.OnAnyDevice(sound) - expected) > 2.5f) yield return $"{heard} is crushed by the limiter";
        if (heard.Group is "hit" or "step" or "beat" && heard.Impression.Attack > .05f) yield return $"{heard} comes late";
        if (heard.ToString().Contains("Notice") && heard.Impression.Attack < .3f) yield return $"{heard} gives no time to react";
    }

    /// <summary>Returns the step from the last sample to the first, divided by the largest step inside the sound.</summary>
    static float Seam(float[] sound)
    {
        float largest = 0;
        for (int i = 1; i < sound.Length; i++) largest = MathF.Max(largest, MathF.Abs(sound[i] - sound[i - 1]));
        return MathF.Abs(sound[0] - sound[^1]) / largest;
    }

    // Two sounds can be told apart if they differ clearly more than two takes of one of them. Two bosses never meet, and sounds of the
    // surroundings need no reaction.
    [Fact]
    public void SoundsCanBeToldApart()
    {
        var pairs = new List<(float Ratio, string Names)>();
        for (int i = 0; i < all.Value.Length; i++)
            for (int k = i + 1; k < all.Value.Length; k++)
            {
                Heard one = all.Value[i], other = all.Value[k];
                if (one.Group is "place" or "air" || other.Group is "place" or "air" || (one.Group == "boss" && other.Group == "boss")) continue;
                if (one.Sound.Sound.Loop > 0 || other.Sound.Sound.Loop > 0) continue;
                float spread = MathF.Max(3, MathF.Max(one.OwnSpread, other.OwnSpread));
                pairs.Add((one.Impression.Difference(other.Impression) / spread, $"{one} / {other}"));
            }
        foreach (var (ratio, names) in pairs.OrderBy(pair => pair.Ratio).Take(30)) output.WriteLine($"{ratio:f2} {names}");
        NoneOf(pairs.Where(pair => pair.Ratio < 1.3f).Select(pair => pair.Names));
    }

    // In a looping clip the warning would be repeated in each loop.
    [Fact]
    public void WarningSoundsAreNotPartOfLoopingClips()
    {
        var errors = new List<string>();
        foreach (string key in content.Folder.Keys.Where(key => key.StartsWith("figures/")))
            foreach (var (name, clip) in content.Folder.Find(key)!.Get("clips")?.Members ?? [])
                if (clip.Get("loop") is { IsTrue: true } && clip.Get("events") is { } events
                    && events.Items.Any(moment => content.Sounds.Event(moment.Items[1].Text) is { Warns: true })) errors.Add($"{key}: {name}");
        NoneOf(errors);
    }

    // Swords, the hero's voice and hits on shields are what players hear most.
    [Theory]
    [InlineData("Play_JianMing_M"), InlineData("Play_JianMing_L"), InlineData("Play_ZhongJianMing_M"), InlineData("Play_ZhongJianMing_L")]
    [InlineData("Play_Sword_Luodi"), InlineData("Play_Q_Hit_Strong", "Buff"), InlineData("Play_Buff_hit")]
    [InlineData("Play_Vo_Actor_Hit"), InlineData("Play_Vo_Actor_QingJian"), InlineData("Play_Vo_Actor_ZhongJian"), InlineData("Play_Vo_Actor_Skill")]
    public void TakesOfAFrequentSoundDiffer(string name, string state = "")
    {
        var sound = content.Sounds.Event(name)!.Variant(state)!;
        float[][] takes = [.. Enumerable.Range(0, sound.TakeCount).Select(take => Picture(Make(sound, take)))];
        for (int i = 0; i < takes.Length; i++)
            for (int k = 0; k < i; k++) Assert.InRange(Likeness(takes[i], takes[k]), 0, .85f);
    }

    /// <summary>Returns the strength of each frequency at each moment.</summary>
    static float[] Picture(float[] sound) =>
        [.. Enumerable.Range(0, 45).SelectMany(moment => Spectrum.Of(sound, moment * 1024, 2048).Take(700)).Select(MathF.Sqrt)];

    static float Likeness(float[] one, float[] other)
    {
        float Product(float[] a, float[] b) => a.Zip(b, (x, y) => x * y).Sum();
        return Product(one, other) / MathF.Sqrt(Product(one, one) * Product(other, other));
    }

    // Sounds that need a reaction must be audible over the fullest fight music in at least one frequency band.
    [Theory]
    [InlineData("fight")]
    [InlineData("fight2")]
    [InlineData("fight3")]
    [InlineData("fight4")]
    public void ImportantSoundsAreAudibleOverFightMusic(string piece)
    {
        float[] music = LoudestOf(SoundExporter.Mono(SoundExporter.Play(content.Sounds.Piece(piece)!, 60)), .9f);
        var errors = new List<string>();
        foreach (var heard in all.Value)
        {
            if (!heard.Sound.Sound.Warns && heard.Group is not ("hit" or "sword" or "monster" or "hero" or "voice" or "boss" or "skill")) continue;
            float[] sound = LoudestOf(heard.First, 1);
            float above = Enumerable.Range(0, SoundFingerprint.Bands).Max(band => sound[band] - music[band]);
            if (above < 10) output.WriteLine($"{heard}: only {above:f0} dB above the music");
            if (above < 5) errors.Add(heard.ToString());
        }
        NoneOf(errors);
    }

    /// <summary>Returns the level of each band at this percentile of all moments, from 0 to 1.</summary>
    static float[] LoudestOf(float[] sound, float part)
    {
        float[][] moments = [.. sound.Chunk(Signal.Rate / 8).Select(LevelsOf)];
        int place = (int)((moments.Length - 1) * part);
        return [.. Enumerable.Range(0, SoundFingerprint.Bands).Select(band => moments.Select(levels => levels[band]).Order().ElementAt(place))];
    }

    static float[] LevelsOf(float[] moment)
    {
        var levels = new float[SoundFingerprint.Bands];
        for (int band = 0; band < levels.Length; band++)
        {
            var filter = new ToneFilter();
            filter.Tune(SoundFingerprint.Frequency(band), 4);
            float sum = 0;
            foreach (float sample in moment)
            {
                filter.Step(sample);
                sum += filter.Band * filter.Band;
            }
            levels[band] = 10 * MathF.Log10(sum / (Signal.Rate / 8) + 1e-12f);
        }
        return levels;
    }
}
