using static Vorlane.SwordStream;

namespace Vorlane;

/// One stroke of a sword stream: its line, the swords on it, and whom it aims at. It may outlive the finger: whatever a hasty one has
/// crossed still comes, and flies where it aimed.
public sealed partial class Stroke(SwordStream stream, float drawnIn)
{
    /// Seconds for which a stroke takes hold of swords, however soon the finger lifts.
    const float MinCatchTime = .6f;

    /// A stroke gathers its force between these seconds. A mere flick has none, or flicks would win every fight.
    const float FlickTime = .1f, FullForceTime = .5f;

    /// How far the finger may be from where it was a frame ago; on a longer way it would pass over swords.
    const float MaxHeadStep = 8;

    readonly List<SwordCatchInfo> catchSwordSet = []; // in the order in which they were caught
    float age;

    public StrokeLine line { get; } = new(drawnIn);
    public StrokeTargeting aim { get; } = new();
    public Vector2 finger { get; private set; }
    public int heldNum => catchSwordSet.Count;

    public bool isLifted { get; private set; }
    float force; // 0 strikes as a sword in hand, 1 as a full shot

    /// Nothing of it is on its way any more.
    public bool isFinished { get; private set; }

    StreamData config => stream.StreamData;
    static GamePlay game => GamePlay.instance!;

    /// Its first place, and every other.
    public void moveHead(Vector2 point)
    {
        while (line.segmentNum > 0 && Vector2.Distance(finger, point) > MaxHeadStep)
        {
            follow(finger + Vector2.Normalize(point - finger) * MaxHeadStep);
            catchUpdate();
        }
        follow(point);
        takeAim(heldNum);
    }

    void follow(Vector2 point) => line.moveHead(finger = point, config);

    /// Once a frame.
    public void update()
    {
        age += Time.Delta;
        line.flexUpdate(config);
        splitUpdate();
        catchUpdate();
        isFinished = isLifted && !isWaitingForSwords;
    }

    public void endDrawing()
    {
        catchUpdate(); // nobody has met the last piece of the line yet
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

    /// It is over: all swords that are still held are free.
    public void releaseAll()
    {
        isLifted = isFinished = true;
        while (heldNum > 0)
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
