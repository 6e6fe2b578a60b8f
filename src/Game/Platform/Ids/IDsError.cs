/*
 * Says beside an id whether it was found; default means NOT_ERR.
 */
namespace ids;

public enum IDsError
{
    NOT_ERR,
    NOT_INIT,
    NOT_GOT,
    INIT_ERR,
    AF_ERR,
}
