using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorlane.Desktop;

/// Compiles the game while its logos are shown, and not while a place is made ready, for which all processors are needed. Else each piece of code
/// is compiled when it first runs, and the first fight or page stutters.
static class HeadStart
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// By this frame the first logo moves: until then whatever else is compiled only holds it up.
    const int FirstLogo = 10;

    const int Pause = 20; // milliseconds

    public static void Begin(App app) =>
        new Thread(() => Compile(app)) { Name = "Head start", IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    static void Compile(App app)
    {
        while (app.Clock.Frame < FirstLogo) Thread.Sleep(Pause);
        foreach (var type in typeof(App).Assembly.GetTypes().Concat(typeof(Run).Assembly.GetTypes()))
        {
            while (app.Stage.IsPreparing) Thread.Sleep(Pause);
            foreach (var method in type.GetConstructors(All).Concat<MethodBase>(type.GetMethods(All)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) Compile(method);
        }
    }

    /// One that cannot be compiled says so itself if it is ever called: nothing here may end the game.
    static void Compile(MethodBase method)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
        catch (Exception) { }
    }
}
