using Skarn.Nuva.Local;

namespace Vorlane.Tests;

/// <summary>
/// Base class of tests that run the whole game from its start. Each run finds the files that the one before has left. Tests fail if errors
/// are left in <see cref="errors"/>.
/// </summary>
public abstract class GameRunTestBase : IDisposable
{
    protected readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    protected readonly List<string> errors = [];
    protected GameSession run = null!;

    protected GameRunTestBase() => Begin();

    protected void Begin(params string[] arguments)
    {
        run?.Dispose();
        run = new GameSession(LaunchOptions.Parse(arguments), new Platform { Storage = new Storage(data) });
        run.CollectErrors(errors);
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(data, true);
        Assert.Empty(errors);
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            run.RunFrame();
            run.App.Platform.Storage.WaitForWrites(); // tests run frames much faster than players do, but the disk isn't faster
        }
    }

    protected void Until(Func<bool> isSo, int frames = 3000)
    {
        for (int i = 0; i < frames && !isSo(); i++) Frames(1);
        Assert.True(isSo());
    }

    /// <summary>Continues a dialogue, if there is one.</summary>
    protected void ContinueDialogue()
    {
        if (App.Current.Scenes.Find<DialogueUI>() is { IsShowing: true }) run.Input.Add(new(InputKind.KeyDown, Key: "Space"));
    }

    protected static UI_Panel? Top => App.Current.Find<UIPanelManager>()?.PanelStack.First?.Value;

    /// <summary>Waits until a control of the foremost panel can be used, and returns it.</summary>
    protected T Wait<T>(UIPanelType panel, string name) where T : Control
    {
        T? control = null;
        Until(() => Top?.Type == panel && (control = Top.Object.FindInChildren(below => below.Name == name)?.Get<T>()) is { IsInteractable: true });
        run.RunFrame(); // the control may have come with this very frame
        return control!;
    }

    protected void Click(UIPanelType panel, string name) => Wait<Button>(panel, name).Clicked!();

    /// <summary>Returns true if the title is in front and shows an element of this name.</summary>
    protected static bool IsShown(string name) =>
        Top is { Type: UIPanelType.StartPanel } title && title.Object.FindInChildren(below => below.Name == name) is { ActiveInHierarchy: true };

    protected void SignIn()
    {
        Click(UIPanelType.BigCommonTips, "Two");
        Click(UIPanelType.StartPanel, "Guest");
    }

    /// <summary>Restores the services after a sign-in that has failed, and signs in again.</summary>
    protected void RetrySignIn()
    {
        SimulatedFailures.Set();
        Until(static () => Top!.Object.FindInChildren(below => below.Name == "Busy") is not { Active: true });
        if (!SDKController.Instance.IsAgreeProtocol) Click(UIPanelType.BigCommonTips, "Two");
        Click(UIPanelType.StartPanel, "Guest");
        Wait<Button>(UIPanelType.StartPanel, "Begin");
    }

    /// <summary>Goes from the title into the first level.</summary>
    protected void Play()
    {
        Click(UIPanelType.StartPanel, "Begin");
        Click(UIPanelType.SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }

    /// <summary>Waits until the save is uploaded and all files are on the disk.</summary>
    protected void AwaitUpload()
    {
        Until(static () => KorraController.Instance.PUploadDataState == KorraController.UploadDataState.Success);
        run.App.Platform.Storage.WaitForWrites();
    }

    /// <summary>The short message above the title, or an empty string.</summary>
    protected static string ShortMessage => App.Current.Find<UITipsItem>()?.Object.GetInChildren<Text>()?.Words ?? "";
}
