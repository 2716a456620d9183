namespace Vorlane.Tests;

public sealed class FigureTests
{
    const string Brushes = """{ "robe": {}, "hair": {} }""";

    const string Walker = """
        {
          "unit": 1,
          "joints": { "hips": [0, 100], "leg": ["hips", 0, 100], "knee": ["leg", 0, 50], "nearFoot": ["knee", 0, 0] },
          "limbs": { "nearFoot": 1 },
          "parts": { "leg": { "stroke": "robe", "through": [["leg", 0, 0, 5], ["knee", 0, 0, 5]] },
            "boot": { "stroke": "robe", "through": [["leg", 0, 0, 5], ["knee", 0, 0, 5]], "when": "boots" } },
          "poses": {
            "stand": { "nearFoot": [10, 5] },
            "kick": { "like": "stand", "nearFoot": [70, 40, 0] }
          },
          "clips": {
            "idle": { "time": 1, "loop": true, "keys": [[0, "stand"]] },
            "kick": { "time": 0.5, "keys": [[0, "stand"], [0.25, "kick", "fast"], [0.5, "stand"]], "events": [[0.25, "hit"]] },
            "turn": { "time": 1, "loop": true, "keys": [[0, { "hips": 90 }]], "events": [[0, "left"], [0.5, "right"]] },
            "lift": { "time": 1, "loop": true, "keys": [[0, { "leg": 0.5 }]] }
          }
        }
        """;

    static (TestGame Game, Figure Figure) Play(string motion = "idle")
    {
        var game = new TestGame(("figures/brushes", Brushes), ("figures/walker", Walker));
        var figure = new Figure { File = new("walker"), Motion = motion };
        game.Add(figure);
        Assert.Empty(game.App.Content.Problems.Lines);
        return (game, figure);
    }

    [Fact]
    public void FootIsPlacedWhereThePosePutsIt()
    {
        var (game, figure) = Play();
        using (game)
        {
            var (position, turn) = figure.JointTransform(figure.Joint("nearFoot"));
            Assert.Equal(10, position.X, .01f);
            Assert.Equal(5, position.Y, .01f);
            Assert.Equal(0, turn, .01f);
        }
    }

