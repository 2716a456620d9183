namespace Vorlane;

/// <summary>Shows the name of the current scene for a moment.</summary>
public sealed class MapNameUI : Component
{
    /// <summary>If the air of the place is darker than this, its name is written in a light colour. From 0 to 1.</summary>
    const float Dusk = .62f;

    [Authored] readonly Text mapNameText = null!;
    [Authored] readonly Image mist = null!;
    [Authored] readonly KeyframePlayer animation = null!;

    /// <summary>Shows the name of the current scene after this many seconds, then hides it again.</summary>
    public void play(float delay)
    {
        Object.Active = true;
        animation.Play();
        animation.IsPaused = true; // nothing is visible yet in the first frame of the animation
        StartRoutine(showName(delay));
    }

    // The mist behind the name has the colour of the air, so that a dark place gets no bright patch that distracts from a fight.
    void tone(Color air)
    {
        bool isDark = (air.R + air.G + air.B) / 3 < Dusk;
        mist.Tint = air.WithAlpha(mist.Alpha);
        mapNameText.Tint = (isDark ? Color.Paper : Color.Ink).WithAlpha(mapNameText.Alpha);
    }

    /// <summary>Hides the name for good when an ultimate skill darkens the screen, since the mist behind the name would be a bright stain.</summary>
    protected override void LateUpdate()
    {
        if (GamePlay.instance?.heroSkillManager?.curSkill is UltimaSkill { isAttacking: true }) Object.Active = false;
    }

    IEnumerator<Wait> showName(float delay)
    {
        yield return Wait.Seconds(delay);
        string extra = GamePlay.instance?.levelManager.CurrentLevelData?.getExtraLevelName() ?? "";
        mapNameText.Words = (ConfigManager.Instance.CurrentScene?.ShownName ?? UIResourceManager.Text.UnknownPlace) + extra;
        tone(App.Current.Shared<RigLibrary>().Air.Above);
        animation.IsPaused = false;
        yield return Wait.Until(() => !animation.IsPlaying);
        Object.Active = false;
    }
}
