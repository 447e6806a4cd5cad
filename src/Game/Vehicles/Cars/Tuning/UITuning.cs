/*
 * Runs the tuning menu as a set of pages that setupCategory builds afresh from copies of pfbEl. A
 * click comes in through UITuningElement.onClicked and ends in onElementClicked, which either
 * opens another page or changes the car at once; there is no step to confirm or undo. The plate
 * field and the colour picker report through onFieldPlateChanged and colorChanged instead. All of
 * them work on the car that CarTuningManager holds at that moment, and do nothing when there is
 * none. The field current remembers the page, so that onClickedReturn knows where to go back to.
 */
using static Pellan.Game.UITuningCode;

namespace Pellan.Game;

/// <summary>The pages of the tuning menu, and what its buttons do.</summary>
public enum UITuningCode
{
    /// <summary>
    /// One set of codes serves pages and actions alike: the Category ones, Text_Custom and
    /// Paint_Custom open a page, while Repair and those ending in Random or Index act on the car.
    /// None and Empty have no case in either switch, so they do nothing.
    /// </summary>
    None, Category_Root, Category_Spoilers, Category_Roof, Category_Wheels, Category_Text, Category_Paint, Roof_Random, Roof_Index,
    Spoiler_Random, Spoiler_Index, Wheels_Random, Wheels_Index, Empty, Text_Random, Text_Custom, Paint_Random, Paint_Custom, Repair,
}

/// <summary>The menu in a tuning garage. Each page turns the camera to what it changes.</summary>
public class UITuning : Component, ColorListener
{
    /// <summary>The button that is copied; the copies go to its parent.</summary>
    public UITuningElement pfbEl;
    public UIColorPicker picker;
    public Sprite icon_spoiler, icon_text, icon_roof, icon_wheel, icon_paint, icon_repair;
    public InputField field_plate;
    public SceneObject container_field_plate;

    /// <summary>
    /// The buttons and gaps of the page now shown, in the order they were added. A clone that is
    /// missing here would outlive its page, because clearMenu goes by this list.
    /// </summary>
    [NotStored] public List<UITuningElement> menuItems = [];
    [NotStored] public UITuningCode current = Category_Root;

    /// <summary>
    /// Asked anew at each use and not kept, so the menu follows the manager when the car changes or
    /// goes.
    /// </summary>
    static CarNew car => CarTuningManager.Singleton ? CarTuningManager.Singleton.tuningTarget : null;

    public override void OnCreate()
    {
        field_plate.Changed += _ => onFieldPlateChanged();
        // The template itself must not show; addElement switches each copy on.
        pfbEl.Object.SetActive(false);
    }

    public override void OnFirstFrame() => setupCategory(Category_Root);

    /// <summary>
    /// Both special controls are hidden first, and only the page that needs one shows it again. The
    /// page is noted before the test for a car, so current is right even when the page stays empty.
    /// The methods that build pages use the car without asking, and rely on that test.
    /// </summary>
    public void setupCategory(UITuningCode c)
    {
        container_field_plate.SetActive(false);
        picker.Object.SetActive(false);
        current = c;
        clearMenu();
        if (!car) return;
        switch (c)
        {
            case Category_Root: showRoot(); break;
            case Category_Spoilers:
                showExtras(VehicleCameraMode.SpoilerTuning, "Spoiler", icon_spoiler, Spoiler_Random, Spoiler_Index, car.spoilers.Count);
                break;
            case Category_Roof:
                showExtras(VehicleCameraMode.RoofTuning, "Roof", icon_roof, Roof_Random, Roof_Index, car.roofs.Count);
                break;
            case Category_Wheels: showWheels(); break;
            case Category_Text: showRandomOrCustom(VehicleCameraMode.PlateTuning, icon_text, Text_Random, Text_Custom); break;
            case Category_Paint: showRandomOrCustom(VehicleCameraMode.CarTuning, icon_paint, Paint_Random, Paint_Custom); break;
            case Text_Custom: showPlateField(); break;
            case Paint_Custom: showPicker(); break;
        }
    }

    public void onElementClicked(UITuningElement element)
    {
        if (!car) return;
        switch (element.code)
        {
            // These codes lead to a page; the cases below act on the car and leave the page as it
            // is.
            case Category_Paint or Category_Spoilers or Category_Text or Category_Wheels or Category_Roof or Paint_Custom or Text_Custom:
                setupCategory(element.code);
                break;
            case Wheels_Index: car.setupWheels(element.index); break;
            case Roof_Index: car.setRoofVisible(element.index); break;
            case Spoiler_Index: car.setSpoilerVisible(element.index); break;
            case Spoiler_Random: car.showRandomSpoiler(); break;
            case Wheels_Random: car.setupRandomWheels(); break;
            case Roof_Random: car.showRandomRoof(); break;
            case Paint_Random: car.setRandomColor(null); break;
            case Text_Random: car.setRandomPlateText(); break;
            case Repair: car.repairDamage(); break;
        }
    }

