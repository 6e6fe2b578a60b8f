namespace ids;

/// <summary>Kinds of id for a player. Reports carry the name.</summary>
public enum CUIDType
{
    GAID,
    UUID,
    IDFA,
    IDFV,
    NULL,
}
