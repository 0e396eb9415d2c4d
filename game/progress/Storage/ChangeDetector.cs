namespace Kestrune.Manager;

/// <summary>
/// Tells whether a record has changed since the last call. It keeps a flat list of all saved values and compares them in place,
/// without serializing or allocating, so it can run in every frame. <see cref="RecordWalker"/> supplies the values.
/// </summary>
public sealed class ChangeDetector
{
    private long[] _numbers = new long[64];
    private object?[] _objects = new object?[64];
    private int _numberCount;
    private int _objectCount;
    private bool _hasChanged;

    /// <summary>True at the first call.</summary>
    public bool HasChanged(object record)
    {
        (_numberCount, _objectCount, _hasChanged) = (0, 0, false);
        RecordWalker.Walk(record, this);
        return _hasChanged;
    }

    internal void CompareNumber(long value)
    {
        if (_numberCount == _numbers.Length)
            Array.Resize(ref _numbers, _numberCount * 2);

        _hasChanged |= _numbers[_numberCount] != value;
        _numbers[_numberCount++] = value;
    }

    /// <summary>For immutable values only: strings, types, boxed values.</summary>
    internal void CompareObject(object? value)
    {
        if (_objectCount == _objects.Length)
            Array.Resize(ref _objects, _objectCount * 2);

        if (!Equals(_objects[_objectCount], value))
        {
            _objects[_objectCount] = value;
            _hasChanged = true;
        }

        _objectCount++;
    }
}
