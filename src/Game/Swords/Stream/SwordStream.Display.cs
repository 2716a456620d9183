using static Vorlane.CommonEvent;

namespace Vorlane;

// The part of SwordStream that displays the current stroke: a row of slots, and lines to the swords that are being caught.
public sealed partial class SwordStream
{
    [Authored] readonly Prefab<CatchMark>? catchMarkPrefab;

    readonly List<CatchMark> catchMarkInstansList = [];
    readonly List<float> progress = []; // of all catches and splits in this frame
    Sword? shownHeavy;
    bool canCatchMark;

    static SwordStreamUI? display => UI_HeroSkillTips.Current?.swordStreamUI;

    void showStroke()
    {
        if (currentStroke.canCatchMore != canCatchMark) eventHelper.fireEvent(ID.onHeroStreamCatchTouch, canCatchMark = currentStroke.canCatchMore);
        progress.Clear();
        int marks = 0;
        foreach (var (position, degree) in currentStroke.catchProgress)
        {
            progress.Add(degree);
            if (degree > 0) showCatchMark(marks++, position, degree);
        }
        hideCatchMarksFrom(marks);
        if (currentStroke.splitProgress > 0) progress.Add(currentStroke.splitProgress);
        if (currentStroke.heavySword != shownHeavy) showSlots();
        for (int i = 0; i < heldCount; i++) display?.setCatchValue(i, 1);
        display?.addCatchValues(heldCount, progress);
    }

    /// <summary>Shows a slot for each sword, or the lives of the heavy sword that is held.</summary>
    void showSlots()
    {
        shownHeavy = currentStroke.heavySword;
        if (display is not { } slots) return;
        slots.setUIType(shownHeavy is null ? SwordStreamUI.StreamUIType.catchUI : SwordStreamUI.StreamUIType.heavyLifeUI, config.streamType);
        shownHeavy?.showLives(slots);
    }

    void showCatchMark(int index, Vector2 position, float degree)
    {
        if (catchMarkPrefab is null) return;
        if (index == catchMarkInstansList.Count) catchMarkInstansList.Add(catchMarkPrefab.Spawn(Object));
        catchMarkInstansList[index].Object.Active = true;
        catchMarkInstansList[index].setCatchConnect(position, line.head, degree);
    }

    void hideCatchMarksFrom(int first)
    {
        for (int i = first; i < catchMarkInstansList.Count; i++)
            if (catchMarkInstansList[i].Object.Active) catchMarkInstansList[i].Object.Active = false;
    }
}
