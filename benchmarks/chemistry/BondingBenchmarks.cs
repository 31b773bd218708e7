/*
 * Times bond computation over one large complex that is built beforehand and shared by all calls.
 * Setup parses an embedded protein file, and AddCopy clones its chains, residues and atoms into a
 * single molecule, shifted a little further for each copy. Bonds then makes a new Bonding on that
 * complex for each call.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Formats.PDB;
using Data = Ombrix.Molecular.Structure.Data;

namespace Benchmarks;

/// <summary>The bonds and bond orders of 250,000 atoms: copies of a protein with its ligands, set beside each other.</summary>
[MemoryDiagnoser]
public class BondingBenchmarks
{
    const int Atoms = 250_000;
    /// <summary>More than the protein's length, in ångström.</summary>
    const float Spacing = 150;

    readonly Data.Complex _complex = new();

    [GlobalSetup]
    public void Setup()
    {
        using var file = new IO.StreamReader(typeof(BondingBenchmarks).Assembly.GetManifestResourceStream("3pqr.pdb")!);
        var content = Parse.ParseString(file.ReadToEnd().Split('\n'));
        var protein = Structured.StructureMolecule(content.atoms)!;
        var copies = new Data.Molecule();
        _complex.Add(copies);
        // Copies are whole, so the total may pass Atoms by less than one protein. The integer
        // divisions lay them out five to a row and five rows to a layer: copy 7 is moved by (2, 1,
        // 0) * 150 = (300, 150, 0).
        for (int i = 0; i * content.atoms.Count < Atoms; i++)
            AddCopy(protein, copies, new Vector3(i % 5, i / 5 % 5, i / 25) * Spacing);
    }

    static void AddCopy(Data.Molecule protein, Data.Molecule copies, Vector3 offset)
    {
        foreach (var chain in protein.chains)
        {
            var newChain = new Data.Chain { name = chain.name };
            copies.Add(newChain);
            foreach (var residue in chain.residues)
            {
                var newResidue = new Data.Residue(residue.name) { serial = residue.serial };
                newChain.Add(newResidue);
                foreach (var atom in residue.atoms)
                {
                    var newAtom = new Data.Atom(atom.element) { name = atom.name, alts = atom.alts };
                    newAtom.SetSciencePosition(atom.GetSciencePosition() + offset);
                    newResidue.Add(newAtom);
                }
            }
        }
    }

    [Benchmark]
    public void Bonds() => new Bonding(_complex, Atoms).ComputeSync();
}
