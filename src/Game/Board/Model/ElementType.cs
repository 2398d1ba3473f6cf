#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public enum ElementType { None, Jelly, Bomb, CupCake, Waffle, HoneyJar, MusicNote, JamJar, PopcornBucket, BubbleNozzle, CottonCandy, Button, WaterPot, Treasure, Lock, PowerSupply, Lampe, Book, AntiqueBox, CottonCandyCreator, AddStep, Stone, ColorCopier, Climber, EndlessWell, Alternater, Mushroom, MiceBox, Clock, Umbrella, Table, Lamp, CuckooClock, Door, Key, Statue, Telephone, Lawnmower, MarkedJelly, RedCarpetRolls, TrainTicket, TrainCarriage, TrainStation, FireWork = 99, Gift = 101, Fish, FlyMob = 105, Mob, Fairy = 110, Lollipop, FairyDestination }
