namespace Vorlane;

/// <summary>Keeps a foot of the hero's figure on the ground while she rests, even if the ground is uneven.</summary>
public sealed class IKControl : Component
{
    const float MaxStepHeight = .8f; // units that a leg can compensate
    const float WeightSpeed = 5; // change of the weight per second

    [Authored(Main = true)] readonly string _LeftFoot = "nearFoot";
    [Authored] readonly SceneObject target = null!;

    Figure figure = null!;
    TerrainBlock? ground; // ground on which the hero rests, or null
    float lfWeight;
    Vector2 lastPosition;
    int joint;
    bool isResting;

    /// <summary>Finds the foot in the figure.</summary>
    protected override void Wake()
    {
        figure = Get<Figure>()!;
        joint = figure.Joint(_LeftFoot);
    }

    /// <summary>
    /// Moves the foot to the ground below it, or releases it smoothly when the hero moves. Runs after the animation has posed the
    /// figure.
    /// </summary>
    protected override void Animate()
    {
        findGround();
        var foot = figure.UnpinnedPosition ?? figure.JointTransform(joint).Place;
        float step = ground.Exists() ? ground.getSurfacePosYByX(foot.X) - Object.Position2D.Y : float.MaxValue;
        bool isInReach = Math.Abs(step) < MaxStepHeight;
        if (isInReach) target.Position2D = foot + new Vector2(0, step); // a foot that the animation lifts stays lifted
        lfWeight = Math.Clamp(lfWeight + (isInReach ? WeightSpeed : -WeightSpeed) * Time.Delta, 0, 1);
        figure.Pin(joint, target.Position2D, lfWeight);
    }

    // Only searches when the hero starts or stops resting.
    void findGround()
    {
        var position = Object.Position2D;
        bool isStill = position == lastPosition && Object.LocalPosition.Y == 0;
        lastPosition = position;
        if (isStill == isResting) return;
        isResting = isStill;
        ground = isStill ? TerrainBlockManager.blockBelow(position + new Vector2(0, MaxStepHeight), 2 * MaxStepHeight, out _) : null;
    }
}
