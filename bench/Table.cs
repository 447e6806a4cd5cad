/// <summary>The rows that benches print: a figure beside its target.</summary>
static class Table
{
    public static void Head(string title = "") => Console.WriteLine($"{title,-64} {"measured",10} {"target",10}");

    public static void Row(string name, double measured, string target) =>
        Console.WriteLine($"  {name,-62} {measured,10:0.###} {target,10}");

    public static void Remark(string text) => Console.WriteLine($"      {text}");
}
