namespace Korra;

/// Codes of the module's base, which are not those of the service itself.
public enum ErrorCode
{
    Success = 0, InnerError, NetworkException, Timeout, InvalidArgument, LengthError, Unknown, Empty,
    NotInitialized = 9, NotSupported, NotInstalled, SystemError, NoPermission, InvalidGameId,
    InvalidToken = 100, NoToken, AccessTokenExpired, RefreshTokenExpired, PayTokenExpired, LoginFailed, UserCancel, UserDenied, Checking, NeedRealNameAuth,
    NoConnection = 200, ConnectFailed, IsConnecting, ProtocolError, PeerCloseConnection, PeerStopSession, PkgNotCompleted, SendError, RecvError,
    StayInQueue, SvrIsFull, TokenSvrError, AuthFailed, Overflow,
    WebviewClosed = 400, WebviewPageEvent,
    LeafNotFound = 500, PlatformNotFound,
    LbsNeedOpenLocation = 600, LbsLocateFail,
    Others = 10000,
}

/// How something ended, as the module's base tells it.
public sealed class Result : VennaBufferBase
{
    public ErrorCode ErrorCode;
    public string? Reason;
    public int Extend, Extend2;

    public Result() { }
    public Result(ErrorCode errorCode) => ErrorCode = errorCode;

    public bool IsSuccess() => ErrorCode == ErrorCode.Success;

    /// None for bytes that are no result.
    internal static Result? Read(byte[] bytes)
    {
        var result = new Result();
        return result.Decode(bytes) ? result : null;
    }
}
