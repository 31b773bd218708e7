namespace Ombrix.Core.Collections;

/// <summary>Something that counts its changes. Watchers keep the last version seen and compare once a frame.</summary>
public interface IReactive
{
    int GetVersion();

    /// <summary>Records a change, so that watchers look again.</summary>
    void SaveChanges();
}

public interface IReactiveCollection : IReactive
{
    int Count { get; }
}

/// <summary>A watched collection whose items are read without knowing their type, as a grid does.</summary>
public interface IReactiveObjectCollection : IReactiveCollection
{
    object? GetObject(int index);
}
