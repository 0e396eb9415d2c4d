/*
 * Finds the anchor on which the character stands in AR mode. StartTracking drops the old anchor,
 * hides the stand and runs Track, which scans once a frame until a good point turns up or the time
 * runs out. OnAnchorAdded then moves the stand there. The _search field is both the state and the
 * ticket of the running search: replacing or clearing it ends the loop that holds the old one.
 */
using Kestrune.AR;

namespace Kestrune.Controllers;

/// <summary>The search for a place where the character can stand.</summary>
public sealed partial class ARController
{
    private const double TrackSearchTime = 5;

    /// <summary>No anchor is placed in the first second, so that a better point can still turn up.</summary>
    private const double TrackSearchOptimalTime = 1;

    private AnchorSearch? _search;
    private ARAnchor? _anchor;

    public event Action? EventTrackingStarted;

    public event Action? EventTrackingFinished;

    public event Action? EventTrackingObjectPlaced;

    public bool IsSearchingTrack => _search is not null;

    /// <summary>Does nothing while a search runs.</summary>
    public void StartTracking()
    {
        if (IsSearchingTrack || !IsAR)
            return;

        DestroyAnchor();
        Stand.Active = false;
        var search = _search = new();
        view.StartSearch(TrackSearchTime);
        EventTrackingStarted?.Invoke();
        // The loop gets its own search object, so it can tell whether it is still the current one
        // after each wait.
        frames.Run(() => Track(search));
    }

    private async Task Track(AnchorSearch search)
    {
        var camera = session.Camera;
        var start = clock.GameTime;
        while (await frames.Next(_lifetime.Token) && await frames.End(_lifetime.Token) && _search == search)
        {
            search.Scan(camera.Position, camera.Forward);
            var seconds = (clock.GameTime - start).TotalSeconds;
            // A point found at 0.6 s waits until more than 1 s has passed. With no point at 5 s,
            // the anchor goes to a position worked out from the camera instead.
            if (search.BestPoint is { } point && seconds > TrackSearchOptimalTime)
            {
                Log.Info("Find Anchor");
                OnAnchorAdded(session.AddAnchor("ARAnchor", point));
            }
            else if (seconds >= TrackSearchTime)
            {
                Log.Info("Time out. Create user anchor");
                OnAnchorAdded(session.AddAnchor("ARUserAnchor", AnchorSearch.UserAnchorPosition(camera.Position, camera.Forward)));
            }
            else
            {
                continue;
            }

            // Cleared only after the anchor is placed, so handlers of EventTrackingObjectPlaced
            // still see IsSearchingTrack as true, while those of EventTrackingFinished see false.
            _search = null;
            view.StopSearch(IsAR && _activePerson);
            EventTrackingFinished?.Invoke();
            return;
        }
    }

    private void OnPointCloudsChanged(ARPointCloudChange change) => _search?.OnPointCloudsChanged(change);

    private void OnAnchorAdded(ARAnchor anchor)
    {
        _anchor = anchor;
        Stand.Position = anchor.Position;
        Person?.ResetScale();
        // Needs the new position set above, since the heading is worked out from the stand towards
        // the camera.
        SetRotationPerson();
        Stand.Active = _activePerson;

        // Counted as seen, so that the hint appears even if the place is already out of sight.
        _isVisiblePerson = true;
        EventTrackingObjectPlaced?.Invoke();
    }

    /// <summary>
    /// Ends a search without raising EventTrackingFinished; the loop notices the cleared field
    /// after its next wait and places nothing.
    /// </summary>
    private void StopTracking()
    {
        view.StopSearch(false);
        _search = null;
        DestroyAnchor();
    }

    /// <summary>
    /// Does nothing when no anchor is held, so a repeated call is harmless.
    /// </summary>
    private void DestroyAnchor()
    {
        if (_anchor is not null)
            session.RemoveAnchor(_anchor);
        _anchor = null;
    }
}
