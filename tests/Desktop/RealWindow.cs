using Vorlane.Desktop;

namespace Vorlane.Tests;

/// <summary>Opens hidden windows that are drawn by the real driver. Where a device has no OpenGL, the test passes with a message.</summary>
static class RealWindow
{
    /// <summary>Name of a test collection. Its tests run one after the other, since there can only be one window at a time.</summary>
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
