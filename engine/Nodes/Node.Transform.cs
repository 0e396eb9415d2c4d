namespace Kestrune.Engine;

/// <summary>The render transform, applied on top of layout. It never triggers a layout, so it is cheap to animate.</summary>
public abstract partial class Node
{
    private Vector2 _position;
    private Vector2 _pivot = new(0.5f);
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private bool _localValid;
    private Matrix3x2 _local = Matrix3x2.Identity;

    /// <summary>The offset from the layout position.</summary>
    public Vector2 Position
    {
        get => _position;
        set => ChangePlace(ref _position, value);
    }

    /// <summary>The origin of scale and rotation, from 0 to 1 from the top left.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => ChangePlace(ref _pivot, value);
    }

    /// <summary>A negative value mirrors the node.</summary>
    public Vector2 Scale
    {
        get => _scale;
        set => ChangePlace(ref _scale, value);
    }

    /// <summary>In degrees, clockwise. May exceed 360.</summary>
    public float Rotation
    {
        get => _rotation;
        set => ChangePlace(ref _rotation, value);
    }

    /// <summary>The matrix from local units to the parent's.</summary>
    internal Matrix3x2 Local
    {
        get
        {
            if (_localValid)
                return _local;

            var start = _slot + _position;
            if (IsTurned)
            {
                var pivot = _size * _pivot;
                _local = Matrix3x2.CreateTranslation(-pivot)
                    * Matrix3x2.CreateScale(_scale)
                    * Matrix3x2.CreateRotation(_rotation * (MathF.PI / 180))
                    * Matrix3x2.CreateTranslation(start + pivot);
            }
            else
            {
                _local = Matrix3x2.CreateTranslation(start);
            }

            _localValid = true;
            return _local;
        }
    }

    private protected bool IsTurned => _scale != Vector2.One || _rotation != 0;

    /// <summary>Converts a local point (origin at the top left) to the canvas that scenes, header and popups share.</summary>
    public Vector2 ToCanvas(Vector2 point) => Vector2.Transform(point, CanvasMatrix());

    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(CanvasMatrix(), out var inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    /// <summary>The bounding box in canvas units.</summary>
    public SKRect CanvasRect => CanvasMatrix().Map(SKRect.Create(_size.X, _size.Y));

    internal Matrix3x2 CanvasMatrix()
    {
        var matrix = Local;
        for (Node? node = Parent; node is not null; node = node.Parent)
            matrix *= node.Local;
        return matrix;
    }

    private void ChangePlace<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;

        ReportChange(content: false);
        field = value;
        ForgetPlace();
    }

    private void ForgetPlace()
    {
        _localValid = false;
        Parent?.ForgetBounds();
    }
}
