/*
 * Parses an expression in three passes over a list of lexems, then builds nodes from it.
 * readLexems cuts the text up, markCalls retypes names that stand before a parenthesis, and
 * matchBraces notes where parentheses close. generateNode_r then works on index ranges of the
 * list: findRoot picks the lexem that becomes the node, and the ranges beside it, or the arguments
 * split by makeCall, are parsed by recursion. List and closing table share their indexes, so
 * neither may change in that step. A null from a range passes up to parseAST, which throws.
 */
using System.Globalization;

namespace Pellan.Script;

/// <summary>
/// Turns the text of one expression into a tree. The root of a range is its leftmost operator that binds the least, so that
/// operators of one rank group to the right: 1-2-3 is 1-(2-3).
/// </summary>
public sealed class ParseAST
{
    public readonly record struct ASTLexem(LexemType type, string text = "")
    {
        /// <summary>
        /// Rests on the order of the members of LexemType: one added between AddTo and Set, or
        /// anywhere from Less on, counts as an operator.
        /// </summary>
        public bool isOperator() => type is >= LexemType.Operation_AddTo and <= LexemType.Operation_Set or >= LexemType.Operation_Less;
        public override string ToString() => $"[{type}] - '{text}'";
    }

    /// <summary>
    /// Above all that getPriority returns, so the first lexem outside parentheses is taken as root
    /// until a lower one comes.
    /// </summary>
    const int NoPriority = 999_999;

    readonly List<ASTLexem> lexems = [];
    readonly ScriptConstantResolver? constantResolver;
    int[] closing = [];     // for each opening parenthesis where it closes, or the end

    ParseAST(ScriptConstantResolver? resolver) => constantResolver = resolver;

