/*
 * Keeps a line of text with a caret and a selection, and edits it from keyboard, clipboard and
 * pointer. While the field is selected and interactable, OnFrame hands the input to Edit, which
 * works through Replace, Delete and MoveTo. Changes of the text end in the Text setter, which
 * limits it, keeps caret and anchor inside it, redraws and raises Changed. Show carries the state
 * over to label, placeholder, caret bar and highlight; IndexAt goes the other way, from a pointer
 * to an index.
 */
namespace Scenic;

/// <summary>One line of text that the user writes.</summary>
public sealed class TextField : Selectable, IDraggable, ISubmittable
{
    private const char ZeroWidth = '\u200B';                  // gives the caret a place after the last character

    private string _text = "";
    /// <summary>
    /// The selection lies between the two: _anchor stays put while _caret moves, and equal values
    /// mean that nothing is selected. Both count UTF-16 units, from 0 to the length of the text.
    /// </summary>
    private int _caret, _anchor;
    /// <summary>
    /// The blinking is counted from this time, so the caret is visible for the first 0.53 seconds
    /// after an edit.
    /// </summary>
    private double _lastEdit;

    public event Action<string>? Changed;
    public event Action<string>? Submitted;

    public TextRenderer? Label { get; set; }
    public TextRenderer? Placeholder { get; set; }

    /// <summary>A bar below the label.</summary>
    public RectangleTransform? Caret { get; set; }

    /// <summary>A bar behind the label, in a rectangle of the same size.</summary>
    public RectangleTransform? Highlight { get; set; }

    public bool IsPassword { get; set; }
    public int MaxLength { get; set; } = int.MaxValue;

