namespace Pellan.Game;

/// <summary>A number plate. The car gives its renderer a material with the text.</summary>
public class CarPlate : Component;
