/*
 * Runs script texts against a small scene and compares what they print or change. The constructor
 * builds the scene for each case; check starts the text, lets frames run until its thread ends or
 * 200 frames are over, and compares the collected output. The theories hold cases that printed
 * text can prove, while the facts also look into components, layout and listeners. Some facts let
 * the game act after check and call Scripts.Said again; they rely on it to give only what has come
 * since.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>
/// Script texts, and what they print. The scene: a Car at (1, 2, 3) that looks along x and has twice its size, with a Door (and its
/// Handle), a Wheel, and a second Wheel that is switched off.
/// </summary>
public class BuiltInTests : GameTest
{
    /// <summary>
    /// The component that scripts try to reach by name. Most of its members are open to them, and
    /// the others are closed in different ways. coins starts at 7, and the members leave different
    /// values in it, so its end value tells which of them ran.
    /// </summary>
    public sealed class TestSafe : Component
    {
        [Operation] public int coins = 7;
        [Operation] public float weight = 1.5f;
        [Operation] public bool locked = true;
        /// <summary>
        /// Has to stay null in each case of Only_operations_are_reached_by_name, also after the
        /// script that sets it to $Door.
        /// </summary>
        [Operation] public SceneObject owner;
        /// <summary>
        /// A field of a component type: when a script gives it a scene object, the TestSafe on that
        /// object has to be stored.
        /// </summary>
        [Operation] public TestSafe next;
        /// <summary>
        /// Bears no mark, so setFieldValue has to report that the type has no such field.
        /// </summary>
        public int secret;

        /// <summary>
        /// A number from a script is cut to an integer first: add with 2.7 brings coins from 7 to
        /// 9.
        /// </summary>
        [Operation] public void add(int more) => coins += more;
        [Operation] public void empty() => coins = 0;
        /// <summary>
        /// ByHand closes an operation to scripts. callStrings and sendMessage both have to leave
        /// coins at 7; 999 would betray a call.
        /// </summary>
        [Operation(ByHand = true)] public void burn() => coins = 999;
        /// <summary>
        /// A static method stays closed although it is marked. There are no coins to tell of a
        /// call, so the body throws instead.
        /// </summary>
        [Operation] public static void everywhere() => Assert.Fail();
        /// <summary>
        /// EditorAction is a mark of another kind and does not open a method to scripts.
        /// </summary>
        [EditorAction] public void cheat() => coins = 999;
    }

    /// <summary>
    /// The root of the scene. xUnit makes a new instance of the class for each case, so each case
    /// gets a car of its own.
    /// </summary>
    readonly SceneObject car;

    public BuiltInTests()
    {
        ComponentTypes.Register(typeof(TestSafe).Assembly);
        // With a quarter turn about Y and a scale of 2, local z runs along world x, and local x
        // along world -z. The local point (1, 1, 1) becomes (2, 2, -2) by scale and turn, and (3,
        // 4, 1) once the position is added; the transform cases expect these numbers.
        car = new SceneObject("Car") { Position = new(1, 2, 3), EulerAngles = new(0, 90, 0), LocalScale = new(2), Tag = "Target" };
        var door = Primitives.MakeObject("Cube");
        door.Name = "Door";
        // Door sits at the car's origin and takes over its scale, so in the world it is a cube
        // with an edge of 2 around (1, 2, 3), and its top is at y = 3. The cases with falling
        // bodies count on that.
        door.SetParentLocal(car);
        // Two levels below Car, so findChild must miss it and findDeepChild must find it. It also
        // carries the first ScriptTag in the tree, which findFirstWithComponent has to return.
        new SceneObject("Handle", door).Add<ScriptTag>();
        // One unit along the car's z is two units along world x, so this wheel stands at (3, 2,
        // 3).
        new SceneObject("Wheel", car) { LocalPosition = new(0, 0, 1) }.Add<ScriptTag>();
        var spare = new SceneObject("Wheel", car);
        // Being off, this wheel tells the searches apart: findSceneObjects counts one Wheel,
        // findDeepChildren counts both, and getComponentsInChildren includes this one only when
        // its third argument is 1.
        spare.SetActive(false);
        spare.Add<ScriptTag>();
        car.Add<TestSafe>().next = door.Add<TestSafe>();
        // The Eye is at the origin and the car about 3.74 away, the root of 1 + 4 + 9. That is
        // beyond Far = 3, so randomOutsideCameraViewDistance has to pick the car and not the Eye.
        new SceneObject("Eye") { Tag = "MainCamera" }.Add<Camera>().Far = 3;
    }

    /// <summary>
    /// Runs the statements as the main function of a script, with functions declared beside it. The
    /// expected text has one part for each printed value or logged message, in their order, with
    /// bars between them.
    /// </summary>
    void check(string statements, string said, string functions = "")
    {
        var thread = Scripts.Start(statements, functions);
        // A frame is 0.02 seconds, so the limit is 4 seconds, and the delays in a script have to
        // stay below that. A thread that waits for something that does not come is left waiting;
        // the cases that print before and must not print after need this limit to end.
        for (int i = 0; i < 200 && !thread.isFinished(); i++) Frames();
        Assert.Equal(said, Scripts.Said(log));
    }

    /// <summary>
    /// Numbers are cut towards zero where an integer is needed: index 2.9 is 2, and 0-2.7 gives -2.
    /// An insertion at 9 into an array of five is ignored. A delay of 0/0 must not hang. In the
    /// timer case 100 frames are 2 seconds, so from 90.5 the countdown stands at 88.5, written
    /// 01:28, and the other at 92.5, written 01:32, although a time scale of 0 holds getTime still.
    /// </summary>
    [Theory]
    [InlineData("printf(strlen('abc'), strcmp('a', 'b'), strcmp('a', 'A') != 0, stricmp('a', 'A'), strlen(no))", "3|-1|1|0|NULL")]
    [InlineData("printf(contains('Abc', 'ab'), containsIgnoreCase('Abc', 'ab'), startWith('Abc', 'Ab'))", "0|1|1")]
    [InlineData("printf(toUpper('ab'), toLower('AB'), capitalizeFirstLetter('ab c'), capitalizeFirstLetter(''))", "AB|ab|Ab c|")]
    [InlineData("printf(isStringInteger(12), isStringInteger('12.5'), isStringInteger('9999999999'), toInteger(0-2.7))", "1|0|0|-2")]
    [InlineData("printf(formatMinutesAndSecondsInteger(59.9), formatMinutesAndSecondsInteger(3605))", "00:59|60:05")]
    [InlineData("printf(formatHoursMinutesAndSecondsInteger(61), formatHoursMinutesAndSecondsInteger(90061))", "01:01|25:01:01")]
    [InlineData("printf(rad2deg(atan2(1, 0)), sin(deg2rad(30)), sqrt(0-1), abs(0-2), randomRangeInteger(2.9, 3.9))", "90|0.5|NaN|2|2")]
    [InlineData("printf(distanceBetween($Car, makeVec3(1, 5, 7)), distanceBetween(9, makeVec3(3, 4, 0)))", "5|5")]
    [InlineData("a = makeArray(1, 2); addToArray(a, 'x'); addToArrayFront(a, 0); insertToArray(a, 4, no); insertToArray(a, 9, 9);"
        + " setArrayElement(a, 1, 5); printf(arrayToStrings(a), getArrayElement(a, 2.9), a.length, a.first)", "0, 5, 2, x, NULL|2|5|0")]
    [InlineData("a = makeArray($Car, 1, $Door, 'x'); printf(findArrayElement(a, $Door), findArrayElement(a, 1), findArrayElement(a, 2));"
        + " removeFromArray(a, 7); removeFromArray(a, $Car); printf(arrayToStrings(a))", "2|1|-1|[Object=Door]")]
    [InlineData("a = makeArray(); printf(clampArrayIndex(a, 3), clampArrayIndex(a, 0-1), wrapArrayIndex(a, 0-1), a.random)",
        "-1|0|-1|NULL")]
    [InlineData("a = makeArray(4); printf(chooseRandomly(a), chooseRandomly(5, 5), isNULL(a), isNULL(0), isSceneObject(a))", "4|5|1|0|0")]
    [InlineData("a = makeArray($Eye, 3, $Car); printf(a.randomOutsideCameraViewDistance)", "[Object=Car]")]
    [InlineData("s = createBinaryStream(); writeInt(s, 1); writeFloat(s, 2.5); writeStr(s, 'abc'); seek(s, 0);"
        + " printf(readInt(s), readFloat(s), readStr(s), size(s), getPosition(s))", "1|2.5|abc|12|12")]
    [InlineData("printf(getPlayerPrefsInt('scripted', 7)); setPlayerPrefsInt('scripted', 10.9); addPlayerPrefsInt('scripted', 1);"
        + " printf(takePlayerPrefsInt('scripted', 4), takePlayerPrefsInt('scripted', 11), getPlayerPrefsInt('scripted'))", "7|4|0|10")]
    [InlineData("printf(getMapGlobal('', 7), getMapGlobal(findString('none'), 7))",
        "Warning: Function_getMapGlobal: requires NON-null object|7|NULL")]
    [InlineData("printf(contains(fileReadAllText('layers.yaml'), 'Default'), strlen(fileReadAllText('../README.md')))",
        "Error: Function_fileReadAllText: ../README.md is no file of the game's data or content|1|0")]
    [InlineData("t = createScriptTimer(); setScriptTimerStartTime(t, 90.5); setTimeScale(0); was = getTime(); delay_frames(100);"
        + " printf(getScriptTimerTimeElapsed_ModeCountDown_Str(t), getScriptTimerTimeElapsed_ModeCountUp_Str(t), getTime() - was)",
        "01:28|01:32|0")]
    [InlineData("printf(isProjectName('PELLANORVO_2022'), isProjectName('ProjPellan'), size(getAvailableQualitySettings()))", "1|0|4")]
    [InlineData("t = findTextureInAssets('Coin'); n = findTextureInAssets('None'); printf(t.classname, n.classname)",
        "Texture2D|ErrorClass")]
    [InlineData("delay_s(0/0); was = getTime(); delay_s(1); printf(getTime() - was > 0.9)", "1")]
    [InlineData("was = getTime(); delay_ms(500); printf(toInteger((getTime() - was) * 4 + 0.5))", "2")]
    [InlineData("printf(toNumber('2.5') + 1, toNumber('x'), cos(0), rad2deg(asin(1)), rad2deg(acos(0)), rad2deg(atan(1)))",
        "3.5|0|1|90|90|45")]
    [InlineData("s = randomVector3OnUnitSphere(); i = randomVector3InsideUnitSphere(); c = randomVector2InsideUnitCircle();"
        + " r = randomRange(2, 3); printf(s.magnitude == 1, i.magnitude < 1, c.magnitude < 1, c.z, r > 2, r < 3)", "1|1|1|0|1|1")]
    [InlineData("a = makeArray(); for (i = 0; i < 20; i += 1) { addToArrayEnd(a, i); } was = arrayToStrings(a);"
        + " randomizeArrayOrder(a); printf(getArraySize(a), strcmp(was, arrayToStrings(a)) != 0, findArrayElement(a, 19) >= 0)", "20|1|1")]
    [InlineData("s = createBinaryStream(); writeInt(s, 513); seek(s, 0); printf(readByte(s), readByte(s))", "1|2")]
    [InlineData("printf(hasPlayerPrefSet('scripted')); setPlayerPrefsFloat('scripted', 1.5); printf(getPlayerPrefsFloat('scripted'));"
        + " setPlayerPrefsString('scripted', 'x'); printf(getPlayerPrefsString('scripted'), hasPlayerPrefSet('scripted'))", "0|1.5|x|1")]
    [InlineData("setSessionGlobal('door', 'open'); printf(isSessionGlobal('door', 'open'), isSessionGlobal('door', 'shut'))", "1|0")]
    [InlineData("t = createScriptTimer(); setScriptTimerStartTime(t, 10); delay_s(2.5); printf("
        + "toInteger(getScriptTimerTimeElapsed_ModeCountUp(t)), toInteger(getScriptTimerTimeElapsed_ModeCountDown(t)))", "12|7")]
    [InlineData("warning('a'); fatalError('b'); breakpoint(); printf('on')",
        "Warning: [SVM]: a|Error: [SVM ERROR] : b|Warning: Breakpoint in Main|on")]
    [InlineData("printf(strContains('Abc', 'bc'), strContainsIgnoreCase('Abc', 'BC'), toFloat('2.5'), getSize(makeArray(1)))", "1|1|2.5|1")]
    [InlineData("was = getTime(); delay_seconds(0.5); delaySeconds(0.5); printf(getTime() - was > 0.9)", "1")]
    [InlineData("printf(isWindows() + isDebugBuild() + isVexaEditor(), isReleaseBuild(), getBuildNumber(), getProductName(),"
        + " getVersion() == getVexaVersion(), contains('Windows MacOS Linux', getPlatform()), getStreamingAssetsPath() != '',"
        + " getSystemLanguage() != '', getEnvironmentNewLine() != '')", "0|1|5|Pellan|1|1|1|1|1")]
    [InlineData("was = getFrameCount(); started = getRealTimeSinceStartup(); delay_frames(5); printf(getFrameNumber() - was,"
        + " toInteger((getRealTimeSinceStartup() - started) * 100 + 0.5), getDeltaTime() == getFixedDeltaTime(),"
        + " getScreenWidth() + getScreenW(), getScreenHeight() + getScreenH())", "5|10|1|2560|1440")]
    [InlineData("r = createRecipe('Bread', 'Flour', 'Oven', 1); l = createRecipesList('Meals'); printf(r, l, r.position, r.childCount)",
        "[Object=Bread]|[Object=Meals]|(0.0, 0.0, 0.0)|0")]
    [InlineData("printf('before'); waitForControlDone($Car); printf('after')", "before")]
    [InlineData("printf('before'); waitForMessageBoxClose(); printf('after')", "before")]
    [InlineData("printf('before'); waitForBehaviourDone($Car); printf('after')", "before")]
    public void The_language(string statements, string said) => check(statements + ";", said);

    /// <summary>
    /// coins is what the car has left after the script, 7 if nothing reached it. At a closed method
    /// callStrings warns while sendMessage stays silent, as it does for a missing method or
    /// argument. Surplus arguments do no harm to empty, which takes none, but make the call of add
    /// fail. sendMessageUpwards starts at Handle and has to get past Door, which has a TestSafe of
    /// its own, up to the car.
    /// </summary>
    [Theory]
    [InlineData("printf(getFieldValue($Car, 'TestSafe', 'coins') + 1, getFieldValue($Car, 'TestSafe', 'weight') + 1,"
        + " getFieldValue($Car, 'TestSafe', 'locked'), getFieldValue($Car, 'TestSafe', 'owner'))", "71|2.5|True|NULL", 7)]
    [InlineData("setFieldValue($Car, 'TestSafe', 'coins', 2.9); setFieldValue($Car, 'TestSafe', 'owner', $Door)", "", 2)]
    [InlineData("setFieldValue($Car, 'TestSafe', 'locked', 0)", "Warning: Unsupported field type: Boolean in TestSafe at locked", 7)]
    [InlineData("setFieldValue($Car, 'TestSafe', 'secret', 1)", "Error: Type TestSafe dont have field secret.", 7)]
    [InlineData("getFieldValue($Eye, 'TestSafe', 'coins')", "Error: SceneObject has no compoent of class TestSafe.", 7)]
    [InlineData("callStrings($Car, 'TestSafe', 'add', 2.7)", "", 9)]
    [InlineData("callStrings($Car, 'TestSafe', 'empty', 1, 2)", "", 0)]
    [InlineData("callStrings($Car, 'TestSafe', 'add', 1, 2)", "Error: Function_callStrings has failed with Parameter count mismatch.", 7)]
    [InlineData("callStrings($Car, 'TestSafe', 'cheat'); sendMessage($Car, 'cheat')", "Warning: There is no method called cheat", 7)]
    [InlineData("callStrings($Car, 'TestSafe', 'burn'); sendMessage($Car, 'burn')", "Warning: There is no method called burn", 7)]
    [InlineData("callStrings($Car, 'TestSafe', 'everywhere')", "Warning: There is no method called everywhere", 7)]
    [InlineData("callStrings($Car, 'System.IO.File', 'Delete', 'x')", "Warning: There is no type called System.IO.File", 7)]
    [InlineData("sendMessage($Handle, 'empty'); sendMessage($Car, 'add')", "", 7)]
    [InlineData("sendMessageUpwards($Handle, 'empty')", "", 0)]
    public void Only_operations_are_reached_by_name(string statements, string said, int coins)
    {
        check(statements + ";", said);
        Assert.Equal((coins, false), (car.Get<TestSafe>().coins, (bool)car.Get<TestSafe>().owner));
    }

    /// <summary>
    /// Missing coordinates count as 0: createCube('B', 1, 2) stands at (1, 2, 0) with its top at
    /// 2.5. One number given to setScale counts for all axes, but two leave z at 0. Destruction
    /// waits for the frame: after destroyChildren the car still has 3 children, and none after
    /// waitframe. A variable may outlive its object; its position is then zero and its name
    /// NoNameFound. As a switch, 0.00005 is off.
    /// </summary>
    [Theory]
    [InlineData("a = createSphere('A', $Car); b = createCube('B', 1, 2); c = createPlane(); printf(a.position, b.position, c.name, b.maxY)",
        "(1.0, 2.0, 3.0)|(1.0, 2.0, 0.0)|Plane|2.5")]
    [InlineData("c = instantiate($Door); printf(c.position, c.childCount, size(findSceneObjects('Door')), isNULL(c.parent))",
        "(1.0, 2.0, 3.0)|1|2|1")]
    [InlineData("c = findTemplateByNameAndInstantiate('Crate'); t = findTemplateByName('Barrel');"
        + " printf(isActiveInHierarchy(c), isActiveInHierarchy(t), findSceneObjectByName('Crate') == c)", "1|0|1")]
    [InlineData("printf(size(findSceneObjects('Wheel')), size(findSceneObjects('None')), findSceneObjectsByName('None'),"
        + " findSceneObjectsWithTag('Target'), findSceneObjectByName('Car/Door'))", "1|0|NULL|[Object=Car]|[Object=Door]")]
    [InlineData("printf(findChild($Car, 'Handle'), findDeepChild($Car, 'Handle'), size(findDeepChildren($Car, 'Wheel', 'Handle')))",
        "NULL|[Object=Handle]|3")]
    [InlineData("printf(size(getComponentsInChildren($Car, 'ScriptTag')), size(getComponentsInChildren($Car, 'ScriptTag', 1)),"
        + " findFirstWithComponent('ScriptTag'), findFirstWithComponent('Collider'), getRandomObjectOfType('Collider'))",
        "2|3|[Object=Handle]|NULL|[Object=Door]")]
    [InlineData("setAsLastSibling($Door); printf(getSibilingIndex($Door), getLastChild($Car)); setSibilingIndex($Door, 1);"
        + " printf(getChild($Car, 1.9), size(getChildrenOf($Car)), getFirstChild($Handle))", "2|[Object=Door]|[Object=Door]|3|NULL")]
    [InlineData("setSceneObjectActive($Car, 0.00005); printf(isActiveInHierarchy($Door), findInActiveObjectByName('Door'))",
        "0|[Object=Door]")]
    [InlineData("destroyChildren($Car); destroySceneObject($Car, 0.5); printf(getChildCount($Car)); waitframe();"
        + " printf(getChildCount($Car)); delay_s(0.6); printf($Car)", "3|0|NULL")]
    [InlineData("translate($Car, 0, 0, 1); translateWorld($Car, makeVec3(0, 0, 1)); printf($Car.position)", "(2.0, 2.0, 4.0)")]
    [InlineData("setPosition($Eye, $Wheel); printf($Eye.origin); setLocalPosition($Eye, $Wheel); printf($Eye.origin)",
        "(3.0, 2.0, 3.0)|(0.0, 0.0, 1.0)")]
    [InlineData("setScale($Eye, 2); setScale($Door, 1, 2); printf($Eye.localScale, $Door.localScale)", "(2.0, 2.0, 2.0)|(1.0, 2.0, 0.0)")]
    [InlineData("rotateSelf($Car, 30, 0, 0); printf($Car.forward.y == 0-0.5); setEulerAngles($Car, 0, 90, 0); rotateWorld($Car, 30, 0, 0);"
        + " printf($Car.forward.x == 1, $Car.up.z == 0.5)", "1|1|1")]
    [InlineData("lookAt($Eye, makeVec3(5, 0, 0)); addToEulerAngles($Eye, 0, 10, 0); printf($Eye.eulerAngles.y == 100)", "1")]
    [InlineData("v = makeVec3(1, 1, 1); printf(transformPoint($Car, v), transformVector($Car, v), inverseTransformDirection($Car, v),"
        + " getTransformVectorMA($Car, 2, 1, 1))", "(3.0, 4.0, 1.0)|(2.0, 2.0, -2.0)|(-1.0, 1.0, 1.0)|(3.0, 3.0, 2.0)")]
    [InlineData("$Eye.parent = $Car; $Car.firstChild = $Handle; $Eye.layer = 'Trigger'; $Eye.tag = 'T'; $Eye.name = 'I';"
        + " printf($I.parent, $Car.firstChild, $I.position.magnitude == 0, $I.layer > 0, $I.tag)", "[Object=Car]|[Object=Handle]|1|1|T")]
    [InlineData("m = createMaterial(); m.name = 'Mine'; m.renderQueue = 7.5; m.health = 3; setMaterial($Door, m);"
        + " s = getSharedMaterial($Car); printf(s.name, s.renderQueue, m.health, getObjectProperty(m, 'position.x'),"
        + " getObjectProperty(m, 'eulerAngles.x'), size(getSharedMaterials($Car)), getRendererSharedMaterialByIndex($Door, 1))",
        "Mine|7|NULL|NULL|0|1|NULL")]
    [InlineData("r = getComponent($Door, 'MeshRenderer'); shared = getSharedMaterial($Door); printf(r.material == shared)", "0")]
    [InlineData("b = addOrGetRigidbody($Door); ensureHasRigidBody($Door); printf(setObjectProperty(b, 'useGravity', 0)); b.velocity ="
        + " makeVec3(0, 1, 0); b.collisionDetectionMode = 'continuous'; delay_s(1);"
        + " printf($Door.position.y > 2.9, b.collisionDetectionMode)", "0|1|Continuous")]
    [InlineData("addComponent(makeArray($Eye, 5, $Car), 'ScriptPosition'); addComponent($Eye, 'ScriptPosition');"
        + " printf(size(findSceneObjectsWithComponent('ScriptPosition')))", "3")]
    [InlineData("c = getMainCamera(); c.fov = 40; printf(c.fov, c.centerRayDirection, c.classname)", "40|(0.0, 0.0, 1.0)|Camera")]
    [InlineData("a = createCapsule(); b = createCylinder('B', 0, 5); printf(a.name, a.maxY, b.minY)", "Capsule|1|4")]
    [InlineData("setAsFirstSibling($Wheel); printf(getFirstChild($Car), findFirstComponentSceneObjectInChildren($Car, 'ScriptTag'))",
        "[Object=Wheel]|[Object=Wheel]")]
    [InlineData("setScale($Wheel, 3); setTransformIdentity($Wheel); translateSelf($Wheel, 0, 1, 0);"
        + " printf($Wheel.position, $Wheel.localScale)", "(1.0, 3.0, 3.0)|(1.0, 1.0, 1.0)")]
    [InlineData("setElementScale($Wheel, 1, 2, 3); printf($Wheel.localScale); setIdentityLocalTransform($Wheel);"
        + " printf($Wheel.localScale, $Wheel.localPosition)", "(1.0, 2.0, 3.0)|(1.0, 1.0, 1.0)|(0.0, 0.0, 0.0)")]
    [InlineData("printf(inverseTransformPoint($Car, makeVec3(3, 4, 1)), inverseTransformVector($Car, makeVec3(2, 2, 0-2)),"
        + " transformDirection($Car, makeVec3(1, 1, 1)))", "(1.0, 1.0, 1.0)|(1.0, 1.0, 1.0)|(1.0, 1.0, -1.0)")]
    [InlineData("m = createMaterial(); m.name = 'Mine'; setRendererSharedMaterialByIndex($Door, 0, m);"
        + " s = getSharedMaterial($Door); printf(s.name)", "Mine")]
    [InlineData("setColliderEnabled($Door, 0); a = createSphere('A', 1, 4, 3); ensureHasRigidBody(a); delay_s(1); enableColliders($Door);"
        + " b = createSphere('B', 1, 4, 3); ensureHasRigidBody(b); delay_s(1); printf(a.position.y < 0, b.position.y > 3)", "1|1")]
    [InlineData("b = addOrGetRigidbody($Door); b.mass = 5; b.drag = 2; b.angularDrag = 3; b.angularVelocity = makeVec3(0, 1, 0);"
        + " b.collisionDetectionMode = 3; b.collisionDetectionMode = 'none'; printf(b.mass, b.drag, b.angularDrag, b.angularVelocity,"
        + " b.collisionDetectionMode, b.name)", "5|2|3|(0.0, 1.0, 0.0)|ContinuousSpeculative|Door")]
    [InlineData("m = createMaterial(); printf(m.texture); m.texture = findTextureInAssets('Coin'); printf(m.texture, m.shader, m.color);"
        + " r = getComponent($Door, 'MeshRenderer'); r.material = m; r.material = 5; printf(r.material.texture)", "0|1|1|NULL|1")]
    [InlineData("a = makeArray(); a.first = 1; printf(a.size); a = makeArray(1, 2, 3); a.first = 7; a.last = no; a.Count = 9;"
        + " printf(arrayToStrings(a))", "0|Error: Size is read only.|7, 2, NULL")]
    [InlineData("d = $Door; d.hits = 2; destroySceneObject(d); waitframe(); printf(d.position, d.hits, d.name)",
        "Error: getPropertyValue: not supported case hits!|Warning: Has no name, can't get!|(0.0, 0.0, 0.0)|0|NoNameFound")]
    public void The_objects(string statements, string said) => check(statements + ";", said);

    [Fact]
    public void Switches_reach_the_components()
    {
        // disableColliders is given the Car, and the collider of its child Door has to stay
        // enabled. Of the vector (2, 3, 9) only x and y become the tiling. A Camera cannot be
        // switched this way, which gives a warning and lets the script go on.
        check("""
            setComponentEnabled($Door, 'Renderer', 0); setComponentEnabled($Door, 'TestSafe', 0); setComponentEnabled($Eye, 'Camera', 0);
            setColliderTriggerFlag($Door, 1); disableColliders($Car); setFieldValue($Car, 'TestSafe', 'next', $Car);
            m = createMaterial('Glass'); m.color = 'red'; setMaterialTiling(m, makeVec3(2, 3, 9)); setAllMaterials($Door, m);
            """, "Warning: Component Camera + not supported");
        var door = car.Child("Door");
        var (box, shown) = (door.Get<Collider>(), door.Get<Renderer>());
        Assert.Equal((false, false, true, true), (shown.Enabled, door.Get<TestSafe>().Enabled, box.Trigger, box.Enabled));
        // The constructor had pointed next at the Door's TestSafe, so the script's change can be
        // seen.
        Assert.Same(car.Get<TestSafe>(), car.Get<TestSafe>().next);
        var material = shown.SharedMaterial;
        Assert.Equal((Shader.Glass, new Color(1, 0, 0), new Vector2(2, 3)), (material.Shader, material.Color, material.Tiling));
    }

    /// <summary>
    /// seconds is the time until the thread goes on, and pose holds the position and angles of Eye
    /// at that moment. A second move replaces the first: from the origin to (0, 1, 0) at speed 2
    /// takes 0.5 seconds. From 350 to 370 degrees are 20, again 0.5 seconds at speed 40, and 370 is
    /// printed as 10. A motion of no length ends at once. At speed 0 the target is never reached,
    /// but its destruction after 0.3 seconds releases the thread.
    /// </summary>
    [Theory]
    [InlineData("moveTowardsPosition($Eye, makeVec3(9, 0, 0), 1); moveTowardsPosition($Eye, makeVec3(0, 1, 0), 2); waitForMoveDone($Eye)",
        0.5, "(0.0, 1.0, 0.0)|(0.0, 0.0, 0.0)")]
    [InlineData("moveTowardsWorldOffset($Eye, makeVec3(0, 0, 0), 1); waitForMoveDone($Eye)", 0, "(0.0, 0.0, 0.0)|(0.0, 0.0, 0.0)")]
    [InlineData("setPosition($Eye, 1, 2, 1); lerpPosRotTowardsTransform($Eye, $Car, 2); waitForMoveDone($Eye)",
        1, "(1.0, 2.0, 3.0)|(0.0, 90.0, 0.0)")]
    [InlineData("setPosition($Eye, $Car); lerpPosRotTowardsTransform($Eye, $Car, 2); waitForMoveDone($Eye)",
        0, "(1.0, 2.0, 3.0)|(0.0, 90.0, 0.0)")]
    [InlineData("lerpPosRotTowardsTransform($Eye, $Car, 0); destroySceneObject($Car, 0.3); waitForMoveDone($Eye)",
        0.3, "(0.0, 0.0, 0.0)|(0.0, 0.0, 0.0)")]
    [InlineData("$Eye.eulerAngles.y = 350; rotateTowardsLocalEulerAngles($Eye, makeVec3(0, 370, 0), 40); waitForRotationDone($Eye)",
        0.5, "(0.0, 0.0, 0.0)|(0.0, 10.0, 0.0)")]
    public void A_motion_releases_its_thread_and_then_rests(string motion, double seconds, string pose)
    {
        float start = Time.Now;
        check($"{motion}; printf($Eye.position, $Eye.eulerAngles);", pose);
        // A motion must not end early. It may end up to 0.09 seconds late, which is four frames
        // and a half.
        Assert.InRange(Time.Now - start, seconds, seconds + 0.09);
        // The or belongs to the type pattern, so Enabled is asked of both types. A mover may stay
        // on the object if it is switched off.
        Assert.DoesNotContain(World.Find("Eye").Components, x => x is ScriptMover or ScriptRotater && x.Enabled);
    }

    [Fact]
    public void A_script_builds_a_screen_whose_button_runs_its_function()
    {
        // The button is dressed twice and given two handlers, and the last has to win each time: a
        // single caption that reads Go!, and Clicked in place of Wrong. Font sizes are cut to
        // integers, 20.7 to 20 and 17.9 to 17. The functions have to outlive the main thread,
        // since the click comes after its end.
        check("""
            c = createCanvas('Screen');
            list = createImageInCanvas(c, 'List');
            setAnchor(list, 'stretchall'); setRectTransformDistancesFromEdge(list, 12); setImageColor255(list, 255, 51, 0);
            addVerticalLayout(list); setLayoutSpacing(list, 8);
            t = createTextInCanvas(c); t.text = 'Hello'; t.fontStyle = 3; t.size = 20.7; setTextAlign(t, 'lowerleft'); setupOutline(t, 2);
            b = createButtonInCanvas(c); setupButtonImageAndText(b, 'green', 'Go'); setupButtonImageAndText(b, 'blue', 'Go!');
            setButtonTextSize(b, 17.9); b.onClick = 'Wrong'; b.onClick = 'Clicked';
            t.parent = list; b.parent = list; addLayoutElement(b); setLayoutElementMinH(b, 150.5);
            printf(t.name, t.fontStyle, t.fontSize, t.alignment, b.childCount);
            """, "Image|BoldAndItalic|20|LowerLeft|1", "void Wrong() { printf('wrong'); } void Clicked() { printf(self); }");
        // Sizes in a layout are worked out as frames run, so one has to pass before they are read.
        Frames();
        var (list, button) = (World.Find("List"), World.Find("Button"));
        // The screen is 1280 by 720, and 12 off each edge leave 1256 by 696. A channel of 51 out
        // of 255 is 0.2.
        Assert.Equal((new Vector2(1256, 696), new Color(1, 0.2f, 0)), (list.UiRect.Size, list.Get<Image>().Color));
        // The text was created without a name and is called Image; the script then moved it under
        // List. The outline got only the number 2, so its y is the default of 1.
        Assert.Equal(new Vector2(2, 1), World.Find("List/Image").Get<Outline>().Distance);
        var caption = button.Child("ButtonText").Get<Text>();
        // The caption is as high as its button, whose minimum height of 150.5 has been cut to 150.
        Assert.Equal(("Go!", 17f, 150f), (caption.Value, caption.Size, caption.UiRect.Size.Y));

        Input.CursorLocked = false;
        InputEvent[] click = [InputEvent.Pointer(button.UiRect.Center), InputEvent.Down("MouseLeft"), InputEvent.Up("MouseLeft")];
        // Move, press and release each get frames of their own, so that they are handled one after
        // the other.
        foreach (var e in click)
        {
            Input.Post(e);
            Frames(2);
        }
        // One line shows that Clicked ran once, with the button as self, and that Wrong did not
        // run.
        Assert.Equal("[Object=Button]", Scripts.Said(log));
    }

    [Fact]
    public void Elements_are_placed_and_dressed()
    {
        var canvas = new SceneObject("Screen").Add<Canvas>().Object;
        new SceneObject("Grid", canvas).Add<GridLayout>();
        new SceneObject("Coin", canvas).Add<Image>().Sprite = Resources.Get<Sprite>("Coin");
        var choice = new SceneObject("Choice", canvas).Add<DropDown>();
        choice.SetOptions(["easy", "medium", "hard"]);
        choice.Value = 2;
        // The text's corner is put at (10, 5), since 10.9 is cut, and the pivot is in that corner.
        // The screen point (15, 15) is therefore (5, 10) in its rectangle. The printed 2 is the
        // index of hard, chosen above.
        check("""
            a = createImageInCanvas($Screen, 'A'); coin = getComponent($Coin, 'Image');
            setRectTransformAnchors(a, 0, 0, 0.5, 1); setRectTransformLeftTopRightBottom(a, 10, 20, 30, 0-40);
            setImageSprite(a, coin.sprite); setImageTypeSliced(a); setImageColor(a, '#00FF00'); a.raycastTarget = 0;
            t = createTextInCanvas($Screen, 'T'); setAnchor(t, 'BottomLeft', 10.9, 5); setRectTransformPivot(t, 0, 0);
            setRectTransformWidth(t, 50); setTextBestFit(t, 1); setTextMinFontSize(t, 9); setTextMaxFontSize(t, 1000000);
            printf(screenPointToLocalPointInRectangle(t, makeVec3(15, 15, 0)));
            setRectTransformXY(t, makeVec3(7, 8, 9)); setLayoutSpacing($Grid, 4); setGridLayoutCellSize($Grid, 30, 40);
            setOrCreateImageSliced($Coin, 5); setupInvisibleGUIDummy($Coin); printf(getSelectedIndex($Choice));
            """, "(5.0, 10.0, 0.0)|2");
        var (image, text, grid) = (canvas.Child("A").Get<Image>(), canvas.Child("T").Get<Text>(), canvas.GetBelow<GridLayout>(false));
        // The anchors span 640 by 720, half the width and the full height. The first two offsets
        // move the low corner by (10, 20), the last two the high corner by (30, -40): 640 - 10 +
        // 30 and 720 - 20 - 40 both give 660.
        Assert.Equal((new Vector2(660, 660), "Coin", ImageType.Sliced), (image.UiRect.Size, image.Sprite.Name, image.Type));
        Assert.Equal((new Color(0, 1, 0), false), (image.Color, image.TakesHits));
        // The corner was moved to (7, 8), and the third number is ignored. A width of 50 and the
        // unchanged height of 100 put the centre at (32, 58). The largest font size is held to
        // 300, however much the script asks for.
        Assert.Equal((new Vector2(32, 58), true, 9, 300), (text.UiRect.Center, text.BestFit, text.MinSize, text.MaxSize));
        // A single number for the spacing counts for both directions.
        Assert.Equal((new Vector2(4), new Vector2(30, 40)), (grid.Spacing, grid.CellSize));
        // The dummy must have lost the sprite it was given before and be fully transparent.
        Assert.True(canvas.Child("Coin").Get<Image>() is var coin && !coin.Sprite && coin.Color.A == 0);
    }

    [Fact]
    public void A_row_shares_its_width_as_its_elements_ask()
    {
        check("""
            c = createCanvas('Screen');
            row = createImageInCanvas(c, 'Row'); setAnchor(row, 'stretchall'); addHorizontalLayout(row);
            a = createImageInCanvas(c, 'A'); a.parent = row; addLayoutElement(a); setLayoutElementMinWidth(a, 900);
            setImageTypeSliced(a); setImageTypeSimple(a);
            b = createButtonInCanvas(c); b.parent = row; addLayoutElement(b); setLayoutElementFlexibleWidth(b, 3);
            setupButtonImageAndText(b, 'green', 'Go'); setButtonTextAlign(b, 'UpperRight'); setButtonTextBestFit(b, 1);
            setTextAlignByGeometry(getFirstChild(b), 1);

            column = createImageInCanvas(c, 'Column'); setAnchor(column, 'stretchall');
            setRectTransformDistancesFromEdge(column, 0); addVerticalLayout(column);
            top = createImageInCanvas(c, 'Top'); top.parent = column; addLayoutElement(top); setLayoutElementMinHeight(top, 500);
            rest = createImageInCanvas(c, 'Rest'); rest.parent = column; addLayoutElement(rest); setLayoutElementFlexibleHeight(rest, 1);
            setLayoutElementMinW(rest, 40);
            """, "");
        Frames();
        // Top asks for 500 and for no share of the rest, so Rest gets all that is left of the
        // column: 720 - 500 = 220.
        Assert.Equal((500, 220), (World.Find("Column/Top").UiRect.Size.Y, World.Find("Column/Rest").UiRect.Size.Y));
        var (a, b) = (World.Find("Row/A").Get<Image>(), World.Find("Row/Button/ButtonText").Get<Text>());
        // A keeps its minimum of 900 although only the button asks for a flexible share. Elements
        // stand in the order of the children, A to the left. The type was set to sliced and then
        // to simple, and the later call counts.
        Assert.True(a.UiRect.Size.X >= 900 && a.UiRect.Center.X < b.UiRect.Center.X && a.Type == ImageType.Simple);
        Assert.Equal(("UpperRight", true, true), (b.Alignment.ToString(), b.BestFit, b.AlignByGeometry));
    }

    [Fact]
    public void Each_print_has_its_mark()
    {
        // Run without check, because Scripts.Said gives printed values without their marks, and
        // the marks are what is tested here.
        Scripts.Start("printf2('a', no); printf3('b'); error('c'); consolePrintf('d');"
            + "printf(startsWith(getCurrentThreadUniqueIDsString(), 'ThreadID: '));");
        Frames();
        // printf2 writes a line of its own for each argument, NULL included. consolePrintf has no
        // line in the list, so its text must not bear an [SVM mark. The 1 is the answer of
        // startsWith.
        string[] lines =
        [
            "Information: [SVM2]: a", "Information: [SVM2]: NULL", "Information: [SVM3]: b", "Error: [SVM]: c", "Information: [SVM]: 1",
        ];
        Assert.Equal(lines, log.Where(x => x.Contains("[SVM")));
    }

    [Fact]
    public void Keys_and_the_pointer_are_read()
    {
        Input.CursorLocked = false;
        Input.Post(InputEvent.Pointer(new(30, 40)));
        Input.Post(InputEvent.Down("K"));
        // Posted events are taken in as frames run, so these have to pass before the script asks
        // for keys and pointer.
        Frames(2);
        check("printf(getKeyHold('K'), getKeyHold('L'), getMouseX(), getMouseY(), getMousePosition());", "1|0|30|40|(30.0, 40.0, 0.0)");
    }

    [Fact]
    public void An_event_is_run_at_once_for_an_object_and_a_scene_is_hidden()
    {
        // Door3 ahead of then proves that the handler runs within the call and not in a later
        // frame, with Door as self and 3 as its argument. Scene A is hidden and shown again, so
        // only B may stay hidden.
        check("""
            setGenericEventHandler('ring', 'Rung'); processGenericEventNow_Self('ring', $Door, 3); printf('then');
            hideScene('A'); hideScene('B'); showScene('A');
            """, "Door3|then", "void Rung(var times) { printf(self.name + times); }");
        Assert.Equal((false, true), (HiddenScenes.isHidden("A"), HiddenScenes.isHidden("B")));
    }

    /// <summary>
    /// The ball falls from y = 5 onto the Door, whose top is at 3, and 0.8 seconds are enough for
    /// the contact. Hit clears its own handler on the first call, so a bounce cannot print a second
    /// line. Door has no rigid body, hence the 1 from isNULL.
    /// </summary>
    [Fact]
    public void A_contact_tells_whom_it_was_with_and_how_hard() => check("""
        ball = createSphere('Ball', 1, 5, 3); ensureHasRigidBody(ball); ball.onCollisionEnter = 'Hit'; delay_s(0.8);
        """, "Door|1|1",
        "void Hit(var c) { printf(c.collider.name, c.impulse.magnitude > 1, isNULL(c.rigidBody)); self.onCollisionEnter = ''; }");

    [Fact]
    public void A_vehicle_is_spawned_and_its_end_is_heard()
    {
        var template = new SceneObject("Hand cart");
        template.SetActive(false);
        // allRefs is static and outlives the test, so the template is taken out again below;
        // otherwise a later test could find it by name.
        AssetRef_Vehicle.allRefs.Add(template.Add<DummyVehicle>());
        // Part of a name is enough, but its case counts: cart is found in Hand cart, while Cart
        // gives the warning.
        check("setOnDeath(spawnVehicle('cart', $Car), 'Ended'); spawnVehicle('Cart', $Car);", "Warning: No such veghicle - Cart",
            "void Ended(var by) { printf(self.position, by); }");
        AssetRef_Vehicle.allRefs.Remove(template.Get<DummyVehicle>());
        // Tells the listener of the vehicle's end, with the car as the one who caused it. Ended
        // then prints the place where the vehicle was spawned, which is that of $Car, and the
        // causer.
        OnDeathListener.callForIfRequired(World.First<DummyVehicle>().Object, car);
        Frames();
        Assert.Equal("(1.0, 2.0, 3.0)|[Object=Car]", Scripts.Said(log));
    }

    [Fact]
    public void Only_the_handle_of_an_array_takes_elements()
    {
        // This handle belongs to a scene object, so none of the three calls below may treat it as
        // an array.
        var (handle, one) = (ScriptValue.from(car).valueGo, new ScriptValue(1f));
        handle.addToArrayEnd(one);
        handle.insertToArray(0, one);
        // Has to do nothing and report nothing: three calls, but only two messages.
        handle.setArrayElement(0, one);
        Assert.Equal("Error: addToArrayEnd: this is not an array|Error: insertToArray: this is not an array", Scripts.Said(log));
    }

    [Fact]
    public void Listeners_start_the_functions_that_they_were_given()
    {
        // The main function is empty and ends at once. The call serves to declare the functions,
        // which the listeners below name with the prefix test::.
        check("", "", "void Shot(var by) { printf(self, by); } void Watched() { printf('watched'); } void Failed() { printf('failed'); }");
        var listener = car.Add<OnBulletHitListener>();
        // No function is set yet, so this hit must print nothing. The next one comes from the
        // Door, which Shot prints after the car as self.
        listener.callOnBulletHitCallbacks(car);
        listener.setOnBulletHit("test::Shot");
        listener.callOnBulletHitCallbacks(car.Child("Door"));
        SVMAdsWrapper.showRewardedVideo("bonus", "test::Watched", "", "test::Failed");
        // Skipped and then Bad have to print watched and then failed, once each; the empty third
        // name starts nothing.
        SVMAdsWrapper.myHandler(MyAdResult.Skipped);
        SVMAdsWrapper.myHandler(MyAdResult.Bad);
        Frames();
        Assert.Equal("[Object=Car]|[Object=Door]|watched|failed", Scripts.Said(log));
    }

    [Fact]
    public void Statistics_of_maps_come_back_up_to_the_first_gap()
    {
        var team = new FunctionAccessors.SortTeamData { name = "Reds", alive = 3, total = 8 };
        Assert.Equal("Reds 3/8 <color=red>Reds 3/8</color>", team.formatStr() + team.formatStr("red"));
        var stats = new FunctionAccessors.GameStats();
        // Map names are compared without regard to case: DESERT is the second load of Desert,
        // which keeps the spelling of its first.
        foreach (string map in (string[])["Desert", "Town", "DESERT"]) stats.onLoadMap(map);
        // Only two maps have been stored, so number 3 lies behind a gap, and Lost must not come
        // back.
        Preferences.Set("ms_3", "Lost;1;0;0");
        // Restores into the object that already holds both maps. The list has to be replaced,
        // since added entries would double it.
        stats.restoreFromPrefs();
        Assert.Equal([("Desert", 2), ("Town", 1)], stats.mapStats.Select(x => (x.mapName, x.timesLoaded)));
    }

    [Theory]
    [InlineData("shuffleArray(1)", "Error: Function_radomizeArrayOrder - first argument is not an array")]
    [InlineData("findArrayElement(5, 1)",
        "Error: Function_findArrayElement: first argument should be an array, it's ScriptValue[Float,5]!")]
    [InlineData("setElementPosition(1, no)", "Error: setPosition - second argument is NULL")]
    [InlineData("centerPrintf()", "Warning: Center print requires argument")]
    [InlineData("setPlayerPrefsInt(no, 1)", "Information: Function_setPlayerPrefsInt: first argument is NULL")]
    [InlineData("destroySceneObject(no); destroySceneObject(1)",
        "Warning: Function_destroySceneObject: No sceneobject.|Error: Function_destroySceneObject: No sceneobject.")]
    [InlineData("findChild($Car)", "Error: Function_findChild: requires two arguments, check test::Main(line 1)")]
    [InlineData("setupBehaviourStayHere('x')", "Warning: Function_setupBehaviourStayHere: requires sceneobject, given String!")]
    [InlineData("setVoxel(1, 1, no, no)", "Warning: Function_setVoxel: argument 2 is NULL")]
    [InlineData("setAnchor(createCanvas('C'), 'BottomCenter')", "Warning: Function_setAnchor: unknown anchor type BottomCenter!")]
    [InlineData("printf(isAlive())", "Warning: Function_isAlive: requires one argument|0")]
    [InlineData("printf(getComponent($Car, 'Rigidbody'), getComponent(no, 'Text'))",
        "Error: Unknown component class Rigidbody|Error: getComponent - first argument should be an object||NULL")]
    [InlineData("printf(counEnemies($Car), isServerRunning(), getItemTypeForGodName(1), setParent($Eye, $Car))", "0|NULL|None|NULL")]
    [InlineData("printf(getDataTableRowsCount(1))", "Warning: Function_getDataTableRowsCount: NULL object given|NULL")]
    [InlineData("instantiateSceneObjectFromBundle('none', 'x')",
        "Warning: Function_instantiateSceneObjectFromBundle: No such bundle: none")]
    [InlineData("$Car.parent = 5; $Car.minX = 1",
        "Warning: parent can't be set to Float because it is not an object (or is null)|Warning: This is read only.")]
    [InlineData("delay_s(nope)", "Warning: Function_delay_s: argument 1 of delay_s(seconds) is missing, check test::Main(line 1)")]
    [InlineData("waitForKeyDownEvent('Enter'); printf(getKeyHold('Enter'), getKeyHold('return'))",
        "Warning: Function_waitForKeyDownEvent: there is no such key, check test::Main(line 1)"
        + "|Warning: Function_getKeyHold: there is no such key, check test::Main(line 1)|NULL|0")]
    [InlineData("fileWriteAllText('a', 'b')", "Error: Function fileWriteAllText not found!")]
    public void The_reports(string statements, string said) => check(statements + ";", said);
}
