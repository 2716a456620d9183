namespace Vorlane.Tests;

public sealed class ParticleTests
{
    static Particles Fountain() => new()
    {
        Rate = 40, Bursts = [new(.2f, 10)], Duration = .5f, Life = new(.3f, .6f), Speed = new(2, 9), Drag = 2, Gravity = 10,
        Sway = .3f, Turn = new(0, 360), Spin = new(-90, 90), Size = new(.5f, 1), Growth = new([1, 2]), Fade = new([1, 0]),
    };

    static Vector2[] Picture(TestGame game)
    {
        game.Renderer.Vertices.Clear();
        game.App.Graphics.Draw();
        return [.. game.Renderer.Vertices.Select(corner => corner.Position)];
    }

    static TestGame WithCamera()
    {
        var game = new TestGame();
        game.Add(new Camera());
        return game;
    }

    [Fact]
    public void ParticlesStartOnlyWhenPlayedAndEndInTime()
    {
        using var game = WithCamera();
        var (root, below) = (Fountain(), new Particles { Bursts = [new(0, 3)], Life = new(.25f), Delay = 1 });
        var created = game.Add(root);
        new SceneObject("Below", created).Add(below);
        game.Frames(10);
        Assert.False(root.IsPlaying);
        Assert.Equal(1.25f, root.Length, 3);

        root.Play();
        game.Frames(30);
        Assert.InRange(root.Count, 15, 30);
        Assert.Equal((true, true, 0), (root.IsPlaying, below.IsPlaying, below.Count));
        game.Frames(38);
        Assert.Equal((true, false, 3), (below.IsPlaying, root.IsPlaying && root.Count == 0, below.Count));
        game.Frames(9);
        Assert.Equal((false, false, 0), (root.IsPlaying, below.IsPlaying, root.Count + below.Count));
    }

    [Fact]
    public void BurstOfALoopWithoutDurationComesOnce()
    {
        using var game = WithCamera();
        var particles = new Particles { Bursts = [new(0, 3)], Loops = true, Duration = 0, Life = new(9) };
        game.Add(particles);
        particles.Play();
        game.Frames(20);
        Assert.Equal(3, particles.Count);
    }

    [Fact]
    public void ParticleSystemsThatPlayAtOnceChooseDifferentImages()
    {
        using var game = WithCamera();
        Particles first = new() { Bursts = [new(0, 1)], InTurn = true }, second = new() { Bursts = [new(0, 1)], InTurn = true };
        game.Add(first);
        game.Add(second);
        for (int time = 0; time < 5; time++)
        {
            first.Play();
            second.Play();
            Assert.NotEqual(first.Choice % 2, second.Choice % 2);
            game.Frames(70);
        }
    }

    [Fact]
    public void ParticlesLookTheSameWhetherPlayedOrShownAtATime()
    {
        using var game = WithCamera();
        var fountain = Fountain();
        game.Add(fountain);
        fountain.Play();
        game.Frames(24);
        fountain.Pause();
        var played = Picture(game);
        Assert.NotEmpty(played);
        fountain.Show(.1f);
        Assert.NotEqual(played.Length, Picture(game).Length);
        fountain.Show(.4f);
        game.Frames(5);
        Assert.All(Picture(game).Zip(played), pair => Assert.Equal(0, Vector2.Distance(pair.First, pair.Second), 3));
    }

    [Fact]
    public void StoppedParticlesLiveOutTheirTimeButClearedOnesVanish()
    {
        using var game = WithCamera();
        var fountain = Fountain();
        fountain.Loops = true;
        game.Add(fountain);
        fountain.Play();
        game.Frames(300);
        int count = fountain.Count;
        fountain.Stop();
        game.Frames(2);
        Assert.InRange(fountain.Count, 5, count);
        game.Frames(40);
        Assert.False(fountain.IsPlaying);

        fountain.Play();
        game.Frames(30);
        fountain.Stop();
        count = fountain.Count;
        fountain.Play();
        Assert.True(fountain.Count >= count);
        fountain.StopAndClear();
        Assert.Empty(Picture(game));
    }

    [Fact]
    public void OnlyLoopingParticlesBurstAgain()
    {
        using var game = WithCamera();
        var (once, again) = (new Particles { Bursts = [new(0, 3)], Life = new(3) },
            new Particles { Bursts = [new(0, 3)], Life = new(3), Loops = true });
        game.Add(once, again);
        once.Play();
        game.Frames(90);
        Assert.Equal((3, 6), (once.Count, again.Count));
    }

