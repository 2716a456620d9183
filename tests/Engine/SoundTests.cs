namespace Vorlane.Tests;

/// <summary>Tests what the game sounds like. Its sound is mixed into memory, so that no device is needed.</summary>
public sealed class SoundTests : IDisposable
{
    static readonly (string, string)[] content =
    [
        ("sounds/instruments", """
            { "pipe": { "kind": "sung", "tilt": -60, "breath": 0, "vibrato": 0, "rise": 0.01, "fall": 0.05 } }
            """),
        ("sounds/mix", """
            { "groups": { "play": { "loud": -20, "echo": 0 }, "ui": { "loud": -20, "echo": 0, "kind": "Interface" },
                "air": { "loud": -20, "echo": 0, "wide": true } },
              "parameters": { "Loud": { "moves": "Effects", "most": 10 }, "Tunes": { "moves": "Music" }, "Near": {} } }
            """),
        ("sounds/parts", """
            { "Hit Wood": { "tone": { "play": "pipe", "pitch": 400 } }, "Hit Stone": { "tone": { "play": "pipe", "pitch": 1600 } } }
            """),
        ("sounds/banks/Play", """
            { "Play_Hit": { "group": "play", "by": "Hit", "vary": 0, "low": { "play": "pipe", "pitch": 200, "gain": -20 } },
              "Play_Hum": { "group": "play", "loop": 2, "vary": 0, "tone": { "play": "pipe", "pitch": 400, "length": 4 } },
              "Play_Far": { "is": "Play_Hum", "with": "Near" }, "Play_Roll": { "is": "Play_Hum", "pauses": true, "tone": { "pitch": 800 } },
              "Play_Gasp": { "group": "play", "cry": 1, "tone": { "play": "pipe", "length": 1 } }, "Play_Scream": { "is": "Play_Gasp", "cry": 2 },
              "Play_Sigh": { "is": "Play_Gasp", "often": 0.3 },
              "Play_Air": { "group": "air", "loop": 2, "vary": 0, "tone": { "play": "pipe", "pitch": "400 > 1600", "length": 4 } },
              "Play_Danger": { "group": "play", "warns": true, "tone": { "play": "pipe", "pitch": 800 } },
              "Play_Alone": { "group": "play", "vary": 0, "lasts": 4, "solo": "high" },
              "Play_Bell": { "group": "ui", "vary": 0, "tone": { "play": "pipe", "pitch": 1600, "length": 1 } },
              "Start_Wall": { "muffles": 1 } }
            """),
        ("sounds/banks/Late", """{ "Play_New": { "group": "play", "vary": 0, "tone": { "play": "pipe", "pitch": 800, "length": 1 } } }"""),
        ("sounds/pieces", """
            { "calm": { "gong": 400, "tempo": 120, "room": 0, "form": ["pipe"],
                "parts": { "pipe": { "play": "pipe", "phrases": ["1 1 1 1"], "close": "1 - 0 0" } } },
              "high": { "is": "calm", "gong": 1600 } }
            """),
        ("sounds/music", """{ "Calm": { "piece": "calm" }, "End": { "closes": true } }"""),
    ];

    readonly TestSoundDevice device = new();
    readonly TestGame game;

    public SoundTests()
    {
        game = new(new Platform { SoundDevice = device }, content);
        game.App.Sound.LoadBank("Play");
        game.Frames(3);
        game.App.Sound.Player!.WaitForSynthesis();
    }

    public void Dispose() => game.Dispose();

    SoundSystem Sound => game.App.Sound;

    /// <summary>Runs the game and returns its sound: left and right samples in turn.</summary>
    float[] Hear(float seconds)
    {
        var samples = new float[(int)(seconds * 60) * 1600];
        for (int start = 0; start < samples.Length; start += 1600)
        {
            game.Frames(1);
            Sound.Player!.WaitForSynthesis();
            device.Mixer.Render(samples.AsSpan(start, 1600));
        }
        return samples;
    }

    /// <summary>Returns how strong one frequency, in hertz, is in the sound.</summary>
    static float Strength(ReadOnlySpan<float> stereo, float pitch)
    {
        var sum = System.Numerics.Complex.Zero;
        for (int i = 0; i < stereo.Length; i += 2)
            sum += (stereo[i] + stereo[i + 1]) * System.Numerics.Complex.FromPolarCoordinates(1, -Math.Tau * pitch * i / 2 / Mixer.Rate);
        return (float)sum.Magnitude / stereo.Length;
    }

    static float Loudest(ReadOnlySpan<float> sound) => Signal.Peak(sound);

