/*
 * Labels log entries; the numbers don't rank them, as Exception, reported as fatal, precedes
 * Error.
 */
namespace Ombrix.Core;

public enum ELogSeverity
{
    Debug = 0,
    Warning = 1,
    Exception = 2,
    Error = 3,
    Unknown = 4,
}
