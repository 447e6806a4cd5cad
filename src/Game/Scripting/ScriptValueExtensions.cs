using System.Numerics;

namespace Pellan.Game;

/// <summary>What script values are to the game: made from its things, and read back as them.</summary>
public static class ScriptValueExtensions
{
    extension(ScriptValue value)
    {
        /// <summary>A value on the object's script component, which is added when there is none. Null for no object.</summary>
        public static ScriptValue from(SceneObject o) => o ? from(ScriptManager.getSVMObject(o)) : new ScriptValue();

        /// <summary>An absent component gives a value with an empty handle, which still counts as true.</summary>
        public static ScriptValue from(SVMObject o) => new(o ? o.handle : new SVMObjectAccessor());

        public static ScriptValue from(Material x) => new(new SVMObjectAccessor { mat = x });
        public static ScriptValue from(MeshRenderer x) => new(new SVMObjectAccessor { mr = x });
        public static ScriptValue from(Body x) => new(new SVMObjectAccessor { rb = x });
        public static ScriptValue from(Camera x) => new(new SVMObjectAccessor { cam = x });
        public static ScriptValue from(Canvas x) => new(new SVMObjectAccessor { canvas = x });
        public static ScriptValue from(Image x) => new(new SVMObjectAccessor { img = x });
        public static ScriptValue from(Text x) => new(new SVMObjectAccessor { txt = x });
        public static ScriptValue from(Button x) => new(new SVMObjectAccessor { bt = x });
        public static ScriptValue from(Sprite x) => new(new SVMObjectAccessor { spr = x });
        public static ScriptValue from(Texture x) => new(new SVMObjectAccessor { tex = x });
        public static ScriptValue from(Collider x) => new(new SVMObjectAccessor { collider = x });
        public static ScriptValue from(ContactRecord x) => new(new SVMObjectAccessor { col = x });

        /// <summary>The list itself, not a copy.</summary>
        public static ScriptValue from(List<ScriptValue> array) => new(new SVMObjectAccessor { array = array });

        public SVMObjectAccessor valueGo => value.handle as SVMObjectAccessor;

        public SVMObject getSVMObject()
        {
            var handle = value.valueGo;
            return handle != null && handle.go ? handle.go : null;
        }

        public Material getMaterial() => value.valueGo?.mat;
        public Shader getShader() => value.valueGo?.shader;
        public Sprite getSprite() => value.valueGo?.spr;
        public Texture getTexture() => value.valueGo?.tex;
        public MeshRenderer getMeshRenderer() => value.valueGo?.getMeshRenderer();
        public Image getImage() => value.valueGo?.getImage();
        public Text getText() => value.valueGo?.getText();
        public Button getButton() => value.valueGo?.getButton();
        public SceneObject getSceneObject() => value.valueGo?.getSceneObject();
        public T getComponent<T>() where T : class => value.valueGo?.getComponent<T>();
        public SceneObject getArraySceneObject(int i) => value.valueGo?.getArraySceneObject(i);

        /// <summary>A member of an enumeration by its name, whatever the letter case, or by its number.</summary>
        public bool tryGetMember<T>(out T member) where T : struct, Enum =>
            Enum.TryParse(value.getStringValue(), ignoreCase: true, out member) && Enum.IsDefined(member);

        /// <summary>A vector as red, green and blue; a text as a name or as # and hexadecimal digits. White for everything else.</summary>
        public Color getColor()
        {
            if (value.isVec3()) return new Color(value.vec3.X, value.vec3.Y, value.vec3.Z);
            return value.type == ValueType.String && ColorNames.TryParse(value.getStringValue(), out var color) ? color : Color.White;
        }
    }
}
