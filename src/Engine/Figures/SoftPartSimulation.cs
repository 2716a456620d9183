namespace Vorlane.Engine;

/// <summary>Simulates hair, robe and sash of one figure. They are cosmetic: gameplay never depends on them.</summary>
sealed class SoftPartSimulation
{
    const float Step = Clock.FrameLength;
    const float FastestAir = 40; // world units per second: a faster figure was teleported

    readonly Rig rig;
    Vector2? lastPosition;
    float time, owed, lastDown; // owed: seconds that are not simulated yet

    /// <summary>The simulated chains, in the order of Rig.Edges.</summary>
    public readonly SoftChain[] Chains;

    /// <summary>seed shifts the flutter, so that no two figures move alike.</summary>
    public SoftPartSimulation(Rig rig, float seed)
    {
        this.rig = rig;
        Chains = new SoftChain[rig.Edges.Count];
        for (int i = 0; i < Chains.Length; i++) Chains[i] = new SoftChain(rig.Edges[i].Hang, i * 2.3f + seed);
    }

    /// <summary>
    /// Advances the simulation by some seconds. pose: the figure's present pose. frames: transforms of the joints in this pose.
    /// toWorld: converts from figure units to the world. wind: in world units per second.
    /// </summary>
    public void Update(float seconds, Pose pose, Matrix3x2[] frames, in Matrix3x2 toWorld, Vector2 wind)
    {
        var position = toWorld.Translation;
        var speed = lastPosition is { } last && seconds > 0 ? (position - last) / seconds : default;
        lastPosition = position;
        if (speed.LengthSquared() > FastestAir * FastestAir) speed = default;
        if (!Matrix3x2.Invert(toWorld, out var toFigure)) return;
        var air = Vector2.TransformNormal(wind - speed, toFigure);
        var down = Vector2.Normalize(Vector2.TransformNormal(new(0, -1), toFigure));
        if (time == 0) owed = Step;
        for (owed += seconds; owed > Step * .99f; owed -= Step) StepAll(pose, frames, air, down);
    }

    void StepAll(Pose pose, Matrix3x2[] frames, Vector2 air, Vector2 down)
    {
        time += Step;
        down = Vector2.Transform(down, Matrix3x2.CreateRotation(pose.Down));
        float turned = Angles.Shortest(lastDown, pose.Down); // in a somersault the chains rotate with the figure
        lastDown = pose.Down;
        for (int i = 0; i < Chains.Length; i++)
        {
            var (chain, edge) = (Chains[i], rig.Edges[i]);
            if (edge.When != 0 && (pose.Shows & edge.When) == 0) chain.Restart();
            if (turned != 0) chain.TurnBy(turned);
            chain.Step(frames[edge.Root.Joint], edge.Root.Offset, air, down, time, Step);
            if (edge.Side != 0) KeepOffLegs(chain, edge, frames);
            chain.LieOn(pose.Ground + 2);
        }
    }

    void KeepOffLegs(SoftChain chain, SoftEdge edge, Matrix3x2[] frames)
    {
        foreach (var leg in rig.Legs)
            chain.KeepOffLeg(frames[leg.Hip].Translation, frames[leg.Knee].Translation, frames[leg.Foot].Translation, edge.Side, edge.Root.Width);
    }
}
