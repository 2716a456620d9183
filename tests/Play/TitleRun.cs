using Skarn.Nuva.Local;

namespace Vorlane.Tests;

/// Runs of the whole game from its start, each over what the one before has left on the disk. Faults that nobody takes fail the test.
public abstract class TitleRun : IDisposable
{
    protected readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    protected readonly List<string> faults = [];
    protected Run run = null!;

    protected TitleRun() => Begin();

    protected void Begin(params string[] arguments)
    {
        run?.Dispose();
        run = new Run(Launch.Parse(arguments), new Platform { Storage = new Storage(data) });
        run.TellFaults(faults);
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(data, true);
        Assert.Empty(faults);
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            run.Frame();
            run.App.Platform.Storage.Finish(); // frames are over much sooner here than for a player, and the disk isn't quicker
        }
    }

    protected void Until(Func<bool> isSo, int frames = 3000)
    {
        for (int i = 0; i < frames && !isSo(); i++) Frames(1);
        Assert.True(isSo());
    }

    /// Turns what somebody says.
    protected void ReadOn()
    {
        if (App.Current.Scenes.Find<DialogueUI>() is { IsShowing: true }) run.Input.Add(new(InputKind.KeyDown, Key: "Space"));
    }

    protected static UI_Panel? Top => App.Current.Find<UIPanelManager>()?.PanelStack.First?.Value;

    /// A control of the foremost panel, once it answers.
    protected T Wait<T>(UIPanelType panel, string name) where T : Control
    {
        T? control = null;
        Until(() => Top?.Type == panel && (control = Top.Object.FindInChildren(below => below.Name == name)?.Get<T>()) is { IsInteractable: true });
        run.Frame(); // it may have come with this one
        return control!;
    }

    protected void Click(UIPanelType panel, string name) => Wait<Button>(panel, name).Clicked!();

    /// Something of the title.
    protected static bool IsShown(string name) =>
        Top is { Type: UIPanelType.StartPanel } title && title.Object.FindInChildren(below => below.Name == name) is { ActiveInHierarchy: true };

    protected void SignIn()
    {
        Click(UIPanelType.BigCommonTips, "Two");
        Click(UIPanelType.StartPanel, "Guest");
    }

    /// After a sign-in that has failed.
    protected void TryAgain()
    {
        SimulatedFailures.Set();
        Until(static () => Top!.Object.FindInChildren(below => below.Name == "Busy") is not { Active: true });
        if (!SDKController.Instance.IsAgreeProtocol) Click(UIPanelType.BigCommonTips, "Two");
        Click(UIPanelType.StartPanel, "Guest");
        Wait<Button>(UIPanelType.StartPanel, "Begin");
    }

    /// From the title into the first level.
    protected void Play()
    {
        Click(UIPanelType.StartPanel, "Begin");
        Click(UIPanelType.SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    /// And until the disk has all files.
    protected void AwaitUpload()
    {
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        run.App.Platform.Storage.Finish();
    }

    /// The words that come and go above the title.
    protected static string Tip => App.Current.Find<UITipsItem>()?.Object.GetInChildren<Text>()?.Words ?? "";
}
