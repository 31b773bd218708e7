/*
 * Makes a complex from the records of a file. Structure groups the atoms by model, has
 * StructureMolecule build a molecule from each group through a MoleculeBuilder, and then marks
 * helices and strands on it. These are declared once for the whole file, so they are collected
 * before the loop and applied to every molecule.
 */
namespace Ombrix.Molecular.Formats.PDB;

public static class Structured
{
    /// <summary>Makes a complex with a frame for each model that has atoms. It shares the content's remarks.</summary>
    public static Data.Complex Structure(Content content)
    {
        var complex = new Data.Complex(content.remarks);
        var secondaryStructures = SecondaryStructuresOf(content);
        bool loadsAllFrames = Config.getBool("pdb-mmcif-load-all-frames", "true");
        // GroupBy keeps the order in which models first appear, so the frames follow the file.
        foreach (var model in content.atoms.GroupBy(atom => atom.modelNumber))
        {
            // Counts the molecules made, not the models seen: a model that gives none does not use
            // up the single frame.
            if (!loadsAllFrames && complex.molecules.Count > 0) break;
            if (StructureMolecule(model) is not { } molecule) continue;
            // The name counts from one less than the model number: model 1 becomes "Model: 0".
            molecule.name = $"Model: {model.Key - 1}";
            secondaryStructures.ApplyTo(molecule);
            complex.Add(molecule);
        }
        return complex;
    }

    /// <summary>Null when there are no atoms.</summary>
    public static Data.Molecule? StructureMolecule(IEnumerable<Content.AtomRecord> atoms)
    {
        var builder = new MoleculeBuilder();
        foreach (var record in atoms)
        {
            var atom = new Data.Atom(builder.Element(record.elementSymbol))
            {
                serial = record.atomSerialNumber,
                name = record.atomName,
                alts = record.atomAlternateLocation,
                occupancy = record.occupancy,
                bfactor = record.bfactor,
                formalCharge = record.formalCharge,
                isHet = record.isHetAtom,
            };
            // ModelWriter reads the position back through GetSciencePosition, the counterpart of
            // this call.
            atom.SetSciencePosition(new(record.atomX, record.atomY, record.atomZ));
            builder.Add(atom, record.chainIdentifier, record.residueName, record.residueSerialNumber, record.segmentIdentifier);
        }
        return builder.Finish();
    }

    /// <summary>
    /// Helices and strands are given as ranges, from a chain and residue number to another. Their
    /// chain names must match those of the atoms, or the ranges find no residues; hence the name
    /// for an empty one, the same that Parser gives to chain number 0.
    /// </summary>
    static SecondaryStructures SecondaryStructuresOf(Content content)
    {
        var structures = new SecondaryStructures();
        foreach (var helix in content.helixs)
            structures.Add(Data.Residue.SecondaryStructure.Helix, Chain(helix.residue1ChainId), helix.residue1SerialNumber, Chain(helix.residue2ChainId), helix.residue2SerialNumber);
        foreach (var strand in content.sheets)
            structures.Add(Data.Residue.SecondaryStructure.Sheet, Chain(strand.residue1ChainId), strand.residue1SerialNumber, Chain(strand.residue2ChainId), strand.residue2SerialNumber);
        return structures;

        // The first chain that the file leaves without a name is called A.
        static string Chain(string identifier) => identifier == "" ? "A" : identifier;
    }
}
