/*
 * Runs random scene changes, from outside and from inside the hooks, and checks that no
 * component's life gets out of order. Chaos picks the changes from a seed and keeps what was made;
 * Living is a small state machine that throws when a hook comes at the wrong stage. The world
 * reports such exceptions as messages, which the test gathers along with its own checks after
 * every step. A run passes with no message at all, and the seed in the failure text repeats it.
 */
namespace Scenic.Tests;

/// <summary>Hooks that make, move, switch and destroy things at random, while each component watches over its own life.</summary>
public sealed class HookFuzzTests
{
    private sealed class Chaos(int seed)
    {
        public readonly Random Random = new(seed);
        public readonly List<SceneObject> Things = [];
        public readonly List<Living> Living = [];
        /// <summary>
        /// Counts nested calls of Act. Above 3 nothing happens, so a chain of hooks ends after four
        /// levels at most.
        /// </summary>
        public int Depth;

        /// <summary>Does something to the scene; hooks do it too, so one thing leads to another for a while.</summary>
        public void Act()
        {
            if (Depth > 3 || Random.Next(3) == 0) return;
            Depth++;
            var thing = Any();
            switch (Random.Next(12))
            {
                case 0 or 1 or 2:
                    // One in three new things becomes a root, and one in four starts inactive, so
                    // components that sleep or never wake occur as well.
                    var made = new SceneObject("thing", Random.Next(3) == 0 ? null : thing, active: Random.Next(4) != 0);
                    Things.Add(made);
                    Add(made);
                    break;
                case 3: if (thing != null) Add(thing); break;
                case 4 or 5: thing?.SetActive(!thing.ActiveSelf); break;
                case 6: thing?.Destroy(); break;
                case 7: thing?.DestroyNow(); break;
                case 8: Move(thing, Any()); break;
                case 9: AnyLiving()?.Destroy(); break;
                case 10: AnyLiving()?.DestroyNow(); break;
                case 11: if (AnyLiving() is { } one) one.Enabled = !one.Enabled; break;
            }
            Depth--;
        }

        /// <summary>
        /// Destroyed things stay in the list; Alive turns them into null, and the callers then skip
        /// the action or make a root.
        /// </summary>
        private SceneObject? Any() => Things.Count == 0 ? null : Things[Random.Next(Things.Count)].Alive();

        private Living? AnyLiving() => Living.Count == 0 ? null : Living[Random.Next(Living.Count)].Alive();

        private void Add(SceneObject thing)
        {
            if (Random.Next(2) == 0) thing.AddComponent<Living>(c => c.Chaos = this);
            else thing.AddComponent<Eager>(c => c.Chaos = this);
        }

        private static void Move(SceneObject? thing, SceneObject? parent)
        {
            // Walks up from the new parent and gives up if it meets the thing itself, since that
            // move would close a circle.
            for (var above = parent; above != null; above = above.Parent)
                if (above == thing) return;
            thing?.SetParent(parent);
        }
    }

    /// <summary>
    /// In each hook the stage is checked, then changed, and Act comes last: it can call hooks of
    /// this same component again, and they must find the new stage.
    /// </summary>
    private class Living : Component
    {
        private enum Stage { New, Created, On, Off, Destroyed }

        private Stage _stage;
        private bool _hadFirstFrame;
        /// <summary>
        /// Starts at -1, which no frame number equals, so the first frame passes the once-a-frame
        /// check.
        /// </summary>
        private int _lastFrame = -1;

        public Chaos Chaos = null!;

        public bool IsGone => _stage == Stage.Destroyed;

        private void Be(bool isRight, string what)
        {
            if (!isRight) throw new InvalidOperationException($"{what} while {_stage}");
        }

        protected override void OnCreated()
        {
            // Components enter the list on being created, so those that never wake are neither
            // picked by AnyLiving nor checked at the end.
            Chaos.Living.Add(this);
            Be(_stage == Stage.New && Object.IsActive, "created");
            _stage = Stage.Created;
            Chaos.Act();
        }

        protected override void OnEnabled()
        {
            // The pattern covers both stages, and the two conditions after it apply to either.
            Be(_stage is Stage.Created or Stage.Off && Enabled && Object.IsActive, "enabled");
            _stage = Stage.On;
            Chaos.Act();
        }

        protected internal override void OnFirstFrame()
        {
            Be(_stage == Stage.On && !_hadFirstFrame, "first frame");
            _hadFirstFrame = true;
            Chaos.Act();
        }

        protected internal override void OnFrame()
        {
            Be(_stage == Stage.On && _hadFirstFrame && _lastFrame != World.Time.Frame, "frame");
            _lastFrame = World.Time.Frame;
            Chaos.Act();
        }

        protected override void OnDisabled()
        {
            Be(_stage == Stage.On, "disabled");
            _stage = Stage.Off;
            Chaos.Act();
        }

        protected override void OnDestroyed()
        {
            // On is missing on purpose of the rule that a running component must be disabled
            // first; New stands for one that never woke.
            Be(_stage is Stage.New or Stage.Created or Stage.Off, "destroyed");
            _stage = Stage.Destroyed;
            Chaos.Act();
        }
    }

    /// <summary>
    /// Gives the run a second type with its own place in the order, ahead of Living.
    /// </summary>
    [HookOrder(-1)]
    private sealed class Eager : Living;

    [Fact]
    public void Whatever_hooks_do_every_component_lives_one_sound_life()
    {
        for (int seed = 0; seed < 400; seed++)
        {
            using var world = new World();
            using var _ = world.Enter();
            var messages = new List<string>();
            world.Message += message => messages.Add(message.Text);
            var chaos = new Chaos(seed);
            for (int frame = 0; frame < 25; frame++)
            {
                for (int i = 0; i < 4; i++) chaos.Act();
                world.Step();
                // Parent and child must agree: a living thing may not list a destroyed child or
                // one that names another parent.
                if (chaos.Things.Find(thing => !thing.IsDestroyed && thing.Children.Any(child => child.IsDestroyed || child.Parent != thing)) is { } parent)
                    messages.Add($"{parent.Id} keeps a child that is gone");
                foreach (var living in chaos.Living)
                    if (!living.IsDestroyed && living.IsOn != (living.Enabled && living.Object.IsActive)) messages.Add($"{living} is {(living.IsOn ? "on" : "off")}");
            }
            // Act returns at once at this depth, so the last hooks add nothing new while the world
            // ends, and whatever remains is left over by the world itself.
            chaos.Depth = int.MaxValue;                         // calm now
            world.Quit();
            if (chaos.Living.Find(living => !living.IsGone) is { } left) messages.Add($"{left.Id} was never destroyed");
            Assert.True(messages.Count == 0, $"seed {seed}: {string.Join("; ", messages.Take(3))}");
        }
    }
}
