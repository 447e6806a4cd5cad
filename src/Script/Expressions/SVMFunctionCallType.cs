namespace Pellan.Script;

/// <summary>How a call was served. A script function's value comes later.</summary>
public enum SVMFunctionCallType { None, Failed, BuiltInFunction, ScriptThread }
