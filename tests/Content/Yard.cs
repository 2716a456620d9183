namespace Vorlane.Tests;

// Components and records for the tests of content.

sealed class Soil : Component, IGround
{
    [Authored(Main = true)] readonly Vector2[] line = null!;

    public Vector2 LeftEnd => Object.Position2D + line[0];

    public float? HeightAt(float x)
    {
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 left = line[i - 1] + Object.Position2D, right = line[i] + Object.Position2D;
            if (x >= left.X && x <= right.X) return float.Lerp(left.Y, right.Y, (x - left.X) / (right.X - left.X));
        }
        return null;
    }
}

sealed class Lamp : Component
{
    [Authored(Main = true)] public float Light = 1;
    [Authored] public Color Glow = Color.White;

    public int Rings { get; private set; }

    public void Ring(Bell bell) => Rings++;
}

sealed class Gate : Component
{
    [Authored] public Lamp _lamp = null!;
    [Authored] public SceneObject? _exit;
    [Authored] public int Width = 3;
    [Authored] public Stop[] Stops = [];
}

/// <summary>A record that refers to an object of its prefab.</summary>
sealed class Stop
{
    public SceneObject place = null!;
    public float wait = 1;
}

sealed class Bell : Component
{
    [Authored(Main = true)] public Action<Bell>[] Steps = [];
}

enum Mood { Calm, Angry }

sealed class BeastData : DataAsset
{
    public int health = 10;
    public Mood mood;
    public Trick[] tricks = [];
    public BeastData? friend;
}

abstract class Trick;

sealed class Leap : Trick
{
    public float height = 1;
    public string call = null!;
}

abstract class Beast : Component
{
    [Authored] public BeastData data = null!;
}

sealed class Hound : Beast;
