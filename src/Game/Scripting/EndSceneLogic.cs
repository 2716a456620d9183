namespace Vorlane;

/// <summary>Shows the image beside the credits after a moment. The hero is in it, unless the game was finished with the evil ending.</summary>
public sealed class EndSceneLogic : Component
{
    const float CoveredTime = 1.5f;

    [Authored] readonly SceneObject maskOb = null!, girlOb = null!;

    /// <summary>Shows the hero unless the ending was evil, and uncovers the image after 1.5 seconds.</summary>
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
