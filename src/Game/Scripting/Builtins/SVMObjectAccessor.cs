using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What scripts hold of the game: a scene object through its script component, one component or resource, a contact, or an array.
/// One field is set. Whatever was destroyed counts as an empty field.
/// </summary>
public sealed class SVMObjectAccessor : ScriptHandle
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
    public ContactRecord col;
    public Collider collider;
    public Shader shader;

    /// <summary>The scene object behind the first field that has one.</summary>
    public SceneObject getSceneObject()
    {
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
    public Canvas getCanvas() => fieldOrComponent(canvas);
    public Image getImage() => fieldOrComponent(img);
    public Text getText() => fieldOrComponent(txt);
    public Button getButton() => fieldOrComponent(bt);

    T fieldOrComponent<T>(T field) where T : Component
    {
        if (field) return field;
        var o = getSceneObject();
        return o ? o.Get<T>() : null;
    }

    public T getComponent<T>() where T : class => go ? go.Get<T>() : null;

    public SceneObject getArraySceneObject(int i)
    {
        var element = array != null && (uint)i < (uint)array.Count ? array[i] : null;
        return element?.getSceneObject();
    }

    /// <summary>Whatever the field holds, gone or not.</summary>
    object thing =>
        (object)go ?? (object)mat ?? (object)mr ?? (object)rb ?? (object)cam ?? (object)canvas ?? (object)img ?? (object)txt ??
        (object)spr ?? (object)tex ?? (object)bt ?? (object)col ?? (object)collider ?? (object)shader ?? array;

    public override bool isEmpty => !Exists(thing);

    /// <summary>These things have the common properties and no others.</summary>
    bool hasNoOwnProperties => isEmpty || canvas || collider || shader;

    /// <summary>
    /// The same thing, or an object and one of its components: what enters a trigger arrives as a collider and yet equals $Player.
    /// </summary>
    public override bool denotesSameAs(ScriptHandle other)
    {
        var b = (SVMObjectAccessor)other;
        if (ReferenceEquals(thing, b.thing)) return true;
        return (go || b.go) && getSceneObject() && getSceneObject() == b.getSceneObject();
    }

    public override string getStringShortName()
    {
        var o = getSceneObject();
        return o ? o.Name : "GenericSVMObject";
    }

    public override bool tryGetPosition(out Vector3 position)
    {
        var o = getSceneObject();
        position = o ? o.Position : Vector3.Zero;
        return o;
    }

    protected override ASTVariableValue findVariable(string name, bool make) =>
        CommonAccessors.api.has(name) || !go ? null : go.findVariable(name, make);

    public override ScriptValue getPropertyValue(string name)
    {
        var value = CommonAccessors.api.getPropertyValue(this, name, out bool found);
        if (found) return value;
        if (go) return go.getPropertyValue(name);
        if (!hasNoOwnProperties) return null;
        Log.Error($"getPropertyValue: not supported case {name}!");
        return new ScriptValue(0f);
    }

    public override ScriptValue setPropertyValue(string name, ScriptValue value)
    {
        var result = CommonAccessors.api.setPropertyValue(this, name, value, out bool found);
        if (found) return result;
        if (go) go.setPropertyValue(name, value);
        else if (hasNoOwnProperties) Log.Error($"setPropertyValue Not supported case for {name}!");
        return null;
    }
}
