using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

public class PanelTests
{
    static UIPanelManager panels => UIPanelManager.Instance;

    [Fact]
    public void PanelsCoverEachOtherAndComeBack()
    {
        using var field = new Field("0,0, 60,0");
        panels.Push(ChapterEnd);
        panels.Push(CommonTips);
        field.Game.Frames(3);
        var (page, question) = (panels.Get(ChapterEnd)!, panels.Get(CommonTips)!);
        Assert.Equal([question, page], panels.PanelStack);

        panels.Push(ChapterEnd); // pushed again it comes to the top
        Assert.Equal([page, question], panels.PanelStack);

        panels.BackTo(ChapterEnd); // at least one goes
        Assert.True(question is { IsShowing: false, InStack: false } && page is { IsShowing: false, InStack: false });
        Assert.Empty(panels.PanelStack);
        Assert.Null(panels.Back());
    }

    [Fact]
    public void WhoWaitsForAPanelThatCannotBeHadIsLetGo()
    {
        using var field = new Field("0,0, 60,0");
        bool wentOn = false;
        panels.StartRoutine(wait());
        field.Game.Frames(4);
        Assert.True(wentOn);
        Assert.Equal(1, field.Game.TakeFaults());

        IEnumerator<Wait> wait()
        {
            yield return panels.StartRoutine(panels.CoPush(EndingStaff));
            wentOn = true;
        }
    }

    [Fact]
    public void TheFallenMayTryAgainOnceDeathHasPlayed()
    {
        using var field = new Field("0,0, 60,0");
        var fallen = field.Hero;
        new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
        field.Game.Frames(70);
        var panel = panels.Get(GameFailPanel)!;
        var again = panel.Object.GetAllBelow<Button>().Single(button => button.Object.Name == "Again");
        Assert.False(again.IsInteractable);

        field.Game.Frames(100);
        Assert.True(again.IsInteractable && Time.Scale == 0);
        again.Clicked!.Invoke();
        field.Game.Frames(60);
        Assert.True(Time.Scale == 1 && field.Hero != fallen && field.Hero.Object.Exists());
    }
}
