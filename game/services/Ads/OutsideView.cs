namespace Kestrune.Views;

/// <summary>Something of others that lies over the whole game. It takes the taps and the back key for itself.</summary>
internal abstract class OutsideView : Container
{
    protected OutsideView()
    {
        Name = GetType().Name;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }

    protected abstract void OnBack();

    protected override void OnStart()
    {
        var input = Stage!.Input;
        input.BackTaker = OnBack;
        Lifetime.OnEnd(() => input.BackTaker = null);
    }
}
