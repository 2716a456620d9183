using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlane.Desktop;

/// Runs sixty logic frames a second, whatever the display does, and draws as often as it shows a picture.
sealed class GameLoop(Window window, GlRenderer renderer, IShow show, bool restsUnwatched)
{
    const string FullScreen = "FullScreen";

    public void Run()
    {
        using var ended = CloseOn(PosixSignal.SIGTERM);
        using var interrupted = CloseOn(PosixSignal.SIGINT);
        using var abandoned = CloseOn(PosixSignal.SIGHUP); // the terminal that it was started from was closed
        if (!window.KeepsSize) window.IsFullScreen = App.Current.Preferences.GetInt(FullScreen) == 1;
        Stopwatch watch = Stopwatch.StartNew(), shown = Stopwatch.StartNew();
        var pace = new FixedTimestep();
        while (!window.IsClosed && !show.IsOver)
        {
            window.TakeEvents(show.Input);
            App.Current.Platform.SafeArea = window.SafeArea;
            if (!window.KeepsSize) App.Current.Preferences.Set(FullScreen, window.IsFullScreen ? 1 : 0);
            double passed = watch.Elapsed.TotalSeconds;
            watch.Restart();
            for (int due = pace.Advance(passed, restsUnwatched && !window.IsWatched); due > 0 && !show.IsOver && !App.Current.Stage.IsPreparing; due--)
                show.Frame();
            if (App.Current.Platform.FrameRate is > 0 and var most && shown.Elapsed.TotalSeconds * most < 1)
            {
                Thread.Sleep(1);
                continue;
            }
            shown.Restart();
            renderer.Resize(window.Pixels.Width, window.Pixels.Height);
            show.Draw();
            window.Show();
        }
        pace.Advance(0, isPaused: true); // whoever keeps something for the time after hears of it
    }

    /// Whoever ends the program from outside closes the window: then it ends as ever. Asked again, it ends at once.
    PosixSignalRegistration CloseOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = !window.IsClosed || signal == PosixSignal.SIGHUP; // both the shell and the terminal tell that it was closed
        window.Close();
    });
}
