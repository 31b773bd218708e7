namespace Ombrix.Serialization.CrossSerializer;

/// <summary>The kinds of side object that the serializers of one message can share.</summary>
public enum ESerializationPayload
{
    /// <summary>The plug-in protocol's map from a key (int64) to the atom that bare references name.</summary>
    Atom,
    COUNT
}
