namespace Tolmira;

/// <summary>A value that goes with an analytics event: a text, a whole number or a fraction.</summary>
public class Parameter
{
    public readonly string key;
    public readonly string string_value = "";

    // −1 counts as not set.
    public readonly int int_value = -1;
    public readonly float float_value = -1;

    public Parameter(string key, string value) => (this.key, string_value) = (key, value);
    public Parameter(string key, int value) => (this.key, int_value) = (key, value);
    public Parameter(string key, float value) => (this.key, float_value) = (key, value);

    /// <summary>The value, of whichever kind is set; null when none is.</summary>
    public object? Value => string_value != "" ? string_value : int_value != -1 ? int_value : float_value != -1 ? float_value : null;
}
