namespace Ombrix.Molecular.Formats;

/// <summary>The steps of loading a structure, as people read them on the loading bar, in their order.</summary>
static class LoadSteps
{
    public const string Parsing = "Parsing input file ...";
    public const string Structuring = "Reading molecule structure ...";
    public const string LimitingFrames = "Limit frame count ...";
    /// <summary>Followed by the step that bond perception itself reports.</summary>
    public const string Bonding = "Computing bonds ... ";
    public const string Metas = "Reading meta informations ...";
    public const string Conformers = "Computing trajectory ...";
    public const string Finishing = "Finishing loading ...";
}
