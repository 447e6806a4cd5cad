namespace Pellan.Game;

/// <summary>Hears of every change of an inventory.</summary>
public interface InvModifiedCallback
{
    void onInvModified();
}
