namespace Pellan.Engine;

/// <summary>A component whose fields can be wrong in ways that their types do not show.</summary>
public interface IChecksItsData
{
    /// <summary>Once, where a file names the component, when all fields are set. Faults are reported at that place.</summary>
    void Check(DataNode written);
}
