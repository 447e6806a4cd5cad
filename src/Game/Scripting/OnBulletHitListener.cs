namespace Pellan.Game;

/// <summary>Runs a function of the map's script when its object is shot.</summary>
public class OnBulletHitListener : Component
{
    SVMCallbackList svm_onBulletHit;

    public void setOnBulletHit(string fqfn)
    {
        svm_onBulletHit ??= new SVMCallbackList();
        svm_onBulletHit.setSingle(fqfn);
    }

    public void callOnBulletHitCallbacks(SceneObject attacker) => svm_onBulletHit?.executeAllGo(Object, attacker);
}
