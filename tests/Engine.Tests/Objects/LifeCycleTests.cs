/*
 * Pins down the order in which components receive their calls, from creation to removal, and how
 * delayed calls and routines run beside them. Make builds an object with a Recorder, which notes
 * each call as "name call" and first runs or sets off whatever Recorder.Do holds for that text, so
 * tests can interfere in the middle of a call. Recorder.Take empties the record and leaves out the
 * repeating step, frame and late calls; Recorder.Calls holds those too.
 */
namespace Pellan.Engine.Tests;

public class LifeCycleTests : GameTest
{
    static SceneObject Make(string name, SceneObject parent = null, bool active = true)
    {
        var o = new SceneObject(name, parent);
        // Switched off before the component is added, as adding one to an active object creates
        // and enables it at once.
        if (!active) o.SetActive(false);
        o.Add<Recorder>();
        return o;
    }

    [Fact]
    public void One_frame_calls_its_phases_in_order()
    {
        Make("a");
        Make("b");
        Frames(2, 0.02);
        // Creation happens in Make, before any frame. From then on a phase goes through both
        // objects before the next one begins.
        Assert.Equal("a create, a enable, b create, b enable, a first, b first, a step, b step, a frame, b frame, a late, b late",
            string.Join(", ", Recorder.Calls.Take(12)));
        Recorder.Calls.Clear();
        Frames(1, 1);
        // A single frame of one second runs 5 steps for each object.
        Assert.Equal(5, Recorder.Calls.Count(x => x == "a step"));
    }

    [Fact]
    public void An_inactive_object_is_created_when_it_is_switched_on_and_only_once()
    {
        var a = Make("a", active: false);
        var b = Make("b", a);
        b.Get<Recorder>().Enabled = false;
        Frames();
        Assert.Equal("", Recorder.Take());
        a.SetActive(true);
        // The component of b is disabled but its object is now active, so it is created without
        // being enabled.
        Assert.Equal("a create, a enable, b create", Recorder.Take());
        a.SetActive(false);
        Frames();
        Assert.Equal("a disable", Recorder.Take());
        a.SetActive(true);
        a.SetActive(true);
        Frames();
        b.Get<Recorder>().Enabled = true;
        Frames(2);
        // The first call of a was still owed, since it was switched off again before a frame came.
        // Switching on twice enables once.
        Assert.Equal("a enable, a first, b enable, b first", Recorder.Take());
        a.SetActive(false);
        a.SetActive(true);
        Frames();
        Assert.Equal("a disable, b disable, a enable, b enable", Recorder.Take());
    }

    [Fact]
    public void What_is_made_during_a_frame_has_its_first_frame_in_the_next()
    {
        // The hook removes itself, or another b would be made in each frame.
        Recorder.Do["a frame"] = a => { Recorder.Do.Remove("a frame"); Make("b"); };
        Recorder.Do["b first"] = b => Make("c");
        Make("a");
        Frames();
        Assert.Equal("a create, a enable, a first, b create, b enable", Recorder.Take());
        Frames();
        Assert.Equal("b first, c create, c enable", Recorder.Take());
        // Destroyed before a frame came, d gets no first call; c, made during the previous frame,
        // gets its own now.
        DestroyNow(Make("d"));
        Frames();
        Assert.Equal("d create, d enable, d disable, d destroy, c first", Recorder.Take());
    }

    [Fact]
    public void Switching_off_and_on_inside_the_own_creation_repeats_nothing()
    {
        int called = 0;
        Recorder.Do["a create"] = a =>
        {
            // The delayed call is asked for before the switching, so this also shows that it
            // neither gets lost nor runs twice.
            a.After(0, () => called++);
            a.Object.SetActive(false);
            a.Object.SetActive(true);
        };
        Make("a");
        Frames(2);
        Assert.Equal("a create, a enable, a first", Recorder.Take());
        Assert.Equal(1, called);
    }

