using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Desktop;

/// <summary>
/// Runs 60 frames of the simulation per second, whatever the refresh rate, and draws once for each refresh of the display, or
/// less often if <see cref="Platform.FrameRate"/> is lower. <paramref name="content"/>: the game, or whatever else the window
/// shows. <paramref name="pausesWhenUnwatched"/>: if true, the game pauses while <see cref="Window.IsWatched"/> is false.
/// </summary>
sealed class GameLoop(Window window, GlRenderer renderer, IWindowContent content, bool pausesWhenUnwatched)
{
    const string FullScreen = "FullScreen";

    /// <summary>Runs until the window is closed or the game ends.</summary>
    public void Run()
    {
        using var ended = CloseOn(PosixSignal.SIGTERM);
        using var interrupted = CloseOn(PosixSignal.SIGINT);
        using var abandoned = CloseOn(PosixSignal.SIGHUP); // the terminal from which the game was started has been closed
        if (!window.KeepsSize) window.IsFullScreen = App.Current.Preferences.GetInt(FullScreen) == 1;
        Stopwatch watch = Stopwatch.StartNew(), shown = Stopwatch.StartNew();
        var timestep = new FixedTimestep();
        while (!window.IsClosed && !content.IsOver)
        {
            window.PollEvents(content.Input);
            App.Current.Platform.SafeArea = window.SafeArea;
            if (!window.KeepsSize) App.Current.Preferences.Set(FullScreen, window.IsFullScreen ? 1 : 0);
            double passed = watch.Elapsed.TotalSeconds;
            watch.Restart();
            for (int due = timestep.Advance(passed, pausesWhenUnwatched && !window.IsWatched);
                due > 0 && !content.IsOver && !App.Current.Graphics.IsPreparing; due--)
                content.RunFrame();
            if (App.Current.Platform.FrameRate is > 0 and var max && shown.Elapsed.TotalSeconds * max < 1)
            {
                Thread.Sleep(1);
                continue;
            }
            shown.Restart();
            renderer.Resize(window.Pixels.Width, window.Pixels.Height);
            content.Draw();
            window.Show();
        }
        timestep.Advance(0, isPaused: true); // a last pause, in which the game saves
    }

    // Closes the window when the system asks the program to end, so that the game ends as usual. A second request ends it at once.
    PosixSignalRegistration CloseOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = !window.IsClosed || signal == PosixSignal.SIGHUP; // SIGHUP comes twice, from the shell and the terminal
        window.Close();
    });
}
