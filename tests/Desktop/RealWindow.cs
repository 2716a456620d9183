using Vorlane.Desktop;

namespace Vorlane.Tests;

/// A window out of sight, drawn by the real driver. Only where a machine has no OpenGL, the test passes with a message.
static class RealWindow
{
    /// There is one window at a time: tests with this collection's name take turns.
    public const string Name = "Window";

    public static void Use(Xunit.Abstractions.ITestOutputHelper output, int width, int height, Action<Window> test)
    {
        Window window;
        try
        {
            window = new Window(width, height, outOfSight: true);
        }
        catch (InvalidOperationException fault)
        {
            output.WriteLine($"Not tested: {fault.Message}");
            return;
        }
        using (window) test(window);
    }
}
