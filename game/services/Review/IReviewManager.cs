namespace Kestrune.Manager;

/// <summary>The store's in-app review prompt. The game never learns the rating.</summary>
public interface IReviewManager
{
    /// <summary>Prepares a review, so that it can be shown at once later.</summary>
    Task<ReviewErrorCode> RequestReviewFlow();

    /// <summary>Shows the prepared review. Completes when the player has answered or dismissed it.</summary>
    Task<ReviewErrorCode> LaunchReviewFlow();
}
