/*
 * Keeps one script function on a scene object and starts it with the attacker as its argument.
 * setOnDeathListener adds the component when it is missing, while callForIfRequired passes over an
 * object that has none.
 */
namespace Pellan.Game;

/// <summary>Runs a function of the map's script when its object dies.</summary>
public class OnDeathListener : Component
{
    SVMCallbackList svm_onDeath;

    public void setOnDeath(string fqfn)
    {
        svm_onDeath ??= new SVMCallbackList();
        // Setting a function again replaces the earlier one.
        svm_onDeath.setSingle(fqfn);
    }

    public void callOnDeathCallbacks(SceneObject attacker) => svm_onDeath?.executeAllGo(Object, attacker);

    public static void setOnDeathListener(SceneObject go, string fqfn) => go.GetOrAdd<OnDeathListener>().setOnDeath(fqfn);

    public static void callForIfRequired(SceneObject goo, SceneObject inflictor)
    {
        var listener = goo.Get<OnDeathListener>();
        if (listener) listener.callOnDeathCallbacks(inflictor);
    }
}
