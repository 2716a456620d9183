using static Vorlane.SwordStream;

namespace Vorlane;

/// <summary>
/// One line that the player draws with a finger, with the swords that it catches and their targets. Lasts until these swords are
/// shot. initialShortening: start value of line.flexLength.
/// </summary>
public sealed partial class Stroke(SwordStream stream, float initialShortening)
{
    /// <summary>Seconds for which a stroke catches swords at least, even if the finger is lifted earlier.</summary>
    const float MinCatchTime = .6f;

    /// <summary>
    /// A stroke shorter than FlickTime has no force, one as long as FullForceTime has full force, in seconds. Otherwise quick
    /// flicks would win every fight.
    /// </summary>
    const float FlickTime = .1f, FullForceTime = .5f;

    /// <summary>Longest step of the head, in units. Longer movements are divided, because they would pass over swords.</summary>
    const float MaxHeadStep = 8;

    readonly List<SwordCatchInfo> catchSwordSet = []; // in the order in which they were caught
    float age;

    /// <summary>The line behind the finger.</summary>
    public StrokeLine line { get; } = new(initialShortening);

    /// <summary>Chooses the targets of the swords.</summary>
    public StrokeTargeting aim { get; } = new();

    /// <summary>Position of the player's finger in the world. After the finger was lifted, its last position.</summary>
    public Vector2 finger { get; private set; }

    /// <summary>Number of swords that the stroke holds.</summary>
    public int heldCount => catchSwordSet.Count;

    /// <summary>True once the finger was lifted.</summary>
    public bool isLifted { get; private set; }
    float force; // from 0, the damage of a held sword, to 1, that of a full shot

    /// <summary>True once the finger was lifted and the stroke waits for no more swords. SwordStream then shoots those that it holds.</summary>
    public bool isFinished { get; private set; }

    StreamData config => stream.StreamData;
    static GamePlay game => GamePlay.instance!;

    /// <summary>
    /// Moves the head of the line to the finger, and aims the held swords at what is near it. The first call sets where the
    /// stroke begins.
    /// </summary>
    public void moveHead(Vector2 point)
    {
        while (line.segmentCount > 0 && Vector2.Distance(finger, point) > MaxHeadStep)
        {
            follow(finger + Vector2.Normalize(point - finger) * MaxHeadStep);
            catchUpdate();
        }
        follow(point);
        takeAim(heldCount);
    }

    void follow(Vector2 point) => line.moveHead(finger = point, config);

    /// <summary>
    /// Updates the line, the catches that are in progress, and the held sword that is about to split into several. Called in each
    /// frame while the finger draws. Once the finger was lifted, called in each physics step.
    /// </summary>
    public void update()
    {
        age += Time.Delta;
        line.shrinkOverTime(config);
        splitUpdate();
        catchUpdate();
        isFinished = isLifted && !isWaitingForSwords;
    }

    /// <summary>
    /// Called when the finger is lifted. Ends the drawing, but doesn't shoot yet, and catches that have begun continue. The
    /// longer the stroke has lasted, the stronger its shots will be.
    /// </summary>
    public void endDrawing()
    {
        catchUpdate(); // the last segment of the line hasn't caught anything yet
        (isLifted, force) = (true, Math.Clamp((age - FlickTime) / (FullForceTime - FlickTime), 0, 1));
        isFinished = !isWaitingForSwords;
    }

    bool isWaitingForSwords
    {
        get
        {
            foreach (var held in catchSwordSet)
                if (held.isBeingPulledOut) return true;
            return age < MinCatchTime && catchProgressList.Count > 0;
        }
    }

    /// <summary>Ends the stroke and releases all swords that it still holds, without shooting them.</summary>
    public void releaseAll()
    {
        isLifted = isFinished = true;
        while (heldCount > 0)
        {
            ZLog.log("free sword in set");
            var sword = catchSwordSet[0].sword;
            catchSwordSet.RemoveAt(0);
            sword.free();
        }
        catchingHandlerSet.Clear();
        catchProgressList.Clear();
        aim.clear();
    }
}
