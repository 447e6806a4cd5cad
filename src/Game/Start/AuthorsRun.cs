namespace Pellan.Game;

/// <summary>What an author asked of a run: actions once the scene stands, and pictures through cameras of his own.</summary>
sealed class AuthorsRun(StartOptions options)
{
    /// <summary>Between two pictures: grass and rooms need a moment to notice where the camera is.</summary>
    const double SecondsAView = 0.5;

    ViewCamera viewCamera;
    SceneObject workedOn;
    int framesReady;

    /// <summary>All actions have run, and a frame has passed for what they left to it.</summary>
    public bool IsDone => framesReady > 1;
    /// <summary>What the log says now is the answer to his actions.</summary>
    public bool IsActing => framesReady == 1 && options.Actions.Count > 0;
    public bool HasFailed { get; private set; }

    /// <summary>The moments at which the run takes its pictures; the last one ends it.</summary>
    public double EndOf(int picture) => options.Seconds + picture * SecondsAView;

    public int Pictures => Math.Max(1, options.Views.Count);

    /// <summary>yard.png, yard-2.png, yard-3.png</summary>
    public string FileOf(int picture) =>
        picture == 0 ? options.Screenshot : $"{Path.ChangeExtension(options.Screenshot, null)}-{picture + 1}.png";

    public void Begin(int picture)
    {
        if (picture == 0 && options.Plan)
        {
            var plan = AuthorsCamera.Make<PlanCamera>();
            (plan.section, plan.annotated) = (options.PlanSection, !options.Bare);
        }
        else if (picture < options.Views.Count)
        {
            if (!viewCamera) viewCamera = AuthorsCamera.Make<ViewCamera>();
            viewCamera.lookFrom(options.Views[picture]);
        }
    }

    public void End(int picture)
    {
        if (!viewCamera || !viewCamera.IsLost) return;
        Log.Error($"There is no object to look from: {options.Views[picture]}");
        HasFailed = true;
    }

    public void AfterFrame()
    {
        if (MapDef.Singleton && !MapDef.Singleton.isUnderWay()) return;
        if (++framesReady == 2 && options.TemplateFile != null && !HasFailed) HasFailed = !WriteTemplate();
        if (framesReady > 1) return;
        foreach (string order in options.Actions) HasFailed |= ReferenceEquals(workedOn = EditorActions.Run(order), null);
        if (options.Fly) AuthorsCamera.Make<FlyCamera>();
        if (options.Navigation) ShowNavigation();
    }

    /// <summary>What shows and what is solid is kept. The tools that made it are not, or they would work again.</summary>
    bool WriteTemplate()
    {
        try
        {
            ObjectDisposedException.ThrowIf(!workedOn, typeof(SceneObject));
            var writer = new TemplateWriter(workedOn, x => x is MeshRenderer or SkinnedRenderer or LevelOfDetail or Collider or Body
                or GrassableMesh);
            File.WriteAllText(options.TemplateFile, writer.Write());
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"{options.TemplateFile} cannot be written: {e.Message}");
            return false;
        }
    }

    static void ShowNavigation()
    {
        var view = new SceneObject(nameof(NavMeshView)).Add<NavMeshView>();
        view.Starts.AddRange(World.All<Spawn>().Select(spawn => spawn.getTransform_DroppedToFloor()));
    }
}
