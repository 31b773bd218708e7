/*
 * Copies molecules, chains, residues, atoms and bonds, alone or with what they contain. The deep
 * copies walk down from molecule to residue, make a shallow copy at each level and add it to its
 * new parent. One dictionary from source atom to copied atom goes along the whole walk, so that a
 * bond between two residues or chains finds both of its new ends. The conformer to reduce to is
 * read from the source molecule, so a caller that wants another one sets it as current before
 * copying.
 */
namespace Ombrix.Molecular.Structure.Extension;

/// <summary>
/// Duplicates parts of the parse-side tree. <c>includeMeta</c> takes the display state and the link to the live element along.
/// Without <c>includeConformer</c>, a molecule with conformers is reduced to the one that it shows.
/// </summary>
public static class Copy
{
    /// <summary>The conformer that the molecule shows; 0 when it has none.</summary>
    public static int GetCurrent(Data.Molecule? molecule) => molecule?.conformer?.GetCurrent() ?? 0;

    /// <summary>
    /// Starts with an empty dictionary, so a bond that leads out of the molecule is not copied.
    /// </summary>
    public static Data.Molecule DeepCopy(Data.Molecule molecule, bool includeMeta, bool includeConformer) =>
        DeepCopy(molecule, [], includeMeta, includeConformer);

    /// <param name="copies">Takes the copy of each atom. Bonds are copied between atoms that it holds.</param>
    public static Data.Molecule DeepCopy(Data.Molecule molecule, Dictionary<Data.Atom, Data.Atom> copies, bool includeMeta, bool includeConformer)
    {
        var copy = ShallowCopy(molecule, includeMeta, includeConformer);
        // A chain whose residues all fell away in the copy is left out.
        foreach (var chain in molecule.chains)
            if (DeepCopy(chain, copies, includeMeta, includeConformer) is { residues.Count: > 0 } copiedChain) copy.Add(copiedChain);
        return copy;
    }

    public static Data.Chain DeepCopy(Data.Chain chain, Dictionary<Data.Atom, Data.Atom> copies, bool includeMeta, bool includeConformer)
    {
        var copy = ShallowCopy(chain, includeMeta);
        foreach (var residue in chain.residues)
        {
            // When conformers are reduced, a residue may have no atom in the shown one. It then
            // comes back empty and is not added.
            var copiedResidue = DeepCopy(residue, copies, includeMeta, includeConformer);
            if (copiedResidue.atoms.Count > 0 || copiedResidue.bonds.Count > 0) copy.Add(copiedResidue);
        }
        return copy;
    }

    /// <summary>
    /// The dictionary holds atoms of this residue alone, so bonds to neighbouring residues are
    /// lost.
    /// </summary>
    public static Data.Residue DeepCopy(Data.Residue residue, bool includeMeta, bool includeConformer) =>
        DeepCopy(residue, [], includeMeta, includeConformer);

    public static Data.Residue DeepCopy(Data.Residue residue, Dictionary<Data.Atom, Data.Atom> copies, bool includeMeta, bool includeConformer)
    {
        var copy = ShallowCopy(residue, includeMeta);
        // Read from the source's parents, as the copy has none yet. A residue outside a molecule
        // gives 0.
        int current = GetCurrent(residue.chain?.molecule);
        foreach (var atom in residue.atoms)
        {
            // An atom without a conformer compares null with false and is kept. With existence
            // true, true, false and conformer 2 shown, the atom is skipped; it never enters the
            // dictionary, so its bonds fall away too.
            if (!includeConformer && atom.conformer?.GetExists()[current] == false) continue;
            var copiedAtom = ShallowCopy(atom, includeMeta, includeConformer);
            // Must come before the loop over bonds, which looks this atom up as one of the ends.
            // At the earlier atom of a bond the other end is still missing, so the bond is added
            // once, to the residue of the later atom. This needs a dictionary that does not yet
            // hold atoms of this residue.
            copies[atom] = copiedAtom;
            copy.Add(copiedAtom);

            // A bond is copied with the later of its atoms.
            foreach (var bond in atom.bonds)
            {
                // Both atoms may exist in the shown conformer while the bond between them does
                // not.
                if (!includeConformer && bond.conformer?.GetExists()[current] == false) continue;
                if (copies.TryGetValue(bond.atom1, out var atom1) && copies.TryGetValue(bond.atom2, out var atom2))
                    copy.Add(ShallowCopy(bond, atom1, atom2, includeMeta, includeConformer));
            }
        }
        return copy;
    }

