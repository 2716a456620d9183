namespace Vorlane;

/// F4, or quick taps in the upper left corner, open a panel that lets developers change the game while it rests.
public sealed class GMToolController(App app, Overlay overlay)
{
    const int CLICK_COUNT = 5;
    const float Quick = .3f, Corner = .06f; // seconds between two taps; part of the picture's height

    readonly LogWindowNew LogWindow = new(app);
    readonly Inspector inspector = new(app);
    UI_GMTools? GMTools; // made when it is first opened
    int ClickCount;
    float Time01 = -1;

    /// After each logic frame.
    public void Frame()
    {
        if (app.Input.WentDown("F4")) turn();
        foreach (var done in app.Input.Events)
            if (done.Kind == InputKind.Press && done.Place.Y > 1 - Corner && done.Place.X < Corner * .6f) OnOpenGMTools();
        if (GMTools is null) return; // players see none of it, not even the mark for errors
        // trials have keys of their own
        if (app.Input.WentDown("I") && app.Scenes.Find<TrialList>()?.Chosen is null) KorraController.TestOskelInstruction();
        GMTools.Draw();
        if (GMTools.IsShowing) return;
        inspector.Draw();
        LogWindow.Draw(app.Tools);
    }

    void turn()
    {
        GMTools ??= new(app, overlay, LogWindow, inspector);
        if (GMTools.IsShowing) GMTools.Hide();
        else GMTools.Show();
    }

    /// The first tap only starts the time; those that were quick count on until the panel opens.
    void OnOpenGMTools()
    {
        float now = (float)app.Clock.Now;
        if (now - Time01 < Quick) ClickCount++;
        Time01 = now;
        if (ClickCount < CLICK_COUNT) return;
        (ClickCount, Time01) = (0, -1);
        turn();
    }
}
