namespace Pellan.Engine;

/// <summary>An element that can be seen, and that may take the pointer's hits.</summary>
public abstract class Graphic : UiComponent
{
    Color color = Color.White, tint = Color.White;

    [Stored] public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            UiRect.Redraw();
        }
    }

    /// <summary>Laid over the color, as strongly as it is opaque. Softens what the game writes in pure red or green.</summary>
    [Stored] public Color Wash { get; set; } = Color.Clear;

    /// <summary>Stops the pointer, whatever lies behind it.</summary>
    [Stored] public bool TakesHits { get; set; } = true;

    /// <summary>Multiplies the color. Fades change it; switching the graphic or its object off ends them and resets it to white.</summary>
    public Color Tint
    {
        get => tint;
        internal set
        {
            if (tint == value) return;
            tint = value;
            UiRect.Redraw();
        }
    }

    /// <summary>Blends the tint to another one, in game time unless asked otherwise. Replaces a fade that is still going on.</summary>
    public void FadeTo(Color target, float seconds, bool realTime = false) => Fades.Start(this, target, seconds, realTime);

    /// <summary>The same for the opacity alone.</summary>
    public void FadeAlphaTo(float alpha, float seconds, bool realTime = false) => FadeTo(tint.WithAlpha(alpha), seconds, realTime);

    public override void OnEnable() => UiRect.Redraw();

    public override void OnDisable()
    {
        Fades.Stop(this);
        tint = Color.White;
        if (UiRect) UiRect.Redraw();
    }

    private protected Color Shade
    {
        get
        {
            var washed = Color.Lerp(color, Wash.WithAlpha(color.A), Wash.A);
            return new(washed.R * tint.R, washed.G * tint.G, washed.B * tint.B, washed.A * tint.A);
        }
    }

    /// <summary>Draws beyond its rectangle.</summary>
    internal virtual bool MayStickOut => false;
    internal abstract void Paint(CanvasBatch batch, in Placement at);
}
