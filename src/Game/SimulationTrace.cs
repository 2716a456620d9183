using System.Text.Json;

namespace Vorlane;

/// <summary>
/// Writes the course of the simulation to a file. Adds a line of JSON at each beat (the moment at which enemies act), when the
/// scene, the level or its state changes, and every five seconds. Equal sessions write equal files.
/// </summary>
public sealed class SimulationTrace(App app, StreamWriter file) : IDisposable
{
    // Writes a line at least this often, in frames.
    const int FramesBetween = 300;

    static readonly JsonSerializerOptions jsonOptions = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    (string Scene, int Level, string? Flow) place;
    Metronome? metronome;
    bool hasBeat;

    GamePlay? game => GamePlay.instance;

    /// <summary>
    /// Writes a line if there was a beat, if the scene, the level or its state has changed, or if five seconds have passed. Call
    /// this after each frame.
    /// </summary>
    public void Update()
    {
        ListenToBeat();
        var now = (app.Scenes.Active.Name, game is null ? 0 : GameManager.Instance.CurJumpLevel.LevelIndex, game?.fsm?.getStateName());
        if (now == place && !hasBeat && app.Clock.Frame % FramesBetween != 0) return;
        (place, hasBeat) = (now, false);
        Write();
    }

    void ListenToBeat()
    {
        var present = Metronome.instance;
        if (present == metronome) return;
        metronome = present;
        if (metronome is not null) metronome.beatEvent += () => hasBeat = true;
    }

    void Write()
    {
        var hero = game?.hero is { hasInit: true } she
            ? new { x = she.Object.Position2D.X, y = she.Object.Position2D.Y, health = she.curHealth } : null;
        file.WriteLine(JsonSerializer.Serialize(new
        {
            frame = app.Clock.Frame,
            scene = place.Scene,
            level = place.Level,
            flow = place.Flow,
            task = game?.taskManager?.getCurTask() is { } task ? $"{task.Object.Name} {task.GetType().Name}" : null,
            hero,
            enemies = game?.enemyManager?.getActorNum(),
            swords = game?.swordManager?.getActorNum(),
            held = game?.swordManager?.getSwordsSet().Count(static sword => ((Sword)sword).CurHolder != Sword.Holder.None),
            energy = game?.heroSkillManager?.getCurEnergyNum(),
            checksum = Checksum().ToString("x16"),
        }, jsonOptions));
    }

    // Covers everything that decides the further course: positions and rotations of all active colliders, and the state of the random numbers.
    ulong Checksum()
    {
        ulong sum = app.Random.State;
        foreach (var loaded in app.Scenes.Loaded)
            foreach (var root in loaded.Roots) Add(root, ref sum);
        return sum;
    }

    static void Add(SceneObject created, ref ulong sum)
    {
        if (!created.ActiveInHierarchy) return;
        if (created.Get<Collider>() is not null)
        {
            Mix(ref sum, created.Position2D.X);
            Mix(ref sum, created.Position2D.Y);
            Mix(ref sum, created.Rotation);
        }
        foreach (var child in created.Children) Add(child, ref sum);
    }

    static void Mix(ref ulong sum, float value) => sum = (sum ^ BitConverter.SingleToUInt32Bits(value)) * 1099511628211;

    /// <summary>Writes a last line and closes the file.</summary>
    public void Dispose()
    {
        Write();
        file.Dispose();
    }
}
