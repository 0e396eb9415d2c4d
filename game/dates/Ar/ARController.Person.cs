/*
 * Puts the character on the stage and updates them each frame. SetPerson takes the loaded
 * template, ShowHidePerson follows the story's actions, and LateTick turns the stand, then moves
 * the person along with it. In 2D mode a shown character stands at the reset position at once; in
 * AR mode the stand becomes active only when a search has found a place. Both paths share
 * _activePerson, which records what the story wants even while nobody can be seen.
 */
using Kestrune.AR;

namespace Kestrune.Controllers;

/// <summary>The character: coming and going, size, outfit, and turning to the player.</summary>
public sealed partial class ARController : ILateTickable
{
    private const string ShowAction = "show";
    private const string HideAction = "hide";
    private const float ChangeSkinDistance = 0.4f;

    /// <summary>5 radians a second at a fixed step of 0.02 s.</summary>
    private const float TurnRadiansPerFrame = 5 * 0.02f;

    /// <summary>The last character action was "show".</summary>
    private bool _activePerson;
    /// <summary>
    /// The last visibility reported to the view, kept so that the hint changes only when visibility
    /// does.
    /// </summary>
    private bool _isVisiblePerson;

    public ARStand Stand { get; } = new();

    public DateARPerson? Person { get; private set; }

    public bool IsLoadPerson => Person is not null;

    public bool IsShowPersonOnCamera => Person?.IsVisibleCamera == true;

    /// <summary>
    /// A "show" in AR mode updates only the view here. Stand.Active stays as it is, because the end
    /// of a search sets it from _activePerson.
    /// </summary>
    public void SetPerson(SkeletonData template, string characterAction)
    {
        view.AddPerson(Person = new(template));
        Person.SetActiveShadow(IsAR);
        if (characterAction != ShowAction)
            return;

        if (IsAR)
        {
            view.SetActiveUIAR(true);
            view.ActiveMissingPerson(tutorial.isFinish);
        }
        else
        {
            ShowBeforeBackground();
        }

        _activePerson = true;
        view.SetActiveSwitchButton(true);
    }

    public void ShowHidePerson(string characterAction)
    {
        // Every change of face is a "show" as well. It must not start a new search for a guest who is already there.
        if (characterAction == ShowAction && !_activePerson)
            ShowPerson();
        else if (characterAction == HideAction)
            HidePerson();
    }

    /// <summary>The pinch: adds to the character's scale.</summary>
    public void SetScale(float delta)
    {
        if (IsAR && Stand.Active && !IsSearchingTrack)
            Person?.SetScale(delta);
    }

    public void LateTick()
    {
        if (Person is not { } person)
            return;

        var isInRoom = IsAR && !IsSearchingTrack;
        var eye = session.Camera.Position;
        // The comparison with the distance binds first: IsDress is checked against "closer than
        // 0.4". At 0.3 a dressed character changes skin, at 0.5 an undressed one does; in the
        // other two cases nothing happens.
        if (isInRoom && gameDataManager.IsChangeSkinPersonARDate && person.IsDress == Stand.HorizontalDistanceTo(eye) < ChangeSkinDistance)
            person.ChangeSkin();
        if (isInRoom && Stand.Active)
            Stand.TurnTo(eye, TurnRadiansPerFrame);

        // Comes after the turn, so that the person gets this frame's heading, and before the
        // visibility check below.
        person.Follow(Stand, session.Camera, view.Size);
        if (isInRoom && Stand.Active && tutorial.isFinish && person.IsVisibleCamera != _isVisiblePerson)
        {
            _isVisiblePerson = person.IsVisibleCamera;
            view.ActiveMissingPerson(!_isVisiblePerson);
        }
    }

    private void ShowPerson()
    {
        _activePerson = true;
        view.SetActiveSwitchButton(true);
        // During the intimate scene only the flag and the button change; the stage itself is left
        // alone.
        if (_isSexMode)
            return;

        if (!IsAR)
        {
            ShowBeforeBackground();
            return;
        }

        SetRotationPerson();
        // A running search needs no restart: when it ends, it reads _activePerson and activates
        // the stand.
        if (IsSearchingTrack)
            return;

        view.SetActiveUIAR(true);
        if (tutorial.isFinish)
            StartTracking();
    }

    private void SetRotationPerson()
    {
        if (IsLoadPerson)
            Stand.TurnTo(session.Camera.Position);
    }

    private void ShowBeforeBackground()
    {
        Person?.SetDefaultSkin();
        Person?.SetActiveShadow(false);
        Stand.Reset();
        Stand.Active = true;
    }

    private void HidePerson()
    {
        // Cleared before the search stops, so a later "show" counts as new and starts again from
        // ShowPerson.
        _activePerson = Stand.Active = false;
        StopTracking();
        view.SetActiveUIAR(false);
        view.SetActiveSwitchButton(!IsAR);
    }

    private void StepScale(bool up)
    {
        if (IsAR)
            Person?.SetScale(up);
    }
}
