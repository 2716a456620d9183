using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>The panel where the player can delete his account with all progress. He has to accept the agreement and confirm twice.</summary>
public sealed class UI_LogoutTips : UI_Panel
{
    const float ReadingTime = 2; // seconds until the second question can be confirmed, because the first click may have been a double click

    [Authored] readonly Text _ContentText = null!, _ProtocolConfirmText = null!;
    [Authored] readonly SceneObject _ToggleObj = null!, _WaitingMask = null!;
    [Authored] readonly Toggle _Toggle = null!;
    [Authored] readonly Button _CancelButton = null!, _LogoutButton = null!;

    bool isSecondConfirm;

    /// <summary>Sets what the buttons do.</summary>
    protected override void Wake()
    {
        _CancelButton.Clicked += static () => UIPanelManager.Instance.Back();
        _LogoutButton.Clicked += confirm;
        _Toggle.Changed += isOn => _LogoutButton.Interactable = isOn;
        Utils.SetLinkText(_ProtocolConfirmText, Words.LOGOUT_PROTOCOL_CONFIRM);
    }

    /// <summary>Shows the first question.</summary>
    public override void OnShow()
    {
        base.OnShow();
        StopRoutines();
        _ContentText.Words = Words.LOGOUT_CONFIRM;
        _Toggle.IsOn = _LogoutButton.Interactable = isSecondConfirm = false;
        (_ToggleObj.Active, _WaitingMask.Active) = (true, false);
    }

    void confirm()
    {
        if (isSecondConfirm)
        {
            _WaitingMask.Active = true;
            SDKController.Instance.Logout(onAnswer);
            return;
        }
        _ContentText.Words = Words.LOGOUT_CONFIRM_2;
        _ToggleObj.Active = _LogoutButton.Interactable = false;
        isSecondConfirm = true;
        StartRoutine(letRead());
    }

    IEnumerator<Wait> letRead()
    {
        yield return Wait.UnscaledSeconds(ReadingTime);
        _LogoutButton.Interactable = true;
    }

    // If deleting has failed, the next click tries again.
    void onAnswer(bool isDeleted)
    {
        App.Current.Journal.Info(StringHelper.Format("注销操作：{0}", isDeleted));
        if (!this.Exists()) return;
        _WaitingMask.Active = false;
        if (isDeleted) SDKController.ReturnToTitle();
        else UI_CommonTips.Ask(Words.TIPS_TITLE, Words.DELETE_ACCOUNT_FAIL, Words.BUTTON_SURE_R);
    }
}
