using System.Collections.ObjectModel;
using System.Collections.Specialized;

namespace Kestrune.Engine;

/// <summary>
/// A virtualised scrolling list. Only visible items have a row; rows are reused and measured when shown. The visible content keeps its position when
/// items around it change, and a list scrolled to the end stays there.
/// </summary>
public class RecyclingList<TItem, TRow> : ScrollView
    where TRow : Node, IRow<TItem>
{
    private const int MaxRounds = 6;

    private readonly RowLengths _lines = new();
    private readonly Stack<TRow> _spare = new();
    private List<Shown> _shown = [];
    private List<Shown> _shownBefore = [];
    private int _columns = 1;
    private float _spacing;
    private float _width;
    private bool _atEnd;
    private bool _placing;
    private bool _replacing;

    public RecyclingList()
    {
        Items.CollectionChanged += OnItemsChanged;
    }

    public required Func<TRow> CreateRow { get; init; }

    public ObservableCollection<TItem> Items { get; } = [];

    /// <summary>Between rows, and between the cells of a row.</summary>
    public float Spacing
    {
        get => _spacing;
        set
        {
            _spacing = value;
            ForgetLengths();
        }
    }

    /// <summary>Items side by side; each gets an equal part of the width.</summary>
    public int Columns
    {
        get => _columns;
        set
        {
            ArgumentOutOfRangeException.ThrowIfLessThan(value, 1);
            _columns = value;
            ForgetLengths();
        }
    }

    /// <summary>The assumed row length until a row has been measured.</summary>
    public float EstimatedLength { get; init; } = 60;

    /// <summary>The rows in view.</summary>
    public IEnumerable<TRow> Rows
    {
        get
        {
            // LINQ over a list of structs cannot be precompiled, and would be compiled in the frame that opens a gallery.
            foreach (var shown in _shown)
                yield return shown.Row;
        }
    }

    private bool IsAtEnd => MaxOffset > 0 && Offset >= MaxOffset - 0.5f;

    /// <summary>Replaces all items.</summary>
    /// <param name="atEnd">Scrolls to the end instead of the start.</param>
    public void SetItems(IEnumerable<TItem> items, bool atEnd = false)
    {
        _replacing = true;
        var all = items.ToArray();
        Items.Clear();
        foreach (var item in all)
            Items.Add(item);
        _replacing = false;

        ForgetLengths();
        Offset = 0;
        if (atEnd)
            ShowEnd();
    }

    /// <summary>Jumps to the last row.</summary>
    public void ShowEnd()
    {
        // The last rows may not be measured yet, so the next layout finds the offset.
        StopMoving();
        _atEnd = true;
        InvalidateLayout();
    }

    public override Tween ScrollToEnd(double seconds) => base.ScrollToEnd(seconds).Then(ShowEnd);

    /// <summary>The row that shows this item, if it is in view.</summary>
    public TRow? FindRow(TItem item) => _shown.Find(shown => Same(shown.Item, item)).Row;

    /// <summary>Rebinds the item's row, if it is visible.</summary>
    public void Refresh(TItem item) => FindRow(item)?.Show(item);

    /// <param name="place">Where the row ends up: 0 at the start of the viewport, 1 at its end.</param>
    public Tween ScrollTo(TItem item, double seconds, float place = 0.5f)
    {
        var index = Items.IndexOf(item);
        if (index < 0)
            throw new ArgumentException($"The list does not contain {item}.", nameof(item));

        return ScrollTo(() =>
        {
            var line = Math.Min(index / _columns, _lines.Count - 1);
            return (float)_lines.Start(line) + Padding.Start.Y - (ViewLength - _lines[line] + _spacing) * place;
        }, seconds);
    }

    protected override Vector2 Measure(Vector2 room) =>
        Vector2.Min(room, new Vector2(room.X, (float)_lines.Total + Padding.Sum.Y));

    protected internal override void Arrange()
    {
        // A new width changes how texts wrap, so all rows need measuring again.
        if (_width != Size.X)
        {
            _width = Size.X;
            ForgetLengths();
        }

        PlaceContent();
        PlaceFloating();
    }

    protected override void OnScroll()
    {
        if (_placing)
            return;

        _atEnd = false;
        base.OnScroll();
        _atEnd = IsAtEnd;
    }

    protected override void PlaceContent()
    {
        if (_placing || Size.X <= 0)
            return;

        _placing = true;
        var atEnd = _atEnd;
        for (var round = 0; round < MaxRounds; round++)
        {
            ChangeContentLength(FindLength());
            if (atEnd && !Moving)
                Offset = MaxOffset;
            if (!ShowRows())
                break;
        }

        PlaceRows();
        _placing = false;
    }

    protected override void OnDispose()
    {
        // Pooled rows are children too and have already been disposed.
        Items.CollectionChanged -= OnItemsChanged;
        base.OnDispose();
    }

    private static bool Same(TItem a, TItem b) => EqualityComparer<TItem>.Default.Equals(a, b);

    private float FindLength() => (float)_lines.Total - (_lines.Count > 0 ? _spacing : 0) + Padding.Sum.Y;

    /// <summary>Binds and measures a row for every visible item. Returns true if any length changed.</summary>
    private bool ShowRows()
    {
        (_shown, _shownBefore) = (_shownBefore, _shown);
        _shown.Clear();
        var changed = false;
        var view = Offset - Padding.Start.Y;

        if (_lines.Count > 0)
        {
            var line = _lines.At(Math.Max(0, view));
            var start = _lines.Start(line);
            for (; line < _lines.Count && start < view + ViewLength; line++)
            {
                var length = ShowLine(line) + _spacing;
                var before = _lines[line];
                if (Math.Abs(length - before) > 0.01f)
                {
                    _lines.Set(line, length);
                    changed = true;

                    // The row starts before the viewport: shift the offset, so that the visible content does not move.
                    if (start < view - 0.5f)
                    {
                        ShiftOffset(length - before);
                        view += length - before;
                    }
                }

                start += length;
            }
        }

        foreach (var left in _shownBefore)
        {
            left.Row.Hide();
            left.Row.Active = false;
            _spare.Push(left.Row);
        }

        _shownBefore.Clear();
        return changed;
    }

    /// <summary>Binds the cells of a line and returns the length of the longest.</summary>
    private float ShowLine(int line)
    {
        var longest = 0f;
        var room = CellRoom();
        for (var index = line * _columns; index < Math.Min(Items.Count, (line + 1) * _columns); index++)
        {
            var row = RowFor(index);
            var size = SizeOf(row, room);
            longest = Math.Max(longest, (size + row.Margin.Sum).Y);
            _shown.Add(new(index, Items[index], row, size));
        }

        return longest;
    }

    private TRow RowFor(int index)
    {
        var item = Items[index];
        for (var i = 0; i < _shownBefore.Count; i++)
        {
            if (!Same(_shownBefore[i].Item, item))
                continue;

            var known = _shownBefore[i].Row;
            _shownBefore.RemoveAt(i);
            return known;
        }

        if (!_spare.TryPop(out var row))
        {
            row = CreateRow();
            row.CacheAsPicture = true;
            Add(row);
        }

        row.Active = true;
        row.Show(item);
        return row;
    }

    private Vector2 CellRoom()
    {
        var width = Size.X - Padding.Sum.X;
        return new Vector2(Math.Max(0, (width - _spacing * (_columns - 1)) / _columns), float.PositiveInfinity);
    }

    private void PlaceRows()
    {
        var offset = ToPixels(Offset);
        var room = CellRoom().X;
        foreach (var shown in _shown)
        {
            var row = shown.Row;
            var start = (float)(_lines.Start(shown.Index / _columns) - offset);
            var free = room - row.Margin.Sum.X;
            var left = shown.Index % _columns * (room + _spacing) + free * row.Anchor.Parent.X - shown.Size.X * row.Anchor.Own.X;
            row.Place(Padding.Start + row.Margin.Start + new Vector2(left, start), shown.Size);
        }
    }

    private void OnItemsChanged(object? sender, NotifyCollectionChangedEventArgs change)
    {
        if (_replacing)
            return;

        // Appending does not scroll: the caller decides whether to follow.
        _atEnd = false;
        var inserted = change.Action == NotifyCollectionChangedAction.Add;
        if (_columns > 1 || (!inserted && change.Action != NotifyCollectionChangedAction.Remove))
        {
            ForgetLengths();
            return;
        }

        var index = inserted ? change.NewStartingIndex : change.OldStartingIndex;
        var count = inserted ? change.NewItems!.Count : change.OldItems!.Count;
        var beforeView = _lines.Count > 0 && _lines.Start(index) < Offset - Padding.Start.Y - 0.5f;
        var total = _lines.Total;
        if (inserted)
            _lines.Insert(index, count, _lines.Estimate(EstimatedLength));
        else
            _lines.Remove(index, count);

        if (beforeView)
            ShiftOffset((float)(_lines.Total - total));
        InvalidateLayout();
    }

    private void ForgetLengths()
    {
        var estimate = _lines.Estimate(EstimatedLength);
        _lines.Remove(0, _lines.Count);
        _lines.Insert(0, (Items.Count + _columns - 1) / _columns, estimate);
        InvalidateLayout();
    }

    private readonly record struct Shown(int Index, TItem Item, TRow Row, Vector2 Size);
}
