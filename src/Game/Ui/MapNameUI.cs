namespace Vorlane;

/// Says where the hero has come to.
public sealed class MapNameUI : Component
{
    /// Where the air is darker than this, a name is written in pale letters.
    const float Dusk = .62f;

    [Authored] readonly Text mapNameText = null!;
    [Authored] readonly Image mist = null!;
    [Authored] readonly KeyframePlayer animation = null!;

    public void play(float delay)
    {
        Object.Active = true;
        animation.Play();
        animation.IsPaused = true; // at its beginning nothing is seen yet
        StartRoutine(showName(delay));
    }

    /// The mist is the air of the place: in a dark one no bright patch takes the eye off a fight.
    void tone(Color air)
    {
        bool isDark = (air.R + air.G + air.B) / 3 < Dusk;
        mist.Tint = air.WithAlpha(mist.Alpha);
        mapNameText.Tint = (isDark ? Color.Paper : Color.Ink).WithAlpha(mapNameText.Alpha);
    }

    /// In the night of an ultimate this air would be a stain.
    protected override void LateUpdate()
    {
        if (GamePlay.instance?.heroSkillManager?.curSkill is UltimaSkill { isAttacking: true }) Object.Active = false;
    }

    IEnumerator<Wait> showName(float delay)
    {
        yield return Wait.Seconds(delay);
        string extra = GamePlay.instance?.levelManager.CurrentLevelData?.getExtraLevelName() ?? "";
        mapNameText.Words = (ConfigManager.Instance.CurrentScene?.ShownName ?? UIResourceManager.Text.UnknownPlace) + extra;
        tone(App.Current.Shared<Rigs>().Air.Above);
        animation.IsPaused = false;
        yield return Wait.Until(() => !animation.IsPlaying);
        Object.Active = false;
    }
}
