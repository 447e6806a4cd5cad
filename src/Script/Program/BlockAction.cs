namespace Pellan.Script;

/// <summary>What a thread does at a block.</summary>
enum BlockAction
{
    Pass,
    /// <summary>Works out the expression and goes on.</summary>
    Run,
    /// <summary>Goes on when the expression is true, else to the target.</summary>
    Test,
    /// <summary>Works out the expression, if there is one, and goes to the target.</summary>
    Jump,
    Return,
    /// <summary>A goto, break or continue that leads nowhere.</summary>
    Lost,
}