    [Fact]
    public void NewFiguresInASceneTakeTheirVariantsInTurn()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/walker", Walker),
            ("figures/runner", """{ "is": "walker", "joints": { "hips": [0, 130] } }"""),
            ("figures/crawler", """{ "is": "walker", "joints": { "hips": [0, 40] } }"""), ("scenes/Next", "{}"));
        float HipsOfNext()
        {
            var figure = new Figure { File = new("walker"), Kin = [new("runner"), new("crawler")] };
            game.Add(figure);
            return figure.JointTransform(figure.Joint("hips")).Place.Y;
        }
        Assert.Equal([100, 130, 40, 100], new[] { HipsOfNext(), HipsOfNext(), HipsOfNext(), HipsOfNext() });
        game.App.Scenes.Load("Next");
        game.Frames(3);
        Assert.Equal(100, HipsOfNext());
    }

    const string OneArm = """
        {
          "trunk": "chest",
          "joints": { "hips": [0, 0], "chest": ["hips", 0, 10], "elbow": ["chest", 0, 20], "hand": ["elbow", 0, 30] },
          "clips": {
            "nod": { "time": 0.5, "keys": [[0, {}], [0.5, { "chest": 40, "elbow": 40, "hand": 40 }, "soft"]] },
            "strike": { "time": 0.5, "keys": [[0, {}], [0.2, { "hand": 40 }], [0.5, { "hand": 120 }, "fast"]] }
          }
        }
        """;

    [Fact]
    public void FastMotionDoesNotStopAtIntermediateKeys()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/arm", OneArm));
        var figure = new Figure { File = new("arm"), Motion = "strike" };
        game.Add(figure);
        game.Frames(12);
        for (int i = 0; i < 4; i++)
        {
            float before = figure.JointTransform(figure.Joint("hand")).Turn;
            game.Frames(1);
            Assert.InRange(figure.JointTransform(figure.Joint("hand")).Turn - before, 3, 20);
        }
    }

    [Fact]
    public void ArmJointsStartAfterTheTrunkAndArriveWithIt()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/nodding", OneArm));
        var figure = new Figure { File = new("nodding"), Motion = "nod" };
        game.Add(figure);
        Vector3 Turns()
        {
            float chest = Turn("chest"), elbow = Turn("elbow"), hand = Turn("hand");
            return new(chest, elbow - chest, hand - elbow);
        }
        float Turn(string joint) => figure.JointTransform(figure.Joint(joint)).Turn;

        game.Frames(12);
        var half = Turns();
        Assert.True(half.X > half.Y + 2 && half.Y > half.Z + 2, half.ToString());
        game.Frames(30);
        Assert.Equal(new Vector3(40), Vector3.Round(Turns()));
    }

    [Fact]
    public void JointFollowerIsMirroredWithItsFigure()
    {
        var (game, figure) = Play("turn"); // turns the figure by 90 degrees
        using (game)
        {
            var claw = new SceneObject("Claw", figure.Object);
            claw.Add(new JointFollower { Joint = "nearFoot" });
            game.Frames(1);
            Assert.Equal(new Vector2(100, 100), Vector2.Round(claw.Position2D));
            Assert.Equal(90, claw.Rotation, 1);

            figure.Object.LocalScale = new(-1, 1);
            game.Frames(1);
            Assert.Equal(new Vector2(-100, 100), Vector2.Round(claw.Position2D));
            Assert.Equal(-90, claw.Rotation, 1);

            claw.Active = false;
            figure.Object.LocalScale = Vector2.One;
            game.Frames(1);
            claw.Active = true; // particles may start there in the same frame
            Assert.Equal(new Vector2(100, 100), Vector2.Round(claw.Position2D));
        }
    }

    [Fact]
    public void FigurePartsAreDrawnForTheirLookUntilHidden()
    {
        var (game, figure) = Play();
        using (game)
        {
            game.Add(new Camera { Size = 300 });
            int Seen()
            {
                game.Renderer.Vertices.Clear();
                game.App.Graphics.Draw();
                return game.Renderer.Vertices.Count;
            }
            int naked = Seen();
            figure.Look = "boots";
            Assert.Equal(2 * naked, Seen());
            figure.SetAlpha("leg", 0);
            Assert.Equal(naked, Seen());
            game.TakeErrors(); // the test figure has no painted images
        }
    }

    [Fact]
    public void FigurePartGlowsRedOnlyWhileItIsHeated()
    {
        var (game, figure) = Play();
        using (game)
        {
            game.Add(new Camera { Size = 300 });
            bool IsRed()
            {
                game.Renderer.Vertices.Clear();
                game.App.Graphics.Draw();
                return game.Renderer.Vertices.Exists(static corner => corner.Fill != 0);
            }
            Assert.False(IsRed());
            for (int i = 0; i < 60; i++, game.Frames(1)) figure.Heat("leg");
            Assert.True(IsRed());
            game.Frames(60);
            Assert.False(IsRed());
            for (int i = 0; i < 60; i++, game.Frames(1)) figure.Heat("leg");
            figure.Object.Active = false;
            figure.Object.Active = true;
            Assert.False(IsRed());
            game.TakeErrors(); // the test figure has no painted images
        }
    }

    [Fact]
    public void FigureTearsOpenWhereItWasHitAndKeepsOnlyDeepGashes()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/walker", Walker),
            ("figures/torn", """{ "is": "walker", "gashes": [["leg", -2, 0, 2, 0], ["knee", -2, 0, 2, 0]] }"""));
        var figure = new Figure { File = new("torn"), Motion = "idle" };
        game.Add(figure);
        game.Add(new Camera { Size = 300 });
        float[] Gashes() // heights of all gashes that are drawn
        {
            game.Renderer.Vertices.Clear();
            game.App.Graphics.Draw();
            return [.. game.Renderer.Vertices
                .Where(static corner => corner.Fill != 0).Select(static corner => MathF.Round(corner.Tint.Y)).Distinct()];
        }
        Assert.Empty(Gashes());
        figure.OpenGash(new(0, 90), isPermanent: false);
        Assert.Equal([100], Gashes());
        game.Frames(61);
        Assert.Empty(Gashes());
        for (int i = 0; i < 2; i++) figure.OpenGash(new(0, 90), isPermanent: true); // the second hit opens another gash
        game.Frames(61);
        Assert.Equal(2, Gashes().Length);
        game.TakeErrors(); // the test figure has no painted images
    }

    // A ball on an image with transparent corners. Its outline is drawn first, behind it.
    [Fact]
    public void FigureSkipsTransparentCornersAndTheOutlineBehindSolidParts()
    {
        const int size = 400, reach = 190;
        using var game = new TestGame(("figures/brushes", "{}"),
            ("figures/ball", """{ "unit": 1, "joints": { "middle": [0, 0] }, "parts": { "ball": { "paint": [], "on": "middle" } } }"""),
            ("pictures/figures/ball", """{ "size": [400, 400], "parts": { "ball": [0, 0, 400, 400, -200, -200, 200, 200] } }"""));
        var pixels = new uint[size * size];
        for (int i = 0; i < pixels.Length; i++)
            if (new Vector2(i % size - size / 2, i / size - size / 2).Length() < reach) pixels[i] = uint.MaxValue;
        Png.Write(Path.Combine(game.App.Content.Folder.Path, "pictures", "figures", "ball.png"), pixels, size, size);
        game.App.Shared<RigLibrary>().Border = Color.White;
        game.Add(new Camera { Size = 300 });
        game.Add(new Figure { File = new("ball") });
        game.Frames(1);
        game.App.Graphics.Draw();

        var quads = game.Renderer.Vertices.Chunk(4).ToArray();
        int Covering(Vector2 point, bool isBorder) => quads.Count(quad => quad[0].Fill != 0 == isBorder && Enumerable.Range(0, 4).All(i =>
            Vector2.Dot(
                point - quad[i].Position,
                new(quad[(i + 1) % 4].Position.Y - quad[i].Position.Y, quad[i].Position.X - quad[(i + 1) % 4].Position.X)) >= 0));
        for (float turn = .05f; turn < MathF.Tau; turn += .1f)
        {
            var (sin, cos) = MathF.SinCos(turn);
            Assert.Equal((1, 1), (Covering(new Vector2(cos, sin) * (reach - 1), isBorder: false),
                Covering(new Vector2(cos, sin) * (reach - 1), isBorder: true)));
            Assert.Equal((1, 0), (Covering(new Vector2(cos, sin) * reach / 2, isBorder: false),
                Covering(new Vector2(cos, sin) * reach / 2, isBorder: true)));
        }
        Assert.Equal(0, Covering(new(-197, 197), isBorder: false) + Covering(new(197, -197), isBorder: true));
    }

    [Fact]
    public void InterruptedClipBlendsSmoothlyIntoTheNext()
    {
        var (game, figure) = Play();
        using (game)
        {
            int foot = figure.Joint("nearFoot");
            var before = figure.JointTransform(foot).Place;
            float largest = 0;
            for (int frame = 0; frame < 120; frame++)
            {
                if (frame % 7 == 3) figure.Play(frame % 2 == 0 ? "turn" : "kick");
                game.Frames(1);
                var position = figure.JointTransform(foot).Place;
                largest = Math.Max(largest, Vector2.Distance(before, position));
                before = position;
            }
            Assert.InRange(largest, 5, 40); // the foot is 100 units from the hips, and the poses are 90 degrees apart
        }
    }

    [Theory]
    [InlineData("turn", "idle", 20, 35)] // a long way back into a stance takes time
    [InlineData("turn", "kick", 5, 10)] // an attack starts without delay
    public void FigureBlendsSlowlyIntoAStanceAndQuicklyIntoAnAttack(string from, string to, int min, int max)
    {
        var (game, figure) = Play(from);
        using (game)
        {
            int hips = figure.Joint("hips"), frames = 0;
            game.Frames(10);
            for (figure.Play(to); MathF.Abs(figure.JointTransform(hips).Turn) > .5f; frames++) game.Frames(1);
            Assert.InRange(frames, min, max);
        }
    }

    [Fact]
    public void BlendIsShortWhenOneLimbHasLittleToMove()
    {
        var (game, figure) = Play("turn");
        using (game)
        {
            game.Frames(10);
            var entry = figure.Play("lift", track: 1);
            game.Frames(1);
            Assert.InRange(entry.MixTime!.Value, .1f, .2f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClipEventsAreRaisedOncePerLoop(bool halfRate)
    {
        var (game, figure) = Play();
        using (game)
        {
            game.App.Shared<RigLibrary>().HalfRate = halfRate;
            List<string> reported = [];
            figure.EventReached += reported.Add;
            figure.Play("turn");
            game.Frames(149);
            Assert.Equal(["left", "right", "left", "right", "left"], reported);
        }
    }

    [Fact]
    public void CompletedIsRaisedOnlyForClipsThatPlayToTheirEnd()
    {
        var (game, figure) = Play();
        using (game)
        {
            List<string> complete = [];
            figure.Play("kick").Completed += () => complete.Add("replaced");
            game.Frames(20);
            figure.Play("kick").Completed += () => complete.Add("played");
            figure.Queue("idle").Completed += () => complete.Add("loop");
            game.Frames(29);
            Assert.Empty(complete);
            Assert.Equal("kick", figure.Playing()!.Clip);
            game.Frames(90);
            Assert.Equal(["played"], complete);
            Assert.Equal("idle", figure.Playing()!.Clip);
        }
    }

    [Fact]
    public void FortyFiguresAllocateNothingPerFrame()
    {
        var sketchbook = new RecordingRenderer();
        using var app = new App(new ContentLibrary(ContentFolder.Locate()), new Platform { Renderer = sketchbook });
        for (int i = 0; i < 40; i++)
        {
            var created = new SceneObject("Figure") { Position2D = new(i, 0) };
            created.Add(new Figure { File = new(i % 2 == 0 ? "hero" : "warrior"), Motion = i % 2 == 0 ? "run" : "walk" });
            app.Scenes.Active.Add(created);
        }
        app.Scenes.Active.Roots[0].Add(new Camera { Size = 30 });
        var garbage = new long[60];
        for (int i = -60; i < garbage.Length; i++)
        {
            sketchbook.Vertices.Clear();
            long before = GC.GetAllocatedBytesForCurrentThread();
            app.RunFrame();
            app.Graphics.Draw();
            if (i >= 0) garbage[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.InRange(sketchbook.Vertices.Count, 40 * 150 * 4, 40 * 2000 * 4); // all figures are drawn
        Array.Sort(garbage);
        Assert.Equal(0, garbage[garbage.Length / 2]);
    }

    [Fact]
    public void DerivedFigureOverridesOnlyWhatItNames()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/walker", Walker), ("figures/giant", """
            { "is": "walker", "unit": 2, "parts": { "boot": null }, "poses": { "stand": { "nearFoot": [20, 5] } } }
            """));
        var rig = game.App.Shared<RigLibrary>().Find("giant")!;
        Assert.Equal(["leg"], rig.Parts.Select(part => part.Info.Name));
        var figure = new Figure { File = new("giant"), Motion = "kick" }; // a clip of the base figure, which begins with the pose "stand"
        game.Add(figure);
        Assert.Equal(new Vector2(40, 10), Vector2.Round(figure.JointTransform(figure.Joint("nearFoot")).Place));
    }

    [Fact]
    public void CheckerReportsFigureMistakesWithFileAndLine()
    {
        using var game = new TestGame(("figures/brushes", Brushes), ("figures/broken", """
            {
              "joints": { "hips": [0, 100], "nearFoot": ["hip", 0, 0] },
              "parts": { "leg": { "stroke": "rope" }, "hat": { "paint": [], "on": "head" } },
              "poses": { "stand": { "nearFot": 3 } },
              "clips": { "idle": { "keys": [[0, "sit"]] } }
            }
            """));
        ContentChecker.CheckAll(game.App.Content);
        game.TakeErrors();
        Assert.Equal(
        [
            "figures/broken.json(1): the image 'hat' is missing: paint it with src/Painter",
            "figures/broken.json(1): the image 'rope' is missing: paint it with src/Painter",
            "figures/broken.json(2): the parent of the joint 'nearFoot' must be written above it",
            "figures/broken.json(3): there is no brush 'rope' (did you mean 'robe'?)",
            "figures/broken.json(3): there is no joint 'head'",
            "figures/broken.json(4): there is no joint 'nearFot' (did you mean 'nearFoot'?)",
            "figures/broken.json(5): there is no pose 'sit'",
        ], game.App.Content.Problems.Lines);
    }

    [Theory]
    [InlineData(180, 1)] // hair may fly up
    [InlineData(80, -1)] // a coat only trails behind
    public void FallingClothRisesNoHigherThanItsLimit(float rise, int side)
    {
        var chain = new SoftChain(new SoftChainSettings { Rise = rise, Wave = 0 }, seed: 0);
        for (int frame = 0; frame < 120; frame++)
            chain.Step(Matrix3x2.Identity, anchor: default, wind: new(0, 1000), gravity: new(0, -1), frame * Time.StepLength, Time.StepLength);
        var tip = chain.Points[^1];
        Assert.Equal(side, Math.Sign(tip.Y));
        if (side < 0) Assert.True(tip.X < 0);
    }
}
