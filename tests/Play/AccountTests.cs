using Skarn.Nuva;
using Skarn.Nuva.Local;
using static Vorlane.UIPanelType;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane.Tests;

/// <summary>Tests the player's account, and what happens if the services behind it fail.</summary>
public sealed class AccountTests : GameRunTestBase
{
    static UserDataManager Data => UserDataManager.Instance;

    [Fact]
    public void ReportsWaitForConsentAndKeepTheirOrder()
    {
        string file = data + "/Sdk/Reports.txt";
        Wait<Button>(BigCommonTips, "Two");
        for (int i = 0; i < 60; i++) run.RunFrame();
        Assert.False(File.Exists(file));
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Assert.Equal(["BaseSetting", "QualitySetting", "LoginLog"], File.ReadAllLines(file).Select(static line => line.Split(' ')[2]));
    }

    [Fact]
    public void LogsNeverNameThePlayer()
    {
        List<string> said = [];
        run.App.Journal.Written += entry => said.Add(entry.Text);
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.Save(true);
        AwaitUpload();
        var account = NuvaLogin.GetLoginRet()!;
        said.AddRange(Directory.GetFiles(data + "/Sdk").Where(file => !file.EndsWith("LoginData.txt")).Select(File.ReadAllText));
        Assert.DoesNotContain(said, text => text.Contains(account.OpenId!) || text.Contains(account.Token!));
    }

    [Theory]
    [InlineData("offline", Words.LOGIN_FAIL_TIPS)]
    [InlineData("refused", Words.LOGIN_FAIL_TIPS)]
    [InlineData("silent", Words.LOGIN_TIMEOUT)]
    [InlineData("service-offline", Words.KORRA_LOGIN_FAIL_TIPS)]
    [InlineData("service-silent", Words.KORRA_LOGIN_FAIL_TIPS)]
    [InlineData("unreadable", Words.LOAD_REMOTE_FAILED)]
    [InlineData("cut-off", Words.LOAD_REMOTE_FAILED)]
    public void FailedSignInShowsTheReasonAndCanBeRetried(string error, string words)
    {
        SimulatedFailures.Set(error);
        SignIn();
        Until(() => ShortMessage == words);
        RetrySignIn();
    }

    // Whoever plays isn't disturbed by problems with the cloud save.
    [Theory]
    [InlineData("taken-over", KorraController.UploadDataState.Fail)]
    [InlineData("offline", KorraController.UploadDataState.Fail)]
    [InlineData("silent", KorraController.UploadDataState.Uploading)]
    public void GameGoesOnWithoutTheGameService(string error, KorraController.UploadDataState state)
    {
        SignIn();
        Play();
        SimulatedFailures.Set(error);
        Data.Save(true);
        for (int i = 0; i < 120; i++) run.RunFrame();
        Assert.Equal(state, KorraController.Instance.PUploadDataState);
        Assert.True(GamePlay.instance!.isInPlayState() && Time.Scale == 1 && Top is not UI_CommonTips);

        SimulatedFailures.Set();
        Data.Save(true);
        Until(static () => KorraController.Instance is { IsSignedIn: true, PKorraSignState: KorraController.KorraSignState.Success });
    }

    // What another app says of the account may be invalid. "No" changes nothing, "yes" leads to the title and signs in again.
    [Theory]
    [InlineData("{\"platform\":\"zuvo_m\"}", "Zuvo")]
    [InlineData("[", "Guest")]
    public void SwitchingToAnotherAccountNeedsConfirmation(string parameters, string channel)
    {
        SignIn();
        Play();
        Wake();
        Click(CommonTips, "One");
        for (int i = 0; i < 30; i++) run.RunFrame();
        Assert.Equal(.5f, Time.Scale); // the question isn't repeated

        Wake();
        Click(CommonTips, "Two");
        Wait<Button>(StartPanel, channel == "Guest" ? "Continue" : "Begin");
        Assert.Equal((1, channel), (Time.Scale, SDKController.Instance.Channel));

        void Wake()
        {
            Time.Scale = .5f;
            for (int i = 0; i < 3; i++) wake(NuvaJson.Write(new Dictionary<string, string> { ["params"] = parameters }));
            Until(static () => Time.Scale == 0);
        }
    }

