namespace Kestrune.Controllers;

/// <summary>
/// A feature's part of the menu's start; bind it in <see cref="Feature.MainScene"/>. Steps run one after the other, once for each menu,
/// when the progress is loaded, the tutorial is over and the first page is open, and before the daily reward and the holiday event are offered.
/// </summary>
public interface IMenuStartStep
{
    /// <summary>The start-up sequence awaits this, so run long waits in a separate task.</summary>
    /// <param name="stop">Cancelled when the menu is unloaded.</param>
    Task RunAtMenuStart(CancellationToken stop);
}
