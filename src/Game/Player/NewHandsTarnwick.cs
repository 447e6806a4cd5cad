namespace Pellan.Game;

public class NewHandsTarnwick : Component;
