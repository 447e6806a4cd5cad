using System.Numerics;

namespace Pellan.Engine;

// Copies: deep, without a suffix to the name, and pointing to their own parts.
public sealed partial class SceneObject
{
    /// <summary>A copy in the active scene, where the original stands.</summary>
    public SceneObject Clone() => Clone(Position, Rotation);

    /// <summary>
    /// A copy at a place in the world, in the active scene or below a parent. Elements of the interface keep their place
    /// relative to the parent.
    /// </summary>
    public SceneObject Clone(Vector3 position, Quaternion rotation, SceneObject parent = null)
    {
        if (parent && parent.UiRect) return Clone(parent);
        var copy = CopyUnplaced();
        copy.TellDataApplied();
        if (parent)
        {
            copy.LocalPosition = parent.InversePoint(position);
            copy.LocalRotation = Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * rotation);
            copy.SetParentLocal(parent);
        }
        else
        {
            (copy.LocalPosition, copy.LocalRotation) = (position, rotation);
            copy.EnterScene(Scenes.Active);
        }
        return copy;
    }

    /// <summary>A copy below a parent, with the original's position, rotation and scale relative to it.</summary>
    public SceneObject Clone(SceneObject parent)
    {
        var copy = CopyUnplaced();
        copy.TellDataApplied();
        copy.SetParentLocal(parent);
        return copy;
    }

    /// <summary>A complete copy that stands nowhere yet and has had no call.</summary>
    internal SceneObject CopyUnplaced()
    {
        ThrowIfGone();
        var made = CopyTree();
        CopyFields();
        ForgetCopies();
        return made;
    }

    internal void TellDataApplied()
    {
        for (int i = 0; i < components.Count; i++) LifeCycle.Guard(components[i], static x => x.OnDataApplied());
        for (int i = 0; i < children.Count; i++) children[i].TellDataApplied();
    }

    /// <summary>Puts an object that stands nowhere below another one of that kind.</summary>
    internal void PutBelow(SceneObject parent)
    {
        Parent = parent;
        parent.children.Add(this);
        stale = true;
        UiRect.FamilyChanged(this);
    }

    SceneObject CopyTree()
    {
        SettleRect();
        var made = new SceneObject(name)
        {
            Tag = Tag, IsStatic = IsStatic, Template = Template, layer = layer, activeSelf = activeSelf,
            localPosition = localPosition, localRotation = localRotation, localScale = localScale,
            lastLocalEuler = lastLocalEuler, stale = true, source = source,
        };
        copy = made;
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType());
            (component.copy, twin.source) = (twin, component.source);
            made.AttachQuietly(twin);
        }
        foreach (var child in children)
            if (!child.IsMadeAnew) child.CopyTree().PutBelow(made);
        return made;
    }

    /// <summary>Its maker is being copied, too.</summary>
    bool IsMadeAnew => (object)Maker != null && (object)Maker.copy != null;

    void CopyFields()
    {
        foreach (var component in components) Copies.TakeOver(component, component.copy);
        foreach (var child in children)
            if ((object)child.copy != null) child.CopyFields();
    }

    void ForgetCopies()
    {
        copy = null;
        foreach (var component in components) component.copy = null;
        foreach (var child in children) child.ForgetCopies();
    }
}
