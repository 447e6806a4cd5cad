namespace Pellan.Game;

/// <summary>Marks a piece of furniture or a lamp that a house has placed.</summary>
public class FurnitureRoomIndex : Component
{
    /// <summary>The place of its room in the house's list.</summary>
    public int hRoomIndex;
}
