using System.Globalization;

namespace MiniGame;

public sealed partial class SceneData
{
    /// <summary>The number behind the last "v" of an address, as in "/story/v12/". 1 if it has none.</summary>
    public static int FetchVersion(string remoteUrl)
    {
        var digits = remoteUrl.AsSpan(remoteUrl.LastIndexOf('v') + 1);
        var length = digits.IndexOfAnyExceptInRange('0', '9');
        return remoteUrl.Contains('v') && int.TryParse(length < 0 ? digits : digits[..length], NumberStyles.None, CultureInfo.InvariantCulture, out var version) ? version : 1;
    }

    public override string ToString() => $"id={Id}, Finished={Finished}, Unlcok{CheckUnlockConditionIsCompleted()}";
}
