namespace Ombrix.Core;

public static partial class Http
{
    /// <summary>What came of a request.</summary>
    public sealed class Response
    {
        internal Response(byte[] body) => ResultBytes = body;

        internal Response(string type, string message, byte[]? body = null) => (ErrorType, ErrorMessage, ResultBytes) = (type, message, body);

        public bool Success => ErrorType == "";

        /// <summary>"TimeoutError", "NetworkError", "HttpError" for a refusal by the server, "ExceptionError" for any other failure; empty on success.</summary>
        public string ErrorType { get; } = "";

        /// <summary>The failure in words; for an "HttpError" the status code.</summary>
        public string ErrorMessage { get; } = "";

        public string ErrorRecap => $"{(ErrorType == "" ? "NULL" : ErrorType)}:{(ErrorMessage == "" ? "NULL" : ErrorMessage)}";

        public bool ResultEmpty => ResultBytes is not { Length: > 0 };

        /// <summary>The answer's body, that of a refusal too. Null when no answer came.</summary>
        public byte[]? ResultBytes { get; }

        public string? ResultText => field ??= ResultBytes == null ? null : new IO.StreamReader(new IO.MemoryStream(ResultBytes)).ReadToEnd();
    }
}
