namespace Kestrune.Engine;

/// <summary>A text whose &lt;link=terms&gt;...&lt;/link&gt; parts can be tapped.</summary>
public class LinkLabel : Label, IPressable
{
    public bool CanPress => true;

    public event Action<string>? LinkEvent;

    public void OnPress(Vector2 at)
    {
    }

    public void OnRelease(Vector2 at, bool tapped)
    {
        if (tapped && LinkAt(at) is { } link)
            LinkEvent?.Invoke(link);
    }
}
