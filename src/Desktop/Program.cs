using Vorlane.Desktop;

// A first player: --scene NAME, --frames N, --shot FILE, --size WxH
string? Option(string name) => Array.IndexOf(args, "--" + name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

string content = ContentFolder.Locate();
var problems = new Problems();
int[] size = [.. (Option("size") ?? "1280x720").Split('x').Select(int.Parse)];
int frames = int.Parse(Option("frames") ?? int.MaxValue.ToString());
using var window = new Window(size[0], size[1], hidden: Option("shot") is not null);
using var renderer = new GlRenderer(window.Gl, Path.Combine(content, "shaders"));
using var app = new App(new Library(new ContentFolder(content, problems), new Classes(typeof(Vorlane.Metronome).Assembly), problems),
    new Platform { Renderer = renderer });
app.Journal.Written += entry => Console.Error.WriteLine($"{entry.Severity}: {entry.Text}\n{entry.Trace}");
app.Scenes.Load(Option("scene") ?? "Hall");
for (int frame = 0; frame < frames && !window.IsClosed; frame++)
{
    window.TakeEvents(app.Input);
    renderer.Resize(window.Pixels.Width, window.Pixels.Height);
    app.Frame();
    if (frame < frames - 1 && Option("shot") is not null) continue;
    app.Stage.Draw();
    if (frame == frames - 1 && Option("shot") is { } path) Png.Write(path, renderer.Read(), renderer.Width, renderer.Height);
    window.Show();
}
foreach (string line in problems.Lines) Console.Error.WriteLine(line);
