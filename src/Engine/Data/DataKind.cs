namespace Pellan.Engine;

/// <summary>How data and copies treat a type.</summary>
enum DataKind
{
    /// <summary>Neither stored nor copied: delegates, dictionaries, whatever lives only while the game runs.</summary>
    None,
    /// <summary>Copied as it is: numbers, texts, vectors, and resources, which everybody shares.</summary>
    Value,
    /// <summary>A scene object, a component or an interface of components. Copies point to their own parts.</summary>
    Reference,
    List,
    Call,
    /// <summary>A plain class or structure with stored fields of its own.</summary>
    Record,
}
