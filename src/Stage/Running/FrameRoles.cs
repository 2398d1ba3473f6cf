namespace Tolmira.Stage;

// What the stage's own components do in a frame between the updates and AfterFrame, or right after it.
// They are called while their object is active, enabled or not.

/// <summary>A figure: poses itself if something moved it.</summary>
interface IPosed { void Pose(); }

/// <summary>A component that stands where a figure's bone is, once all figures are posed.</summary>
interface IFollowing { void Follow(); }

/// <summary>Particles and trails: move when everything else has found its place.</summary>
interface IDrifting { void Drift(float seconds); }
