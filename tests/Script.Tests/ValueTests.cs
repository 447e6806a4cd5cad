/*
 * Checks the parts that scripts and game share: values with their conversions, variable lists,
 * parsed files, binary streams and the word reader. Most tests build one object, put it through a
 * chain of calls and compare results, so the order of the calls is part of the test: streams and
 * readers keep a position that each step moves. The world collects the messages, which show
 * whether a failed access was reported or passed over in silence. A few tests run short scripts
 * instead, to see when assignment copies a value.
 */
using System.Numerics;

namespace Pellan.Script.Tests;

/// <summary>Values, variables, streams and the word reader, as the game uses them.</summary>
public class ValueTests
{
    readonly TestWorld world = new();

    /// <summary>
    /// The fraction is cut towards zero, so -3.7 gives -3 and not -4. A finite number that is too
    /// large stops at the highest int, but both infinities give the lowest, so infinity has to be
    /// told apart from large numbers.
    /// </summary>
    [Theory]
    [InlineData(-3.7f, -3)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    [InlineData(float.NegativeInfinity, int.MinValue)]
    [InlineData(3e9f, int.MaxValue)]
    [InlineData(float.NaN, 0)]
    public void NumbersBecomeWhole(float number, int expected) => Assert.Equal(expected, new ScriptValue(number).getIntValue());

    [Fact]
    public void ValuesAreChangedForAllWhoHoldThem()
    {
        var text = new ScriptValue("5");
        // 16777217 is the first whole number that a float can't hold. Going through a float would
        // append 16777216 instead.
        text.addToValue(16777217);
        var number = new ScriptValue(5f);
        number.addToValue(1);
        // A vector takes no sum; the call leaves a warning and doesn't throw.
        new ScriptValue(Vector3.One).addToValue(1);
        Assert.Equal("516777217 6", $"{text.getStringValue()} {number.getStringValue()}");
        Assert.Equal(["warning addToValue: not handled for Vector3"], world.log);

        // Each += must change s alone. At the return t is "ab", s is "abcd" and kept is "abc"; had
        // assignment, argument or result shared one value, the later letters would show up in t or
        // kept.
        var thread = TestWorld.start(world.parse("""
            void Main() { s = "a"; s += "b"; t = s; s += "c"; kept = keep(s); s += "d"; return t + s + kept; }
            void keep(var a) { return a; }
            """)!);
        thread.updateThread(0);
        Assert.Equal("ababcdabc", thread.lastReturnValue!.getStringValue());

        // The same rule across the border to the game: the value from kept(), the door's property
        // and the script's variables must each be separate. The door gets "kept!", s grows to
        // "kept!!", and the "?" added to t reaches neither the door nor s.
        thread = TestWorld.start(world.parse("""
            void Main() { s = kept(); s += "!"; $Door.text = s; s += "!"; t = $Door.text; t += "?"; return s; }
            """)!);
        thread.updateThread(0);
        Assert.Equal("kept!!", thread.lastReturnValue!.getStringValue());
        Assert.Equal("kept!", world.door.properties.getVariableInternal("text")!.getStringValue());
        Assert.Equal("kept", world.kept.getStringValue());
    }

    [Fact]
    public void AListOfVariablesAnswersTheGame()
    {
        var list = new ASTVariableList();
        list.setVariableInternal("a", new ScriptValue(1f));
        list.setVariableInternal("b", new ScriptValue("hi"));
        // Registered without a value: the name is listed and counted, but it reads as NULL.
        list.registerVariable("c");
        list.setVariableInternal("v", new ScriptValue(1, 2, 3));
        // A text is turned into a number when it is put into a component. The next two writes have
        // no vector to go to: they leave a as it was, create no variable and log nothing.
        list.setVariableInternal("v.x", new ScriptValue("7"));
        list.setVariableInternal("a.x", new ScriptValue(5f));
        list.setVariableInternal("new.x", new ScriptValue(5f));
        Assert.Equal("a=1, b=hi, c=NULL, v=(7.0, 2.0, 3.0)", list.getVarsAsString());
        Assert.True(list.isVariableTrue("a") && list.isVariableIntegerValue("a", 1));
        // A missing variable is not false either, so isVariableFalse can't be taken for the
        // opposite of isVariableTrue.
        Assert.False(list.isVariableFalse("missing") || list.isVariableSet("new"));
        // The given default is used for c, which has no value, as well as for d, which doesn't
        // exist.
        Assert.Equal((7, 4, true), (list.getVariableInteger("v.x", 0), list.getVariableFloat("c", 4), list.getVariableBoolean("d", true)));
        Assert.Empty(world.log);

        // Reading a member is stricter than writing one: each of these returns null and logs its
        // reason, depending on whether the owner is missing, is no object, or is a vector without
        // such a member.
        Assert.Null(list.getVariableInternal("q.z"));
        Assert.Null(list.getVariableInternal("a.x"));
        Assert.Null(list.getVariableInternal("v.length"));
        Assert.False(list.assertVariable("a", 2) || list.assertVariable("z", 2) || list.assertVariable("b", "ho"));
        Assert.Equal(
        [
            "error getVariableInternal: q is null (of z)",
            "error Owner is not an object, it's Float, can't get x! See [ERROR].",
            "error Unknown member of Vector3 length",
            "error assertVariable: a has wrong value, has 1,  should be 2",
            "error assertVariable: z is not present at all, it should be 2",
            "error assertVariable: b has wrong value, has hi,  should be ho",
        ], world.log);
        // Four variables were there before, so 54 also proves that the failed reads and writes
        // above added none. The many names make the list grow while its lookup must stay right.
        for (int i = 0; i < 50; i++) list.setVariableInternal($"x{i}", new ScriptValue((float)i));
        Assert.Equal((54, 49), (list.Count, list.getVariableInteger("x49", 0)));
    }

    [Fact]
    public void AFileAndItsValuesTellTheirParts()
    {
        var file = world.parse("enum Stage { First, Second }; static_var a = Second; void Main() { return a; }")!;
        // Enum values count from 0, so Second is 1, and the static variable below holds that
        // number. An unknown name gives null.
        Assert.Equal((1, null), (file.enums[0].findValue("Second")?.index, file.enums[0].findValue("Third")?.index));
        // Block 1 is the brace after the function's header. The block is handed out when its type
        // matches; otherwise the answer is null.
        Assert.Equal((BlockType.Bracket_Curly_Open, null),
            (file.funcs[0].getBlockOnlyIf(1, BlockType.Bracket_Curly_Open)?.type, file.funcs[0].getBlockOnlyIf(1, BlockType.Label)?.type));
        world.log.Clear();
        file.printStaticVariablesList();
        Assert.Equal(["information Static variables of test", "information Var - a value 1"], world.log);
        Assert.True(file.assertStaticVariable("a", 1) && !file.assertStaticVariable("a", "2"));
        var thread = TestWorld.start(file);
        thread.updateThread(0);
        Assert.Equal(1, thread.getLastReturnValue()!.getIntValue());

        var stream = new ScriptBinaryStream();
        // The type decides, not the text: both values hold "a", but the plain string has no
        // variable name.
        Assert.Equal(("a", ""), (new ScriptValue(ValueType.Variable, "a").getVariableName(), new ScriptValue("a").getVariableName()));
        Assert.Equal((stream, null), (new ScriptValue(stream).getBinaryStream(), new ScriptValue("a").getBinaryStream()));
    }

    [Fact]
    public void AStreamGivesBackWhatWasWritten()
    {
        var stream = new ScriptBinaryStream();
        stream.WriteByte(53);
        stream.WriteStr("Hello world");
        stream.WriteByte(78);
        stream.seek(0);
        // The text takes 12 bytes, one more than its 11 letters, which with the two single bytes
        // makes 14. The reads end at the end of the stream, so the writes that follow append
        // there.
        Assert.Equal((14, 53, "Hello world", 78), (stream.getSize(), stream.ReadByte(), stream.ReadStr(), stream.ReadByte()));
        stream.WriteInt(65423);
        stream.WriteFloat(2.5f);
        // A byte keeps the lowest eight bits: 300 becomes 44 and -1 becomes 255.
        stream.WriteByte(300);
        stream.WriteByte(-1);
        // A letter outside the stream's character set comes back as a question mark.
        stream.WriteStr("\u00fc");
        stream.WriteStr(new string('x', 20_000));
        stream.seek(14);
        // 65423 is 255 * 256 + 143, and the lowest byte comes first.
        Assert.Equal([143, 255, 0, 0], stream.getMemoryStream().ToArray()[14..18]);
        Assert.Equal((65423, 2.5f, 44), (stream.ReadInt(), stream.ReadFloat(), stream.ReadByte()));
        Assert.Equal((255, "?"), (stream.ReadByte(), stream.ReadStr()));
        Assert.Equal(20_000, stream.ReadStr().Length);
        Assert.Empty(world.log);

        // Beyond the end there is nothing, and the stream stays usable.
        stream.seek(-1);
        stream.seek(stream.getSize() - 2);
        // Two bytes are left, too few for an int: the read gives 0 and still moves to the end,
        // where the text read finds nothing.
        Assert.Equal((0, "", stream.getSize()), (stream.ReadInt(), stream.ReadStr(), stream.getPosition()));
        stream.seek(ScriptLimits.StreamBytes);
        stream.WriteByte(1);
        Assert.Equal(4, world.log.Count);
        // Writing behind the end fills the gap: two zero bytes and then the 7, which are the three
        // bytes read back.
        stream.seek(stream.getSize() + 2);
        stream.WriteByte(7);
        stream.seek(stream.getSize() - 3);
        Assert.Equal((0, 0, 7), (stream.ReadByte(), stream.ReadByte(), stream.ReadByte()));
    }

    [Fact]
    public void ATextIsReadWordByWord()
    {
        var reader = new BaseParser();
        reader.beginParse("model // comment\n  \"two words\" 2.5 7x end/*c*/ size=3 { a { b } }rest\nlast \"line\"");
        // Without the third argument the beginning of a word is enough, so "mod" matches "model".
        // The second argument makes the reader step over the word, so this order of the checks
        // matters.
        Assert.True(reader.isAtWord("mod") && !reader.isAtWord("mod", false, true) && reader.isAtWord("model", true, true));
        Assert.Equal("two words", reader.parseWord());
        Assert.True(reader.wasPreviousTokenInQuote() && reader.getLineNumber() == 2 && reader.isNextWordInTheSameLineStartingWithDigit());
        // parseFloat returns true on failure, not on success. The word it couldn't read, 7x, is
        // kept for a message.
        Assert.False(reader.parseFloat(out float number));
        Assert.Equal(2.5f, number);
        Assert.True(reader.parseFloat(out _));
        Assert.Equal("7x", reader.getLastFloatParseWord());
        // A comment is skipped between words, but one that touches a word belongs to it.
        Assert.Equal("end/*c*/", reader.parseWord());
        // The extra character ends the word and stays unread, so the next call, made without it,
        // starts at "=3".
        Assert.Equal("size", reader.parseWord("="));
        Assert.Equal("=3", reader.parseWord());
        Assert.True(reader.isAtWord("{", true));
        // The opening brace has been taken already. Inner pairs are counted, so the text runs to
        // the matching brace, which itself stays unread.
        Assert.Equal(" a { b } ", reader.getEverythingUntilClosingCurlyBrace());
        Assert.Equal("}rest", reader.getRestOfLine());
        reader.insertAtCurrentPos("inserted text that is longer than all that was read before it, so that room must be made for it: ");
        Assert.StartsWith("inserted", reader.parseWord());
        // The earlier getRestOfLine took its line break too, so the inserted text and the last
        // line now form one line.
        Assert.EndsWith("last \"line\"", reader.getRestOfLine());
        Assert.True(reader.isAtEOF());
    }

    [Fact]
    public void TheReaderLooksBeyondTheEndOfALineOnlyWhereItMay()
    {
        var reader = new BaseParser();
        reader.beginParse("size /* none */ \n 7 end ");
        Assert.False(reader.isAtEOL());
        reader.parseWord();
        // Blanks and a comment don't count as something left on the line.
        Assert.True(reader.isAtEOL());
        Assert.False(reader.isAtWordNoLineBreak("7") || reader.isNextWordInTheSameLineStartingWithDigit());
        Assert.Equal(("size", 1), (reader.getLastStoredWord(), reader.getLineNumber()));
        // The first check may pass the line break and leaves the reader on the next line; that is
        // why the second one, refused above, now succeeds. Swapping them would fail.
        Assert.True(reader.isNextWordStartingWithDigit() && reader.isAtWordNoLineBreak("7", true));
        Assert.Equal(("end", 2), (reader.parseWord(), reader.getLineNumber()));
    }

    [Fact]
    public void OnlyVectorsTakeComponentsAndShortNumbersTakeTwoBytes()
    {
        ScriptValue vector = new(Vector3.Zero), number = new(5f);
        foreach (var value in new[] { vector, number })
        {
            value.setX(1);
            value.setY(2);
            value.setZ(3);
        }
        Assert.Equal((new Vector3(1, 2, 3), Vector3.Zero), (vector.getVec3(), number.getVec3()));
        // resolveVec3 returns true when there is no vector, and place is then zero. The tuple is
        // evaluated from left to right, so place is set before it is read.
        Assert.Equal((false, new Vector3(1, 2, 3)), (ScriptValue.resolveVec3(vector, out var place), place));
        Assert.Equal((true, Vector3.Zero), (ScriptValue.resolveVec3(null, out place), place));

        var stream = new ScriptBinaryStream();
        stream.WriteU16(0x0102);
        // The highest bit is set, so the value must be written as unsigned; again the lowest byte
        // comes first.
        stream.WriteU32(0xF0000003);
        Assert.Equal([2, 1, 3, 0, 0, 0xF0], stream.getMemoryStream().ToArray());
    }
}
