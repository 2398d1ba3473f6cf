#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class ItemView : Component
{
    public ItemModel model { get; set; } = default!;
    public SceneObject? pooledObj { get; set; }
    public SceneObject? childNode { get; set; }
    public Vector3 childNOdeInitLocalScale { get; set; } = default!;
    public bool leftUpActive { get; set; } = default!;
    public bool leftDownActive { get; set; } = default!;
    public bool rightUpActive { get; set; } = default!;
    public bool rightDownActive { get; set; } = default!;
    public float zOffset { get; set; } = default!;
    public string? AnimPrefix { get; set; }
    public Figure? anim { get; }
    public int row { get; } = default!;
    public int col { get; } = default!;
    public virtual void UpdateHolder(Grid grid) { }
    public virtual void AdjustZOrder(Grid grid) { }
    public virtual void OnRecycled() { }
    public virtual void OnAnimCompleteDelegate(Track track) { }
    public virtual void UpdateAnimSkin(string? animName, bool loop, float startTime) { }
    public virtual void OnHPChange() { }
    public virtual void UpdateView() { }
    public virtual void InitView() { }
    public virtual void PostInitView() { }
    public virtual bool ShowCollectAnim(int index) => default!;
    public virtual void ResetPosition() { }
    public void DestroySelf() { }
    public string GetDirectionalName(Vector2 direction, bool hasHorizontalInfo) => default!;
    public void SetAnimSkin(string? skinName, string? animName, bool loop, float startTime) { }
    public void ShowAnim(string animName, bool loop, float startTime, bool setUpPose) { }
    public void AddAnim(string animName, bool loop, float delay) { }
}
