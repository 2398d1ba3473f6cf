#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit;

public class ModelBinder : Singleton<ModelBinder>
{
    public delegate void PropChangedListener(object? changeValue);
    public static void BindProp(string propKey, PropChangedListener listener) { }
    public static void UnbindProp(string propKey, PropChangedListener listener) { }
    public static void OnPropChanged(string propKey, object? changeValue, float delay) { }
}
