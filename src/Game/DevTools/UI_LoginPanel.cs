using System.Globalization;

namespace Vorlane;

/// <summary>Signs a tester in at the developers' own server, and stores his progress there. Players never see this panel.</summary>
public sealed class UI_LoginPanel : UI_Panel
{
    [Authored] readonly Button LoadButton = null!, LoginButton = null!, LogoutButton = null!, BackButton = null!;

    /// <summary>The number of the level that the tester has reached.</summary>
    [Authored] readonly TextField InputField = null!;

    [Authored] readonly TextField UIDInput = null!, PasswordInput = null!;
    [Authored] readonly Text ResponseText = null!;

    static void log(string text) => App.Current.Journal.Info(text);

    /// <summary>Connects the buttons and the field for the level.</summary>
    protected override void Wake()
    {
        LoadButton.Clicked += HttpMessage.Instance.SendLoadLevelData;
        InputField.Ended += editLevel;
        LoginButton.Clicked += login;
        LogoutButton.Clicked += UserManager.Instance.Logout;
        BackButton.Clicked += static () => UIPanelManager.Instance.Back();
    }

    /// <summary>Fills in the account from the service settings, and the level that the tester has reached.</summary>
    protected override void Start()
    {
        (UIDInput.Text, PasswordInput.Text) = (ServiceConfig.Current.BackendUID, ServiceConfig.Current.BackendPassword);
        InputField.Text = $"{UserManager.Instance.Progress.CurrentLevel}";
    }

    /// <summary>Shows the last response of the server.</summary>
    protected override void Update() => ResponseText.Words = HttpMessage.Instance.LastMessage;

    void login()
    {
        if (UIDInput.Text.Length == 0 || PasswordInput.Text.Length == 0) return;
        UserManager.Instance.Login(UIDInput.Text, PasswordInput.Text);
        log("After Login");
    }

    static void editLevel(string text)
    {
        log("editText:" + text);
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int level))
            UserManager.Instance.UpdateLevelProgress(level);
        else App.Current.Journal.Error($"'{text}' isn't the number of a level.");
    }
}