    public string Text
    {
        get => _text;
        set
        {
            // Done before the length is checked, since a line break of two characters becomes a
            // single space.
            value = value.ReplaceLineEndings(" ");
            if (value.Length > MaxLength) value = value[..MaxLength];
            // Setting the same text raises no event, so a handler of Changed may write the value
            // back without an endless loop.
            if (_text == value) return;
            _text = value;
            _caret = Math.Min(_caret, value.Length);
            _anchor = Math.Min(_anchor, value.Length);
            Show();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Where the caret stands: before the character with this index, or after the last one.</summary>
    public int CaretPlace
    {
        get => _caret;
        set
        {
            _caret = _anchor = Math.Clamp(value, 0, _text.Length);
            Show();
        }
    }

    /// <summary>Which characters can be typed and pasted; all when there is no rule.</summary>
    public Func<char, bool>? Accepts { get; set; }

    protected internal override bool UsesArrows => true;

    private (int First, int End) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    public void SelectAll()
    {
        (_anchor, _caret) = (0, _text.Length);
        Show();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        _anchor = _caret = IndexAt(pointer);
        Show();
    }

    public void OnDragStart(PointerEvent pointer) => OnDrag(pointer);

    public void OnDrag(PointerEvent pointer)
    {
        // Only the caret follows the pointer; the anchor stays where OnPointerDown put it, and so
        // the selection grows.
        _caret = IndexAt(pointer);
        Show();
    }

    public void OnDragEnd(PointerEvent pointer) { }

    public void OnSubmit()
    {
        if (IsInteractable) Submitted?.Invoke(_text);
    }

    protected internal override void OnFirstFrame() => Show();

    protected internal override void OnFrame()
    {
        bool edits = IsSelected && IsInteractable;
        if (edits) Edit(World.Input);
        // The caret stays while the user types, and blinks in between.
        Caret?.Object.SetActive(edits && _caret == _anchor && (World.Time.Unscaled - _lastEdit) % 1.06 < 0.53);
    }

    protected override void OnSelect() => Show();

    protected override void OnDeselect()
    {
        _anchor = _caret;
        Show();
    }

    private void Edit(Input input)
    {
        // MoveTo does not redraw, so this snapshot tells at the end whether Show is needed and the
        // blinking starts anew.
        var before = (_text, _caret, _anchor);
        if (input.Text.Length > 0) Replace(input.Text);
        if (input.WasTyped(Key.Backspace)) Delete(-1, Commands(Key.Backspace));
        if (input.WasTyped(Key.Delete)) Delete(1, Commands(Key.Delete));
        // Without Shift, an arrow key drops a selection and goes to its edge instead of taking a
        // step: with 1 to 4 selected, Left leads to 1 and Right to 4.
        if (input.WasTyped(Key.Left)) MoveTo(!Extends(Key.Left) && _caret != _anchor ? Selection.First : Step(-1, Commands(Key.Left)), Extends(Key.Left));
        if (input.WasTyped(Key.Right)) MoveTo(!Extends(Key.Right) && _caret != _anchor ? Selection.End : Step(1, Commands(Key.Right)), Extends(Key.Right));
        if (input.WasTyped(Key.Home)) MoveTo(0, Extends(Key.Home));
        if (input.WasTyped(Key.End)) MoveTo(_text.Length, Extends(Key.End));
        if (input.WasPressed(Key.A) && Commands(Key.A)) SelectAll();
        if (input.WasTyped(Key.V) && Commands(Key.V)) Replace(World.Clipboard);
        bool cuts = input.WasPressed(Key.X) && Commands(Key.X), copies = input.WasPressed(Key.C) && Commands(Key.C);
        // A password never gets to the clipboard from here, and an empty selection leaves the
        // clipboard as it was.
        if ((cuts || copies) && _caret != _anchor && !IsPassword)
        {
            World.Clipboard = _text[Selection.First..Selection.End];
            if (cuts) Replace("");
        }
        if (before == (_text, _caret, _anchor)) return;
        _lastEdit = World.Time.Unscaled;
        Show();

        bool Extends(Key key) => (input.ModifiersWith(key) & KeyModifiers.Shift) != 0;
        bool Commands(Key key) => (input.ModifiersWith(key) & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
    }

    private void MoveTo(int place, bool extends)
    {
        _caret = place;
        if (!extends) _anchor = place;
    }

    private void Replace(string typed)
    {
        if (Accepts != null) typed = string.Concat(typed.Where(Accepts));
        var (first, end) = Selection;
        // The selected characters make room, as they are about to go: with a maximum of 10, a text
        // of 8 and 3 selected, 5 fit. The result is negative when MaxLength was lowered below the
        // present length, hence the Math.Max below.
        int room = MaxLength - (_text.Length - (end - first));
        if (typed.Length > room) typed = typed[..Math.Max(room, 0)];
        string text = string.Concat(_text.AsSpan(0, first), typed, _text.AsSpan(end));
        // Set before Text, because the setter calls Show and Changed, which should already meet
        // the new caret.
        _caret = _anchor = first + typed.Length;
        Text = text;
    }

    private void Delete(int direction, bool word)
    {
        // Without a selection, one step is selected first and then removed like any other. At
        // either end of the text the step goes nowhere, and nothing is deleted.
        if (_caret == _anchor) _anchor = Step(direction, word);
        Replace("");
    }

    // A step never lands within a character of two halves, and a word's step not within a word.
    private int Step(int direction, bool word)
    {
        // The direction must be -1 or 1. By words in "one two", a step left from 7 passes 6 and 5
        // and stops at 4, where a space comes before a letter; a step right from 0 stops at 4 too.
        // Both ends of the text stop it as well.
        int place = _caret;
        do place = Math.Clamp(place + direction, 0, _text.Length);
        while (place > 0 && place < _text.Length && (char.IsLowSurrogate(_text[place]) || (word && !(char.IsWhiteSpace(_text[place - 1]) && !char.IsWhiteSpace(_text[place])))));
        return place;
    }

    private int IndexAt(PointerEvent pointer)
    {
        if (Label == null) return 0;
        float x = pointer.In(Label.Transform).X;
        // Goes right while the pointer is past a character's middle, so a click on the right half
        // puts the caret behind it. Advance is taken as the x of the right edge, not as a width.
        // The search ends at the last character, which is the zero-width one.
        var characters = Label.Layout.Characters;
        int place = 0;
        while (place < characters.Count - 1 && x > (characters[place].Origin + characters[place].Advance) / 2) place++;
        return place < characters.Count ? Math.Min(characters[place].Index, _text.Length) : _text.Length;
    }

    private void Show()
    {
        if (Label == null || IsDestroyed) return;
        // One dot for each UTF-16 unit, so that indices into the label and into _text agree. This
        // comes before the calls of XOf, which measure the layout of the new text.
        Label.Text = (IsPassword ? new string('•', _text.Length) : _text) + ZeroWidth;
        Placeholder?.Object.SetActive(_text.Length == 0 && !IsSelected);

        float caret = XOf(_caret), room = GetComponent<RectangleTransform>()!.Size.X - 20;
        var label = Label.Rectangle;
        // Scrolls just as far as keeps the caret in sight.
        float scrolled = Math.Clamp(label.AnchoredPosition.X, -caret + Start, Math.Max(room - caret + Start, 0)), shift = IsSelected ? Math.Min(scrolled, 0) : 0;
        label.AnchoredPosition = new(shift, label.AnchoredPosition.Y);
        if (Caret != null) Caret.AnchoredPosition = new(caret - Start, 0);
        if (Highlight == null) return;
        var (first, end) = Selection;
        Highlight.Object.SetActive(IsSelected && first != end);
        // The highlight lies behind the label and not below it, so it has to be given the label's
        // shift, which the caret bar inherits.
        Highlight.AnchoredPosition = new(XOf(first) - Start + shift, 0);
        Highlight.OffsetSize = new(XOf(end) - XOf(first), Highlight.OffsetSize.Y);
    }

    private float Start => Label!.Rectangle.Rect.X;

    private float XOf(int index)
    {
        // Takes the first character at or after the index, so an index without a character of its
        // own still finds a place. This relies on characters in rising order of index.
        foreach (var character in Label!.Layout.Characters)
            if (character.Index >= index) return character.Origin;
        return Start;
    }
}