    static void wake(string extra = "") =>
        NuvaMessageCenter.OnNuvaRet(119, new NuvaBaseRet { MethodNameId = 119, RetCode = NuvaError.LOGIN_NEED_LOGIN, ExtraJson = extra }.ToString());

    // Below the first pages nobody could answer the question, and it would pause them.
    [Fact]
    public void AccountQuestionDuringTheStartWaitsForTheTitle()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Begin();
        for (int i = 0; i < 60; i++) run.RunFrame();
        KorraController.TestOskelInstruction();
        errors.Clear(); // test notices have no ID, which logs an error
        Wait<Button>(CommonTips, "One");
        Assert.IsType<UI_StartPanel>(UIPanelManager.Instance.PanelStack.Last!.Value);
    }

    // Lifting the finger would still open a page, above the question.
    [Fact]
    public void AccountQuestionWaitsUntilTheFingerIsLifted()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        run.Input.Add(new(InputKind.Press, new(.5f, .9f)));
        run.RunFrame();
        wake();
        for (int i = 0; i < 30; i++) run.RunFrame();
        Assert.IsType<UI_StartPanel>(Top);
        run.Input.Add(new(InputKind.Release, new(.5f, .9f)));
        Click(CommonTips, "One");
    }

    [Fact]
    public void AccountSwitchLeavesALevelThatIsRestarting()
    {
        SignIn();
        Play();
        wake();
        Click(CommonTips, "Two");
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.ReloadScene);
        Wait<Button>(StartPanel, "Continue");
    }

    [Fact]
    public void AccountSwitchReturnsToTheTitleThoughAnotherPageIsOpen()
    {
        SignIn();
        Play();
        Until(static () => Data.LatestRestLevel.IsValid());
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.PlayerLeave);
        Click(StartPanel, "Map");
        Wait<Button>(ChapterSelect, "Back");
        wake();
        Click(CommonTips, "Two");
        Click(ChapterSelect, "Back");
        Wait<Button>(StartPanel, "Continue");
    }

    [Fact]
    public void PlayerOverTheTimeLimitIsWarnedAndSignedOut()
    {
        SignIn();
        Play();
        KorraController.TestOskelInstruction();
        errors.Clear(); // the notices have no ID by which they could be answered, which logs an error
        Click(CommonTips, "One");
        Assert.Equal(0, Time.Scale);
        Click(CommonTips, "One");
        SimulatedFailures.Set("overtime");
        KorraController.Instance.SignInKorra("");
        Click(CommonTips, "One");
        SignIn(); // is refused
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
        Assert.Equal((1, SDKController.LoginState.Logout), (Time.Scale, SDKController.Instance.PLoginState));
    }

    [Fact]
    public void AnotherQuestionDoesNotPreventTheForcedSignOut()
    {
        SimulatedFailures.Set("overtime");
        SignIn();
        Wait<Button>(CommonTips, "One");
        UI_CommonTips.Ask("", "Your save was uploaded.", "Good");
        Click(CommonTips, "One");
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    [Fact]
    public void PlayerSignedOutDuringALessonDoesNotReturnToTheLevel()
    {
        SignIn();
        Play();
        GameManager.Instance.JumpToGuideScene("LightWave", HeroSkillType.lightSwordWave);
        Until(static () => App.Current.Scenes.Active.Name == "LightWave" && GamePlay.instance?.isInPlayState() == true);
        SimulatedFailures.Set("overtime");
        KorraController.Instance.SignInKorra("");
        Click(CommonTips, "One");
        Click(BigCommonTips, "Two");
        Wait<Button>(StartPanel, "Guest");
    }

    // If the cloud save can't be reached, the player keeps both and is told so.
    [Theory]
    [InlineData("", true)]
    [InlineData("service-offline", false)]
    [InlineData("service-silent", false)]
    public void AccountIsDeletedWithItsCloudSaveOrNotAtAll(string error, bool isDeleted)
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Data.TotalSoul = 7;
        SimulatedFailures.Set(error);
        bool? answer = null;
        SDKController.Instance.Logout(success => answer = success);
        Until(() => answer is not null);
        Assert.Equal((isDeleted, !isDeleted, isDeleted ? 0 : 7), (answer, SDKController.Instance.IsHasLogin, Data.TotalSoul));
    }
}