    [Fact]
    public void Calls_may_change_the_family_that_they_go_through()
    {
        SceneObject Family()
        {
            var top = Make("top", active: false);
            foreach (string name in (string[])["a", "b", "c"]) Make(name, top);
            return top;
        }
        // Each row changes the family from within a call while the walk from top to c is under
        // way. Nobody may be skipped or called twice, even when d moves to the front and shifts
        // its siblings.
        var steps = new (string call, Action<Recorder> does, string expected)[]
        {
            ("top create", x => x.Object.Child("a").SetParent(null),
                "top create, top enable, a create, a enable, b create, b enable, c create, c enable"),
            ("a create", x => DestroyNow(x.Object),
                "top create, top enable, a create, a destroy, b create, b enable, c create, c enable"),
            ("a enable", x => x.Object.SetParent(null),
                "top create, top enable, a create, a enable, b create, b enable, c create, c enable"),
            ("b create", x => Make("d", x.Object.Parent).SetFirst(),
                "top create, top enable, a create, a enable, b create, d create, d enable, b enable, c create, c enable"),
        };
        foreach (var (call, does, expected) in steps)
        {
            Recorder.Do[call] = does;
            Family().SetActive(true);
            Assert.Equal(expected, Recorder.Take());
            // The hooks go first, so that clearing the scene does not set them off; ToArray is
            // needed because destroying changes Roots.
            Recorder.Do.Clear();
            foreach (var root in Scenes.Active.Roots.ToArray()) DestroyNow(root);
            Recorder.Take();
        }

        var family = Family();
        family.SetActive(true);
        Recorder.Take();
        SceneObject saved = null, guest = Make("guest");
        Recorder.Take();
        // The hooks rescue b, add a component to the dying top, destroy top a second time, hang a
        // new child under c and move guest below the already destroyed a. Only b survives: guest
        // goes down with the family, and the late additions get no calls at all.
        Recorder.Do["top destroy"] = x => (saved = x.Object.Child("b")).SetParent(null);
        Recorder.Do["a destroy"] = x => x.Object.Parent.Add<Recorder>();
        Recorder.Do["c destroy"] = x =>
        {
            DestroyNow(x.Object.Parent);
            Make("late", x.Object);
            guest.SetParent(x.Object.Parent.Child("a"));
        };
        DestroyNow(family);
        Assert.Equal("top disable, top destroy, a disable, a destroy, c disable, c destroy, guest disable, guest destroy", Recorder.Take());
        Assert.False(guest);
        DestroyNow(saved);
        Assert.Equal("b disable, b destroy", Recorder.Take());
        Frames(2);
        // Calls is checked instead of Take, so even a stray frame or step would show.
        Assert.Empty(Recorder.Calls);
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void Removal_waits_for_the_end_of_the_frame()
    {
        var (a, b) = (Make("a"), Make("b"));
        var child = Make("child", a);
        Frames();
        Recorder.Take();
        // The parent is destroyed before its child, and can still reach the child's components at
        // that moment.
        Recorder.Do["a destroy"] = x => Assert.True(x.Object.Child("child").Get<Recorder>());
        Recorder.Do["b frame"] = x =>
        {
            Destroy(a);
            // Until the frame ends, a removed object behaves as if nothing had happened, searches
            // included.
            Assert.True(a && a.Active && a.Children.Count == 1 && World.Find("a") == a);
        };
        Frames();
        Assert.Equal("a disable, a destroy, child disable, child destroy", Recorder.Take());
        Assert.True(a == null && child == null && !child.Get<Recorder>() && World.Find("a") == null);
        Recorder.Do.Clear();
        Destroy(b, 0.1f);
        // At 6 frames to 0.1 seconds, b is still there after 5 and gone after 7.
        Frames(5);
        Assert.True(b);
        Frames(2);
        Assert.False(b);
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void A_destroyed_object_is_absent_and_cannot_be_used()
    {
        var o = Make("a");
        Component c = o.Get<Recorder>();
        object asInterface = c;
        var list = new HashSet<EngineObject> { o, c };
        DestroyNow(c);
        // Held as a plain object the reference is compared by identity and is not null, hence
        // Exists.
        Assert.True(c == null && !Exists(asInterface) && o != null && o.Get<Recorder>() == null);
        DestroyNow(o);
        // Two destroyed objects count as equal, since both equal null.
        Assert.True(o == null && null == o && !o && o != c == false);
        // Hash and identity outlast destruction, so sets can still be cleared of dead entries.
        Assert.True(list.Remove(o) && list.Remove(c));
        Assert.Throws<InvalidOperationException>(() => o.Position);
        Assert.Throws<InvalidOperationException>(() => o.Add<Recorder>());
        Assert.Throws<InvalidOperationException>(() => o.Clone());
    }

    [Fact]
    public void An_exception_ends_only_the_call_it_arises_in()
    {
        foreach (string call in (string[])["create", "enable", "first", "step", "frame", "late", "disable", "destroy"])
            Recorder.Do[$"a {call}"] = _ => throw new InvalidOperationException("on purpose");
        var a = Make("a");
        Make("b");
        a.Get<Recorder>().After(0, () => throw new InvalidOperationException("on purpose"));
        a.Get<Recorder>().Run(Failing());
        Frames(2, 0.02);
        Destroy(a);
        Frames(1, 0.02);
        // Over three frames: create, enable, first, disable and destroy once each make 5, step,
        // frame and late three times each make 9, and the delayed call and the routine add 2. The
        // routine ends with its failure, or it would be counted again.
        Assert.Equal(16, Exceptions);
        Assert.Contains("a, Recorder", log[0]);
        Assert.Equal(3, Recorder.Calls.Count(x => x == "b late"));

        static IEnumerator<Wait> Failing()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("on purpose"));
        }
    }

