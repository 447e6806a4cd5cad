using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>New things for the scene: empty objects, plain shapes, materials, and copies of objects and templates.</summary>
static class CreationBuiltIns
{
    public static BuiltIn[] rows =>
    [
        Finds("createSceneObject(name)", a => new SceneObject(a.text(0))).Makes(),
        .. Each("createCube createSphere createCapsule createCylinder createPlane", name =>
            Finds($"{name}(name?, place?, y?, z?)", a => internalCreatePrimitive(a, name["create".Length..])).Makes()),
        Gives("createMaterial(shader?)", a => ScriptValue.from(new Material(Shader.Find(a.text(0, "Standard"))))),
        Template(Finds("findTemplateByName(name)", a => findTemplateTool(a.text(0)))),
        Copies(Template(Finds("findTemplateByNameAndInstantiate(name)", a => findTemplateTool(a.text(0)).Clone())),
            a => findTemplateTool(a.text(0))),
        Copies(Finds("instantiate(object)", a => a.sceneObject(0).Clone()).Errs(FewerThan(1), "requires one argument, 0 given")
            .Errs(Absent(0), "given argument 0 is NULL").Errs(NoObject(0), "No sceneobject."), a => a.sceneObject(0)),

        Inert("findGODTemplate").WantsList().Warns(EmptyList, "at least 1 arg needed").Warns(Absent(0), "NULL name given"),
    ];

    /// <summary>A template, or else an object of a scene, switched on or not. Copies bear the template's name: so it is first.</summary>
    static SceneObject findTemplateTool(string name)
    {
        var template = Templates.Find(name);
        return template ? template : SearchBuiltIns.allNamed(name).FirstOrDefault();
    }

    static BuiltIn Copies(BuiltIn row, Func<Arguments, SceneObject> original) => row.Skips(new(a => isTooLarge(original(a))))
        .Needs(new(a => original(a).GetBelow<MovementControllerTarnwick>(inactive: true)), "there is only one player").Makes();

    /// <summary>Copies that are put below their original double it each time, and one more would hold up the game for seconds.</summary>
    static bool isTooLarge(SceneObject o)
    {
        if (sizeOf(o) <= ScriptLimits.ObjectsInACopy) return false;
        ScriptThread.fail($"a copy may have {ScriptLimits.ObjectsInACopy} objects");
        return true;
    }

    static int sizeOf(SceneObject o)
    {
        ScriptThread.charge(1);
        return 1 + o.Children.Sum(sizeOf);
    }

    static BuiltIn Template(BuiltIn row) =>
        SearchBuiltIns.OneArgument(row).Warns(new(a => !findTemplateTool(a.text(0))), Ending("Failed to find ", a => a.text(0)));

    static SceneObject internalCreatePrimitive(Arguments a, string shape)
    {
        var made = Primitives.MakeObject(shape);
        made.Name = a.text(0, shape);
        made.Position = a.count == 2 ? a.place(1) : a.numbers(1);
        return made;
    }
}
