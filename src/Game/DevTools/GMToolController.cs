namespace Vorlane;

/// F4, or quick taps in the upper left corner, open a panel that lets developers change the game while it rests.
public sealed class GMToolController(App app, Overlay overlay)
{
    const int CLICK_COUNT = 5;
    const float Quick = .3f, Corner = .06f; // seconds between two taps; part of the picture's height

    readonly LogWindowNew LogWindow = new(app);
    readonly Inspector inspector = new(app);
    UI_GMTools? gmTools; // made when it is first opened
    int clickCount;
    float time01 = -1;

    /// After each logic frame.
    public void Frame()
    {
        if (app.Input.WentDown("F4")) turn();
        foreach (var done in app.Input.Events)
            if (done.Kind == InputKind.Press && done.Place.Y > 1 - Corner && done.Place.X < Corner * .6f) OnOpenGMTools();
        if (gmTools is null) return; // players see none of it, not even the mark for errors
        // trials have keys of their own
        if (app.Input.WentDown("I") && app.Scenes.Find<TrialList>()?.Chosen is null) KorraController.TestOskelInstruction();
        gmTools.Draw();
        if (gmTools.IsShowing) return;
        inspector.Draw();
        LogWindow.Draw(app.Tools);
    }

    void turn()
    {
        gmTools ??= new(app, overlay, LogWindow, inspector);
        if (gmTools.IsShowing) gmTools.Hide();
        else gmTools.Show();
    }

    /// The first tap only starts the time; those that were quick count on until the panel opens.
    void OnOpenGMTools()
    {
        float now = (float)app.Clock.Now;
        if (now - time01 < Quick) clickCount++;
        time01 = now;
        if (clickCount < CLICK_COUNT) return;
        (clickCount, time01) = (0, -1);
        turn();
    }
}
