namespace Ombrix.Molecular.Formats.PQR;

public static class Structured
{
    /// <summary>Makes a complex with a frame for each model that has atoms. It shares the content's remarks.</summary>
    public static Data.Complex Structure(Content content)
    {
        var complex = new Data.Complex(content.remarks);
        foreach (var model in content.Atoms.GroupBy(atom => atom.ModelNumber))
        {
            if (StructureMolecule(model) is not { } molecule) continue;
            molecule.name = $"Model: {model.Key - 1}";
            complex.Add(molecule);
        }
        return complex;
    }

    /// <summary>Null when there are no atoms. The format has no elements: the atom names tell them.</summary>
    public static Data.Molecule? StructureMolecule(IEnumerable<Content.AtomRecord> atoms)
    {
        var builder = new MoleculeBuilder();
        foreach (var record in atoms)
        {
            var atom = new Data.Atom(builder.Element(Utils.AtomNameToElement(record.AtomName)))
            {
                serial = record.AtomSerialNumber,
                name = record.AtomName,
                alts = "",
                partialCharge = record.Charge,
                isHet = record.IsHetAtom,
            };
            atom.SetSciencePosition(new(record.AtomX, record.AtomY, record.AtomZ));
            builder.Add(atom, record.ChainIdentifier, record.ResidueName, record.ResidueSerialNumber, segment: "");
        }
        return builder.Finish();
    }
}
