namespace Vorlane;

/// <summary>Plays the animations and movements of the floating guardian, a boss.</summary>
public sealed class LSGTest : Trial
{
    const float Step = 10;

    [Authored] readonly Figure figure = null!;
    [Authored] readonly SceneObject[] _MovePoints = [];

    /// <summary>Says what the buttons do.</summary>
    public override string StatusText => "Animations and movements of the boss";

    /// <summary>Draws a button for each animation and movement.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("Idle", 180)) figure.Play("idle");
        if (gui.Button("PrepareR", 180)) figure.Play("prepareRight");
        if (gui.Button("Attack", 180)) doThen("attackRight");
        if (gui.Button("Move", 180)) moveTo(App.Current.Random.Pick(_MovePoints).Position2D);
        if (gui.Button("Moveup", 180)) moveTo(figure.Object.Position2D + new Vector2(0, Step));
        if (gui.Button("Moveleft", 180)) moveTo(figure.Object.Position2D - new Vector2(Step, 0));
    }

    void doThen(string motion)
    {
        figure.Play(motion);
        figure.Queue("idle");
    }

    void moveTo(Vector2 position)
    {
        doThen(position.X < figure.Object.Position2D.X ? "moveLeft" : "moveRight");
        figure.Object.MoveTo(position, 1);
    }
}
