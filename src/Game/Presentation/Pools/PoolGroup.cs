namespace Tolmira;

/// <summary>Which pieces of a board decide how many objects of a pool a level needs.</summary>
public enum PoolGroup
{
    Default = 0,
    MiceBox = 10, MiceBox_hp1, MiceBox_hp2, MiceBox_hp3, MiceBox_hp4,
    Book = 20,
    Pretzel = 30, Pretzel_hp1, Pretzel_hp2, Pretzel_hp3, Pretzel_hp4, Pretzel_hp5,
    Ice = 40,
    Addition = 50,
    Cake = 60,
    Invelop = 70,
    AntiqueBox = 80,
    Stone = 90,
    CottonCandy = 100,
    ColorCopier = 110,
    FireWork = 120,
    MagicMirror = 130,
    Table = 140,
    Lamp = 150,
    Tile = 160,
    CuckooClock = 170,
    Door = 180,
    Statue = 190,
    Telephone = 200,
    Lawnmower = 210,
    RedCarpet = 220,
    MarkedJelly = 230,
}
