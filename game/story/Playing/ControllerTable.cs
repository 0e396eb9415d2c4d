using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>Maps action classes to the controller classes that play them.</summary>
/// <typeparam name="TBase">The base class of all controllers in the table.</typeparam>
public sealed class ControllerTable<TBase> where TBase : BaseChatActionController
{
    private readonly Dictionary<Type, Type> _rows = [];

    /// <summary>The scene's installer registers these with <see cref="Bindings.AddMany"/>.</summary>
    public IEnumerable<Type> ControllerTypes => _rows.Values.Distinct();

    /// <summary>Throws when the action class has a row already.</summary>
    public ControllerTable<TBase> Add<TAction, TController>() where TAction : ChatAction where TController : TBase
    {
        _rows.Add(typeof(TAction), typeof(TController));
        return this;
    }

    /// <summary>By the exact class: a subclass of a listed action needs its own row.</summary>
    public Type? Find(ChatAction action) => _rows.GetValueOrDefault(action.GetType());
}
