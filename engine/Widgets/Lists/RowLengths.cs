namespace Kestrune.Engine;

/// <summary>
/// The length and start offset of each line of a list. Unmeasured lines use an estimate. Prefix sums are kept in a Fenwick tree, so lookups are O(log
/// n).
/// </summary>
internal sealed class RowLengths
{
    private readonly List<float> _lengths = [];
    private readonly List<bool> _known = [];
    private double[] _sums = [0];
    private bool _sumsValid = true;
    private double _knownTotal;
    private int _knownCount;

    public int Count => _lengths.Count;

    public double Total => Start(Count);

    /// <summary>The average of the measured lines.</summary>
    public float Estimate(float first) => _knownCount > 0 ? (float)(_knownTotal / _knownCount) : first;

    public float this[int index] => _lengths[index];

    public void Set(int index, float length)
    {
        var change = length - _lengths[index];
        if (_known[index])
            _knownTotal += change;
        else
            (_knownTotal, _knownCount) = (_knownTotal + length, _knownCount + 1);
        _known[index] = true;
        _lengths[index] = length;
        if (!_sumsValid || change == 0)
            return;

        for (var i = index + 1; i < _sums.Length; i += i & -i)
            _sums[i] += change;
    }

    public void Insert(int index, int count, float estimate)
    {
        _lengths.InsertRange(index, Enumerable.Repeat(estimate, count));
        _known.InsertRange(index, Enumerable.Repeat(false, count));
        _sumsValid = false;
    }

    public void Remove(int index, int count)
    {
        for (var i = index; i < index + count; i++)
        {
            if (_known[i])
                (_knownTotal, _knownCount) = (_knownTotal - _lengths[i], _knownCount - 1);
        }

        _lengths.RemoveRange(index, count);
        _known.RemoveRange(index, count);
        _sumsValid = false;
    }

    /// <summary>The start offset of a line. Passing the line count gives the total length.</summary>
    public double Start(int index)
    {
        BuildSums();
        var sum = 0.0;
        for (var i = index; i > 0; i -= i & -i)
            sum += _sums[i];
        return sum;
    }

    /// <summary>The index of the line at this offset, clamped to the list.</summary>
    public int At(double place)
    {
        BuildSums();
        var index = 0;
        for (var step = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)_sums.Length); step > 0; step /= 2)
        {
            if (index + step < _sums.Length && _sums[index + step] <= place)
            {
                index += step;
                place -= _sums[index];
            }
        }

        return Math.Clamp(index, 0, Math.Max(0, Count - 1));
    }

    private void BuildSums()
    {
        if (_sumsValid)
            return;

        _sums = new double[_lengths.Count + 1];
        for (var i = 1; i < _sums.Length; i++)
        {
            _sums[i] += _lengths[i - 1];
            var above = i + (i & -i);
            if (above < _sums.Length)
                _sums[above] += _sums[i];
        }

        _sumsValid = true;
    }
}
