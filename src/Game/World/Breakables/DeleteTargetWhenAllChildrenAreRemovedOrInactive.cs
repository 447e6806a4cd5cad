namespace Pellan.Game;

/// <summary>Clears the way when nothing below it is left: all planks of a barricade, all guards of a gate.</summary>
public class DeleteTargetWhenAllChildrenAreRemovedOrInactive : Component
{
    public List<SceneObject> tgsToDelete = [];
    public string onDeleteMessage = "";
    /// <summary>Told whenever there is one fewer, but for the last.</summary>
    public string onChildChangeMessage = "";

    int prevChildCount = -1;

    public override void OnPhysicsStep()
    {
        int left = 0;
        foreach (var child in Object.Children)
            if (child.ActiveSelf) left++;
        if (left > 0)
        {
            if (prevChildCount >= 0 && left != prevChildCount && onChildChangeMessage != "")
                AddNotification(onChildChangeMessage, Color.White, FontStyle.Italic);
            prevChildCount = left;
            return;
        }
        if (onDeleteMessage != "") AddNotification(onDeleteMessage, Color.Green);
        foreach (var target in tgsToDelete)
            if (target) Destroy(target);
        tgsToDelete.Clear();
        Enabled = false;
    }
}
