namespace Kestrune.Manager;

/// <summary>
/// Saves at the end of every frame. It finds the records that have changed by itself and commits them together with the
/// preferences, so the disk always holds the state of one frame. No feature has to ask for a save.
/// </summary>
public sealed class AutoSave(ProgressManager progress, SaveFiles files, FileWriter writer, FrameLoop frames, ApplicationPauseManager pauseManager)
    : IInitializable, ILateDisposable
{
    private readonly Dictionary<string, (object Record, ChangeDetector Detector)> _watched = [];

    /// <summary>A record cannot be serialized, so nothing reaches the disk.</summary>
    public bool IsFailing { get; private set; }

    public void Initialize()
    {
        frames.FrameEndedEvent += Commit;
        pauseManager.SaveEvent += Flush;
    }

    public void LateDispose()
    {
        frames.FrameEndedEvent -= Commit;
        pauseManager.SaveEvent -= Flush;
        Flush();
    }

    /// <summary>Commits now and waits for the disk.</summary>
    public void Flush()
    {
        Commit();
        writer.Flush();
    }

    /// <summary>Adds the records that have changed to the next commit.</summary>
    public void RequestChanged()
    {
        foreach (var (name, record) in progress.GetSavedRecords())
        {
            if (!_watched.TryGetValue(name, out var watched) || watched.Record != record)
                _watched[name] = watched = (record, new());
            if (watched.Detector.HasChanged(record))
                files.Save(record, name);
        }
    }

    private void Commit()
    {
        // A load can take several frames. Until it is complete, the old state on the disk stays whole.
        if (progress.IsLoading)
            return;

        try
        {
            RequestChanged();
            files.Commit();
            IsFailing = false;
        }
        catch (Exception error)
        {
            // Tried again in every frame, but logged once.
            if (!IsFailing)
                Log.Error("The progress could not be saved", error);
            IsFailing = true;
            _watched.Clear();
        }
    }
}
