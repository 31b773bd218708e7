using System.Threading;

namespace Ombrix.Serialization.CrossSerializer;

// The version registry. It tells what this build can write, so all worlds of the process share it. Peers take a type that
// isn't there for one at version 0: start-up makes every serializer, always in one order, before the first message.
public partial class Serializer
{
    // A damaged or hostile table can name millions.
    private const int MostUnknownLogged = 100;

    private static readonly Lock s_registering = new();
    private static volatile Dictionary<string, byte> s_SerializerVersions = [];

    // The same by ID hash. A serializer sets its entry when it is made, so even a message that is under way has it before it is used.
    private static readonly byte[] s_CurrentVersionTable = new byte[1 << 16];

    /// <summary>
    /// The version this build writes of each serializer ID, in the order of registration. Not to be changed:
    /// a registration replaces it as a whole, so that readers need no lock.
    /// </summary>
    public static Dictionary<string, byte> GetVersionTable() => s_SerializerVersions;

    /// <summary>Every serializer registers itself when it is made.</summary>
    public static void RegisterSerializationVersion(TypeSerializerBase serializer) =>
        RegisterSerializationVersion(serializer.GetID().GetName(), serializer.TypeVersion());

    /// <summary>Registers what peers agree on without a serializer of its own, such as a part of a protocol.</summary>
    public static void RegisterSerializationVersion(string id, byte version)
    {
        lock (s_registering)
        {
            var versions = s_SerializerVersions;
            if (versions.TryGetValue(id, out byte known) && known == version) return;

            // Tables know an ID by its 16-bit hash alone, so two IDs that share one must share their version too.
            foreach (var (other, otherVersion) in versions)
                if (other != id && otherVersion != version && Slot(other) == Slot(id))
                    throw new InvalidOperationException($"The serializers \"{other}\" and \"{id}\" share a hash but not a version; rename the newer one.");

            s_CurrentVersionTable[Slot(id)] = version;
            s_SerializerVersions = new(versions) { [id] = version };
        }
    }

    /// <summary>
    /// The versions that this build and a peer both know: of each ID the lower one. IDs that only one side names stay at 0.
    /// </summary>
    public static byte[] GetBestVersionTable(Dictionary<string, byte> otherVersionTable)
    {
        var table = new byte[1 << 16];
        var local = GetVersionTable();
        int unknown = 0;
        foreach (var (id, version) in otherVersionTable)
        {
            if (local.TryGetValue(id, out byte ours)) table[Slot(id)] = Math.Min(ours, version);
            else if (++unknown <= MostUnknownLogged) Logs.errorOnChannelNoReport("Serialization", "Received a serializer version for an unknown serializer:", id, "Version:", version);
        }
        return table;
    }

    private static ushort Slot(string id) => new CachedString(id).GetHash16();
}
