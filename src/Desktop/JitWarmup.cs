using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorlane.Desktop;

/// <summary>
/// Compiles all methods of the game on a background thread while the logos are shown. Otherwise each method would be compiled when
/// it is first called, and the first fight or panel would stutter. Pauses while a scene is loading, which needs all processors.
/// </summary>
static class JitWarmup
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // In this frame the first logo begins to move. Compiling earlier would only delay it.
    const int FirstLogo = 10;

    const int Pause = 20; // milliseconds

    /// <summary>Starts the background thread. It waits until the first logo moves, then begins to compile.</summary>
    public static void Begin(App app) =>
        new Thread(() => Compile(app)) { Name = "JIT warm-up", IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    static void Compile(App app)
    {
        while (app.Clock.Frame < FirstLogo) Thread.Sleep(Pause);
        foreach (var type in typeof(App).Assembly.GetTypes().Concat(typeof(GameSession).Assembly.GetTypes()))
        {
            while (app.Graphics.IsPreparing) Thread.Sleep(Pause);
            foreach (var method in type.GetConstructors(All).Concat<MethodBase>(type.GetMethods(All)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) Compile(method);
        }
    }

    // Ignores methods that can't be compiled. They throw an exception if they are ever called.
    static void Compile(MethodBase method)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
        catch (Exception) { }
    }
}
