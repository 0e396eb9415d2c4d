using Autofac;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>
/// Creates the controller for an action. A subclass only supplies the table. Controllers take the action as a
/// <see cref="ChatAction"/> constructor parameter; the scene's container supplies the others.
/// </summary>
public abstract class ActionControllerFactory<TController>(ILifetimeScope container, ControllerTable<TController> table)
    where TController : BaseChatActionController
{
    /// <summary>A new, initialised controller, or null when the table has no row for the action.</summary>
    public TController? Create(ChatAction action)
    {
        if (table.Find(action) is not { } type)
            return null;

        var controller = (TController)container.Resolve(type, new TypedParameter(typeof(ChatAction), action));
        controller.Initialize();
        return controller;
    }
}
