namespace Vorlane;

/// <summary>Opens the developer panel with F4 or by six quick taps in the upper left corner, and draws all developer tools.</summary>
public sealed class GMToolController(App app, Overlay overlay)
{
    const int CLICK_COUNT = 5;
    const float Quick = .3f, Corner = .06f; // seconds between two taps; share of the screen's height

    readonly LogWindowNew LogWindow = new(app);
    readonly Inspector inspector = new(app);
    UI_GMTools? gmTools; // created when first opened
    int clickCount;
    float time01 = -1;

    /// <summary>Handles keys and taps, and draws the tools. Called after each frame of the simulation.</summary>
    public void Update()
    {
        if (app.Input.WentDown("F4")) turn();
        foreach (var inputEvent in app.Input.Events)
            if (inputEvent.Kind == InputKind.Press && inputEvent.Position.Y > 1 - Corner && inputEvent.Position.X < Corner * .6f) OnOpenGMTools();
        if (gmTools is null) return; // players see none of the tools, not even the mark for errors
        // A trial that is running may use this key itself.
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

    // Counts taps that follow the previous one quickly. A slow tap isn't counted, but doesn't reset the count.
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
