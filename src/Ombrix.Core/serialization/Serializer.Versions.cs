using System.Threading;

namespace Ombrix.Serialization.CrossSerializer;

// The version registry. It tells what this build can write, so all worlds of the process share it. Peers take a type that
// isn't there for one at version 0: start-up makes every serializer, always in one order, before the first message.
public partial class Serializer
{
    private static readonly Lock s_registering = new();
    private static volatile LocalVersions s_SerializerVersions = new([]);

    /// <summary>The version this build writes of each serializer ID, in the order of registration. Not to be changed.</summary>
    public static Dictionary<string, byte> GetVersionTable() => s_SerializerVersions.ById;

    /// <summary>Every serializer registers itself when it is made.</summary>
    public static void RegisterSerializationVersion(TypeSerializerBase serializer) =>
        RegisterSerializationVersion(serializer.GetID().GetName(), serializer.TypeVersion());

    /// <summary>Registers what peers agree on without a serializer of its own, such as a part of a protocol.</summary>
    public static void RegisterSerializationVersion(string id, byte version)
    {
        lock (s_registering)
        {
            var versions = s_SerializerVersions.ById;
            if (versions.TryGetValue(id, out byte known) && known == version) return;

            // Tables know an ID by its 16-bit hash alone, so two IDs that share one must share their version too.
            foreach (var (other, otherVersion) in versions)
                if (other != id && otherVersion != version && Slot(other) == Slot(id))
                    throw new InvalidOperationException($"The serializers \"{other}\" and \"{id}\" share a hash but not a version; rename the newer one.");

            s_SerializerVersions = new(new(versions) { [id] = version });
        }
    }

    /// <summary>
    /// The versions that this build and a peer both know: of each ID the lower one. IDs that only one side names stay at 0.
    /// </summary>
    public static byte[] GetBestVersionTable(Dictionary<string, byte> otherVersionTable)
    {
        var table = new byte[1 << 16];
        var local = GetVersionTable();
        foreach (var (id, version) in otherVersionTable)
        {
            if (local.TryGetValue(id, out byte ours)) table[Slot(id)] = Math.Min(ours, version);
            else Logs.errorOnChannelNoReport("Serialization", "Received a serializer version for an unknown serializer:", id, "Version:", version);
        }
        return table;
    }

    private static ushort Slot(string id) => new CachedString(id).GetHash16();

    /// <summary>The registry at one moment. A registration replaces it as a whole, so readers need no lock.</summary>
    private sealed class LocalVersions(Dictionary<string, byte> byId)
    {
        private byte[]? _table;

        public Dictionary<string, byte> ById => byId;

        /// <summary>Each ID at its own version; made when the first message needs it.</summary>
        public byte[] Table => _table ??= Build();

        private byte[] Build()
        {
            var table = new byte[1 << 16];
            foreach (var (id, version) in byId) table[Slot(id)] = version;
            return table;
        }
    }
}
