namespace Kestrune.Data.Enums;

/// <summary>Where an action is shown on the chat screen.</summary>
public enum ChatControllerType
{
    /// <summary>Nowhere in the list: it uses the answer panel, or the whole screen.</summary>
    Input = 0,

    /// <summary>As a new item of the list.</summary>
    Chat = 1,

    /// <summary>Attached to the list's last item.</summary>
    LastMessage = 2,
}
