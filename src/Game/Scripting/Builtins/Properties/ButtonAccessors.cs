using static Pellan.Game.ClassAccessor<Pellan.Engine.Button>;

namespace Pellan.Game;

/// <summary>The function that a button runs when it is clicked. Its color and text belong to its image and its caption.</summary>
public static class ButtonAccessors
{
    public static readonly ClassAccessorManager<Button> api = new([Callback("onClick", prepare, setOnClick)]);

    static ScriptValue prepare(Button button)
    {
        ScriptManager.getSVMObject(button);
        return null;
    }

    static void setOnClick(Button button, string function)
    {
        var relay = ScriptManager.getSVMObject(button);
        button.Clicked -= relay.buttonClickHandler;
        button.Clicked += relay.buttonClickHandler;
        relay.setOnClick(function);
    }
}
