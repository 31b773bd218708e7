namespace Ombrix.Molecular.Formats.PDB;

/// <summary>
/// The one character that stands for each chain in a file. The hetero chain of A stands under A again. Longer names take
/// a letter that no other chain needs.
/// </summary>
sealed class ChainLetters
{
    const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-+=_@#$%&*!?<>^~|:;,.";

    readonly Dictionary<string, char> _letterByName = [];

    public ChainLetters(IEnumerable<Data.Chain> chains)
    {
        var free = Alphabet.ToHashSet();
        foreach (string name in chains.Select(SaveSelection.NameInFile).Distinct().OrderBy(name => name.Length > 1))
        {
            char letter = name == "" ? ' ' : name.Length == 1 ? name[0] : name.Concat(Alphabet).FirstOrDefault(free.Contains, name[0]);
            free.Remove(letter);
            _letterByName[name] = letter;
        }
    }

    public char Of(Data.Chain chain) => _letterByName[SaveSelection.NameInFile(chain)];
}
