using static Vorlane.KorraController;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>
/// The settings page about the player and his save: account, playing time and cloud copy, cutscenes to watch again, and the start of the
/// next playthrough.
/// </summary>
public sealed class UI_AboutPanel : UI_Panel
{
    /// <summary>Shortest time in seconds for which an upload is shown, even if it ends sooner.</summary>
    const float MinUploadTime = 3;

    [Authored] readonly Button _BackButton = null!, _LogoutButton = null!, _DeleteAccountButton = null!, _UploadDataButton = null!,
        _PrivacySettingButton = null!;
    [Authored] readonly Button _ViewStartAnimButton = null!, _ViewEndingAnimButton = null!, _StartNextButton = null!;
    [Authored] readonly SceneObject _AnimButtonTips = null!, _Mask = null!;
    [Authored] readonly Text _UserProtocolText = null!, _PrivacyText = null!, _ChildPrivacyText = null!, _ThirdShareText = null!,
        _PlublishNumberText = null!, _ZuvoGroupText = null!;
    [Authored] readonly Text _NickNameText = null!, _GamePlayTimeText = null!, _CurGamePassNumText = null!, _StartNextGameButtonText = null!;

    [Authored] readonly CircleImage _HeadImage = null!;
    [Authored] readonly ImageAsset _DefaultHeadIcon = null!; // for guests and for accounts without a picture

    /// <summary>The versions of the local save and of its cloud copy. The higher number is newer.</summary>
    [Authored] readonly Text _LatestUploadInfo = null!;

    bool isWaittingCallback;

    static UserDataManager user => UserDataManager.Instance;
    static KorraController korra => KorraController.Instance;

