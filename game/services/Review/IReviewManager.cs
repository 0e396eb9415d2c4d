namespace Kestrune.Manager;

/// <summary>The store's own way to ask players for a review. The store decides how it looks; nobody learns what was answered.</summary>
public interface IReviewManager
{
    /// <summary>Prepares a review, so that it can be shown at once later.</summary>
    Task<ReviewErrorCode> RequestReviewFlow();

    /// <summary>Shows what was prepared. Ends when the player has answered or waved it away.</summary>
    Task<ReviewErrorCode> LaunchReviewFlow();
}
