/*
 * Wraps one thing of the game for scripts and routes their reads, writes and comparisons to it.
 * Property access asks CommonAccessors first and then the table that fits the field that is set.
 * Most other methods start from getSceneObject, which leads from a component to its object, so a
 * handle to one component can reach its siblings. Engine things are tested by truth, not against
 * null, because a destroyed one still sits in its field.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What scripts hold of the game: a scene object through its script component, one component or resource, a contact, or an array.
/// One field is set. Whatever was destroyed counts as an empty field.
/// </summary>
public sealed partial class SVMObjectAccessor : ScriptHandle
{
    public SVMObject go;
    public Material mat;
    public MeshRenderer mr;
    public Body rb;
    public Camera cam;
    public Canvas canvas;
    public Image img;
    public Text txt;
    public Sprite spr;
    public Texture tex;
    public Button bt;
    /// <summary>
    /// Tested with != null where the engine things are tested by truth.
    /// </summary>
    public ContactRecord col;
    public Collider collider;
    public Shader shader;

    /// <summary>The scene object behind the first field that has one.</summary>
    public SceneObject getSceneObject()
    {
        // Materials, sprites, textures, shaders, contacts and arrays stand on no object, so a
        // handle to one of them ends at null.
        if (go) return go.Object;
        if (mr) return mr.Object;
        if (rb) return rb.Object;
        if (img) return img.Object;
        if (cam) return cam.Object;
        if (canvas) return canvas.Object;
        if (txt) return txt.Object;
        if (bt) return bt.Object;
        if (collider) return collider.Object;
        return null;
    }

    // The field itself, or else the component of that kind on the object.
    public MeshRenderer getMeshRenderer() => fieldOrComponent(mr);
    public Image getImage() => fieldOrComponent(img);
    public Text getText() => fieldOrComponent(txt);
    public Button getButton() => fieldOrComponent(bt);

    /// <summary>The object's first one, also when the handle holds another.</summary>
    public Collider getCollider() => fieldOrComponent<Collider>(null);

    /// <summary>
    /// A handle to an image finds the Text beside it this way. A live field wins over the object's
    /// first component, and getCollider passes null to skip that preference.
    /// </summary>
    T fieldOrComponent<T>(T field) where T : Component
    {
        if (field) return field;
        var o = getSceneObject();
        return o ? o.Get<T>() : null;
    }

    /// <summary>
    /// Works only through go: a handle to a single component gets null, even though that component
    /// has an object.
    /// </summary>
    public T getComponent<T>() where T : class => go ? go.Get<T>() : null;

    // The object's component of that kind, added when it has none. Null without an object.
    public Body addRigidbody()
    {
        var body = getOrAdd<Body>();
        // Bodies added by scripts are reported to the ScriptManager; without an object there is
        // nothing to report.
        if (body) ScriptManager.noteBodies(body.Object);
        return body;
    }

    /// <summary>
    /// Returns a new handle with only mr set, so this handle keeps what it holds.
    /// </summary>
    public SVMObjectAccessor addMeshRenderer() => getSceneObject() ? new() { mr = getOrAdd<MeshRenderer>() } : null;

    public Button addButton()
    {
        // A button that is already there is returned untouched, with its target graphic as it was.
        if (getButton() || !getSceneObject()) return getButton();
        var button = getOrAdd<Button>();
        button.TargetGraphic = getImage();
        return button;
    }

    T getOrAdd<T>() where T : Component, new() => getSceneObject() is var o && o ? o.GetOrAdd<T>() : null;

    public string getClassName() =>
        go ? "SceneObject" : mr ? "MeshRenderer" : mat ? "Material" : rb ? "Rigidbody" : cam ? "Camera" : canvas ? "Canvas"
        : tex ? "Texture2D" : txt ? "Text" : spr ? "Sprite" : array != null ? "Array" : shader ? "Shader" : "ErrorClass";

    public string getName()
    {
        if (getSceneObject()) return getSceneObject().Name;
        if (mat) return mat.Name;
        Log.Warning("Has no name, can't get!");
        return "NoNameFound";
    }

    public void setName(string name)
    {
        // An object's name comes first, so renaming through a component renames the whole object.
        if (getSceneObject()) getSceneObject().Name = name;
        else if (mat) mat.Name = name;
        else if (spr) spr.Name = name;
        else Log.Warning($"Has no name, can't set {name}!");
    }

    /// <summary>Keeps the place in the world. Below an element of the interface the object becomes one too.</summary>
    public void setParent(SceneObject parent)
    {
        var o = getSceneObject();
        if (!o) return;
        // The engine walks its trees by recursion.
        if (depthOf(parent) + heightOf(o) > ScriptLimits.TreeDepth)
        {
            Log.Error($"Script: objects may stand {ScriptLimits.TreeDepth} deep, {o.Name} stays where it is");
            return;
        }
        // The UiRect is added before the move, so the object is already an interface element when
        // it enters that tree.
        if (parent && parent.UiRect && !o.UiRect) o.Add<UiRect>();
        o.SetParent(parent);
    }

    /// <summary>
    /// Counts the object itself: a root is 1 and no object is 0, so moving to no parent leaves only
    /// the object's own height.
    /// </summary>
    static int depthOf(SceneObject o) => o ? 1 + depthOf(o.Parent) : 0;

    static int heightOf(SceneObject o)
    {
        // Charged at every node visited, so the running script pays for the size of the tree: an
        // object with three childless children costs 20.
        ScriptThread.charge(5);
        return 1 + (o.Children.Count > 0 ? o.Children.Max(heightOf) : 0);
    }

    /// <summary>Whatever the field holds, gone or not.</summary>
    object thing =>
        (object)go ?? (object)mat ?? (object)mr ?? (object)rb ?? (object)cam ?? (object)canvas ?? (object)img ?? (object)txt ??
        (object)spr ?? (object)tex ?? (object)bt ?? (object)col ?? (object)collider ?? (object)shader ?? array;

    public override bool isEmpty => !Exists(thing);

    /// <summary>
    /// The same thing, or an object and one of its components: what enters a trigger arrives as a collider and yet equals $Player.
    /// </summary>
    public override bool denotesSameAs(ScriptHandle other)
    {
        // The other handle must be of this class too, or the cast throws.
        var b = (SVMObjectAccessor)other;
        // Compares what the fields hold, even if destroyed. Two handles that hold nothing are
        // equal as well.
        if (ReferenceEquals(thing, b.thing)) return true;
        // At least one side must be the object itself. A collider and a body of the same object
        // are therefore not the same thing.
        return (go || b.go) && getSceneObject() && getSceneObject() == b.getSceneObject();
    }

    public override string getStringShortName()
    {
        var o = getSceneObject();
        return o ? o.Name : "GenericSVMObject";
    }

    /// <summary>
    /// Returns false and the zero vector without an object, so check the result before using the
    /// position.
    /// </summary>
    public override bool tryGetPosition(out Vector3 position)
    {
        var o = getSceneObject();
        position = o ? o.Position : Vector3.Zero;
        return o;
    }

    /// <summary>
    /// Names in the common table are never variables: asking for "position" gives null even with
    /// make set. Other names are looked up on the script component, and handles without one have no
    /// variables.
    /// </summary>
    protected override ASTVariableValue findVariable(string name, bool make) =>
        CommonAccessors.api.has(name) || !go ? null : go.findVariable(name, make);

    public override ScriptValue getPropertyValue(string name)
    {
        try
        {
            var value = CommonAccessors.api.getPropertyValue(this, name, out bool found);
            // Goes by found, not by the value: position.x without an object is null, yet the
            // search ends there.
            return found ? value : getOwnProperty(name);
        }
        catch (Exception e) { FunctionAccessor.reportException($"getPropertyValue {name}", e); }
        return null;
    }

    /// <summary>
    /// Follows the same route as reading. An exception from a setter is reported and gives null, so
    /// it does not reach the caller.
    /// </summary>
    public override ScriptValue setPropertyValue(string name, ScriptValue value)
    {
        try
        {
            var result = CommonAccessors.api.setPropertyValue(this, name, value, out bool found);
            return found ? result : setOwnProperty(name, value);
        }
        catch (Exception e) { FunctionAccessor.reportException($"setPropertyValue {name}", e); }
        return null;
    }

    ScriptValue getOwnProperty(string name)
    {
        // The script component answers for all names that aren't common properties, its own
        // variables among them being its concern.
        if (go) return go.getPropertyValue(name);
        if (mat) return MaterialAccessors.api.getPropertyValue(mat, name);
        if (img) return ImageAccessors.api.getPropertyValue(img, name);
        if (txt) return TextAccessors.api.getPropertyValue(txt, name);
        if (mr) return MeshRendererAccessors.api.getPropertyValue(mr, name);
        if (rb) return RigidbodyAccessors.api.getPropertyValue(rb, name);
        if (cam) return CameraAccessors.api.getPropertyValue(cam, name);
        if (bt) return ButtonAccessors.api.getPropertyValue(bt, name);
        if (col != null) return CollisionAccessors.api.getPropertyValue(col, name);
        if (array != null) return ArrayAccessors.api.getPropertyValue(array, name);
        // Textures and sprites have no table and read as null without a message. What is left
        // after them is logged and reads as 0.
        if (tex || spr) return null;
        Log.Error($"getPropertyValue: not supported case {name}!");
        return new ScriptValue(0f);
    }

    ScriptValue setOwnProperty(string name, ScriptValue value)
    {
        if (mat) return MaterialAccessors.api.setPropertyValue(mat, name, value);
        if (img) return ImageAccessors.api.setPropertyValue(img, name, value);
        if (txt) return TextAccessors.api.setPropertyValue(txt, name, value);
        if (mr) return MeshRendererAccessors.api.setPropertyValue(mr, name, value);
        if (rb) return RigidbodyAccessors.api.setPropertyValue(rb, name, value);
        if (cam) return CameraAccessors.api.setPropertyValue(cam, name, value);
        if (bt) return ButtonAccessors.api.setPropertyValue(bt, name, value);
        if (array != null) return ArrayAccessors.api.setPropertyValue(array, name, value);
        // Writes to a texture, a sprite or a contact are dropped without a message; only a handle
        // with none of the handled fields logs an error.
        if (go) go.setPropertyValue(name, value);
        else if (!tex && !spr && col == null) Log.Error($"setPropertyValue Not supported case for {name}!");
        return null;
    }
}
