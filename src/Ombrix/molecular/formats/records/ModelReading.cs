namespace Ombrix.Molecular.Formats;

/// <summary>
/// Tells the models of a PDB-like file apart, and the chains that the file leaves without a name: such a chain ends
/// at a TER record, with its segment or where the residue numbers go down.
/// </summary>
sealed class ModelReading
{
    bool _isBetweenModels;
    int _chain, _highestResidue;
    string? _segment;

    /// <summary>The models begun so far. An END record begins another one, which stays empty at the end of a file.</summary>
    public int ModelCount { get; private set; }

    /// <summary>Follows the records that bound models and chains. Returns whether atoms in this place belong to a model.</summary>
    public bool Follow(ReadOnlySpan<char> recordType)
    {
        if (recordType is "MODEL" or "END")
        {
            ModelCount++;
            _isBetweenModels = false;
            StartChain(0);
        }
        else if (recordType is "ENDMDL") _isBetweenModels = true;
        else if (recordType is "TER" && !_isBetweenModels) StartChain(_chain + 1);
        return !_isBetweenModels;
    }

    /// <summary>The number of the model that the next atom belongs to, from 1 on.</summary>
    public int ModelOfAtom() => ModelCount = Math.Max(ModelCount, 1);

    /// <summary>The position among the model's unnamed chains, from 0 on, of an atom in this residue.</summary>
    public int ChainOfAtom(int residueNumber, string segment = "")
    {
        if (residueNumber < _highestResidue || (_segment ?? segment) != segment) StartChain(_chain + 1);
        _segment = segment;
        _highestResidue = Math.Max(_highestResidue, residueNumber);
        return _chain;
    }

    void StartChain(int chain)
    {
        _chain = chain;
        _highestResidue = 0;
        _segment = null;
    }
}
