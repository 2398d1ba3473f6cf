using System.Collections;
using System.Text;

namespace TolmiraKit.Utils;

public static partial class TolmiraJSON
{
    /// <summary>Writes one value without any blanks; members keep their order.</summary>
    public sealed class Serializer(bool toUnicodeString)
    {
        readonly StringBuilder builder = new();

        public static string Serialize(object? value, bool toUnicodeString)
        {
            var serializer = new Serializer(toUnicodeString);
            serializer.SerializeValue(value);
            return serializer.builder.ToString();
        }

        void SerializeValue(object? value)
        {
            switch (value is TolmiraJSONObject wrapper ? wrapper.o : value)
            {
                case null: builder.Append("null"); break;
                case string text: SerializeString(text); break;
                case bool yes: builder.Append(yes ? "true" : "false"); break;
                case TolmiraJSONMap members: SerializeObject(members); break;
                case IDictionary members: SerializeObject(members); break;
                case IList elements: SerializeArray(elements); break;
                case var other: SerializeOther(other); break;
            }
        }

        void SerializeObject(TolmiraJSONMap members)
        {
            builder.Append('{');
            foreach (var (key, value) in members)
                SerializeMember(key, value);
            Close('}');
        }

        /// <summary>Writes a map of the caller's own, with keys of any kind.</summary>
        void SerializeObject(IDictionary members)
        {
            builder.Append('{');
            foreach (DictionaryEntry member in members)
                SerializeMember(TextOf(member.Key), member.Value);
            Close('}');
        }

        void SerializeMember(string key, object? value)
        {
            SerializeString(key);
            builder.Append(':');
            SerializeValue(value);
            builder.Append(',');
        }

        void SerializeArray(IList elements)
        {
            builder.Append('[');
            foreach (var element in elements)
            {
                SerializeValue(element);
                builder.Append(',');
            }
            Close(']');
        }

        /// <summary>Ends a map or a list, without the comma behind its last member.</summary>
        void Close(char bracket)
        {
            if (builder[^1] == ',')
                builder.Length--;
            builder.Append(bracket);
        }

        void SerializeString(string text)
        {
            builder.Append('"');
            foreach (var unit in text)
            {
                if ("\b\t\n\f\r\"\\".IndexOf(unit) is >= 0 and var index)
                    builder.Append('\\').Append("btnfr\"\\"[index]);
                else if (toUnicodeString && unit is < ' ' or > '~')
                    builder.Append("\\u").Append(((int)unit).ToString("x4", numberFormat));
                else
                    builder.Append(unit);
            }
            builder.Append('"');
        }

        /// <summary>Writes numbers as they are, and what JSON has no form for as a string.</summary>
        void SerializeOther(object value)
        {
            if (value is sbyte or byte or short or ushort or int or uint or long or ulong or decimal
                || value is float and >= float.MinValue and <= float.MaxValue
                || value is double and >= double.MinValue and <= double.MaxValue)
                builder.Append(TextOf(value));
            else
                SerializeString(TextOf(value));
        }
    }

    /// <summary>A number as text, with 7 digits of a float and 15 of a double, on which stored records and files rely.</summary>
    internal static string TextOf(object value) => value switch
    {
        double number => number.ToString("G15", numberFormat),
        float number => number.ToString("G7", numberFormat),
        IFormattable other => other.ToString(null, numberFormat),
        _ => value.ToString() ?? "",
    };
}
