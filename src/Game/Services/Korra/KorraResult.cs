namespace Korra;

/// <summary>
/// Result codes of the game service. The game only reacts to Success, NeedSignIn, PeerCloseConnection, PeerStopSession and
/// LoadNoData.
/// </summary>
public enum KorraErrorCode
{
    Success = 0, InnerError, NetworkException, Timeout, InvalidArgument, UnderProcessing, Unknown, Empty, UserCancel, Uninitialized, NotSupported,
    NotInstalled, RpcError, NoPermission, InvalidGameId, NeedRealNameAuth, KorraServerError,
    NeedSignIn = 20, SignInFailed, AuthFailed, AuthExpired, PeerCloseConnection, PeerStopSession, StayInQueue, SvrIsFull,
    OverlappingAccess = 40, FailedToAllocate, FlushInvalidData, FlushOverflowKeyLimit, LoadNoData,
    MailInvalidChannelId = 60, MailInvalidRoleId, MailBoxNotExist, MailNotExist, MailNoAccessories, MailAccessoriesAlreadyTaken,
        MailAccessoriesInvalidAccess,
    HasSensitiveWords = 80,
    KorraProfileIndexNotExists = 90, KorraCreateVeskTaskFailed, KorraSyncProfileFailed, KorraParseVeskCredentialFailed,
    KorraSetUserConfigResult_Invalid_Data, KorraSetUserConfigResult_Data_Too_Big, KorraSetUserConfigResult_Invalid_Type,
    KorraSetUserConfigResult_Overflow_Key_Limit, KorraSetUserConfigResult_Failed_To_Allocate, KorraSetUserConfigResult_Unknown,
    KorraGetUserConfigResult_No_Data, KorraGetUserConfigResult_Invalid_Type, KorraetUserConfigResult_Failed_To_Allocate,
    KorraGetUserConfigResult_Unknow,
    KorraGetVeskCredentialResult_BucketNameTooShort, KorraGetVeskCredentialResult_InvalidBucketName, KorraGetVeskCredentialResult_AllowPrefixIsEmpty,
    KorraGetVeskCredentialResult_InitCurlFailed, KorraGetVeskCredentialResult_CurlPerformFailed, KorraGetVeskCredentialResult_ParseResponseFailed,
    KorraGetVeskCredentialResult_ResponseError, KorraGetVeskCredentialResult_SessionIsNull, KorraGetVeskCredentialResult_GameIDInvalid,
    KorraGetVeskCredentialResult_OpenIDInvalid, KorraGetVeskCredentialResult_MultiInitFailed, KorraGetVeskCredentialResult_CoroutineYieldFailed,
    KorraGetVeskCredentialResult_Timeout, KorraGetVeskCredentialResult_Unknown,
    KorraJudgeTimingResult_NO_Schedule_Error = 140, KorraJudgeTimingResult_YIELD_ERROR, KorraJudgeTimingResult_GET_OSKEL_ERROR,
    KorraJudgeTimingResult_ILLEGAL_FACTYPE, KorraJudgeTimingResult_DURARION_ZERO, KorraReportExcuteResult_YIELD_ERROR,
    KorraReportExcuteResult_GET_OSKEL_ERROR, KorraReportExcuteResult_NO_SCHEDULE,
    KorraVResult_NULL_TMGR = 180, KorraVResult_GET_RECORD_ERROR, KorraVResult_REPLACE_ERROR, KorraVResult_INVALID_INDEX, KorraVResult_ALREADY_VOTE,
    KorraGVResult_NO_RECORDSSS_ERROR, KorraGVResult_GET_RESULT_ERROR, KorraGVResult_PARTKEY_GET_RESULT_ERROR,
    OtherError = 10000,
}

/// <summary>Result of a request. Part of every response of the game service.</summary>
public sealed class KorraResult : VennaBufferBase
{
    /// <summary>Success, or why the request has failed.</summary>
    public KorraErrorCode ErrorCode;

    /// <summary>Explanation of the error code, for the log.</summary>
    public string? Reason;

    /// <summary>
    /// Further codes, for the log. Only one has a meaning for the game: if the service has ended the session, ExtCode2 is the
    /// reason, a StopSessionReason.
    /// </summary>
    public int ExtCode, ExtCode2;

    /// <summary>True if the error code is Success.</summary>
    public bool IsSuccess() => ErrorCode == KorraErrorCode.Success;

    /// <summary>Returns all codes and the reason for a log.</summary>
    public override string ToString() => $"{ErrorCode}, {ExtCode}, {ExtCode2}, {Reason}";
}
