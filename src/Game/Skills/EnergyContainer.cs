namespace Vorlane;

/// The hero's energy balls. In a fight they hang in a row beside her, with pale places for those that are still to come, and the front
/// one is spent first; at other times a light flies after her.
public sealed class EnergyContainer : Component
{
    const float Gap = .8f;

    [Authored] int maxEnergyNum = -1;
    [Authored] readonly ObjectPooler _EnergyItemPooler = null!; // beside it
    [Authored] readonly Template emptyPlace = null!;
    [Authored] SpringJoint followBall = null!;
    [Authored] VFXActor ballAppear = null!, ballIdle = null!, ballDisAppear = null!;
    [Authored] SceneObject ballTail = null!;

    readonly List<EnergyItem> energyItems = [];
    readonly List<SceneObject> emptyPlaces = []; // from the top; seen are those that no ball hangs at
    bool isBallSeen;

    static Hero hero => GamePlay.instance!.hero!;

    /// Below 0 there is no energy at all.
    public int MaxEnergyNum => maxEnergyNum;
    public int CurrentEnergyNum => energyItems.Count;
    public bool IsBattleState { get; private set; } = true;
    public List<EnergyItem> getEnergyItemsList() => energyItems;

    public void init()
    {
        maxEnergyNum = ConfigManager.Instance.CommonConfig.DefaultEnergyMaxNum;
        activeFollowSoul();
        SwitchState(false);
    }

    public void clear()
    {
        for (int i = energyItems.Count - 1; i >= 0; i--) giveBack(energyItems[i]);
        energyItems.Clear();
    }

    /// What hangs in the row already stays.
    public void SetMaxEnergyNum(int n)
    {
        maxEnergyNum = n;
        showEmptyPlaces();
    }

    // ---- the row

    /// A fight begins. expEnergyNum: how many more balls it begins with than usual.
    public void InitItem(int expEnergyNum)
    {
        clear();
        int num = Math.Min(expEnergyNum + ConfigManager.Instance.CommonConfig.InitEnergyNum, maxEnergyNum);
        for (int i = 0; i < num; i++) tryAddItem();
        sortItem();
    }

    public void addEnergyItem()
    {
        if (tryAddItem()) sortItem();
    }

    bool tryAddItem()
    {
        if (energyItems.Count >= maxEnergyNum || _EnergyItemPooler.GetPooledObject() is not { } ball) return false;
        ball.Active = true;
        ball.SetParent(hero.energyContainerPos, keepWorldTransform: false);
        ball.Right = Vector2.UnitX;
        var item = ball.Get<EnergyItem>()!;
        item.appear(removeOneItem);
        energyItems.Add(item);
        return true;
    }

    public bool tryConsumeEnergy(int num)
    {
        if (!IsBattleState || energyItems.Count < num) return false;
        for (int i = 0; i < num; i++) removeOneItem(energyItems[0]);
        return true;
    }

    /// Offers each ball, from the front, until one is caught.
    public bool tryCatchSwordFromEnergy(tryCatchSword tryCatch)
    {
        if (!IsBattleState || maxEnergyNum < 0) return false;
        foreach (var item in energyItems)
            if (tryCatch(item)) return true;
        return false;
    }

    void removeOneItem(EnergyItem ball)
    {
        energyItems.Remove(ball);
        giveBack(ball);
        sortItem();
    }

    /// It stays active: its last light still fades.
    void giveBack(EnergyItem ball)
    {
        ball.dispose();
        ball.Object.SetParent(Object);
        _EnergyItemPooler.ReturnPooledObject(ball.Object);
    }

    void sortItem()
    {
        for (int i = 0; i < energyItems.Count; i++) energyItems[i].moveToPos(0, -Gap * i);
        showEmptyPlaces();
    }

    void showEmptyPlaces()
    {
        while (emptyPlaces.Count < maxEnergyNum) emptyPlaces.Add(emptyPlace.Spawn(hero.energyContainerPos, new(0, -Gap * emptyPlaces.Count, 0)));
        for (int i = 0; i < emptyPlaces.Count; i++) emptyPlaces[i].Active = i >= energyItems.Count && i < maxEnergyNum;
    }

    // ---- fight or not

    public void SwitchState(bool enable)
    {
        if (IsBattleState == enable) return;
        IsBattleState = enable;
        hero.energyContainerPos.Active = enable;
        if (enable) hero.energyContainerPos.Position2D = hero.ballFollowPos.Position2D;
        setFollowBallVisiable(!enable);
    }

    void activeFollowSoul()
    {
        followBall.Object.Active = true;
        followBall.Object.Position2D = hero.ballFollowPos.Position2D;
        followBall.To = hero.ballFollowPos;
        foreach (var effect in (ReadOnlySpan<VFXActor>)[ballAppear, ballIdle, ballDisAppear]) effect.init();
    }

    public void setFollowBallVisiable(bool visible)
    {
        if (isBallSeen == visible) return;
        isBallSeen = visible;
        ballTail.Active = visible;
        (visible ? ballAppear : ballDisAppear).playOnce(1, null, false);
        if (visible) ballIdle.playLoop(0, null, false);
        else ballIdle.stop();
    }

    public void resetSwordSoulPos() => followBall.Object.Position2D = hero.ballFollowPos.Position2D - Vector2.UnitY;
}
