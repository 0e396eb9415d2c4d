namespace Kestrune.Controllers.Popups;

/// <summary>A popup controller that attaches handlers for one showing. See <see cref="BasePopupController{TView}.SubscribePopup"/>.</summary>
public interface ISubscribable
{
    void Subscribe();
}

/// <summary>A popup controller that detaches its handlers when its popup begins to close.</summary>
public interface IUnsubscribable
{
    void Unsubscribe();
}