    /// <summary>Sets the texts and what the buttons do.</summary>
    protected override void Wake()
    {
        _BackButton.Clicked += static () => UIPanelManager.Instance.Back();
        _DeleteAccountButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.LogoutTips);
        _PrivacySettingButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.PrivacySetting);
        _LogoutButton.Clicked += () => UI_CommonTips.Ask(Words.LOGOUT_TITLE, Words.LOGOUT_ASK, Words.BUTTON_CANCEL, null, Words.BUTTON_SURE, logOut);
        _StartNextButton.Clicked += static () =>
            UI_CommonTips.Ask(Words.TIPS_TITLE, Words.START_SECOND_TIPS, Words.BUTTON_SURE, startNext, Words.BUTTON_CANCEL, null,
                UIPanelType.BigCommonTips);
        _ViewStartAnimButton.Clicked += static () => HallSceneMain.Instance.ViewStartAnim();
        _ViewEndingAnimButton.Clicked += static () => HallSceneMain.Instance.ViewEndingAnim();
        _UploadDataButton.Clicked += () => StartRoutine(upload());
        foreach (var (label, link) in (ReadOnlySpan<(Text, string)>)[
            (_UserProtocolText, Words.USER_PROTOCOL), (_PrivacyText, Words.PRIVACY_PROTOCOL), (_ChildPrivacyText, Words.CHILD_PRIVACY_PROTOCOL),
            (_ThirdShareText, Words.THIRD_SHARE_PROTOCOL), (_PlublishNumberText, Words.PUBLISH_NUMBER_TIPS)])
            Utils.SetLinkText(label, link);
        _ZuvoGroupText.Words = Words.Zuvo_GROUP_TIPS;
    }

    /// <summary>Shows the player's avatar and playing time, and begins to compare the save with its cloud copy.</summary>
    public override void OnShow()
    {
        base.OnShow();
        (_Mask.Active, _UploadDataButton.Interactable) = (false, true); // an upload may have been running when the panel was closed
        _NickNameText.Words = SDKController.Instance.Channel == NuvaChannel.Guest ? Words.GUEST_NAME : "";
        _HeadImage.Picture = _DefaultHeadIcon;
        SDKController.Instance.GetHeadSprite(own => _HeadImage.Picture = own ?? _DefaultHeadIcon);
        int minutes = (int)user.GetGamePlayTime() / 60, count = user.GetUserInfo()!.IsGameFinishs.Count;
        _GamePlayTimeText.Words = StringHelper.Format(Words.GAME_PLAY_TIME, minutes / 60, minutes % 60);
        _CurGamePassNumText.Words = count > 1 ? StringHelper.Format(Words.START_NEXT_TEXT, ChineseNumberConvert.NumberToChinese(count)) : "";
        _StartNextButton.Object.Active = user.GetCurrentGameIsFinish();
        _StartNextGameButtonText.Words = StringHelper.Format(Words.START_NEXT_BUTTON, ChineseNumberConvert.NumberToChinese(count + 1));
        bool isInLevel = GamePlay.instance is not null;
        _AnimButtonTips.Active = isInLevel;
        _ViewStartAnimButton.Interactable = _ViewEndingAnimButton.Interactable = !isInLevel;
        _ViewEndingAnimButton.Object.Active = user.IsPassGameLocal;
        StartRoutine(CoLoadOnly());
    }

    // ---- the cloud copy of the save

    /// <summary>
    /// Routine that fetches the cloud copy of the save and shows its version number beside that of the local save. Doesn't load
    /// the copy into the game.
    /// </summary>
    public IEnumerator<Wait> CoLoadOnly()
    {
        uint version = user.GetUserInfo()!.Version;
        _LatestUploadInfo.Words = StringHelper.Format(Words.LOCAL_VERSION, version);
        yield return korra.StartRoutine(korra.MultiLoadRemoteData(true));
        App.Current.Journal.Info("UserDataManager CoLoad : " + korra.PLoadRemoteDataState);
        if (korra.PLoadRemoteDataState != LoadRemoteDataState.LoadSuccess) _LatestUploadInfo.Words = Words.REMOTE_VERSION_FAILED;
        else if (UserDataManager.readRemote(korra.RemoteData, out _) is { } copy)
            _LatestUploadInfo.Words = StringHelper.Format(Words.BOTH_VERSIONS, version, copy.Version);
        else if (korra.RemoteData.Length == 0) _LatestUploadInfo.Words = Words.REMOTE_VERSION_NONE;
    }

    IEnumerator<Wait> upload()
    {
        YelvikDebug.Log("TryToUploadData");
        _UploadDataButton.Interactable = false;
        _Mask.Active = true;
        var sent = user.SaveToServer();
        yield return Wait.UnscaledSeconds(MinUploadTime);
        yield return Wait.Until(() => sent.State != UploadDataState.Uploading);
        switch (sent.State)
        {
            case UploadDataState.Fail: UI_CommonTips.Ask(Words.TIPS_TITLE, Words.UPLOAD_DATA_FAIL_TIPS, Words.BUTTON_SURE); break;
            case UploadDataState.NeedSignIn:
                UI_CommonTips.Ask(Words.TIPS_TITLE, Words.KORRA_NEEDSIGN_TIPS, Words.BUTTON_SURE, logOut, Words.BUTTON_CANCEL); break;
            default: UI_CommonTips.Ask(Words.TIPS_TITLE, Words.UPLOAD_DATA_SUCCESS_TIPS, Words.BUTTON_SURE); break;
        }
        _UploadDataButton.Interactable = true;
        _Mask.Active = false;
    }

    // ---- leaving for the title screen

    // Runs on the SDKController, because the panel may be closed meanwhile.
    void logOut()
    {
        if (!isWaittingCallback) SDKController.Instance.StartRoutine(CoLogout());
    }

    IEnumerator<Wait> CoLogout()
    {
        isWaittingCallback = true;
        yield return SDKController.Instance.StartRoutine(SDKController.Instance.LogoutOut());
        isWaittingCallback = false;
        SDKController.ReturnToTitle();
    }

    static void startNext()
    {
        user.StartNextGame();
        SDKController.ReturnToTitle();
    }
}
