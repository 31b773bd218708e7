/*
 * Tells a load's callback how the load ended.
 */
namespace Ombrix.Molecular.Loader;

public static partial class Load
{
    public enum Result { Success, Cancelled, Failure }
}
