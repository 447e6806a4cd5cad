/*
 * Tests where interface elements end up and how large they are. Each test builds a small tree with
 * NewCanvas and Below, changes anchors, sizes, parents or layout components, and reads the
 * rectangles straight back. Most checks run no frame in between, because a layout has to be up to
 * date whenever it is read; only destruction waits for one. Coordinates start at the bottom left
 * of a screen of 1280 by 720, with y upwards, and the expected numbers rest on that size.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class LayoutTests : GameTest
{
    /// <summary>
    /// Adding the Canvas is what gives the object its rectangle. With the scaler at its default
    /// reference and a screen of 1280 by 720, one canvas unit is one pixel.
    /// </summary>
    static UiRect NewCanvas(bool scaled = true)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        if (scaled) canvas.Add<CanvasScaler>();
        return canvas.UiRect;
    }

    /// <summary>
    /// The new object gets a rectangle because its parent has one. Under a layout component the
    /// size given here is only a wish, which the layout may override.
    /// </summary>
    static UiRect Below(UiRect parent, string name, float width = 100, float height = 100)
    {
        var made = new SceneObject(name, parent.Object).UiRect;
        made.SizeDelta = new(width, height);
        return made;
    }

    /// <summary>
    /// The screen size is static and one test changes it, so it goes back to the size on which the
    /// expected numbers of the others rest.
    /// </summary>
    public override void Dispose()
    {
        Screen.Resize(1280, 720);
        base.Dispose();
    }

    /// <summary>
    /// Where the anchor stretches an axis, the size is added to the parent's: Fill with -100 is
    /// 1280 - 100 = 1180 wide, from 50 to 1230. Elsewhere it is the size itself, and the anchor
    /// also sets the pivot: TopLeft at (10, -20) puts the top left corner at (10, 700), so 200 by
    /// 50 reaches to (210, 650).
    /// </summary>
    [Theory]
    [InlineData(Anchor.TopLeft, 10, -20, 200, 50, 10, 650, 210, 700)]
    [InlineData(Anchor.Center, 0, 0, 200, 50, 540, 335, 740, 385)]
    [InlineData(Anchor.AlongBottom, 0, 5, -20, 40, 10, 5, 1270, 45)]
    [InlineData(Anchor.Fill, 0, 0, -100, -100, 50, 50, 1230, 670)]
    public void Anchors_place_an_element_and_all_values_agree(
        Anchor anchor, float x, float y, float width, float height, float left, float bottom, float right, float top)
    {
        var rect = Below(NewCanvas(), "Element");
        rect.Anchor = anchor;
        rect.AnchoredPosition = new(x, y);
        rect.SizeDelta = new(width, height);
        var corners = new Vector3[4];
        rect.Corners(corners);
        // The corners run clockwise from the bottom left.
        Assert.Equal([new(left, bottom, 0), new(left, top, 0), new(right, top, 0), new(right, bottom, 0)], corners);

        // The same place by offsets, by writing the object's position, and under another pivot.
        var (min, max, position) = (rect.OffsetMin, rect.OffsetMax, rect.Object.Position);
        // Wipes the placement first, so that the offsets alone have to bring it back.
        rect.AnchoredPosition = rect.SizeDelta = default;
        (rect.OffsetMin, rect.OffsetMax) = (min, max);
        Assert.Equal((new Vector2(x, y), new Vector2(width, height)), (rect.AnchoredPosition, rect.SizeDelta));
        Assert.Equal(position, rect.Object.Position);
        // At a scale of 1, a move in the world is the same move of the anchored position.
        rect.Object.Position = position + new Vector3(7, 3, 0);
        Assert.Equal(new Vector2(x + 7, y + 3), rect.AnchoredPosition);
        rect.Pivot = Vector2.Zero;
        // Size is the real extent, even where SizeDelta is negative, and moving the pivot leaves
        // it alone.
        Assert.Equal(new Vector2(right - left, top - bottom), rect.Size);
    }

    [Fact]
    public void Canvases_show_at_least_what_they_were_designed_for_and_the_scaler_acts_at_once()
    {
        var canvas = NewCanvas();
        var corner = Below(canvas, "Corner", 100, 50);
        corner.Anchor = Anchor.TopRight;
        var inner = Below(corner, "Inner");
        inner.Anchor = Anchor.Fill;
        Screen.Resize(2560, 2000);
        // The smaller of the two ratios is the scale: 2560 / 1280 = 2 against 2000 / 720 = 2.78.
        // The canvas is thus 2560 / 2 by 2000 / 2, never less than its reference in either
        // direction.
        Assert.Equal(new Vector2(1280, 1000), canvas.Size);
        Screen.Resize(3200, 1440);
        Assert.Equal(new Vector2(1600, 720), canvas.Size);
        // Here the height decides: 1440 / 720 = 2. The corner's pivot sits at the top right of the
        // screen; at 100 by 50 units it covers 200 by 100 pixels, so its centre, where the filling
        // child has its pivot, is at (3100, 1390).
        Assert.Equal(new Vector3(3200, 1440, 0), corner.Object.Position);
        Assert.Equal(new Vector3(3100, 1390, 0), inner.Object.Position);

        // An inactive canvas must follow a new reference as well. The scale falls to 1440 / 1440 =
        // 1, and the centre of the corner moves to (3200 - 50, 1440 - 25).
        canvas.Object.SetActive(false);
        canvas.Object.Get<CanvasScaler>().ReferenceResolution = new(2560, 1440);
        Assert.Equal(new Vector3(3150, 1415, 0), inner.Object.Position);
    }

    [Fact]
    public void Plain_objects_below_an_element_get_rectangles_in_place()
    {
        var canvas = NewCanvas();
        var group = new SceneObject("Group");
        var leaf = new SceneObject("Leaf", group);
        leaf.LocalPosition = new(3, 4, 0);
        Assert.Null(leaf.UiRect);
        // Keeps local values, so the whole branch moves: the group lands on the canvas centre
        // (640, 360) and the leaf at (643, 364). Both get rectangles, though only the group was
        // moved under the canvas.
        group.SetParentLocal(canvas.Object);
        Assert.Equal(new Vector2(3, 4), leaf.UiRect.AnchoredPosition);
        Assert.Equal(new Vector3(643, 364, 0), leaf.Position);
        // SetParent, unlike SetParentLocal, keeps the place in the world.
        group.SetParent(null);
        Assert.Equal(new Vector3(643, 364, 0), leaf.Position);
    }

    [Fact]
    public void A_column_follows_its_rows_without_a_frame()
    {
        var column = Below(NewCanvas(), "Column", 200, 300);
        // With the pivot at the top edge, rows have negative y and keep it when the column grows
        // or shrinks at its bottom.
        column.Pivot = new(0.5f, 1);
        column.Object.Add<VerticalLayout>().Spacing = 10;
        column.Object.Add<ContentFit>();
        UiRect a = Below(column, "A", 50, 40), b = Below(column, "B", 50, 60), c = Below(column, "C", 50, 20);
        // Height is 40 + 60 + 20 plus two gaps of 10. The row centres follow from the top: -20,
        // then -(40 + 10 + 30) = -80, then -(110 + 10 + 10) = -130.
        Assert.Equal(new Vector2(200, 140), column.Size);
        Assert.Equal((-20, -80, -130), (a.Object.LocalPosition.Y, b.Object.LocalPosition.Y, c.Object.LocalPosition.Y));

        b.Object.SetActive(false);
        // A hidden row takes its gap with it: 40 + 10 + 20 = 70.
        Assert.Equal((70, -60), (column.Size.Y, c.Object.LocalPosition.Y));
        b.Object.SetActive(true);
        b.Object.SetLast();
        Assert.Equal((-60, -110), (c.Object.LocalPosition.Y, b.Object.LocalPosition.Y));
        // Destroy takes effect only with the next frame, so the column keeps its 140 until then
        // and shrinks to 20 + 10 + 60 = 90 afterwards.
        Destroy(a.Object);
        Assert.Equal(140, column.Size.Y);
        Frames();
        Assert.Equal(90, column.Size.Y);
        // The preferred height wins over the row's own 20: 100 + 10 + 60 = 170.
        c.Object.Add<LayoutElement>().PreferredHeight = 100;
        Assert.Equal(170, column.Size.Y);
        Assert.Equal(200, b.Size.X);

        var layout = column.Object.Get<VerticalLayout>();
        // While the layout is off, a new order moves nothing; switching it on has to catch up at
        // once.
        layout.Enabled = false;
        b.Object.SetFirst();
        float before = b.Object.LocalPosition.Y;
        layout.Enabled = true;
        Assert.NotEqual(before, b.Object.LocalPosition.Y);

        // Once out of the column, the element is sized by its own SizeDelta again, no longer by
        // the column's 200.
        b.Object.SetParentLocal(column.Object.Parent);
        b.SizeDelta = new(50, 60);              // its wish of before is its size now
        Assert.Equal(new Vector2(50, 60), b.Size);
    }

    [Fact]
    public void Rows_share_their_space_and_grids_wrap()
    {
        var row = Below(NewCanvas(), "Row", 300, 30);
        // The padding takes 20 of the 300. Value keeps its 50 and the flexible label gets the
        // rest, 280 - 50 = 230.
        row.Object.Add<HorizontalLayout>().Padding = new(10, 0, 10, 0);
        UiRect label = Below(row, "Label", 80), value = Below(row, "Value", 50);
        label.Object.Add<LayoutElement>().FlexibleWidth = 1;
        Assert.Equal((230, 50, 30), (label.Size.X, value.Size.X, value.Size.Y));
        // 85 - 20 leaves 65 for wishes of 80 + 50 = 130, so each gets half of its wish.
        row.SizeDelta = new(85, 30);        // too little: both give way
        Assert.Equal((40, 25), (label.Size.X, value.Size.X));

        var grid = Below(NewCanvas(), "Grid", 250, 250);
        var layout = grid.Object.Add<GridLayout>();
        (layout.CellSize, layout.Spacing) = (new(80, 40), new(5, 5));
        for (int i = 0; i < 4; i++) Below(grid, $"Cell {i}");
        // Three cells and two gaps fill the width exactly: 3 * 80 + 2 * 5 = 250. The fourth starts
        // the second row, with its centre at x = -125 + 40 and y = 125 - 40 - 5 - 20, measured
        // from the grid's centre.
        Assert.Equal(new Vector3(-85, 60, 0), grid.Object.Children[3].LocalPosition);
    }

    [Fact]
    public void A_text_wraps_where_its_element_ends_and_its_list_makes_room()
    {
        var list = Below(NewCanvas(), "List", 200, 300);
        list.Object.Add<VerticalLayout>();
        var text = Below(list, "Text").Object.Add<Text>();
        text.Size = 20;
        text.Value = "Short";
        // The height of one line serves as the unit below, so the test does not depend on the
        // exact metrics of the font.
        float line = text.UiRect.Size.Y;
        Assert.InRange(line, 20, 30);
        text.Value = "Several words that never fit into one line";
        Assert.Equal(line * 2, text.UiRect.Size.Y, 0.01f);
        // The tags take no room; only the line break makes a second line.
        text.Value = "<color=#FF0000>Short</color>\n<b>and</b> more";
        Assert.Equal(line * 2, text.UiRect.Size.Y, 0.01f);
        // With no space to break at, the word is split between letters instead of running out of
        // the element.
        text.Value = "Unbreakablewordthatislongerthananyline";
        Assert.Equal(line * 2, text.UiRect.Size.Y, 0.01f);
    }

    [Fact]
    public void Copies_keep_their_rectangle_below_an_element_and_their_place_in_the_world()
    {
        var canvas = NewCanvas();
        var pattern = Below(canvas, "Row", 30, 20);
        pattern.Anchor = Anchor.BottomLeft;
        pattern.AnchoredPosition = new(5, 6);
        var copy = pattern.Object.Clone(canvas.Object);
        Assert.Equal((pattern.Object.Position, pattern.Size), (copy.Position, copy.UiRect.Size));
        // Nothing was added to the pattern besides its rectangle, so a second component would mean
        // that cloning doubled something.
        Assert.Single(copy.Components);

        var tag = Below(canvas, "Tag", 30, 70);
        tag.Object.Add<Text>().Value = "as wide as its words, and 70 high";
        // Fitting the width only: it grows from 30 to the length of the words, while the height
        // stays at the 70 it was given.
        var fit = tag.Object.Add<ContentFit>();
        (fit.Width, fit.Height) = (true, false);
        Assert.Equal((true, 70), (tag.Size.X > 100, tag.Size.Y));
        Assert.Equal(tag.Size, tag.Object.Clone(canvas.Object).UiRect.Size);

        var sign = new SceneObject("Sign") { LocalScale = new(0.5f) }.Add<Canvas>();
        sign.UiRect.SizeDelta = new(100, 20);
        Assert.Equal(new Vector2(1280, 720), sign.UiRect.Size);         // it fills the screen until it is told otherwise
        // Once it stands in the world, the sign goes by its own size of 100 by 20 and its own
        // scale of 0.5 again. Both must have survived the time when it filled the screen.
        sign.InWorld = true;
        Assert.Equal(new Vector3(0.5f), sign.Object.Clone().LocalScale);
        Assert.Equal(new Vector3(0.5f), sign.Object.LocalScale);
        // Choosing Fill also clears the 100 by 100 that Below had set; otherwise the label would
        // be larger than the sign instead of equal to it.
        Below(sign.UiRect, "Label").Anchor = Anchor.Fill;
        var other = sign.Object.Clone(new(1, 2, 3), Quaternion.Identity);
        Assert.Equal((new Vector3(1, 2, 3), new Vector2(100, 20)), (other.Position, other.Children[0].UiRect.Size));
    }
}
