using System.Globalization;
using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

public sealed class StrokeInputTests : IDisposable
{
    /// <summary>Records its calls: + is a start, = a move, - an end, x the loss of the finger.</summary>
    sealed class Skill(bool joins = true) : IRawInputHandler
    {
        readonly List<string> told = [];

        public Vector2 At;
        public bool acceptsHeldFinger => joins;

        public void onMoveStart(Vector2 point) => Note("+", point);
        public void onMove(Vector2 point, Vector2 externPoint) => Note("=", point);
        public void onMoveEnd(Vector2 point) => Note("-", point);
        public void giveUp() => told.Add("x");

        void Note(string what, Vector2 point)
        {
            At = point;
            told.Add(string.Create(CultureInfo.InvariantCulture, $"{what}{point.X:0.#}"));
        }

        public string Told()
        {
            string all = string.Join(' ', told);
            told.Clear();
            return all;
        }
    }

    readonly TestGame game = new(("templates/ui", """
        { "/Eye": { "at": [-1000, 0], "Camera": 5.4 }, "/Canvas": { "Canvas": {}, "/Lid": { "anchor": "fill", "Button": {} } } }
        """));
    readonly SwordManager swords = new();
    readonly InputManager input;
    readonly Skill skill = new();

    public StrokeInputTests()
    {
        var camera = new Camera { Size = 9 }; // sees 32 units, from x = -16
        game.Add(camera);
        input = new(swords) { inputCamera = camera };
        input.init();
        input.switchInputHandler(skill);
        skill.Told();
    }

    public void Dispose()
    {
        input.unInit();
        game.Dispose();
    }

    /// <summary>
    /// Runs a frame with these inputs, whose x is measured from the left edge of the screen in world units. Returns what the skill has
    /// recorded.
    /// </summary>
    string Frame(params ReadOnlySpan<(InputKind Kind, float X)> done)
    {
        foreach (var (kind, x) in done) game.App.Input.Add(new(kind, new(x / 32, .5f)));
        return Frame();
    }

    string Frame()
    {
        game.Frames(1);
        EventDispatcher.instance.dispatchCachedEvent();
        input.update();
        return skill.Told();
    }

    void Finger(InputKind kind, int finger, float x) => game.App.Input.Add(new(kind, new(x / 32, .5f), finger));

    static void Enable(bool isOn) => new EventHelper().fireEventImmediately(ID.onInputEnable, isOn);

    [Fact]
    public void SkillReceivesTheStrokeInTheSameFrame()
    {
        Assert.Equal("+0 =0", Frame((InputKind.Press, 16)));
        Assert.Equal("=4", Frame((InputKind.Move, 18), (InputKind.Move, 20)));
        Assert.Equal("=4", Frame());
        Assert.Equal("-8", Frame((InputKind.Release, 24)));
        Assert.Equal("+-16 -16", Frame((InputKind.Press, 0), (InputKind.Release, 32)));
        Assert.False(input.isPressing);
    }

    [Fact]
    public void GamepadStickDrawsAroundTheHeroAndAButtonCancels()
    {
        Assert.Equal("", Push(.1f)); // a stick at rest may be a little off
        Assert.Equal("+4.7", Push(.5f)); // less than a third of the way to the edge of the screen
        Assert.Equal("=16", Push(1.4f));
        Assert.True(input.isPressing);
        Assert.Equal("=16", Push(.6f)); // the stick springs back
        Assert.Equal("-16", Push(0));
        Assert.False(input.isPressing);
        Push(-1);
        game.App.Input.Add(new(InputKind.KeyDown, Key: "PadSouth"));
        Assert.Equal("=-16 x", Push(-1));
        Assert.Equal("", Push(-1));

        string Push(float x)
        {
            game.App.Input.Add(new(InputKind.Stick, new(x, 0)));
            return Frame();
        }
    }

    [Fact]
    public void GestureModeDrawsOnlyWithTwoFingers()
    {
        input.switchInputProvider(InputProviderType.gestureTouch);
        Assert.Equal("", Frame((InputKind.Press, 16)));
        Finger(InputKind.Press, 1, 20);
        Assert.Equal("+2", Frame());
        Finger(InputKind.Move, 1, 24);
        Assert.Equal("=4", Frame());
        Assert.Equal("-4", Frame((InputKind.Release, 16)));
        Assert.Equal("", Frame());
    }

    [Fact]
    public void TouchStartedOverTheInterfaceDrawsNothing()
    {
        var lid = game.App.Content.Spawn("ui")!;
        Assert.Equal("", Frame((InputKind.Press, 16)));
        lid.Active = false;
        Assert.Equal("", Frame((InputKind.Move, 20)));
        Assert.Equal("", Frame((InputKind.Release, 20)));
        Assert.Equal("+4 =4", Frame((InputKind.Press, 20)));
        lid.Active = true; // an element that appears under a finger later doesn't take it away
        Assert.Equal("=5", Frame((InputKind.Move, 21)));
        Assert.Equal("-5", Frame((InputKind.Release, 21)));
    }

