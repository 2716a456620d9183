using SDL;
using Vorlane.Desktop;

namespace Vorlane.Tests;

public sealed class FingersTests
{
    // Events of two thumbs, a and b: + touches the screen, a number moves the thumb up to so many tenths of its height, - lifts it, and !
    // switches to another window. Expected are the events of finger 0, and a dot once no finger is down.
    [Theory]
    [InlineData("a+ b+ a3 b5 a- b6 b9 b-", "+0 =3 -0 +6 =9 -0 .")] // the thumbs take turns without a gap
    [InlineData("a+ b+ b3 a- b3.2 a+ b3.4 a4 a- b3.6", "+0 -0 +0 =4 -0")] // b only rests on the screen
    [InlineData("a+ b+ ! b5 b+ b7 b-", "+0 +0 =7 -0")] // the game isn't told that the thumbs were lifted over the other window
    public void OnlyOneOfTwoThumbsDrawsAtATime(string done, string drawn)
    {
        using var game = new TestGame();
        InputTranslator fingers = new();
        foreach (string step in done.Split(' '))
        {
            if (step == "!") fingers.ForgetTouches();
            else fingers.Translate(EventOf(step), new(240, 100), (240, 100), game.App.Input);
        }
        game.Frames(1);
        List<string> reported = [];
        HashSet<int> down = [];
        foreach (var next in game.App.Input.Events)
        {
            if (next.Finger == 0) reported.Add($"{"+=-"[(int)next.Kind]}{MathF.Round(next.Position.Y * 10)}");
            if (next.Kind == InputKind.Press) down.Add(next.Finger);
            else if (next.Kind == InputKind.Release && down.Remove(next.Finger) && down.Count == 0) reported.Add(".");
        }
        Assert.Equal(drawn, string.Join(' ', reported));
    }

    static SDL_Event EventOf(string step)
    {
        SDL_Event systemEvent = default;
        bool moves = float.TryParse(step[1..], out float height);
        systemEvent.type = (uint)(moves ? SDL_EventType.SDL_EVENT_FINGER_MOTION
            : step[1] == '+' ? SDL_EventType.SDL_EVENT_FINGER_DOWN : SDL_EventType.SDL_EVENT_FINGER_UP);
        (systemEvent.tfinger.fingerID, systemEvent.tfinger.x, systemEvent.tfinger.y) = ((SDL_FingerID)step[0], .5f, 1 - height / 10);
        return systemEvent;
    }
}
