using Skarn.Nuva.Local;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>Explains why the game needs access to the device's storage, and opens the system settings, where the player can allow it.</summary>
public sealed class UI_PrivacySetting : UI_Panel
{
    const string AndroidUtils = "com.util.AndroidUtils";
    const string Write = "android.permission.WRITE_EXTERNAL_STORAGE", Read = "android.permission.READ_EXTERNAL_STORAGE";

    [Authored] readonly Button _SureButton = null!, _ToSettingButton = null!, _UseStorageButton = null!;
    [Authored] readonly Text _ButtonText = null!, _PrivacyContentText = null!;

    static void log(string text) => App.Current.Journal.Info(text);

    /// <summary>Sets the text and what the buttons do.</summary>
    protected override void Wake()
    {
        _SureButton.Clicked += static () => UIPanelManager.Instance.Back();
        _ToSettingButton.Clicked += openSettings;
        _UseStorageButton.Clicked += askForStorage;
        _PrivacyContentText.Words = Words.PRIVACY_SETTING_CONTENT;
    }

    /// <summary>Shows the panel, and whether the game may use the storage.</summary>
    public override void OnShow()
    {
        base.OnShow();
        tellState();
    }

    /// <summary>Begins to check the permission whenever the player returns to the game.</summary>
    protected override void OnEnabled() => App.Current.PauseChanged += onPause;

    /// <summary>Stops checking the permission.</summary>
    protected override void OnDisabled() => App.Current.PauseChanged -= onPause;

    // The player may have changed the permission in the system settings.
    void onPause(bool paused)
    {
        if (paused) return;
        tellState();
        log(_ButtonText.Words);
    }

    void tellState() =>
        _ButtonText.Words = JavaRuntime.HasPermission(Read) && JavaRuntime.HasPermission(Write) ? Words.PERMISSION_OPEN : Words.PERMISSION_GO_SETTING;

    static void openSettings()
    {
        log("RequestUserPermission ExternalStorageRead");
        JavaRuntime.CallNew(AndroidUtils, "gotoAppDetailIntent", App.Current);
        log("RequestUserPermission ExternalStorageRead End");
    }

    static void askForStorage()
    {
        log("存储权限申请测试！");
        if (JavaRuntime.CallNew(AndroidUtils, "CheckPermission", App.Current) is 0)
            JavaRuntime.CallNew(AndroidUtils, "requestExternalStorage", App.Current);
        else
        {
            log("已经开启权限！");
            KorraController.toastText(Words.PERMISSION_ALREADY_OPEN);
            KorraController.SetIsPermissionGranted();
        }
    }
}
