namespace Kestrune.Views;

public sealed partial class PlayerLeagueView
{
    /// <summary>The idle rows, shared by the tab and the result popup. It keeps one table's worth and disposes the rest.</summary>
    public sealed class Pool : IInitializable, ILateDisposable
    {
        private const int Capacity = 50;

        private readonly Stack<PlayerLeagueView> _idle = [];

        public void Initialize()
        {
            while (_idle.Count < Capacity)
                _idle.Push(new());
        }

        public void LateDispose()
        {
            while (_idle.TryPop(out var row))
                row.Dispose();
        }

        public PlayerLeagueView Spawn() => _idle.TryPop(out var row) ? row : new();

        public void Despawn(PlayerLeagueView row)
        {
            if (row.Disposed || _idle.Count >= Capacity)
            {
                row.Dispose();
                return;
            }

            row.Parent?.Remove(row);
            _idle.Push(row);
        }
    }
}
