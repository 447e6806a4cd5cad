namespace Pellan.Game;

/// <summary>Mounts an attachment on the weapon beside it.</summary>
[Needs<Weapon>]
public class AttachAttachmentOnStart : Component
{
    /// <summary>The template to mount.</summary>
    public WeaponAttachment pfb_ath;

    public override void OnFirstFrame()
    {
        if (!pfb_ath) return;
        var attachment = pfb_ath.Clone();
        attachment.Object.Maker = this;
        var weapon = Get<Weapon>();
        if (!weapon) return;
        weapon.attachAttachment(attachment);
        NewHandsTarnwick.refreshWeaponGUISafe();            // a scope can be zoomed
    }
}