    /// <summary>The copy shares the remarks.</summary>
    public static Data.Complex ShallowCopy(Data.Complex complex, bool includeMeta)
    {
        var copy = new Data.Complex(complex.remarks) { name = complex.name };
        if (includeMeta) copy.meta.Copy(complex.meta);
        return copy;
    }

    /// <summary>The copy shares the associated data.</summary>
    public static Data.Molecule ShallowCopy(Data.Molecule molecule, bool includeMeta, bool includeConformer)
    {
        int current = GetCurrent(molecule);
        // A reduced copy takes the name and associated data of the shown conformer and is left
        // without a conformer of its own.
        bool isReduced = !includeConformer && molecule.conformer != null;
        var copy = new Data.Molecule(isReduced ? molecule.conformer!.GetAssociateds()[current] : molecule.associated)
        {
            name = isReduced ? molecule.conformer!.GetNames()[current] : molecule.name,
        };
        if (includeConformer && molecule.conformer != null) copy.conformer = new(molecule.conformer);
        if (includeMeta) copy.meta.Copy(molecule.meta);
        return copy;
    }

    public static Data.Chain ShallowCopy(Data.Chain chain, bool includeMeta)
    {
        var copy = new Data.Chain { name = chain.name };
        if (includeMeta) copy.meta.Copy(chain.meta);
        return copy;
    }

    public static Data.Residue ShallowCopy(Data.Residue residue, bool includeMeta)
    {
        var copy = new Data.Residue
        {
            data = residue.data,
            serial = residue.serial,
            name = residue.name,
            ss = residue.ss,
            antibodyRegion = residue.antibodyRegion,
        };
        if (includeMeta) copy.meta.Copy(residue.meta);
        return copy;
    }

    /// <summary>A copy without bonds and atom types.</summary>
    public static Data.Atom ShallowCopy(Data.Atom atom, bool includeMeta, bool includeConformer)
    {
        var copy = new Data.Atom(atom.element)
        {
            serial = atom.serial,
            name = atom.name,
            alts = atom.alts,
            isHet = atom.isHet,
            occupancy = atom.occupancy,
            bfactor = atom.bfactor,
            formalCharge = atom.formalCharge,
            partialCharge = atom.partialCharge,
            acceptor = atom.acceptor,
            donor = atom.donor,
        };
        // An atom outside a molecule is reduced to conformer 0.
        copy.SetSciencePosition(includeConformer || atom.conformer == null
            ? atom.GetSciencePosition()
            : atom.conformer.GetSciencePositions()[GetCurrent(atom.residue?.chain?.molecule)]);
        if (includeConformer && atom.conformer != null) copy.conformer = new(atom.conformer);
        if (includeMeta && atom.hasMeta) copy.meta.Copy(atom.meta);
        return copy;
    }

    /// <summary>A copy that joins the given atoms.</summary>
    public static Data.Bond ShallowCopy(Data.Bond bond, Data.Atom atom1, Data.Atom atom2, bool includeMeta, bool includeConformer)
    {
        // Orders are stored as bytes of the bond's kind, so the cast turns them back. The index
        // comes from the bond's residue, and is 0 for a bond without one.
        var copy = new Data.Bond(atom1, atom2)
        {
            kind = includeConformer || bond.conformer == null
                ? bond.kind
                : (Data.Bond.Kind)bond.conformer.GetOrders()[GetCurrent(bond.residue?.chain?.molecule)],
        };
        if (includeConformer && bond.conformer != null) copy.conformer = new(bond.conformer);
        if (includeMeta && bond.hasMeta) copy.meta.Copy(bond.meta);
        return copy;
    }
}
