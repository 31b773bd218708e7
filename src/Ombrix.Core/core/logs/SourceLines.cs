using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Ombrix.Core;

/// <summary>Finds the source line of a code position in the debug symbols that lie beside an assembly, if there are any.</summary>
internal static class SourceLines
{
    // The provider owns the memory that its reader reads.
    private static readonly ConcurrentDictionary<Module, MetadataReaderProvider?> s_Symbols = new();

    public static (string File, int Line) Find(MethodBase method, int offset)
    {
        try
        {
            if (s_Symbols.GetOrAdd(method.Module, Open)?.GetMetadataReader() is not { } symbols) return ("", 0);
            var handle = ((MethodDefinitionHandle)MetadataTokens.Handle(method.MetadataToken)).ToDebugInformationHandle();

            SequencePoint found = default;
            foreach (var point in symbols.GetMethodDebugInformation(handle).GetSequencePoints())
            {
                if (point.Offset > offset) break;
                if (!point.IsHidden) found = point;
            }
            return found.Document.IsNil ? ("", 0) : (symbols.GetString(symbols.GetDocument(found.Document).Name), found.StartLine);
        }
        catch (Exception error) when (error is BadImageFormatException or InvalidCastException or ArgumentException or NotSupportedException or InvalidOperationException)
        {
            return ("", 0);                                  // code made at run time, or symbols of another build
        }
    }

    private static MetadataReaderProvider? Open(Module module)
    {
        string path = module.Assembly.Location;
        if (path == "") return null;
        try
        {
            using var image = new PEReader(IO.File.OpenRead(path));
            return image.TryOpenAssociatedPortablePdb(path, symbols => IO.File.Exists(symbols) ? IO.File.OpenRead(symbols) : null, out var provider, out _) ? provider : null;
        }
        catch (Exception error) when (error is IO.IOException or UnauthorizedAccessException or BadImageFormatException)
        {
            return null;
        }
    }
}
