using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// Deletes the account with all progress, for whoever has read the agreement and says so twice.
public sealed class UI_LogoutTips : UI_Panel
{
    const float ReadingTime = 2; // nobody has read the second question sooner, but he may have clicked twice

    [Authored] readonly Text _ContentText = null!, _ProtocolConfirmText = null!;
    [Authored] readonly SceneObject _ToggleObj = null!, _WaitingMask = null!;
    [Authored] readonly Toggle _Toggle = null!;
    [Authored] readonly Button _CancelButton = null!, _LogoutButton = null!;

    bool isSecondConfirm;

    protected override void Wake()
    {
        _CancelButton.Clicked += static () => UIPanelManager.Instance.Back();
        _LogoutButton.Clicked += confirm;
        _Toggle.Changed += isOn => _LogoutButton.Interactable = isOn;
        Utils.SetLinkText(_ProtocolConfirmText, Words.LOGOUT_PROTOCOL_CONFIRM);
    }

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

    /// After a failure the next press tries again.
    void onAnswer(bool isDeleted)
    {
        App.Current.Journal.Info(StringHelper.Format("注销操作：{0}", isDeleted));
        if (!this.Exists()) return;
        _WaitingMask.Active = false;
        if (isDeleted) SDKController.LeaveToTitle();
        else UI_CommonTips.Ask(Words.TIPS_TITLE, Words.DELETE_ACCOUNT_FAIL, Words.BUTTON_SURE_R);
    }
}
