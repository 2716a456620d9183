using static Vorlane.CommonEvent;

namespace Vorlane;

/// What is shown of the stroke that is being drawn: a row under it, and lines to what it catches.
public sealed partial class SwordStream
{
    [Authored] readonly Template<CatchMark>? catchMarkPrefab;

    readonly List<CatchMark> catchMarkInstansList = [];
    readonly List<float> progress = []; // of this frame's catches and splits
    Sword? shownHeavy;
    bool canCatchMark;

    static SwordStreamUI? display => UI_HeroSkillTips.Current?.swordStreamUI;

    void showStroke()
    {
        if (stroke.hasRoom != canCatchMark) evt.fireEvent(ID.onHeroStreamCatchTouch, canCatchMark = stroke.hasRoom);
        progress.Clear();
        int marks = 0;
        foreach (var (at, degree) in stroke.inCatch)
        {
            progress.Add(degree);
            if (degree > 0) showMark(marks++, at, degree);
        }
        showMarks(marks);
        if (stroke.splitDegree > 0) progress.Add(stroke.splitDegree);
        if (stroke.heavy != shownHeavy) showRow();
        for (int i = 0; i < heldNum; i++) display?.setCatchValue(i, 1);
        display?.addCatchValues(heldNum, progress);
    }

    /// A place for each sword, or the lives of the heavy one in hand.
    void showRow()
    {
        shownHeavy = stroke.heavy;
        if (display is not { } row) return;
        row.setUIType(shownHeavy is null ? SwordStreamUI.StreamUIType.catchUI : SwordStreamUI.StreamUIType.heavyLifeUI, config.streamType);
        shownHeavy?.showLives(row);
    }

    void showMark(int index, Vector2 at, float degree)
    {
        if (catchMarkPrefab is null) return;
        if (index == catchMarkInstansList.Count) catchMarkInstansList.Add(catchMarkPrefab.Spawn(Object));
        catchMarkInstansList[index].Object.Active = true;
        catchMarkInstansList[index].setCatchConnect(at, line.head, degree);
    }

    void showMarks(int num)
    {
        for (int i = num; i < catchMarkInstansList.Count; i++)
            if (catchMarkInstansList[i].Object.Active) catchMarkInstansList[i].Object.Active = false;
    }
}