    // A particle that is due exactly between two frames belongs to one of them.
    [Theory]
    [InlineData(0, 1)]
    [InlineData(20, 0)]
    public void ParticlesAreNeitherLostNorDoubledBetweenFrames(float rate, int burst)
    {
        using var game = WithCamera();
        var steady = new Particles { Rate = rate, Bursts = burst > 0 ? [new(0, burst)] : [], Duration = 1.1f, Loops = true, Life = new(100) };
        game.Add(steady);
        steady.Play();
        game.Frames(66 * 30 + 3);
        Assert.Equal(rate > 0 ? (int)(33.05f * rate) + 1 : 31, steady.Count);
    }

    [Fact]
    public void ParticlesAreNotSimulatedWithoutAScreen()
    {
        using var game = new TestGame(new Platform());
        var fountain = Fountain();
        game.Add(fountain);
        fountain.Play();
        game.Frames(30);
        Assert.Equal((true, 0), (fountain.IsPlaying, fountain.Count));
        game.Frames(40);
        Assert.False(fountain.IsPlaying);
    }

    [Fact]
    public void FastEmitterSpreadsParticlesAlongItsPath()
    {
        using var game = WithCamera();
        var tail = new Particles { Rate = 600, Life = new(1), Size = new(.01f), Loops = true, Spread = 0 };
        var created = game.Add(tail);
        tail.Play();
        game.Frames(1);
        created.Position2D = new(10, 0);
        game.Frames(1);
        float[] positions = [.. Picture(game).Chunk(4).Select(quad => quad[0].X).Where(x => x > .1f).Order()];
        Assert.InRange(positions.Length, 9, 11);
        Assert.All(positions.Zip(positions.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, .9f, 1.1f));
    }

    [Fact]
    public void ManyParticlesAllocateNothing()
    {
        using var game = WithCamera();
        var many = new Particles { Rate = 2000, Life = new(1), Speed = new(1, 5), Drag = 1, Loops = true };
        game.Add(many);
        many.Play();
        game.Frames(70);
        Assert.InRange(many.Count, 1990, 2010);
        Assert.Equal(0, Allocations.Measure(() => game.Frames(5)));
    }

    /// <summary>Remembers what is uploaded to each atlas page, and records the colours of all images that are drawn from there.</summary>
    sealed class Wall() : NullRenderer(1600, 900)
    {
        readonly List<(int Page, Rect Area, uint Color)> hung = [];

        public HashSet<uint> Seen { get; } = [];

        public override void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) =>
            hung.Add((page, new(x, y, width, height), pixels[height / 2 * width + width / 2]));

        public override void Draw(ReadOnlySpan<Vertex> quads, in RenderState state)
        {
            for (int i = 0; i < quads.Length; i += 4)
            {
                var (page, middle) = ((int)quads[i].Page, (quads[i].Uv + quads[i + 2].Uv) / 2 * 2048);
                Seen.Add(hung.FindLast(picture => picture.Page == page && picture.Area.Contains(middle)).Color);
            }
        }
    }

    [Fact]
    public void ReadingAnAtlasImageLeavesImagesInUseIntact()
    {
        const uint red = 0xFF0000FF, blue = 0xFFFF0000;
        var wall = new Wall { IsHeadless = false };
        using var game = new TestGame(new Platform { Renderer = wall });
        game.Add(new Camera());
        var atlas = game.App.Graphics.Atlas;
        string folder = Path.Combine(game.App.Content.Folder.Path, "pictures");
        Directory.CreateDirectory(folder);
        int pages = atlas.Texture.Pages;
        for (int i = 0; i <= pages; i++)
        {
            Png.Write(Path.Combine(folder, $"{i}-narrow.png"), [.. Enumerable.Repeat(red, 400 * 1500)], 400, 1500); // they fill an atlas page
            Png.Write(Path.Combine(folder, $"{i}.png"), [.. Enumerable.Repeat(blue, 1500 * 1500)], 1500, 1500);
            if (i < pages) _ = (atlas[$"{i}-narrow"].Region, atlas[$"{i}"].Region);
        }
        for (int frame = 0; frame < 70; frame++)
        {
            game.App.Graphics.Draw();
            for (int i = 0; i < pages - 1; i++) _ = atlas[$"{i}"].Region;
        }
        var sparks = new Particles { Pictures = [new($"{pages - 1}-narrow"), new($"{pages}")], Bursts = [new(0, 20)] };
        game.Add(sparks);
        sparks.Play();
        game.Frames(2);
        wall.Seen.Clear();
        game.App.Graphics.Draw();
        Assert.Equal(pages, atlas.Texture.Pages);
        Assert.Equal([red, blue], wall.Seen.Order());
    }
}
