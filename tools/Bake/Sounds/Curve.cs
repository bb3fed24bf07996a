namespace Zindlewood.Bake.Sounds;

/// <summary>A pitch or colour that glides evenly through its points while a sound lasts, written "300>600>400" or "C5>E5".</summary>
sealed class Curve(float[] points)
{
    public float First => points[0];
    public float Highest => points.Max();

    public Curve Times(float factor) => factor == 1 ? this : new([.. points.Select(point => point * factor)]);

    /// <summary>Spreads the points over the values; the ear hears equal ratios as equal steps.</summary>
    public float[] Spread(int count)
    {
        var values = new float[count];
        if (points.Length == 1)
        {
            Array.Fill(values, points[0]);
            return values;
        }
        for (var i = 0; i < count; i++)
        {
            var place = i / (float)count * (points.Length - 1);
            var from = (int)place;
            values[i] = points[from] * MathF.Pow(points[from + 1] / points[from], place - from);
        }
        return values;
    }

    public override string ToString() => string.Join('>', points);
}
