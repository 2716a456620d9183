namespace Vorlane;

/// The picture beside the names of those who made the game. It is uncovered after a moment, and she sits there if she may stay.
public sealed class EndSceneLogic : Component
{
    const float CoveredTime = 1.5f;

    [Authored] readonly SceneObject maskOb = null!, girlOb = null!;

    protected override void Start()
    {
        if (!UserDataManager.Instance.IsEvilSoulDiskEndPassGame) girlOb.Active = true;
        StartRoutine(uncover());
    }

    IEnumerator<Wait> uncover()
    {
        yield return Wait.Seconds(CoveredTime);
        maskOb.Active = false;
    }
}
