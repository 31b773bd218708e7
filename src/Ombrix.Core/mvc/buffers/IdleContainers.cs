namespace Ombrix.Core.Buffers;

/// <summary>
/// Idle containers, which can't tell how much room they have. They are found by how much they held last, in classes by its square root.
/// </summary>
internal sealed class IdleContainers<TContainer> where TContainer : class
{
    private readonly List<(int Size, Queue<TContainer> Idle)> _classes = [];

    /// <summary>The container whose size fits best, or null when none is idle.</summary>
    public TContainer? Take(int count)
    {
        int wanted = SizeClass(count);
        lock (_classes)
        {
            Queue<TContainer>? best = null;
            int bestDistance = int.MaxValue;
            foreach (var (size, idle) in _classes)
            {
                if (idle.Count == 0) continue;
                int distance = size >= wanted ? size - wanted : 2 * (wanted - size);      // a smaller one may have to grow
                if (distance < bestDistance) (best, bestDistance) = (idle, distance);
            }
            return best?.Dequeue();
        }
    }

    public void Keep(TContainer container, int count)
    {
        int size = SizeClass(count);
        lock (_classes)
        {
            int at = _classes.FindIndex(c => c.Size == size);
            if (at < 0)
            {
                at = _classes.Count;
                _classes.Add((size, []));
            }
            _classes[at].Idle.Enqueue(container);
        }
    }

    private static int SizeClass(int count) => (int)MathF.Sqrt(count);
}