    /// <summary>An expression that cannot be parsed is logged and ends the parse that it belongs to.</summary>
    public static ScriptAST parseAST(string text, ScriptConstantResolver? resolver)
    {
        // The order matters: reading a negative number expects names before a parenthesis to be
        // Text still, and matchBraces needs the final number of lexems.
        var parser = new ParseAST(resolver);
        parser.readLexems(text + " ");
        parser.markCalls();
        parser.matchBraces(text + " ");
        if (parser.generateNode_r(0, parser.lexems.Count, 0) is { } root) return new ScriptAST(root);
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"parseAST: has failed for {text}!");
        throw new ScriptParseException();
    }

    void readLexems(string s)
    {
        // The header doesn't advance p; each branch must move it by at least one character, or the
        // loop would not end.
        for (int p = 0; p < s.Length;)
        {
            char c = s[p], next = p + 1 < s.Length ? s[p + 1] : '\0';
            var single = c switch
            {
                '(' => LexemType.Brace_Open,
                ')' => LexemType.Brace_Close,
                ',' => LexemType.Comma,
                '<' => LexemType.Operation_Less,
                '>' => LexemType.Operation_More,
                '+' => LexemType.Operation_Add,
                '-' => LexemType.Operation_Sub,
                '*' => LexemType.Operation_Mul,
                '/' => LexemType.Operation_Div,
                '=' => LexemType.Operation_Set,
                _ => LexemType.Bad,
            };
            var pair = (c, next) switch
            {
                ('<', '=') => LexemType.Operation_LessEq,
                ('>', '=') => LexemType.Operation_MoreEq,
                ('+', '=') => LexemType.Operation_AddTo,
                ('-', '=') => LexemType.Operation_SubTo,
                ('*', '=') => LexemType.Operation_MulTo,
                ('/', '=') => LexemType.Operation_DivTo,
                ('=', '=') => LexemType.Operation_Equals,
                ('!', '=') => LexemType.Operation_NotEquals,
                ('&', '&') => LexemType.Operation_And,
                ('|', '|') => LexemType.Operation_Or,
                _ => LexemType.Bad,
            };
            int start = p;
            // Pairs are tried first, otherwise <= would be read as < and then =.
            if (pair != LexemType.Bad)
            {
                lexems.Add(new(pair));
                p += 2;
            }
            else if (single != LexemType.Bad)
            {
                lexems.Add(new(single));
                p++;
            }
            else if (c == '"')
            {
                // There are no escapes: the next quote ends the text. Without one the text runs to
                // the end of the input, and p lands behind it, which ends the loop.
                int end = s.IndexOf('"', p + 1);
                if (end < 0) end = s.Length;
                lexems.Add(new(LexemType.QuotedText, s[(p + 1)..end]));
                p = end + 1;
            }
            else if (char.IsAsciiDigit(c))
            {
                // Only one point is taken: 1.2.3 gives 1.2, and reading goes on at the second
                // point.
                bool point = false;
                while (p < s.Length && (char.IsAsciiDigit(s[p]) || s[p] == '.' && !point)) point |= s[p++] == '.';
                addNumber(s[start..p]);
            }
            else if (char.IsLetter(c) || c == '$')
            {
                while (p < s.Length && (p == start || char.IsLetterOrDigit(s[p]) || s[p] is '.' or '_')) p++;
                lexems.Add(new(LexemType.Text, s[start..p]));
            }
            else p++;       // whatever is unknown does not count: blanks, but a lone ! and % too
        }
    }

    /// <summary>A minus belongs to the number when an operator, a comma or the parenthesis of a call stands before it.</summary>
    void addNumber(string digits)
    {
        // For a * -5 the list ends in Mul, Sub when 5 arrives: Sub is removed and the number
        // becomes -5. For a - 5 a name stands before the minus, so it stays an operator.
        int last = lexems.Count - 1;
        if (last > 0 && lexems[last].type == LexemType.Operation_Sub && canPrecedeNegative(last - 1))
        {
            lexems.RemoveAt(last);
            digits = "-" + digits;
        }
        lexems.Add(new(LexemType.Number, digits));
    }

    /// <summary>
    /// Calls aren't marked yet while this runs, so the parenthesis of a call is known by the Text
    /// before it.
    /// </summary>
    bool canPrecedeNegative(int i) =>
        lexems[i].isOperator()
        || lexems[i].type == LexemType.Comma
        || lexems[i].type == LexemType.Brace_Open && isLex(i - 1, LexemType.Text);

    bool isLex(int i, LexemType type) => i >= 0 && i < lexems.Count && lexems[i].type == type;

    /// <summary>
    /// Blanks leave no lexem, so f (1) is a call just as f(1) is.
    /// </summary>
    void markCalls()
    {
        for (int i = 0; i < lexems.Count; i++)
            if (isLex(i, LexemType.Text) && isLex(i + 1, LexemType.Brace_Open))
                lexems[i] = lexems[i] with { type = LexemType.FunctionCall };
    }

    void matchBraces(string text)
    {
        closing = new int[lexems.Count];
        var open = new Stack<int>();
        int balance = 0;
        for (int i = 0; i < lexems.Count; i++)
        {
            if (lexems[i].type == LexemType.Brace_Open)
            {
                balance++;
                open.Push(i);
                // Stays so when nothing closes it: findRoot then jumps behind the last lexem and
                // sees nothing of what follows the parenthesis.
                closing[i] = lexems.Count;
            }
            else if (lexems[i].type == LexemType.Brace_Close)
            {
                balance--;
                // A closing parenthesis without a partner finds the stack empty and is only
                // counted. The imbalance is logged, and parsing goes on.
                if (open.TryPop(out int match)) closing[match] = i;
            }
        }
        if (balance != 0) ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"Unmatched brace in script AST string: \"{text}\"!!!");
    }

    /// <summary>
    /// The tree of a range, or null when there is none: an empty side of an operator, parentheses around nothing or twice.
    /// </summary>
    ASTNode? generateNode_r(int s, int e, int depth)
    {
        // Bounds the recursion, as .NET cannot catch a stack overflow. Since equal ranks group to
        // the right, a chain such as 1+1+1 costs a level for each operator.
        if (depth > ScriptLimits.ExpressionDepth)
        {
            ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"parseAST: an expression may be {ScriptLimits.ExpressionDepth} levels deep");
            return null;
        }
        // Comparing the partner, not just the last lexem, matters for (1+2)*(3+4): the first
        // parenthesis closes at 4 while the range ends at 10, so nothing is stripped.
        if (s < e && lexems[s].type == LexemType.Brace_Open && closing[s] == e - 1)
        {
            s++;
            e--;
        }
        int root = findRoot(s, e);
        if (root < 0) return null;

        var lexem = lexems[root];
        if (lexem.isOperator())
        {
            if (generateNode_r(s, root, depth + 1) is not { } left || generateNode_r(root + 1, e, depth + 1) is not { } right) return null;
            return ASTNode.isAssignment(lexem.type)
                ? new AssignmentNode(lexem.type, left, right)
                : new OperatorNode(lexem.type, left, right);
        }
        // Only a comma or a closing parenthesis gets to the last arm, as findRoot never returns an
        // opening one.
        return lexem.type switch
        {
            LexemType.Number => new LiteralNode(toNumber(lexem.text)),
            LexemType.QuotedText => new LiteralNode(lexem.text),
            LexemType.Text => makeName(lexem.text),
            LexemType.FunctionCall => makeCall(root, e, depth),
            _ => new UnusableNode(lexem.type),
        };
    }

    int findRoot(int s, int e)
    {
        int root = -1, best = NoPriority;
        for (int i = s; i < e; i++)
        {
            if (lexems[i].type == LexemType.Brace_Open)
            {
                // Continues behind the closing parenthesis, so what is inside can't become the
                // root: in (1+2)*3 only * and 3 are weighed.
                i = closing[i];
                continue;
            }
            int priority = getPriority(lexems[i].type);
            // A tie keeps the earlier lexem, which makes the leftmost operator the root. In 2*3+1
            // the + with 1000 replaces the * with 5000.
            if (priority >= best) continue;
            (root, best) = (i, priority);
            if (priority < 0) console($"ERROR priority not set for {lexems[i].type}!");
        }
        return root;
    }

    /// <summary>
    /// A lower number binds less and ends up nearer the root: a &lt; b &amp;&amp; c splits at
    /// &amp;&amp; first, then at &lt;.
    /// </summary>
    static int getPriority(LexemType type) => type switch
    {
        LexemType.Operation_And or LexemType.Operation_Or => 400,
        LexemType.Operation_Add or LexemType.Operation_Sub => 1000,
        LexemType.Operation_Mul or LexemType.Operation_Div => 5000,
        LexemType.FunctionCall => 9000,
        LexemType.Number or LexemType.Text or LexemType.QuotedText => 10000,
        LexemType.Comma or LexemType.Brace_Close => -1,
        _ => 500,       // assignments and comparisons
    };

    ASTNode makeName(string name)
    {
        if (constantResolver == null) return new NameNode(name);
        // Any kind other than Float is taken as a name, which may differ from the one asked for.
        string answer = constantResolver.resolveConstant(name, out var kind);
        return kind == ValueType.Float ? new LiteralNode(toNumber(answer)) : new NameNode(answer);
    }

    ASTNode? makeCall(int call, int e, int depth)
    {
        bool closed = isLex(e - 1, LexemType.Brace_Close) && e - 1 > call + 1;
        if (!closed) console("Error, there should be an close brace at the end of function call node");
        // end leaves out the closing parenthesis, and start is the first lexem behind the opening
        // one; for f() both are equal.
        int end = closed ? e - 1 : e, start = call + 2;
        if (start >= end) return new CallNode(lexems[call].text, []);

        var arguments = new List<ASTNode>();
        // Runs up to end itself, which acts as a last comma and closes the final argument.
        for (int i = start; i <= end; i++)
        {
            // Commas of inner calls don't split: in f(a,g(b,c)) the jump from g's parenthesis
            // passes the comma between b and c, giving two arguments. The Min keeps an unclosed
            // parenthesis within the range.
            if (i < end && lexems[i].type == LexemType.Brace_Open) i = Math.Min(closing[i], end);
            if (i < end && lexems[i].type != LexemType.Comma) continue;
            // An empty argument, as in f(1,), has no tree and makes the whole expression fail.
            if (generateNode_r(start, i, depth + 1) is not { } argument) return null;
            arguments.Add(argument);
            start = i + 1;
        }
        return new CallNode(lexems[call].text, [.. arguments]);
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on every machine. A resolver's answer
    /// of kind Float must be a number, or Parse throws a FormatException.
    /// </summary>
    static float toNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    static void console(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Console, text);
}
