namespace TolmiraKit.Actions;

/// <summary>Changes an action's pace by a fixed curve; <paramref name="reverse"/> wraps the reversed action in the curve that undoes it.</summary>
public abstract class TolmiraEaseCurve(TolmiraFiniteTimeAction action, Func<float, float> curve, Func<TolmiraFiniteTimeAction, TolmiraActionEase> reverse)
    : TolmiraActionEase(action)
{
    protected internal override float Ease(float time) => curve(time);
    public override TolmiraFiniteTimeAction Reverse() => reverse(InnerAction.Reverse());
}

public class TolmiraEaseBackIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BackIn, inner => new TolmiraEaseBackOut(inner));
public class TolmiraEaseBackOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BackOut, inner => new TolmiraEaseBackIn(inner));
public class TolmiraEaseBackInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BackInOut, inner => new TolmiraEaseBackInOut(inner));

public class TolmiraEaseBounceIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BounceIn, inner => new TolmiraEaseBounceOut(inner));
public class TolmiraEaseBounceOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BounceOut, inner => new TolmiraEaseBounceIn(inner));
public class TolmiraEaseBounceInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.BounceInOut, inner => new TolmiraEaseBounceInOut(inner));

public class TolmiraEaseCircIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CircIn, inner => new TolmiraEaseCircOut(inner));
public class TolmiraEaseCircOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CircOut, inner => new TolmiraEaseCircIn(inner));
public class TolmiraEaseCircInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CircInOut, inner => new TolmiraEaseCircInOut(inner));

public class TolmiraEaseCubicIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CubicIn, inner => new TolmiraEaseCubicOut(inner));
public class TolmiraEaseCubicOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CubicOut, inner => new TolmiraEaseCubicIn(inner));
public class TolmiraEaseCubicInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.CubicInOut, inner => new TolmiraEaseCubicInOut(inner));

public class TolmiraEaseQuadIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuadIn, inner => new TolmiraEaseQuadOut(inner));
public class TolmiraEaseQuadOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuadOut, inner => new TolmiraEaseQuadIn(inner));
public class TolmiraEaseQuadInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuadInOut, inner => new TolmiraEaseQuadInOut(inner));

public class TolmiraEaseQuartIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuartIn, inner => new TolmiraEaseQuartOut(inner));
public class TolmiraEaseQuartOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuartOut, inner => new TolmiraEaseQuartIn(inner));
public class TolmiraEaseQuartInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuartInOut, inner => new TolmiraEaseQuartInOut(inner));

public class TolmiraEaseQuintIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuintIn, inner => new TolmiraEaseQuintOut(inner));
public class TolmiraEaseQuintOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuintOut, inner => new TolmiraEaseQuintIn(inner));
public class TolmiraEaseQuintInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.QuintInOut, inner => new TolmiraEaseQuintInOut(inner));

public class TolmiraEaseSineIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.SineIn, inner => new TolmiraEaseSineOut(inner));
public class TolmiraEaseSineOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.SineOut, inner => new TolmiraEaseSineIn(inner));
public class TolmiraEaseSineInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.SineInOut, inner => new TolmiraEaseSineInOut(inner));

public class TolmiraEaseExponentialIn(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.ExpoIn, inner => new TolmiraEaseExponentialOut(inner));
public class TolmiraEaseExponentialOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.ExpoOut, inner => new TolmiraEaseExponentialIn(inner));
public class TolmiraEaseExponentialInOut(TolmiraFiniteTimeAction action) : TolmiraEaseCurve(action, TolmiraEaseMath.ExpoInOut, inner => new TolmiraEaseExponentialInOut(inner));
