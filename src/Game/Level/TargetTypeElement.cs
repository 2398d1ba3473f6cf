#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public enum TargetTypeElement { None, Jelly, Bomb, Fish, Bottle, Waffle, Gift, BearBobble, Mob, FlyMob, CupCake, Bear, Mice, Envelope, Antique, EndlessWall, Button, Alternater, MusicNote, Clock, Umbrella, Tile, Table, Door, Statue, Lamp, Telephone, CuckooClock, MarkedJelly, TrainCarriage }
