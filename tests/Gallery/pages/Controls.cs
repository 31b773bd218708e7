/*
 * Builds a panel with one control of each kind above a scene with a ball, and ties some of them to
 * the ball and to a label. The local function Place stacks the controls from top to bottom through
 * the shared variable y, so the order of the calls is the order on the screen.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>Controls on the screen, before a scene: buttons, switches, sliders, lists and text fields.</summary>
sealed class Controls : Page
{
    public override int Place => 40;

    public override void Build()
    {
        AddCamera(new(0, 1, -6), new(0, 0.3f, 0));
        var ball = Add(Primitives.Sphere, new(1.2f, 0.3f, 0), new Material("Lit"), new Color32(30, 176, 156));
        ball.Transform.LocalScale = new(2);

        var canvas = ScreenKit.Canvas("Controls");
        var panel = ScreenKit.Panel(canvas.Object).Pin(new(0, 1), new(320, 500), new(24, -24)).Object;
        // Ten controls with their gaps bring the lower edge of the last one to -486, within the
        // panel's height of 500.
        float y = -20;
        Place(ScreenKit.Label(panel, "Atoms", size: 20), 30);
        var label = ScreenKit.Label(panel, "Nothing clicked yet");
        Place(label, 20);
        int clicks = 0;
        Place(ScreenKit.Button(panel, "Open…", () => label.Text = $"Clicked {++clicks} times"), 34);
        Place(ScreenKit.Button(panel, "Unusable", () => { }), 34).IsInteractable = false;
        Place(ScreenKit.Toggle(panel, "Show the ball", true, on => ball.Enabled = on), 26);
        // The starting value 2 matches the scale given to the ball above.
        Place(ScreenKit.Slider(panel, "Size", 0.5f, 3, 2, size => ball.Transform.LocalScale = new(size)), 26);
        // The index picks from the array, so names and colours must agree in order and number; the
        // first is the ball's own colour.
        Place(ScreenKit.DropDown(panel, "Colour", ["Teal", "Amber", "Rose"], 0, i => ball.Color = new Color32[] { new(30, 176, 156), new(240, 170, 50), new(220, 80, 110) }[i]), 34);
        Place(ScreenKit.TextField(panel, "Search the Protein Data Bank", "", text => label.Text = text), 34);
        Place(ScreenKit.TextField(panel, "Name", "Rhodopsin", _ => { }), 34);

        var area = ScreenKit.Rectangle(panel, "Scrolled");
        var view = area.Object.AddComponent<ScrollView>();
        Place(area, 86);
        view.Content = ScreenKit.Rectangle(area.Object, "Content").Pin(new(0, 1), new(280, 300));
        // The last button starts at -270 and is 28 high, so the ten just fit into the content's
        // 300.
        for (int i = 0; i < 10; i++)
            ScreenKit.Button(view.Content.Object, $"Chain {(char)('A' + i)}", () => { }).GetComponent<RectangleTransform>()!.Pin(new(0, 1), new(280, 28), new(0, -30 * i));

        T Place<T>(T control, float height) where T : Component
        {
            control.GetComponent<RectangleTransform>()!.Pin(new(0, 1), new(280, height), new(20, y));
            y -= height + 12;
            return control;
        }
    }
}
