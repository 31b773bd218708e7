using Scenic;

namespace Gallery;

/// <summary>Leads through the pages with the arrow keys, unless a control on the page has use for them.</summary>
sealed class PageTurner : Component
{
    private int _shown;

    public void TurnTo(Page page)
    {
        _shown = Page.All.ToList().IndexOf(page);
        World.LoadScene(page.Name);
        World.Window!.Title = $"{page.Name} · {_shown + 1} of {Page.All.Count}";
    }

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnFrame()
    {
        if (World.Screen.Selected != null) return;
        int step = (World.Input.WasTyped(Key.Right) ? 1 : 0) - (World.Input.WasTyped(Key.Left) ? 1 : 0);
        if (step != 0) TurnTo(Page.All[(_shown + step + Page.All.Count) % Page.All.Count]);
    }
}
