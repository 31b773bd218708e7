/*
 * Starts the window and world, loads the welcome scene, takes one step to time the first picture,
 * then runs until the world quits. Returns 0 after a normal end and 1 when a PlatformException
 * stops it.
 */
using System.Runtime.InteropServices;
using Ombrix.Desktop;
using Ombrix.Product;

try
{
    using var window = new Window("Ombrix");
    using var world = new World();
    world.OwnProcess();
    world.DrawOn(window);

    // Logging out or closing the terminal ends the program like closing its window does: settings and logs get written.
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);

    CommandListener.Answer = CommandParser.Parse;
    world.AddScene(Welcome.Name, Welcome.Build);
    world.LoadScene(Welcome.Name);
    world.Step();
    using (var process = System.Diagnostics.Process.GetCurrentProcess())
        Logs.debugOnChannel("Ombrix.Core", $"First picture after {(DateTime.Now - process.StartTime).TotalSeconds:0.00} s");
    world.Run();
    return 0;

    void Quit(PosixSignalContext signal)
    {
        // Cancelling the signal's default action keeps the process alive so that Run can return
        // and the using variables are disposed. The handler runs off the main thread, hence the
        // hand-over of Quit.
        signal.Cancel = true;
        Async.runInMain(world.Quit);
    }
}
catch (PlatformException error)
{
    Console.Error.WriteLine($"Ombrix can't start. {error.Message}");
    return 1;
}
