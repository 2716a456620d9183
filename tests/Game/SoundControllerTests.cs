using static Vorlane.SoundController;

namespace Vorlane.Tests;

public sealed class SoundControllerTests : IDisposable
{
    const string Loop = """{ "group": "play", "loop": 2, "tone": { "play": "pipe", "pitch": 400, "length": 4 } }""";

    readonly TestSoundDevice device = new();
    readonly TestGame game;
    readonly SoundController sound;

    public SoundControllerTests()
    {
        game = new(new Platform { SoundDevice = device }, [
            ("sounds/instruments", """{ "pipe": { "kind": "sung", "tilt": -60, "breath": 0, "vibrato": 0 } }"""),
            ("sounds/mix", """
                { "groups": { "play": {} },
                    "parameters": { "Settings_Master_Volume": { "moves": "Master" }, "Speaker_Headphone": { "moves": "Loudspeaker" },
                    "Music_Volume": { "moves": "Music", "most": 10 }, "SFX_Volume": { "moves": "Effects", "most": 10 } } }
                """),
            ("sounds/parts", """
                { "Hit Wood": { "tone": { "play": "pipe" } }, "Hit Fire": { "tone": { "play": "pipe" } },
                    "Hit Stone": { "tone": { "play": "pipe" } }, "Steps Wood": { "tone": { "play": "pipe" } } }
                """),
            ("sounds/banks/Action", """
                { "Play_Q_Hit_Strong": { "group": "play", "by": "Hit", "edge": { "play": "pipe" } }, "Play_Q_Hit_Weak": { "is": "Play_Q_Hit_Strong" },
                  "Play_Fire_hit": { "is": "Play_Q_Hit_Strong" }, "Play_Z_Hit_Strong": { "is": "Play_Q_Hit_Strong" },
                  "Play_Z_Hit_Weak": { "is": "Play_Q_Hit_Strong" },
                  "Play_Steps": { "group": "play", "by": "Steps", "heel": { "play": "pipe" } } }
                """),
            .. new[] { "UI", "Musics", "C1_Amb", "Shared_Amb", "Monster", "Skills", "VO" }.Select(bank => ("sounds/banks/" + bank, "{}")),
            ("sounds/banks/Main_Amb", $$"""{ "Play_Main_Amb": {{Loop}} }"""),
            ("sounds/banks/C2_Amb", $$"""{ "Play_C2_Amb": {{Loop}}, "Play_C2_Amb_Rain": {{Loop}} }"""),
            ("sounds/pieces", """
                { "calm": { "gong": 400, "tempo": 120, "form": ["pipe"], "parts": { "pipe": { "play": "pipe", "phrases": ["1 1 1 1"] } } } }
                """),
            ("sounds/music", """{ "Music_Map": { "piece": "calm" }, "Music_Defeat": { "piece": "calm" }, "Music_none": {} }""")]);
        sound = SoundController.Instance;
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    void Begin() => sound.StartRoutine(sound.CoInit());

    void EnterLevel(ChapterType chapter = ChapterType.Chapter02)
    {
        GameManager.Instance.SetCurJumpLevel(new(chapter, "Wood", 0));
        sound.StartRoutine(sound.CoLoadSoundBanks());
        sound.StartRoutine(sound.OnSceneLoaded());
    }

    string Loaded => string.Join(' ', new[] { "Main_Amb", "C1_Amb", "C2_Amb", "Monster", "UI" }.Where(game.App.Sound.IsLoaded));

    [Fact]
    public void MusicVolumeZeroLeavesSoundEffectsAudible()
    {
        UserDataManager.Instance.SettingConfig.MusicVolume = 0;
        Begin();
        Assert.True(sound.GetMusicLevel(out float music) && sound.GetSFXLevel(out float rest) && music == 0 && rest > 0);
    }

    [Theory]
    [InlineData(MaterialType.Stone, SwordType.heavySword, true, "Play_Z_Hit_Strong Stone")]
    [InlineData(MaterialType.Stone, SwordType.heavySword, false, "Play_Z_Hit_Weak Stone")]
    [InlineData(MaterialType.Wood, SwordType.lightSword, true, "Play_Q_Hit_Strong Wood")]
    [InlineData(MaterialType.Wood, SwordType.heavyWaveSword, false, "Play_Q_Hit_Weak Wood")]
    [InlineData(MaterialType.None, SwordType.lightSword, true, "")]
    public void SwordHitSoundDependsOnSwordAndMaterial(MaterialType material, SwordType sword, bool wasShot, string heard)
    {
        Begin();
        sound.PlaySwordHit(material, sword, wasShot, game.Add());
        Assert.Equal(heard, string.Join(' ', device.Playing));
    }

    [Theory]
    [InlineData(MaterialType.Wood, "Play_Fire_hit Wood")]
    [InlineData(MaterialType.None, "Play_Fire_hit Fire")] // the projectile burns out without a hit
    public void ProjectileHitSoundDependsOnTheMaterial(MaterialType material, string heard)
    {
        Begin();
        sound.PlayBurst(material, game.Add());
        Assert.Equal([heard], device.Playing);
    }

    [Fact]
    public void RequestingSoundsAllocatesNothing()
    {
        Begin();
        var source = game.Add();
        Assert.Equal(0, Allocations.Measure(() =>
        {
            sound.PlaySwordHit(MaterialType.Stone, SwordType.lightSword, true, source);
            sound.PlayFootstep(MaterialType.Wood, source);
            sound.PlaySoundClickedEvent(UIClickedEvents.Play_UI_Timetick);
        }));
    }

    [Fact]
    public void NoSoundPlaysBeforeTheVolumesAreLoaded()
    {
        var foot = game.Add();
        sound.PlayFootstep(MaterialType.Wood, foot);
        Assert.Empty(device.Playing);
        Assert.Contains(game.Messages, entry => entry.Text == "PlaySoundEvent: No Event Play_Steps");
        Begin();
        sound.PlayFootstep(MaterialType.Wood, foot);
        Assert.Equal(["Play_Steps Wood"], device.Playing);
    }

    [Fact]
    public void SoundBanksMatchTheSceneAndItsChapter()
    {
        sound.StartRoutine(sound.CoLoadHallBanks());
        game.Frames(5);
        Assert.Equal("Main_Amb UI", Loaded);
        EnterLevel();
        game.Frames(60);
        Assert.Equal("Main_Amb C2_Amb Monster UI", Loaded);
        game.Frames(60);
        Assert.Equal("C2_Amb Monster UI", Loaded);
        EnterLevel(ChapterType.Chapter01);
        game.Frames(120);
        Assert.Equal("C1_Amb Monster UI", Loaded);
        sound.StartRoutine(sound.CoLoadHallBanks());
        game.Frames(120);
        Assert.Equal("Main_Amb UI", Loaded);
    }

    [Fact]
    public void HubSoundsFinishLoadingThoughALevelWasStillLoading()
    {
        EnterLevel();
        sound.StartRoutine(sound.CoLoadHallBanks());
        var all = sound.StartRoutine(CoWaitLoadComplete());
        Assert.True(all.IsPending);
        game.Frames(5);
        Assert.False(all.IsPending);
        Assert.Equal(0, game.App.Sound.BanksPending);
    }

    [Fact]
    public void AmbienceIsMutedForFightsAndItsAdditionsReturnInTheNextLevel()
    {
        sound.SetAMBEvent("Play_Main_Amb");
        sound.MuteAMB(); // without a level this has no effect
        EnterLevel();
        game.Frames(5);
        Assert.Equal(["Play_C2_Amb"], device.Playing);
        sound.SetAMBEvent("Play_C2_Amb_Rain");
        sound.MuteAMB();
        Assert.Empty(device.Playing);
        sound.UnMuteAMB();
        Assert.Equal(["Play_C2_Amb", "Play_C2_Amb_Rain"], device.Playing.Order());
        sound.ResetAMB();
        Assert.Equal(["Play_C2_Amb"], device.Playing);
        sound.SetLastMarkAmb();
        Assert.Equal(["Play_C2_Amb", "Play_C2_Amb_Rain"], device.Playing.Order());
    }

    [Fact]
    public void StoppedMusicStartsAgainWhenAnotherPieceIsSelected()
    {
        Begin();
        sound.SwitchMusic(BGMusicEvents.Music_Map);
        Assert.True(HearsMusic());
        sound.StopMusic();
        Assert.False(HearsMusic());
        Assert.Equal(BGMusicEvents.Music_Map, sound.getCurMusic());
        sound.SwitchMusic(BGMusicEvents.Music_Defeat);
        Assert.True(HearsMusic());
        sound.SetMusicLevel(0);
        Assert.False(HearsMusic());
        Assert.True(sound.GetMusicLevel(out float level) && level == 0);
    }

    // Loudspeakers leave what both sides have in common as it is, but reduce their difference.
    [Theory]
    [InlineData("1", 1)]
    [InlineData("0", .55f)]
    [InlineData("", 1)]         // a computer doesn't tell
    public void StereoIsNarrowedOnLoudspeakersButNotOnHeadphones(string plugged, float width)
    {
        Begin();
        if (plugged != "") HeadsetDetection.Instance.OnHeadsetPlugged(plugged);
        Assert.Equal(plugged == "1", HeadsetDetection.Instance.IsHeadphoneConnect());
        var stereo = new float[Mixer.Rate];
        var loudspeaker = device.Mixer.Loudspeaker;
        for (int round = 0; round < 2; round++)
        {
            for (int i = 0; i < stereo.Length; i++) stereo[i] = i % 2 == 0 ? .5f : -.5f;
            loudspeaker.Process(stereo);
        }
        Assert.Equal(.5f * width, stereo[^2], .01f);
    }

    /// <summary>Returns true if music plays in four seconds' time, when echoes of earlier music are gone.</summary>
    bool HearsMusic()
    {
        var samples = new float[Mixer.Rate / 2];
        for (int i = 0; i < 16; i++)
        {
            game.App.Sound.Player!.WaitForSynthesis();
            device.Mixer.Render(samples);
        }
        return Signal.Peak(samples) > .001f;
    }
}
