namespace Pellan.Engine;

/// <summary>Knows how much room it would like to have.</summary>
interface IHasContentSize
{
    float ContentWidth { get; }
    float ContentHeight(float width);
}
