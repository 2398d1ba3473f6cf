using System.Buffers;
using System.Globalization;
using System.Text;

namespace TolmiraKit.Utils;

public static partial class TolmiraJSON
{
    /// <summary>
    /// Reads one value from one text. More forgiving than plain JSON: "#" and "/" begin a comment up to the end of the line,
    /// and commas may be missing, doubled or left over.
    /// </summary>
    public sealed class Parser(string jsonString, bool omitError)
    {
        public enum TOKEN { NONE, COMMENTS, CURLY_OPEN, CURLY_CLOSE, SQUARED_OPEN, SQUARED_CLOSE, COLON, COMMA, STRING, NUMBER, TRUE, FALSE, NULL }

        // Text from outside must not be able to exhaust the stack; our own files nest less than ten deep.
        const int MaxDepth = 512;
        const string WhiteSpace = " \t\n\r";
        const string WordBreak = WhiteSpace + "{}[],:\"";
        const string LineBreak = "\n\r";

        const NumberStyles FractionStyle = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent;

        static readonly SearchValues<char> wordBreaks = SearchValues.Create(WordBreak);

        // A fraction has a decimal point: "1e5" is a slip. But our own writer gives the tiniest and largest ones as "1E-05", and must be understood.
        static readonly SearchValues<string> writtenExponents = SearchValues.Create(["E-", "E+"], StringComparison.Ordinal);

        // Values never change, so all places with the same small number may share one.
        static readonly TolmiraJSONObject yes = new(true), no = new(false);
        static readonly TolmiraJSONObject[] smallNumbers = [.. Enumerable.Range(0, 256).Select(number => new TolmiraJSONObject((long)number))];

        readonly Words words = new();
        int position;                           // characters consumed so far
        int depth;

        public static TolmiraJSONObject? Parse(string text, bool omitError) => new Parser(text, omitError).ParseValue();

        public TolmiraJSONObject? ParseValue() => ParseByToken(NextToken());

        /// <summary>
        /// Tells which kind of value or mark comes next. Words, commas and closing marks are consumed; the rest is left to the reader of its kind.
        /// </summary>
        TOKEN NextToken()
        {
            EatWhitespace();
            if (position >= jsonString.Length)
                return Malformed();
            switch (jsonString[position])
            {
                case '{': return TOKEN.CURLY_OPEN;
                case '[': return TOKEN.SQUARED_OPEN;
                case ':': return TOKEN.COLON;
                case '"': return TOKEN.STRING;
                case '#' or '/': return TOKEN.COMMENTS;
                case '-' or '.' or (>= '0' and <= '9'): return TOKEN.NUMBER;
                case '}': position++; return TOKEN.CURLY_CLOSE;
                case ']': position++; return TOKEN.SQUARED_CLOSE;
                case ',': position++; return TOKEN.COMMA;
            }
            return NextWord() switch
            {
                "true" => TOKEN.TRUE,
                "false" => TOKEN.FALSE,
                "null" => TOKEN.NULL,
                _ => Malformed(),
            };
        }

        TolmiraJSONObject? ParseByToken(TOKEN token)
        {
            while (token == TOKEN.COMMENTS)
            {
                EatComments();
                token = NextToken();
            }
            return token switch
            {
                TOKEN.CURLY_OPEN or TOKEN.SQUARED_OPEN => ParseNested(token),
                TOKEN.STRING => ParseString(),
                TOKEN.NUMBER => ParseNumber(),
                TOKEN.TRUE => yes,
                TOKEN.FALSE => no,
                _ => null,
            };
        }

        TolmiraJSONObject? ParseNested(TOKEN opening)
        {
            position++;
            if (depth == MaxDepth)
            {
                Malformed();
                position = jsonString.Length;       // nothing after it is read, so all that encloses it becomes null
                return null;
            }
            depth++;
            var value = opening == TOKEN.CURLY_OPEN ? ParseObject() : ParseArray();
            depth--;
            return value;
        }

        TolmiraJSONObject? ParseObject()
        {
            var members = new TolmiraJSONMap();
            while (true)
            {
                switch (NextToken())
                {
                    case TOKEN.NONE: return null;
                    case TOKEN.COMMENTS: EatComments(); continue;
                    case TOKEN.COMMA: continue;
                    case TOKEN.CURLY_CLOSE: return new(members);
                }
                var key = ReadPlainString(out var text) ? words.Key(text) : ReadRest(text);
                if (NextToken() != TOKEN.COLON)
                {
                    Malformed();
                    return null;
                }
                position++;
                members[key] = ParseByToken(NextToken());
            }
        }

        TolmiraJSONObject? ParseArray()
        {
            var elements = new List<TolmiraJSONObject?>();
            while (true)
            {
                var token = NextToken();
                switch (token)
                {
                    case TOKEN.NONE: return null;
                    case TOKEN.COMMENTS: EatComments(); continue;
                    case TOKEN.COMMA: continue;
                    case TOKEN.SQUARED_CLOSE: return new(elements);
                    case TOKEN.COLON: position++; break;        // a stray colon counts as null, or it would be met for ever
                }
                elements.Add(ParseByToken(token));
            }
        }

