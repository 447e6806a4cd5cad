namespace Pellan.Engine;

// How a touch is told. The components hear of it one after the other, and what one of them does may end it at once: then those
// that know of it hear the end, and the others nothing at all.
static partial class Reports
{
    const int Everybody = int.MaxValue;

    static void Tell(ref Touch touch, Moment moment)
    {
        if (moment == Moment.End) touch.FirstPoint = touch.PointCount = 0;
        TellBoth(ref touch, moment);
        if (!touch.Over) touch.Told = Everybody;
    }

    static void TellBoth(ref Touch touch, Moment moment)
    {
        int told = 0;
        if (!touch.Trigger)
        {
            Tell(touch.HearsA, ref touch, ref told, moment, isA: true);
            foreach (ref var point in PointsOf(touch)) point.Normal = -point.Normal;
            Tell(touch.HearsB, ref touch, ref told, moment, isA: false);
            return;
        }
        Tell(touch.A.Object, ref touch, ref told, moment, isA: true);
        if ((object)touch.HearsA != touch.A.Object) Tell(touch.HearsA, ref touch, ref told, moment, isA: true);
        Tell(touch.B.Object, ref touch, ref told, moment, isA: false);
        if ((object)touch.HearsB != touch.B.Object) Tell(touch.HearsB, ref touch, ref told, moment, isA: false);
    }

    static void Tell(SceneObject o, ref Touch touch, ref int told, Moment moment, bool isA)
    {
        for (int i = 0; i < o.Components.Count; i++)
        {
            if (moment == Moment.End ? told == touch.Told : touch.Over) return;
            touch.Told = Math.Max(touch.Told, ++told);
            var c = o.Components[i];
            if (!CanHear(c, moment)) continue;
            try
            {
                if (touch.Trigger) TellTrigger(c, isA ? touch.B : touch.A, moment);
                else TellContact(c, touch, moment, isA);
            }
            catch (Exception e) { Log.Exception(e, c); }
        }
    }

    /// <summary>An end also reaches a component that was switched off in the meantime.</summary>
    static bool CanHear(Component c, Moment moment) => c.IsRunning || moment == Moment.End && c.created && !c.ended;

    static void TellTrigger(Component c, Collider other, Moment moment)
    {
        if (moment == Moment.Begin) c.OnTriggerBegin(other);
        else if (moment == Moment.Stay) c.OnTriggerStay(other);
        else c.OnTriggerEnd(other);
    }

    static void TellContact(Component c, in Touch touch, Moment moment, bool isA)
    {
        var contact = new Contact
        {
            Own = isA ? touch.A : touch.B, Other = isA ? touch.B : touch.A, RelativeVelocity = isA ? touch.Speed : -touch.Speed,
            Impulse = isA ? touch.Impulse : -touch.Impulse, Points = PointsOf(touch),
        };
        if (moment == Moment.Begin) c.OnContactBegin(contact);
        else if (moment == Moment.Stay) c.OnContactStay(contact);
        else c.OnContactEnd(contact);
    }
}
