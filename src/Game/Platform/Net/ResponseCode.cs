namespace KVNetwork.Internal;

/// <summary>Ends of a request that no server has told.</summary>
public enum ResponseCode
{
    OK = 200,

    /// <summary>No connection came about in time.</summary>
    RequestTimeout = 408,
    ErrorRangeNotSatisfiable = 416,
    ErrorCancel = 10000,
    ErrorNotConfigured = 10001,
    ErrorNotOpen = 10002,
    ErrorInvalidData = 10004,
    ErrorOnError = 10005,

    /// <summary>The server fell silent.</summary>
    Timeout = 10008,
}
