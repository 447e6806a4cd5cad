namespace Pellan.Engine;

/// <summary>The component's OnFrame comes before that of all others: for what turns the player's view.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunsEarlyAttribute : Attribute;
