namespace Pellan.Engine;

/// <summary>The objects of one figure that a set of clips moves, matched by their names.</summary>
sealed class Skeleton
{
    /// <summary>In the order of the clips' tracks; null where the figure lacks a bone.</summary>
    public readonly SceneObject[] Objects;
    /// <summary>The numbers of the bones that the figure has, parents first.</summary>
    public readonly int[] Present;
    /// <summary>For each bone the number of its parent, or -1.</summary>
    public readonly int[] Parents;
    /// <summary>How it stood before any clip moved it.</summary>
    public readonly BonePoses Rest;

    public Skeleton(SceneObject top, ClipSet clips)
    {
        int count = clips.Bones.Count;
        (Objects, Parents, Rest) = (new SceneObject[count], new int[count], new BonePoses(count));
        var present = new List<int>(count);
        Search(top, -1);
        Present = [.. present];

        void Search(SceneObject o, int parent)
        {
            if (clips.Bones.TryGetValue(o.Name, out int bone) && !Objects[bone])
            {
                (Objects[bone], Parents[bone], Rest.Places[bone], Rest.Turns[bone]) = (o, parent, o.LocalPosition, o.LocalRotation);
                present.Add(parent = bone);
            }
            for (int i = 0; i < o.Children.Count; i++) Search(o.Children[i], parent);
        }
    }

    /// <summary>The numbers of a bone and of all below it, parents first.</summary>
    public int[] From(SceneObject top) => top ? Array.FindAll(Present, x => Objects[x] == top || Objects[x].IsBelow(top)) : [];

    /// <summary>Writes every bone anew: late changes by game code must not add up.</summary>
    public void Take(BonePoses pose)
    {
        foreach (int bone in Present)
        {
            var o = Objects[bone];
            if (!o) continue;
            o.LocalPosition = pose.Places[bone];
            o.LocalRotation = pose.Turns[bone];
        }
    }
}