    [Fact]
    public void SoundFollowsTheSwitchOfItsObject()
    {
        SceneObject stone = game.Add(), wood = game.Add();
        Sound.Switch("Hit", "Stone", stone);
        Sound.Switch("Hit", "Wood", wood);
        Sound.Post("Play_Hit", stone);
        var first = Hear(.5f);
        Sound.Post("Play_Hit", wood);
        var second = Hear(.5f);
        Assert.True(Strength(first, 1600) > 20 * Strength(first, 400));
        Assert.True(Strength(second, 400) > 20 * Strength(second, 1600));
    }

    [Fact]
    public void StopEventFadesOnlyTheSoundOfItsObjectWithoutAClick()
    {
        SceneObject one = game.Add(), other = game.Add();
        Sound.Post("Play_Hum", one);
        Hear(.3f);
        Sound.Post("Stop_Hum", other);
        Assert.True(Loudest(Hear(1.5f).AsSpan(^9600..)) > .05f);
        Sound.Post("Stop_Hum", one);
        var end = Hear(1.5f);
        Assert.Equal(0, Loudest(end.AsSpan(^9600..)));
        Assert.True(LargestStep(end) < .02f);
    }

    [Fact]
    public void DestroyedObjectEndsItsLoopsButNotItsSingleSounds()
    {
        SceneObject hums = game.Add(), rings = game.Add();
        Sound.Post("Play_Hum", hums);
        Sound.Post("Play_Bell", rings);
        Hear(.1f);
        hums.Destroy();
        rings.Destroy();
        Hear(.5f);
        var later = Hear(.2f);
        Assert.True(Strength(later, 1600) > .01f);
        Assert.True(Strength(later, 400) < .001f);
    }

    /// <summary>
    /// Returns the largest change of slope between samples. A pure tone has small ones; a cut or a jump in volume causes a much larger one.
    /// </summary>
    static float LargestStep(float[] stereo)
    {
        float largest = 0;
        for (int i = 4; i < stereo.Length; i++) largest = MathF.Max(largest, MathF.Abs(stereo[i] - 2 * stereo[i - 2] + stereo[i - 4]));
        return largest;
    }

    [Fact]
    public void VolumeSettingAffectsOnlyItsKindOfSound()
    {
        Sound.SetState("Musics", "Calm");
        Sound.Post("Play_Music");
        Sound.Post("Play_Hum");
        Sound.Post("Play_Bell");
        Sound.SetParameter("Loud", 0);
        Hear(.5f);
        Assert.True(Loudest(Hear(.5f)) > .01f);
        Sound.SetParameter("Tunes", 0);
        Hear(.1f);
        Assert.Equal(0, Loudest(Hear(.5f)));
        Sound.SetParameter("Loud", 10);
        Hear(.1f);
        Assert.True(Loudest(Hear(.5f)) > .05f);
    }

    [Fact]
    public void SoloSoundSilencesTheMusicWhileItPlays()
    {
        Sound.SetState("Musics", "Calm");
        Sound.Post("Play_Music");
        Sound.Post("Play_Alone");
        Hear(1.5f);
        var alone = Hear(1);
        Assert.True(Strength(alone, 1600) > 100 * Strength(alone, 400));
        Hear(3.5f);
        Assert.True(Strength(Hear(1), 400) > .001f);
    }

    [Fact]
    public void PostingAndMixingSoundsAllocatesNothing()
    {
        var source = game.Add();
        var samples = new float[1600];
        Assert.Equal(0, Allocations.Measure(() =>
        {
            for (int i = 0; i < 60; i++)
            {
                Sound.Switch("Hit", "Wood", source);
                Sound.Post("Play_Hit", source);
                Sound.SetParameter("Near", .5f, source);
                Sound.Update();
                device.Mixer.Render(samples);
            }
        }));
    }

    [Fact]
    public void UnknownSoundNamesAreReportedOnceWithoutADevice()
    {
        using var silent = new TestGame(content);
        var sound = silent.App.Sound;
        for (int i = 0; i < 3; i++)
        {
            sound.Post("Play_Hit");
            sound.Post("Stop_Hum");
            sound.Post("Play_Hot");
            sound.Post("Stop_Hot");
            sound.Switch("Hit", "Glass", silent.Add());
            sound.SetState("Musics", "Wild");
            sound.SetParameter("Loudness", 1);
        }
        Assert.Null(sound.Player);
        var named = silent.Messages.Select(message => message.Text.Split('\'')[^2]);
        Assert.Equal(["Play_Hot", "Stop_Hot", "Glass", "Wild", "Loudness"], named);
    }

    [Fact]
    public void SoundPostedBeforeItWasRenderedPlaysAtOnce()
    {
        Sound.Post("Play_New");
        Assert.True(Strength(Hear(.3f), 800) > .01f);
    }

