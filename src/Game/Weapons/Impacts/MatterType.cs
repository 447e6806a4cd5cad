namespace Pellan.Game;

/// <summary>What a surface is made of: decides how a hit looks and sounds.</summary>
public enum MatterType { Default, Metal, Wood, Glass, Stone, Flesh, Soap, CuttingWire, Fire, Water, Sand, WaterFilled }
