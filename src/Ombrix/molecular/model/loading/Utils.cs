namespace Ombrix.Molecular.Loader;

/// <summary>Hands a load's outcome on: complexes on success, else an error whose message is meant for the user.</summary>
public delegate void LoadCallback(Load.Result result, List<Data.Complex>? complexes, Exception? exception);

/// <summary>
/// The last step between the file readers and the report of a load. Several files can make one complex: a topology with its
/// trajectory, or a structure with its density maps.
/// </summary>
public static partial class Utils
{
    /// <summary>Refuses files that can't stand alone.</summary>
    public static void FinalizeSingle(Load.Result result, List<Data.Complex>? complexes, Exception? exception, LoadCallback done)
    {
        string? missing = exception != null ? null
            : complexes == null ? "The file holds no structure"
            : complexes.Select(complex =>
                complex.meta.needsTopology ? "Loading this file require a topology file (it is coordinate only)"
                : complex.meta.needsCoords ? "Loading this file require a coordinate file (it is topology only)" : null)
              .FirstOrDefault(message => message != null);
        if (missing == null) done(result, complexes, exception);
        else done(Load.Result.Failure, complexes, new(missing));
    }
}
