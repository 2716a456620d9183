using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Desktop;

/// <summary>
/// Runs 60 frames of the simulation per second, whatever the refresh rate, and draws once for each refresh of the display.
/// </summary>
sealed class GameLoop(Window window, GlRenderer renderer, IWindowContent show, bool pausesUnwatched)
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
        while (!window.IsClosed && !show.IsOver)
        {
            window.PollEvents(show.Input);
            App.Current.Platform.SafeArea = window.SafeArea;
            if (!window.KeepsSize) App.Current.Preferences.Set(FullScreen, window.IsFullScreen ? 1 : 0);
            double passed = watch.Elapsed.TotalSeconds;
            watch.Restart();
            for (int due = timestep.Advance(passed, pausesUnwatched && !window.IsWatched);
                due > 0 && !show.IsOver && !App.Current.Graphics.IsPreparing; due--)
                show.Frame();
            if (App.Current.Platform.FrameRate is > 0 and var max && shown.Elapsed.TotalSeconds * max < 1)
            {
                Thread.Sleep(1);
                continue;
            }
            shown.Restart();
            renderer.Resize(window.Pixels.Width, window.Pixels.Height);
            show.Draw();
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
