using System.Globalization;
using Gallery;
using Scenic;

// Gallery                       opens a window; the arrow keys turn the pages
// Gallery Page                  opens it at that page
// Gallery Page picture.png      renders the page after two seconds of its life, without a window
// Gallery --all folder          does so for every page

const int Width = 1280, Height = 800;

switch (args)
{
    case ["--all", var folder]:
        return Page.All.Count(page => !SavePicture(page, IO.Path.Combine(folder, page.Name + ".png")));
    case [var name, var path] when Find(name) is { } page:
        return SavePicture(page, path) ? 0 : 1;
    case []:
        Show(Page.All[0]);
        return 0;
    case [var name] when Find(name) is { } page:
        Show(page);
        return 0;
    default:
        Console.Error.WriteLine($"Pages: {string.Join(", ", Page.All.Select(page => page.Name))}");
        return 1;
}

static Page? Find(string name) => Page.All.FirstOrDefault(page => page.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

static World MakeWorld(IDrawSurface surface)
{
    var world = new World();
    world.OwnProcess();
    world.DrawOn(surface);
    foreach (var page in Page.All) world.AddScene(page.Name, _ => page.Build());
    return world;
}

// False when the engine had something to complain about.
static bool SavePicture(Page page, string path)
{
    using var surface = new OffscreenSurface(Width, Height);
    using var world = MakeWorld(surface);
    bool isFine = true;
    world.Message += message =>
    {
        isFine = false;
        Console.Error.WriteLine(message.Exception?.ToString() ?? message.Text);
    };
    world.LoadScene(page.Name);
    for (int i = 0; i < 20; i++) world.Step(0.1);
    IO.File.WriteAllBytes(path, world.Graphics!.Screen.Read().EncodePng());
    var cost = world.Graphics.Statistics;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{path}: {cost.DrawCalls} draw calls, {cost.Instances} instances, {world.TimeOf(FrameStep.Render).TotalMilliseconds:0.0} ms"));
    return isFine;
}

static void Show(Page first)
{
    using var window = new Window("Gallery", Width, Height);
    using var world = MakeWorld(window);
    using (world.Enter()) new SceneObject("Pages").AddComponent<PageTurner>().TurnTo(first);
    world.Run();
}
