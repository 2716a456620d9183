namespace Korra;

/// <summary>Result codes of the native module's base library. The game service itself uses KorraErrorCode.</summary>
public enum ErrorCode
{
    Success = 0, InnerError, NetworkException, Timeout, InvalidArgument, LengthError, Unknown, Empty,
    NotInitialized = 9, NotSupported, NotInstalled, SystemError, NoPermission, InvalidGameId,
    InvalidToken = 100, NoToken, AccessTokenExpired, RefreshTokenExpired, PayTokenExpired, LoginFailed, UserCancel, UserDenied,
        Checking, NeedRealNameAuth,
    NoConnection = 200, ConnectFailed, IsConnecting, ProtocolError, PeerCloseConnection, PeerStopSession, PkgNotCompleted, SendError, RecvError,
    StayInQueue, SvrIsFull, TokenSvrError, AuthFailed, Overflow,
    WebviewClosed = 400, WebviewPageEvent,
    LeafNotFound = 500, PlatformNotFound,
    LbsNeedOpenLocation = 600, LbsLocateFail,
    Others = 10000,
}

/// <summary>Result of a call, as the native module's base library reports it. Two results are equal if their codes are equal.</summary>
public sealed class Result : VennaBufferBase, IEquatable<Result>, IEquatable<ErrorCode>
{
    /// <summary>Success, or why the call has failed.</summary>
    public ErrorCode ErrorCode;

    /// <summary>Explanation for the log, or null.</summary>
    public string? Reason;

    /// <summary>Further codes, whose meaning depends on the error.</summary>
    public int Extend, Extend2;

    public Result() { }
    public Result(ErrorCode errorCode, string? reason = null) : this(errorCode, 0, reason) { }
    public Result(ErrorCode errorCode, int extend, string? reason) : this(errorCode, extend, 0, reason) { }

    public Result(ErrorCode errorCode, int extend, int extend2, string? reason) =>
        (ErrorCode, Extend, Extend2, Reason) = (errorCode, extend, extend2, reason);

    /// <summary>True if the error code is Success.</summary>
    public bool IsSuccess() => ErrorCode == ErrorCode.Success;

    /// <summary>True if this result has the given code.</summary>
    public bool Equals(ErrorCode code) => ErrorCode == code;

    /// <summary>True if both results have the same code, whatever their reasons are.</summary>
    public bool Equals(Result? other) => other?.ErrorCode == ErrorCode;

    /// <summary>Compares the codes. The other object may be a result or an ErrorCode.</summary>
    public override bool Equals(object? other) => other is ErrorCode code ? Equals(code) : Equals(other as Result);

    public override int GetHashCode() => (int)ErrorCode;

    /// <summary>Decodes a result. Returns null if the bytes contain none.</summary>
    internal static Result? Read(byte[] bytes)
    {
        var result = new Result();
        return result.Decode(bytes) ? result : null;
    }

    // ---- a new result for each code that the base library reports

    public static Result Success => new(ErrorCode.Success);
    public static Result InnerError => new(ErrorCode.InnerError);
    public static Result NetworkException => new(ErrorCode.NetworkException);
    public static Result Timeout => new(ErrorCode.Timeout);
    public static Result InvalidArgument => new(ErrorCode.InvalidArgument);
    public static Result LengthError => new(ErrorCode.LengthError);
    public static Result Unknown => new(ErrorCode.Unknown);
    public static Result Empty => new(ErrorCode.Empty);
    public static Result NotInitialized => new(ErrorCode.NotInitialized);
    public static Result NotSupported => new(ErrorCode.NotSupported);
    public static Result SystemError => new(ErrorCode.SystemError);
    public static Result NoPermission => new(ErrorCode.NoPermission);
    public static Result InvalidGameId => new(ErrorCode.InvalidGameId);
    public static Result InvalidToken => new(ErrorCode.InvalidToken);
    public static Result AccessTokenExpired => new(ErrorCode.AccessTokenExpired);
    public static Result RefreshTokenExpired => new(ErrorCode.RefreshTokenExpired);
    public static Result LoginFailed => new(ErrorCode.LoginFailed);
    public static Result NoConnection => new(ErrorCode.NoConnection);
    public static Result ConnectFailed => new(ErrorCode.ConnectFailed);
    public static Result IsConnecting => new(ErrorCode.IsConnecting);
    public static Result ProtocolError => new(ErrorCode.ProtocolError);
    public static Result PeerCloseConnection => new(ErrorCode.PeerCloseConnection);
    public static Result PeerStopSession => new(ErrorCode.PeerStopSession);
    public static Result PkgNotCompleted => new(ErrorCode.PkgNotCompleted);
    public static Result SendError => new(ErrorCode.SendError);
    public static Result RecvError => new(ErrorCode.RecvError);
    public static Result StayInQueue => new(ErrorCode.StayInQueue);
    public static Result SvrIsFull => new(ErrorCode.SvrIsFull);
    public static Result TokenSvrError => new(ErrorCode.TokenSvrError);
    public static Result AuthFailed => new(ErrorCode.AuthFailed);
    public static Result WebviewClosed => new(ErrorCode.WebviewClosed);
    public static Result WebviewPageEvent => new(ErrorCode.WebviewPageEvent);
    public static Result LeafNotFound => new(ErrorCode.LeafNotFound);
    public static Result Others => new(ErrorCode.Others);
}
