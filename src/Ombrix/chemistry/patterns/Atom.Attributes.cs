using System.Collections.Concurrent;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.PatternMatching;

partial class Atom
{
    public interface IAttribute
    {
        bool Match(Atom patternAtom, Data.Atom atom, ref AttributesModifications modifications);
    }

    /// <summary>What an attribute changes in the rest of the atom's test.</summary>
    public struct AttributesModifications
    {
        /// <summary>Lets a link of a chain have bonds beside the chain's.</summary>
        public bool IgnoreBonding;
    }

    /// <summary>The atom has exactly one bond.</summary>
    public sealed class IsTerminal : IAttribute
    {
        static readonly IsTerminal s_Instance = new();

        public static IsTerminal Get() => s_Instance;

        public bool Match(Atom patternAtom, Data.Atom atom, ref AttributesModifications modifications) => atom.bonds.Count == 1;
    }

    /// <summary>The atom has this many hydrogens, counting those that its free valences stand for.</summary>
    public sealed class ImplicitOrExplicitHCount : IAttribute
    {
        static readonly ConcurrentDictionary<int, ImplicitOrExplicitHCount> s_Instances = new();

        readonly int _HCount;

        ImplicitOrExplicitHCount(int hCount) => _HCount = hCount;

        public static ImplicitOrExplicitHCount Get(int hCount) => s_Instances.GetOrAdd(hCount, count => new(count));

        public bool Match(Atom patternAtom, Data.Atom atom, ref AttributesModifications modifications)
        {
            modifications.IgnoreBonding = true;
            int free = atom.element.valence;
            foreach (var bond in atom.bonds) free -= (int)bond.kind;
            return Reading.CountBondedHydrogens(atom) + free == _HCount;
        }
    }
}
