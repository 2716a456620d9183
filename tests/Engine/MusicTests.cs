namespace Vorlane.Tests;

public sealed class MusicTests : IDisposable
{
    readonly TestGame game = new(
        ("sounds/instruments", """{ "pipe": { "kind": "sung", "tilt": -60, "breath": 0, "vibrato": 0 }, "drum": { "kind": "struck", "ring": 0.2 } }"""),
        ("sounds/pieces", """
            { "calm": { "tempo": 120, "room": 0, "form": ["pipe", "silence 1"],
                "parts": { "pipe": { "play": "pipe", "phrases": ["1 2 3 5"], "close": "1 - 0 0" },
                           "drum": { "play": "drum", "pitch": 90, "tension": 1, "bars": ["X x X x"] } } },
              "wild": { "is": "calm", "tempo": 180, "parts": { "drum": { "tension": 0 } }, "form": ["rest 1"] } }
            """));

    readonly MusicStream music = new(3);
    readonly List<(string Instrument, float Time)> played = [];

    public MusicTests() => music.Played += (cue, time) => played.Add((cue.Part.Play, time));

    public void Dispose() => game.Dispose();

    MusicPiece Piece(string name) => game.App.Content.Sounds.Piece(name)!;

    float[] Play(int seconds)
    {
        played.Clear();
        return SoundStudy.Play(music, seconds);
    }

    [Fact]
    public void TensionAddsPlayersAndAnotherPieceBeginsWithinABeat()
    {
        music.Wish(new(Piece("calm")));
        Play(6);
        Assert.All(played, tone => Assert.Equal("pipe", tone.Instrument));
        music.Wish(new(Piece("calm"), Tension: 1));
        Play(6);
        Assert.Contains(played, tone => tone.Instrument == "drum");
        music.Wish(new(Piece("wild")));
        Play(2);
        Assert.All(played.Where(tone => tone.Time > 12.7f), tone => Assert.Equal("drum", tone.Instrument));
        Assert.Contains(played, tone => tone.Time is > 12 and < 12.7f);
    }

    [Fact]
    public void ABeatOfPlayFallsTogetherWithOneOfTheMusic()
    {
        music.Wish(new(Piece("wild")));
        Play(1);
        music.KeepTime(1.25f); // a little less than four beats
        Play(12);
        for (float beat = 1 + 4 * 1.25f; beat < 12; beat += 1.25f) Assert.Contains(played, tone => MathF.Abs(tone.Time - beat) < .02f);
    }

    [Fact]
    public void ClosingPlaysTheEndAndThenFallsSilent()
    {
        music.Wish(new(Piece("calm"), Tension: 1));
        Play(4);
        music.Wish(new(null, ClosesFirst: true));
        Play(4);
        Assert.Contains(played, tone => tone.Time > 4);
        Assert.Equal(0, Signal.Peak(Play(2)));
        Assert.Empty(played);
    }

    [Fact]
    public void StoppedMusicFadesWithoutAClick()
    {
        music.Wish(new(Piece("calm")));
        Play(3);
        music.Wish(new(null));
        var end = Play(3);
        float largest = 0;
        for (int i = 4; i < end.Length; i++) largest = MathF.Max(largest, MathF.Abs(end[i] - 2 * end[i - 2] + end[i - 4]));
        Assert.True(largest < .01f);
        Assert.Equal(0, Signal.Peak(end.AsSpan(^96000..)));
    }
}
