namespace Pellan.Script;

/// <summary>What a script may use up, so that no text can overflow the stack, fill the memory or hold up a frame.</summary>
public static class ScriptLimits
{
    public const int FileCharacters = 1_000_000;            // inclusions counted
    public const int ExpressionDepth = 250;
    public const int NameCharacters = 1_000;
    public const int CallFrames = 1_000;
    public const int Threads = 4_000;
    public const int BlocksPerStep = 1_501;
    public const int WorkPerStep = 20_000, WorkPerFrame = 300_000;      // see ScriptBlock.work
    public const int NestedSteps = 8, NestedStepsPerFrame = 1_000;
    public const int TextCharacters = 1_000_000, TextCharactersPerStep = 16_000_000;
    public const int StreamBytes = 16 << 20;
    public const long KeptBytes = 1 << 30;                  // by all scripts, and by what the map makes while it is played
    public const int Handlers = 1_000;                      // of one event
    public const int ArrayElements = 100_000;
    public const int Names = 10_000;                        // of the globals, of events, and of the notes on one object
    public const int SceneObjects = 200_000, TreeDepth = 200;
    public const int ObjectsInACopy = 10_000;               // at once
    public const int BodiesInOnePlace = 30;                 // beside each
    public const int SolidsInOnePlace = 200;                // that do not move
}