    [Fact]
    public void Delayed_calls_come_in_order_and_outlive_pauses_but_not_their_component()
    {
        var calls = new List<string>();
        var (a, b) = (Make("a").Get<Recorder>(), Make("b").Get<Recorder>());
        Action taken = () => calls.Add("taken back");
        a.After(0.05f, () => calls.Add("late"));
        a.After(0.0001f, () => calls.Add("next"));
        a.After(0.0001f, () => calls.Add("next too"));
        b.After(0.0001f, () => calls.Add("dropped"));
        a.After(0.01f, taken);
        a.After(0.02f, taken);
        // One Cancel withdraws both requests for the same delegate.
        a.Cancel(taken);
        a.Object.SetActive(false);
        DestroyNow(b);
        Frames();
        // Equal delays keep the order of asking. Being inactive does not hold back a's calls, but
        // b's are lost with its component.
        Assert.Equal(["next", "next too"], calls);
        Time.Scale = 0;
        Frames(10);
        Assert.Equal(2, calls.Count);
        Time.Scale = 1;
        // Only scaled time counts: one frame before the pause and three after it exceed 0.05
        // seconds, while the ten in between add nothing.
        Frames(3);
        Assert.Equal(["next", "next too", "late"], calls);
    }

    [Fact]
    public void A_routine_may_stand_still_with_its_object()
    {
        int frames = 0;
        var a = Make("a").Get<Recorder>();
        a.Run(FramesWhileActive(), onlyWhileActive: true);
        Frames(1);
        // Run goes to the first yield at once, which sets 1; the frame makes it 2.
        Assert.Equal(2, frames);
        a.Object.SetActive(false);
        Frames(1);
        Assert.Equal(2, frames);
        a.Object.SetActive(true);
        Time.Scale = 0;
        Frames(1);
        // Waiting for the next frame goes by frames and not by time, so a time scale of 0 does not
        // stop it.
        Assert.Equal(3, frames);

        IEnumerator<Wait> FramesWhileActive()
        {
            for (frames = 1; ; frames++) yield return Wait.NextFrame;
        }
    }

    [Fact]
    public void Routines_go_on_after_each_wait()
    {
        var steps = new List<string>();
        bool open = false;
        var a = Make("a").Get<Recorder>();
        int begin = Time.FrameCount;
        a.Run(Steps());
        Assert.Equal("begin 0", steps[^1]);
        a.Object.SetActive(false);
        Frames(40);
        // Without onlyWhileActive the routine runs on although its object is off. The numbers add
        // up: 0, then 1, plus 2 frames is 3, plus 6 for 0.1 seconds is 9, plus 6 more is 15.
        Assert.Equal(["begin 0", "at once 1", "frames 3", "seconds 9", "real 15"], steps);
        open = true;
        Frames();
        Assert.Equal("condition 41", steps[^1]);
        DestroyNow(a);
        Frames(2);
        // The component is destroyed during the last wait, so "never" is not noted.
        Assert.Equal(6, steps.Count);

        IEnumerator<Wait> Steps()
        {
            void Note(string what) => steps.Add($"{what} {Time.FrameCount - begin}");
            Note("begin");
            yield return Wait.Seconds(0);
            Note("at once");
            yield return Wait.Frames(2);
            Note("frames");
            yield return Wait.Seconds(0.1f);
            Note("seconds");
            yield return Wait.RealSeconds(0.1f);
            Note("real");
            yield return Wait.Until(() => open);
            Note("condition");
            yield return Wait.NextFrame;
            Note("never");
        }
    }
}
