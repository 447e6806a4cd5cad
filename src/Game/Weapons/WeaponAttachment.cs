namespace Pellan.Game;

public enum AttachmentSlotType { Silencer, Scope }

/// <summary>A scope or silencer that can be mounted on a weapon.</summary>
public class WeaponAttachment : Component
{
    public AttachmentSlotType targetSlot;
}