    [Theory]
    [InlineData(true, "+4", "=5 -5")]
    [InlineData(false, "", "")]
    public void SkillSelectedDuringATouchJoinsItOrWaitsForTheNext(bool joins, string atOnce, string later)
    {
        Frame((InputKind.Press, 20));
        var next = new Skill(joins);
        input.switchInputHandler(next);
        Assert.Equal(("x", atOnce), (skill.Told(), next.Told()));
        Frame((InputKind.Move, 21));
        Frame((InputKind.Release, 21));
        Assert.Equal(later, next.Told());
        Frame((InputKind.Press, 16));
        Assert.Equal("+0 =0", next.Told());
    }

    [Fact]
    public void FingerLiftedInTheFrameOfASkillChangeIsNotJoined()
    {
        Frame((InputKind.Press, 20));
        game.App.Input.Add(new(InputKind.Release, new(.5f)));
        game.Frames(1);
        var next = new Skill();
        input.switchInputHandler(next);
        Assert.Equal(("x", "", false), (skill.Told(), next.Told(), input.isPressing));
    }

    [Fact]
    public void DisablingInputEndsTheCurrentStrokeForGood()
    {
        List<ID> shown = [];
        foreach (var id in (ReadOnlySpan<ID>)[ID.onShowHideTopButton, ID.onShowHideSkillBtnUI])
            new EventHelper().addListener(id, done => { shown.Add(done.eventID); return false; });
        Frame((InputKind.Press, 16));
        game.App.Input.Add(new(InputKind.Move, new(.75f, .5f)));
        game.Frames(1); // queued, but not delivered yet
        Enable(false);
        Assert.Equal(("x", false), (skill.Told(), input.isPressing));
        Assert.Equal("", Frame((InputKind.Move, 20)));
        Assert.Equal([ID.onShowHideTopButton], shown);
        Enable(true);
        Assert.Equal("", Frame((InputKind.Move, 22)));
        Assert.Equal([ID.onShowHideTopButton, ID.onShowHideSkillBtnUI], shown); // play goes on, so all buttons are back that the stroke has hidden
        Assert.Equal("", Frame((InputKind.Release, 22)));
        Assert.Equal("+-6 =-6", Frame((InputKind.Press, 10)));
    }

    // Escape opens the menu even while a stroke is drawn.
    [Fact]
    public void StrokeEndsWhenTheGamePauses()
    {
        Frame((InputKind.Press, 16));
        Time.Scale = 0;
        Assert.Equal("x", Frame((InputKind.Move, 20)));
        Time.Scale = 1;
        Assert.Equal("", Frame((InputKind.Move, 22)));
        Assert.Equal("", Frame((InputKind.Release, 22)));
    }

    [Fact]
    public void OnlyTheFirstFingerDrawsButTwoSteerARiddenSword()
    {
        List<object?> told = [];
        new EventHelper().addListener(ID.OnChangedMultiInput, done => { told.Add(done.eventData); return false; });
        Finger(InputKind.Press, 0, 16);
        Finger(InputKind.Press, 1, 30);
        Assert.Equal("+0 =0", Frame());
        Finger(InputKind.Release, 1, 30);
        Assert.Equal("=0", Frame());

        swords.IsYuJianSword = true;
        Finger(InputKind.Press, 1, 26);
        Assert.Equal("+10 =5", Frame()); // in the middle of both
        Finger(InputKind.Press, 2, 40);
        Frame();
        Finger(InputKind.Release, 2, 40); // a palm that touches for a moment changes nothing
        Assert.Equal("=5", Frame());
        Assert.Equal([true], told);
        Finger(InputKind.Release, 0, 16);
        Assert.Equal("=10", Frame());
        Assert.Equal([true, false], told);
        Finger(InputKind.Release, 1, 26);
        Assert.Equal("-10", Frame());
    }

    [Fact]
    public void SimulatedStrokeFollowsWorldPositionsWhileTheCameraMoves()
    {
        var strokes = new StrokeSimulator(game.App, input.inputCamera!);
        strokes.Draw(60, 0, new(2, 1), new(5, 1));
        for (int frame = 0; frame <= 3; frame++)
        {
            strokes.Frame();
            Frame();
            Assert.Equal(0, Vector2.Distance(new(2 + frame, 1), skill.At), 3);
            input.inputCamera!.Object.Position2D += new Vector2(.25f, 0);
        }
        strokes.Frame();
        Assert.StartsWith("-", Frame());
        Assert.False(strokes.IsBusy);
    }
}
