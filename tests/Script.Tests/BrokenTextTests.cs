/*
 * Throws thousands of broken scripts at the parser and the scheduler. One test strings random
 * pieces together, the other damages the scripts of the language cases; both hand each text to
 * run, which parses it, starts a thread for every function and plays a few frames. Errors in the
 * log are welcome, as long as no thread ends with an exception.
 */
namespace Pellan.Script.Tests;

/// <summary>Scripts as nobody would write them. Whatever comes of them, it is none of the language's own exceptions.</summary>
public class BrokenTextTests
{
    const int Rounds = 3000, Frames = 3;

    static readonly string[] pieces =
    [
        "void Main()", "var a", "x", "y", "a.b.c", "$Door", "$Door.open", "v.x", "\"text\"", "\"", "1", "0.5", "-1",
        "+", "-", "*", "/", "=", "==", "!=", "<", ">=", "+=", "/=", "&&", "||", "!", "%",
        "(", ")", "((", "))", ",", ";", ":", "{", "}", "{ }",
        "if(", "else if(", "else ", "while(", "for(", "for(i=0;i<3;i+=1)", "return ", "return Main();",
        "break;", "continue;", "goto x;", "x:", "enum E { A, B }", "static_var s = ", "static_var t;",
        "#if 1\n", "#if x\n", "#else\n", "#endif\n", "#include test\n", "#", "//", "/*", "*/", "\n", "\r\n", " ",
        "Main(", "x = Main(1);", "printf(x);", "delay_frames(1);", "makeVec3(1,2,3)", "nothing()", "stop();",
        "x = x + y;", "s += \"text\";", "self",
    ];

    [Fact]
    public void RandomPieces()
    {
        // A fixed seed gives the same scripts in each run, so a failure can be repeated.
        var random = new Random(1);
        for (int i = 0; i < Rounds; i++)
        {
            string script = string.Concat(Enumerable.Range(0, random.Next(40)).Select(_ => pieces[random.Next(pieces.Length)]));
            // Every other script is put inside a function, since loose pieces seldom form a body
            // whose statements get to run.
            run(i % 2 == 0 ? script : $"void Main() {{ {script} }}");
        }
    }

    [Fact]
    public void DamagedScripts()
    {
        var random = new Random(2);
        var scripts = LanguageTests.Cases.Select(x => x.Data.script).ToArray();
        for (int i = 0; i < Rounds; i++)
        {
            string script = scripts[random.Next(scripts.Length)];
            for (int changes = random.Next(1, 6); changes > 0; changes--)
            {
                // The cut may be empty and never goes past the end: at the very end of the text
                // the only length left is 0.
                int at = random.Next(script.Length + 1), length = random.Next(Math.Min(20, script.Length - at + 1));
                // Cuts a stretch out, puts a piece in, or copies a stretch to another place.
                script = random.Next(3) switch
                {
                    0 => script.Remove(at, length),
                    1 => script.Insert(at, pieces[random.Next(pieces.Length)]),
                    _ => script.Insert(random.Next(script.Length + 1), script.Substring(at, length)),
                };
            }
            run(script);
        }
    }

    static void run(string script)
    {
        var world = new TestWorld();
        var scheduler = new ScriptScheduler();
        // The added function calls Main with two arguments, whether or not there is a Main and
        // whatever it takes. A refused text gives null and starts nothing.
        if (world.parse($"void First() {{ x = Main(1, 2); }}\n{script}") is { } file)
            foreach (var function in file.funcs)
            {
                var thread = new ScriptThread();
                // Every function gets one argument, even if it declares none or several.
                thread.addFunctionCall(function, [new(3f)]);
                scheduler.add(thread);
            }
        for (int frame = 0; frame < Frames; frame++) scheduler.update(0.1f);
        Assert.DoesNotContain(world.log, x => x.StartsWith("error Script thread ended") && x.Contains("Exception"));
    }
}
