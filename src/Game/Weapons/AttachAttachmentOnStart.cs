namespace Pellan.Game;

/// <summary>Mounts an attachment on the weapon beside it.</summary>
public class AttachAttachmentOnStart : Component
{
    public WeaponAttachment pfb_ath;

    public override void OnFirstFrame()
    {
        if (!pfb_ath) return;
        var attachment = pfb_ath.Clone();
        var weapon = Get<Weapon>();
        if (weapon) weapon.attachAttachment(attachment);
    }
}
