namespace Vorlane;

/// <summary>
/// The image beside the credits, which is uncovered after a moment. The hero sits in it unless the game was finished with the evil ending.
/// </summary>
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
