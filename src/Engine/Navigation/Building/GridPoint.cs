namespace Pellan.Engine;

/// <summary>A point of a tile in half cells. Whole numbers make every test of sides and crossings exact.</summary>
readonly record struct GridPoint(int X, int Z)
{
    public static GridPoint operator +(GridPoint a, GridPoint b) => new(a.X + b.X, a.Z + b.Z);
    public static GridPoint operator -(GridPoint a, GridPoint b) => new(a.X - b.X, a.Z - b.Z);

    public int LengthSquared => X * X + Z * Z;

    public static int Dot(GridPoint a, GridPoint b) => a.X * b.X + a.Z * b.Z;

    /// <summary>Above 0 when the way from a over b to c turns left, 0 when it is straight.</summary>
    public static int Turn(GridPoint a, GridPoint b, GridPoint c) => (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);

    /// <summary>Whether the lines a to b and c to d cross or touch, other than end to end.</summary>
    public static bool Meet(GridPoint a, GridPoint b, GridPoint c, GridPoint d)
    {
        long sideC = Turn(a, b, c), sideD = Turn(a, b, d);
        if (sideC * sideD > 0) return false;
        long sideA = Turn(c, d, a), sideB = Turn(c, d, b);
        return sideC * sideD < 0 && sideA * sideB < 0
            || sideC == 0 && Dot(a - c, b - c) < 0 || sideD == 0 && Dot(a - d, b - d) < 0
            || sideA == 0 && Dot(c - a, d - a) < 0 || sideB == 0 && Dot(c - b, d - b) < 0;
    }
}
