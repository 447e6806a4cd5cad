namespace Pellan.Game;

/// <summary>Closes the meshes below this object.</summary>
public class FillMeshHolesOnStart : Component
{
    public override void OnFirstFrame() => FillMeshHoles.fillAllBelow(Object, int.MaxValue);
}

/// <summary>Closes them by some triangles, each time that an author asks for it.</summary>
public class FillMeshHolesOnInspectorButton : Component
{
    [EditorAction] public void fillNextHole() => fillNextHoles(1);
    [EditorAction] public void fillNextHoleX5() => fillNextHoles(5);
    [EditorAction] public void fillNextHoleX10() => fillNextHoles(10);
    [EditorAction] public void fillNextHoleX15() => fillNextHoles(15);
    [EditorAction] public void fillNextHoles(int cnt) => FillMeshHoles.fillAllBelow(Object, cnt);
}

/// <summary>Does nothing; scenes may carry it.</summary>
public class G3FillMeshHolesOnStart : Component;
