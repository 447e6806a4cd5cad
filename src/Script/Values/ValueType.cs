/*
 * Tags what a script value holds; reading and writing members branch on it.
 */
namespace Pellan.Script;

public enum ValueType { Null, Float, String, Variable, SVMObject, Vector3, ScriptThread, BinaryStream }
