using Vorlane.Desktop;
using static SDL.SDL3;

namespace Vorlane.Tests;

[Collection(RealWindow.Name)] // windows and sound devices start and quit the same library
public sealed class SoundDeviceTests
{
    [Fact]
    public void SoundDeviceRequestsNothingDuringPlayThroughAndResumesAfterwards()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"); // runs in real time, but needs no loudspeakers
        using var device = new SoundDevice();
        using var game = new TestGame(new Platform { SoundDevice = device },
            ("sounds/instruments", """{ "pipe": { "kind": "sung", "rise": 0.01, "fall": 0.05 } }"""),
            ("sounds/mix", """{ "groups": { "ui": { "loud": -20, "echo": 0, "kind": "Interface" } } }"""),
            ("sounds/banks/Play", """{ "Play_Bell": { "group": "ui", "tone": { "play": "pipe", "pitch": 800, "length": 0.1 } } }"""));
        game.App.Sound.LoadBank("Play");
        game.Frames(3);
        var player = game.App.Sound.Player!;
        bool rings() => player.Mixer.Voices.Any(static voice => !voice.IsFree);
        void ring()
        {
            game.App.Sound.Post("Play_Bell");
            player.WaitForSynthesis();
            game.Frames(1);
        }
        ring();
        game.App.Sound.KeepPlayingDuring(() =>
        {
            Assert.False(rings()); // sound that is heard meanwhile was requested in advance
            ring();
            Thread.Sleep(500);
            Assert.True(rings());
        });
        Assert.True(SpinWait.SpinUntil(() => !rings(), 10_000));
    }
}
