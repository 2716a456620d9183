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

    /// <summary>Further codes, whose meaning depends on the error code.</summary>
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

    /// <summary>Returns the number of the error code.</summary>
    public override int GetHashCode() => (int)ErrorCode;

    /// <summary>Decodes a result. Returns null if the bytes aren't a valid result.</summary>
    internal static Result? Read(byte[] bytes)
    {
        var result = new Result();
        return result.Decode(bytes) ? result : null;
    }

    // ---- a new result for each code that the base library reports

    /// <summary>A new result with the code <see cref="ErrorCode.Success"/>.</summary>
    public static Result Success => new(ErrorCode.Success);

    /// <summary>A new result with the code <see cref="ErrorCode.InnerError"/>.</summary>
    public static Result InnerError => new(ErrorCode.InnerError);

    /// <summary>A new result with the code <see cref="ErrorCode.NetworkException"/>.</summary>
    public static Result NetworkException => new(ErrorCode.NetworkException);

    /// <summary>A new result with the code <see cref="ErrorCode.Timeout"/>.</summary>
    public static Result Timeout => new(ErrorCode.Timeout);

    /// <summary>A new result with the code <see cref="ErrorCode.InvalidArgument"/>.</summary>
    public static Result InvalidArgument => new(ErrorCode.InvalidArgument);

    /// <summary>A new result with the code <see cref="ErrorCode.LengthError"/>.</summary>
    public static Result LengthError => new(ErrorCode.LengthError);

    /// <summary>A new result with the code <see cref="ErrorCode.Unknown"/>.</summary>
    public static Result Unknown => new(ErrorCode.Unknown);

    /// <summary>A new result with the code <see cref="ErrorCode.Empty"/>.</summary>
    public static Result Empty => new(ErrorCode.Empty);

    /// <summary>A new result with the code <see cref="ErrorCode.NotInitialized"/>.</summary>
    public static Result NotInitialized => new(ErrorCode.NotInitialized);

    /// <summary>A new result with the code <see cref="ErrorCode.NotSupported"/>.</summary>
    public static Result NotSupported => new(ErrorCode.NotSupported);

    /// <summary>A new result with the code <see cref="ErrorCode.SystemError"/>.</summary>
    public static Result SystemError => new(ErrorCode.SystemError);

    /// <summary>A new result with the code <see cref="ErrorCode.NoPermission"/>.</summary>
    public static Result NoPermission => new(ErrorCode.NoPermission);

    /// <summary>A new result with the code <see cref="ErrorCode.InvalidGameId"/>.</summary>
    public static Result InvalidGameId => new(ErrorCode.InvalidGameId);

    /// <summary>A new result with the code <see cref="ErrorCode.InvalidToken"/>.</summary>
    public static Result InvalidToken => new(ErrorCode.InvalidToken);

    /// <summary>A new result with the code <see cref="ErrorCode.AccessTokenExpired"/>.</summary>
    public static Result AccessTokenExpired => new(ErrorCode.AccessTokenExpired);

    /// <summary>A new result with the code <see cref="ErrorCode.RefreshTokenExpired"/>.</summary>
    public static Result RefreshTokenExpired => new(ErrorCode.RefreshTokenExpired);

    /// <summary>A new result with the code <see cref="ErrorCode.LoginFailed"/>.</summary>
    public static Result LoginFailed => new(ErrorCode.LoginFailed);

    /// <summary>A new result with the code <see cref="ErrorCode.NoConnection"/>.</summary>
    public static Result NoConnection => new(ErrorCode.NoConnection);

    /// <summary>A new result with the code <see cref="ErrorCode.ConnectFailed"/>.</summary>
    public static Result ConnectFailed => new(ErrorCode.ConnectFailed);

    /// <summary>
    /// A new result with the code <see cref="ErrorCode.IsConnecting"/>, one of the codes for connection problems. Not used by the
    /// game.
    /// </summary>
    public static Result IsConnecting => new(ErrorCode.IsConnecting);

    /// <summary>A new result with the code <see cref="ErrorCode.ProtocolError"/>.</summary>
    public static Result ProtocolError => new(ErrorCode.ProtocolError);

    /// <summary>A new result with the code <see cref="ErrorCode.PeerCloseConnection"/>.</summary>
    public static Result PeerCloseConnection => new(ErrorCode.PeerCloseConnection);

    /// <summary>A new result with the code <see cref="ErrorCode.PeerStopSession"/>: the service has ended the session.</summary>
    public static Result PeerStopSession => new(ErrorCode.PeerStopSession);

    /// <summary>
    /// A new result with the code <see cref="ErrorCode.PkgNotCompleted"/>, one of the codes for connection problems. Not used by
    /// the game.
    /// </summary>
    public static Result PkgNotCompleted => new(ErrorCode.PkgNotCompleted);

    /// <summary>A new result with the code <see cref="ErrorCode.SendError"/>.</summary>
    public static Result SendError => new(ErrorCode.SendError);

    /// <summary>A new result with the code <see cref="ErrorCode.RecvError"/>.</summary>
    public static Result RecvError => new(ErrorCode.RecvError);

    /// <summary>
    /// A new result with the code <see cref="ErrorCode.StayInQueue"/>, one of the codes for connection problems. Not used by the
    /// game.
    /// </summary>
    public static Result StayInQueue => new(ErrorCode.StayInQueue);

    /// <summary>A new result with the code <see cref="ErrorCode.SvrIsFull"/>: the server is full.</summary>
    public static Result SvrIsFull => new(ErrorCode.SvrIsFull);

    /// <summary>A new result with the code <see cref="ErrorCode.TokenSvrError"/>: an error of the token server.</summary>
    public static Result TokenSvrError => new(ErrorCode.TokenSvrError);

    /// <summary>A new result with the code <see cref="ErrorCode.AuthFailed"/>.</summary>
    public static Result AuthFailed => new(ErrorCode.AuthFailed);

    /// <summary>A new result with the code <see cref="ErrorCode.WebviewClosed"/>.</summary>
    public static Result WebviewClosed => new(ErrorCode.WebviewClosed);

    /// <summary>
    /// A new result with the code <see cref="ErrorCode.WebviewPageEvent"/>, one of the two codes for web pages. Not used by the
    /// game.
    /// </summary>
    public static Result WebviewPageEvent => new(ErrorCode.WebviewPageEvent);

    /// <summary>A new result with the code <see cref="ErrorCode.LeafNotFound"/>.</summary>
    public static Result LeafNotFound => new(ErrorCode.LeafNotFound);

    /// <summary>A new result with the code <see cref="ErrorCode.Others"/>, for errors without a code of their own. Not used by the game.</summary>
    public static Result Others => new(ErrorCode.Others);
}
