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

    protected override void OnActiveChanged(bool active)
    {
        if (Stage is not null)
            Stage.Input.BackTaker = active ? OnBack : null;
    }
}
