using System.Threading;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>Reads whole buffers of the older format: one value that tells its own type. What follows it is ignored.</summary>
public static class LegacySerializer
{
    private static readonly Lock s_lock = new();
    private static readonly List<Action<LegacyTypes>> s_subsystems = [StandardLegacyTypes.AddTo];
    private static volatile LegacyTypes? s_types;

    /// <summary>Start-up names here what adds each subsystem's readers. It runs when the next old buffer is read.</summary>
    public static void Register(Action<LegacyTypes> addReaders)
    {
        lock (s_lock)
        {
            if (s_subsystems.Contains(addReaders)) return; // a second world starts in this process
            s_subsystems.Add(addReaders);
            s_types = null;
        }
    }

    public static T? Deserialize<T>(byte[] data) => new Legacy.ContextDeserialization(data, s_types ?? MakeTypes()).ReadGeneric<T>();

    private static LegacyTypes MakeTypes()
    {
        var types = new LegacyTypes();
        lock (s_lock)
        {
            foreach (var addReaders in s_subsystems) addReaders(types);
            return s_types = types;
        }
    }
}
