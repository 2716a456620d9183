using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

// Replaces functions of the mobile SDK that need the publisher's servers, other players or a phone. All respond that they aren't supported.
static partial class NuvaEngineAdapter
{
    [UnmanagedCallersOnly] static void requestVerifyCodeAdapter() => Refuse(ACCOUNT_VERIFY_CODE);
    [UnmanagedCallersOnly] static void resetPasswordAdapter() => Refuse(ACCOUNT_RESET_PASSWORD);
    [UnmanagedCallersOnly] static void modifyAdapter() => Refuse(ACCOUNT_MODIFY);
    [UnmanagedCallersOnly] static void getRegisterStatusAdapter() => Refuse(ACCOUNT_REGISTER_STATUS);
    [UnmanagedCallersOnly] static void getReceiveEmailAdapter() => Refuse(ACCOUNT_GET_RECEIVE_EMAIL);
    [UnmanagedCallersOnly] static void getVerifyCodeStatusAdapter() => Refuse(ACCOUNT_VERIFY_CODE_STATUS);
    [UnmanagedCallersOnly] static void verifyPasswordAdapter() => Refuse(ACCOUNT_VERIFY_PASSWORD);

    [UnmanagedCallersOnly] static int createViewAdapter() => -1; // no view
    [UnmanagedCallersOnly] static void setPositionAdapter() => Refuse(PXVIEW_SETPOSITION);
    [UnmanagedCallersOnly] static void setSizeAdapter() => Refuse(PXVIEW_SETSIZE);
    [UnmanagedCallersOnly] static void addViewAdapter() => Refuse(PXVIEW_ADDED);
    [UnmanagedCallersOnly] static void loadUrlAdapter() => Refuse(PXVIEW_LOADURL);
    [UnmanagedCallersOnly] static void setVisibilityAdapter() => Refuse(PXVIEW_SETVISIBILITY);
    [UnmanagedCallersOnly] static int isVisibleAdapter() => 0;
    [UnmanagedCallersOnly] static void removeViewAdapter() => Refuse(PXVIEW_REMOVED);

    [UnmanagedCallersOnly] static void shareAdapter() => Refuse(FRIEND_SHARE);
    [UnmanagedCallersOnly] static void sendMessageAdapter() => Refuse(FRIEND_SEND_MESSAGE);
    [UnmanagedCallersOnly] static void queryFriendsAdapter() => Refuse(FRIEND_QUERY_FRIEND);
    [UnmanagedCallersOnly] static void addFriendAdapter() => Refuse(FRIEND_ADD_FRIEND);

    [UnmanagedCallersOnly] static void createGroupAdapter() => Refuse(GROUP_CREATE);
    [UnmanagedCallersOnly] static void bindGroupAdapter() => Refuse(GROUP_BIND);
    [UnmanagedCallersOnly] static void getGroupListAdapter() => Refuse(GROUP_GET_GROUP_LIST);
    [UnmanagedCallersOnly] static void getGroupStateAdapter() => Refuse(GROUP_GET_GROUP_STATE);
    [UnmanagedCallersOnly] static void joinGroupAdapter() => Refuse(GROUP_JOIN);
    [UnmanagedCallersOnly] static void unbindGroupAdapter() => Refuse(GROUP_UNBIND);
    [UnmanagedCallersOnly] static void remindToBindGroupAdapter() => Refuse(GROUP_REMIND_TO_BIND);
    [UnmanagedCallersOnly] static void sendGroupMessageAdapter() => Refuse(GROUP_SEND_GROUP_MESSAGE);
    [UnmanagedCallersOnly] static void getGroupRelationAdapter() => Refuse(GROUP_GET_GROUP_RELATION);

    [UnmanagedCallersOnly] static void getLocationAdapter() => Refuse(LBS_GETLOCATION);
    [UnmanagedCallersOnly] static void clearLocationAdapter() => Refuse(LBS_CLEARLOCATION);
    [UnmanagedCallersOnly] static void getNearbyAdapter() => Refuse(LBS_GETNEARBY);
    [UnmanagedCallersOnly] static void getIPInfoAdapter() => Refuse(LBS_GETIPINFO);

    [UnmanagedCallersOnly] static void registerPushAdapter() => Refuse(PUSH_REGISTER_PUSH);
    [UnmanagedCallersOnly] static void unregisterPushAdapter() => Refuse(PUSH_UNREGISTER_PUSH);
    [UnmanagedCallersOnly] static void setTagAdapter() => Refuse(PUSH_SET_TAG);
    [UnmanagedCallersOnly] static void deleteTagAdapter() => Refuse(PUSH_DELETE_TAG);
    [UnmanagedCallersOnly] static void setAccountAdapter() => Refuse(PUSH_SET_ACCOUNT);
    [UnmanagedCallersOnly] static void deleteAccountAdapter() => Refuse(PUSH_DELETE_ACCOUNT);
    [UnmanagedCallersOnly] static void addLocalNotificationAdapter() => Refuse(PUSH_ADD_LOCAL_NOTIFICATION);
    [UnmanagedCallersOnly] static void clearLocalNotificationsAdapter() => Refuse(PUSH_CLEAR_LOCAL_NOTIFICATION);

    [UnmanagedCallersOnly] static void setupAdapter() => Refuse(GAME_SETUP);
    [UnmanagedCallersOnly] static void showAchievementAdapter() => Refuse(GAME_SHOW_ACHIEVEMENT);
    [UnmanagedCallersOnly] static void showLeaderBoardAdapter() => Refuse(GAME_SHOW_LEADER_BOARD);
    [UnmanagedCallersOnly] static void setScoreAdapter() => Refuse(GAME_SET_SCORE);
    [UnmanagedCallersOnly] static void unlockAchievementAdapter() => Refuse(GAME_UNLOCK_ACHIEVE);

    [UnmanagedCallersOnly] static nint loadNoticeDataAdapter() => RefuseWithoutText(NOTICE_LOAD_DATA);
    [UnmanagedCallersOnly] static nint extendInvokeAdapter() => RefuseWithoutText(EXTEND);

    static nint RefuseWithoutText(NuvaMethodNameID id)
    {
        Refuse(id);
        return 0;
    }
}
