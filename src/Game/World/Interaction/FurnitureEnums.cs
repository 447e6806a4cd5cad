namespace Pellan.Game;

public enum FurniturePartMoveStage { Closed, Opening, Open, Closing }

/// <summary>What the player is told about a part that he cannot open by himself.</summary>
public enum DisabledFurInteractionHint { None, ThisDoorRequiresElectricLock }

public enum InteractionSoundStyle { Default, BathroomFlush }
