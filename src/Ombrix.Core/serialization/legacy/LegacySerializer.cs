using System.Threading;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>Reads whole buffers of the older format: one value that tells its own type. What follows it is ignored.</summary>
public static class LegacySerializer
{
    private static readonly Lock s_lock = new();
    private static readonly List<Action<LegacyTypes>> s_subsystems = [StandardLegacyTypes.AddTo];
    private static readonly Lazy<LegacyTypes> s_types = new(MakeTypes);

    /// <summary>
    /// Start-up names here what adds each subsystem's readers. It runs when the first old buffer is read;
    /// from then on the readers are fixed and every thread uses them.
    /// </summary>
    public static void Register(Action<LegacyTypes> addReaders)
    {
        lock (s_lock)
        {
            if (s_subsystems.Contains(addReaders)) return; // a second world starts in this process
            if (s_types.IsValueCreated) throw new InvalidOperationException("Legacy readers must be registered before the first legacy read.");
            s_subsystems.Add(addReaders);
        }
    }

    public static T? Deserialize<T>(byte[] data) => new Legacy.ContextDeserialization(data, s_types.Value).ReadGeneric<T>();

    private static LegacyTypes MakeTypes()
    {
        var types = new LegacyTypes();
        lock (s_lock)
            foreach (var addReaders in s_subsystems) addReaders(types);
        return types;
    }
}
