namespace HotFixTag;

/// <summary>Two values that belong together, such as the column and row of a cell.</summary>
/// <remarks>Fields and no properties, since saved records hold some.</remarks>
public record struct SecondData<T1, T2>(T1 Value1, T2 Value2)
{
    public T1 Value1 = Value1;
    public T2 Value2 = Value2;
}

public record struct ThreeData<T1, T2, T3>(T1 Value1, T2 Value2, T3 Value3);
