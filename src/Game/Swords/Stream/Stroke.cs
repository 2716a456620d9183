using static Vorlane.SwordStream;

namespace Vorlane;

/// One stroke of a sword stream: its line, the swords on it, and whom it aims at. It may outlive the finger: whatever a hasty one has
/// crossed still comes, and flies where it aimed.
public sealed partial class Stroke(SwordStream stream, float drawnIn)
{
    /// So long a stroke takes hold of swords, however soon the finger lifts; and so long those in hand have to come out of the ground.
    const float LeastTime = .6f, WayOut = .15f;

    /// The finger may be so far from where it was a frame ago; on a longer way it would pass over swords.
    const float Jump = 8;

    readonly List<SwordCatchInfo> _catchSwordSet = []; // in the order in which they were caught
    float age, timeLeft;

    public StreamChain line { get; } = new(drawnIn);
    public StreamAim aim { get; } = new();
    public Vector2 finger { get; private set; }
    public int heldNum => _catchSwordSet.Count;

    public bool isLifted { get; private set; }

    /// The finger has lifted, but something is still on its way to the line.
    public bool isWaiting => isLifted && timeLeft > 0;
    public bool isOver => isLifted && timeLeft <= 0;

    StreamData config => stream.StreamData;
    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    /// Its first place, and every other.
    public void moveHead(Vector2 point)
    {
        while (line.segmentNum > 0 && Vector2.Distance(finger, point) > Jump)
        {
            follow(finger + Vector2.Normalize(point - finger) * Jump);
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
        timeLeft -= Time.Delta;
        line.flexUpdate(config);
        splitUpdate();
        catchUpdate();
        if (isLifted && !isAwaiting) timeLeft = 0;
    }

    public void lift()
    {
        if (age < LeastTime) catchUpdate(); // nobody has met the last piece of the line yet
        isLifted = true;
        timeLeft = !isAwaiting ? 0 : Math.Max(LeastTime - age, isAnyStuck ? WayOut : 0);
    }

    bool isAwaiting => coming.Count > 0 || isAnyStuck;

    bool isAnyStuck
    {
        get
        {
            foreach (var one in _catchSwordSet)
                if (!one.isLoose) return true;
            return false;
        }
    }

    /// It is over: all swords that are still held are free.
    public void letGo()
    {
        (isLifted, timeLeft) = (true, 0);
        while (heldNum > 0)
        {
            ZLog.log("free sword in set");
            var sword = _catchSwordSet[0].sword;
            _catchSwordSet.RemoveAt(0);
            sword.free();
        }
        _catchingHandlerSet.Clear();
        coming.Clear();
        aim.clear();
    }
}