        TolmiraJSONObject ParseString() => ReadPlainString(out var text) ? words.Value(text) : new(ReadRest(text));

        /// <summary>Reads to the closing quote; false when an escape comes first.</summary>
        bool ReadPlainString(out ReadOnlySpan<char> text)
        {
            position = Math.Min(position + 1, jsonString.Length);       // behind the opening quote
            text = NextPiece();
            return position == jsonString.Length || jsonString[position++] == '"';
        }

        string ReadRest(ReadOnlySpan<char> beginning)
        {
            var buffer = new StringBuilder().Append(beginning);
            do
            {
                AppendEscape(buffer);
                buffer.Append(NextPiece());
            }
            while (position < jsonString.Length && jsonString[position++] == '\\');
            return buffer.ToString();
        }

        /// <summary>Reads the text up to the next quote or backslash, but not that character.</summary>
        ReadOnlySpan<char> NextPiece()
        {
            var rest = jsonString.AsSpan(position);
            var length = rest.IndexOfAny('"', '\\');
            var piece = length < 0 ? rest : rest[..length];
            position += piece.Length;
            return piece;
        }

        /// <summary>Adds the character that an escape stands for, read from behind its backslash; an unknown escape is dropped.</summary>
        void AppendEscape(StringBuilder buffer)
        {
            if (position == jsonString.Length)
                return;
            var escape = jsonString[position++];
            if (escape == 'u')
                buffer.Append(ParseUnicode());
            else if ("\"\\/bfnrt".IndexOf(escape) is >= 0 and var index)
                buffer.Append("\"\\/\b\f\n\r\t"[index]);
        }

        char ParseUnicode()
        {
            var digits = jsonString.AsSpan(position, Math.Min(4, jsonString.Length - position));
            position += digits.Length;
            return digits.Length == 4 && ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, numberFormat, out var unit)
                ? (char)unit
                : throw new FormatException("Invalid JSON: malformed \\u escape at " + GetParseErrorDetails());
        }

        TolmiraJSONObject ParseNumber()
        {
            if (ReadShortInteger() is { } small)
                return small < smallNumbers.Length ? smallNumbers[small] : new((long)small);
            var word = NextWord();
            if (word.Contains('.') || word.ContainsAny(writtenExponents))
                return double.TryParse(word, FractionStyle, numberFormat, out var number) ? new(number) : throw new FormatException(MalformedNumber());
            if (long.TryParse(word, NumberStyles.AllowLeadingSign, numberFormat, out var integer))
                return new(integer);
            var digits = word.TrimStart('-');
            throw digits.IsEmpty || digits.ContainsAnyExceptInRange('0', '9')
                ? new FormatException(MalformedNumber())
                : new OverflowException(MalformedNumber());
        }

        /// <summary>Reads a number of up to nine plain digits, as nearly all are. Null, and nothing read, for any other.</summary>
        int? ReadShortInteger()
        {
            var value = 0;
            var end = position;
            for (; end < jsonString.Length && char.IsAsciiDigit(jsonString[end]); end++)
            {
                if (end - position == 9)
                    return null;
                value = value * 10 + jsonString[end] - '0';
            }
            if (end == position || end < jsonString.Length && !wordBreaks.Contains(jsonString[end]))
                return null;
            position = end;
            return value;
        }

        ReadOnlySpan<char> NextWord()
        {
            var rest = jsonString.AsSpan(position);
            var length = rest.IndexOfAny(wordBreaks);
            var word = length < 0 ? rest : rest[..length];
            position += word.Length;
            return word;
        }

        void EatWhitespace()
        {
            while (position < jsonString.Length && jsonString[position] is ' ' or '\n' or '\r' or '\t')
                position++;
        }

        void EatComments()
        {
            var length = jsonString.AsSpan(position).IndexOfAny(LineBreak);
            position = length < 0 ? jsonString.Length : position + length;
        }

        TOKEN Malformed() => omitError ? TOKEN.NONE : throw new FormatException("Invalid JSON: " + GetParseErrorDetails());

        string MalformedNumber() => "Invalid JSON: malformed number at " + GetParseErrorDetails();

        /// <summary>Where the reader stands, for an error message: "(line:column) " and the text around that place.</summary>
        string GetParseErrorDetails()
        {
            int line = 1, lineStart = 0;
            for (var i = 0; i < position; i++)
            {
                if (jsonString[i] is not ('\n' or '\r'))
                    continue;
                if (jsonString[i] == '\r' && i + 1 < position && jsonString[i + 1] == '\n')
                    i++;
                line++;
                lineStart = i + 1;
            }
            var from = Math.Max(lineStart, position - 10);
            var nearby = jsonString.AsSpan(position, Math.Min(10, jsonString.Length - position));
            var lineEnd = nearby.IndexOfAny(LineBreak);
            var to = position + (lineEnd < 0 ? nearby.Length : lineEnd);
            return string.Create(numberFormat, $"({line}:{position - lineStart + 1}) {jsonString.AsSpan(from, to - from)}");
        }
    }
}