    [Operation]
    public void onClickedReturn()
    {
        // Two levels up at most: from Text_Custom to Category_Text, from there to Category_Root,
        // and from there out of the garage.
        if (current == Category_Root) CarTuningManager.Singleton.stopTuning();
        else setupCategory(current switch { Text_Custom => Category_Text, Paint_Custom => Category_Paint, _ => Category_Root });
    }

    public void onFieldPlateChanged()
    {
        if (car) car.setPlateText(field_plate.Value);
    }

    public void colorChanged(Color c)
    {
        if (car) car.setBodyColor(c, null);
    }

    void showRoot()
    {
        car.setCameraMode(VehicleCameraMode.CarTuning);
        addElementEmpty();
        addElement("Repair", icon_repair, Repair);
        addElement("Color", icon_paint, Category_Paint);
        addElement("Roof", icon_roof, Category_Roof);
        addElement("Spoiler", icon_spoiler, Category_Spoilers);
        addElement("Text", icon_text, Category_Text);
        addElement("Wheels", icon_wheel, Category_Wheels);
    }

    /// <summary>
    /// With a count of 2 the page gets Random, None, "Roof 0" and "Roof 1", the last three with the
    /// indices -1, 0 and 1. A click hands the index to the car unchanged, so -1 has to go on
    /// meaning no part.
    /// </summary>
    void showExtras(VehicleCameraMode view, string name, Sprite icon, UITuningCode random, UITuningCode byIndex, int count)
    {
        car.setCameraMode(view);
        addElement("Random", icon, random);
        addElement("None", icon, byIndex, -1);
        for (int i = 0; i < count; i++) addElement($"{name} {i}", icon, byIndex, i);
    }

    void showWheels()
    {
        car.setCameraMode(VehicleCameraMode.WheelTuning);
        addElementEmpty();
        addElement("Random", icon_wheel, Wheels_Random);
        // Without a WheelsManager the count is 0, and only the gap and Random remain.
        for (int i = 0; i < WheelsManager.getWheelTypesCountSafe(); i++) addElement($"Wheels {i}", icon_wheel, Wheels_Index, i);
    }

    void showRandomOrCustom(VehicleCameraMode view, Sprite icon, UITuningCode random, UITuningCode custom)
    {
        car.setCameraMode(view);
        addElementEmpty();
        addElementEmpty();
        addElement("Random", icon, random);
        addElement("Custom", icon, custom);
    }

    /// <summary>
    /// Sets no camera, since it is reached from the Category_Text page, which has already turned it
    /// to the plate.
    /// </summary>
    void showPlateField()
    {
        field_plate.Value = car.plateText;
        container_field_plate.SetActive(true);
    }

    void showPicker()
    {
        car.setCameraMode(VehicleCameraMode.CarTuning);
        addElementEmpty();
        // Makes this menu the listener, so the picked colours arrive in colorChanged.
        picker.list = this;
        picker.Object.SetActive(true);
    }

    void clearMenu()
    {
        foreach (var element in menuItems)
        {
            // Hidden as well as destroyed, so the old button is out of sight before the new page
            // is filled, whenever the destruction takes effect.
            element.Object.SetActive(false);
            Destroy(element.Object);
        }
        menuItems.Clear();
    }

    /// <summary>A gap: neither seen nor heard.</summary>
    void addElementEmpty()
    {
        // A gap is an ordinary element in menuItems, so it takes up a place and is cleared with
        // the rest. It is made invisible and lets clicks through.
        var gap = addElement("", null, Empty);
        gap.setBackColor(Color.Clear);
        gap.setColor(Color.Clear);
        gap.Get<Image>().TakesHits = false;
    }

    UITuningElement addElement(string label, Sprite icon, UITuningCode code, int index = 0)
    {
        // The owner is not set here, so the copy has to bring it along from the template, or its
        // clicks would reach no menu.
        var element = pfbEl.Object.Clone(pfbEl.Object.Parent).Get<UITuningElement>();
        (element.Name, element.code, element.index) = (label, code, index);
        element.setText(label);
        element.setSprite(icon);
        element.Object.SetActive(true);
        menuItems.Add(element);
        return element;
    }
}
