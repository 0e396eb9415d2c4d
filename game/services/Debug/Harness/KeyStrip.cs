namespace Kestrune.DebugTools;

/// <summary>The dark strip of a harness, with one key for each kind of action.</summary>
internal sealed class KeyStrip : Box
{
    private const int Columns = 4;
    private const float Rim = 8;

    public KeyStrip(params (string Caption, Action OnTap)[] keys)
    {
        var rows = (keys.Length + Columns - 1) / Columns;
        Width = Length.Fill;
        Height = (rows * (DebugKey.KeyHeight + DebugKey.Gap)) - DebugKey.Gap + (Rim * 2);
        Color = Colors.Night;
        Solid = true;

        var grid = DebugKey.Grid(Columns, [.. keys.Select(static key => new DebugKey(key.Caption, key.OnTap) { Ink = Colors.Paper, Paper = Colors.Paper.WithAlpha(0x2A) })]);
        grid.Margin = new(Rim);
        Children = [grid];
    }
}