    [Fact]
    public void WarningSoundsAreRenderedInAdvance()
    {
        short[]? Made(string name) => Sound.Library.Event(name)!.Variants[0].GetTake(0);
        Assert.NotNull(Made("Play_Danger"));
        Assert.Null(Made("Play_Bell"));
    }

    [Theory]
    [InlineData("Play_Gasp", "Play_Scream"), InlineData("Play_Scream", "Play_Gasp")]
    public void ActorUttersOnlyItsMostUrgentCry(string first, string second)
    {
        Sound.Post(first);
        Hear(.1f);
        Sound.Post(second);
        Assert.Equal(["Play_Scream"], device.Playing);
    }

    [Fact]
    public void OccasionalSoundPlaysOnlySometimes()
    {
        int heard = 0;
        for (int i = 0; i < 40; i++)
        {
            Sound.Post("Play_Sigh");
            heard += device.Playing.Count();
            Sound.Post("Stop_Sigh");
            Hear(.2f); // until it has faded, since only a few may play at once
        }
        Assert.InRange(heard, 4, 24);
    }

    [Fact]
    public void WallMufflesGameplaySoundsOnlyAndEndsWithItsScene()
    {
        float BellBesidePlay()
        {
            Hear(.1f);
            Sound.Post("Play_New");
            Sound.Post("Play_Bell");
            var samples = Hear(.4f);
            return Strength(samples, 1600) / Strength(samples, 800);
        }
        Sound.Post("Start_Wall");
        Assert.True(BellBesidePlay() > 3);
        Sound.StopSoundsWithoutObject();
        Hear(1);
        Assert.InRange(BellBesidePlay(), .5f, 2);
    }

    [Fact]
    public void SoundLoopStartsOnceAndFollowsItsParameter()
    {
        for (int i = 0; i < 3; i++) Sound.Post("Play_Far");
        Assert.Single(device.Mixer.Voices, voice => !voice.IsFree);
        Assert.Equal(0, Loudest(Hear(.6f)));
        Sound.SetParameter("Near", 1);
        Assert.True(Loudest(Hear(.3f)) > .05f);
    }

    [Fact]
    public void PositionOnScreenDecidesPanningAndVolume()
    {
        game.Add(new Camera { Size = 10 });
        SceneObject left = game.Add(), away = game.Add();
        left.Position2D = new(-12, 0);
        away.Position2D = new(60, 0);
        Sound.Post("Play_Hum", left);
        float[] near = Hear(1);
        Sound.Post("Stop_Hum", left);
        Hear(1);
        Sound.Post("Play_Hum", away);
        float[] far = Hear(1);
        Assert.True(Loudest(SideOf(near, 0)) > 1.5f * Loudest(SideOf(near, 1)));
        Assert.InRange(Loudest(far), .001f, Loudest(near) / 4);
    }

    [Theory]
    [InlineData("Play_Air", .5f, 2), InlineData("Play_Hum", 0, .01f)]
    public void AmbientSoundIsWideAndOthersComeFromOnePoint(string name, float min, float max)
    {
        Sound.Post(name);
        Hear(.6f);
        var samples = Hear(.2f);
        float[] apart = [.. SideOf(samples, 0).Zip(SideOf(samples, 1), static (left, right) => left - right)];
        Assert.InRange(Loudest(apart) / Loudest(samples), min, max);
    }

    static float[] SideOf(float[] stereo, int side) => [.. stereo.Where((_, i) => i % 2 == side)];

    [Fact]
    public void PausedGameIsSilentAndItsSoundsResume()
    {
        Sound.Post("Play_Hum");
        Hear(.6f);
        game.App.SetPaused(true);
        Hear(.1f);
        Assert.Equal(0, Loudest(Hear(.2f)));
        game.App.SetPaused(false);
        Assert.True(Loudest(Hear(.2f)) > .05f);
    }

    [Fact]
    public void PausedTimeStopsOnlySoundsThatPauseWithIt()
    {
        Sound.Post("Play_Hum");
        Sound.Post("Play_Roll");
        float RollBesideHum()
        {
            Hear(.5f);
            var samples = Hear(.5f);
            return Strength(samples, 800) / Strength(samples, 400);
        }
        Assert.True(RollBesideHum() > .1f);
        Time.Pause(this);
        Assert.True(RollBesideHum() < .01f);
        Time.Resume(this);
        Assert.True(RollBesideHum() > .1f);
    }

    [Fact]
    public void SoundBankFinishesLoadingInALaterFrame()
    {
        var loading = Sound.LoadBank("Play");
        bool ended = false;
        loading.Completed += () => ended = true;
        Assert.Equal((1, false), (Sound.BanksPending, ended));
        game.Frames(2);
        Assert.Equal((0, true, true), (Sound.BanksPending, ended, Sound.IsLoaded("Play")));
    }
}
