namespace Pellan.Script;

/// <summary>What the language needs of the game around it. Each member's default is a world that has nothing.</summary>
public interface IScriptWorld
{
    /// <summary>The functions that scripts can call besides their own.</summary>
    FunctionAccessorManager functions => FunctionAccessorManager.Empty;

    /// <summary>The object that scripts call $name.</summary>
    ScriptHandle? findObject(string name) => null;

    /// <summary>The text of a script; empty when there is none.</summary>
    string readScriptText(string name) => "";

    /// <summary>The text of a script on a server; null when it cannot be had.</summary>
    string? fetchScriptText(string address) => null;

    /// <summary>What XMLNAME stands for in conditions, and $XMLNAME$ in the names of scripts.</summary>
    string contentListName => "";

    bool isGameReady => true;

    /// <summary>Whether the key of this name went down in the current frame.</summary>
    bool keyWentDown(string key) => false;
}
