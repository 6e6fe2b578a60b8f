using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>Modules: each has weapons for boards of all kinds, and draws one by weight.</summary>
public sealed class WeaponPickerConfig
{
    public const string DefaultWeaponName = "random";

    private readonly Random random;
    private readonly Dictionary<string, IReadOnlyList<WeaponAndCondition>> modules = [];

    public WeaponPickerConfig(JsonNode? list, ConditionsHelper conditions, Random random)
    {
        this.random = random;
        foreach (var module in list!.AsArray())
        {
            var situations = module!["module_cfg"]!.AsArray().Chunk(2)
                .Select(pair => new WeaponAndCondition(conditions.CreateMultiCondition(pair[0]!.AsObject()), [.. pair[1]![1]!.AsArray().Select(static weapon => new Weapon(weapon!.AsObject()))]));
            modules.TryAdd(module["module_name"]!.ToString(), [.. situations]);
        }
    }

    /// <summary>Chance decides the tray where nothing else can.</summary>
    public string GetWeaponName(string moduleName, ConditionData data)
    {
        if (moduleName == "") return Fail("输入的武器库名称为空");
        var name = Choose(moduleName, data);
        StrategyLog.Info($"选择的武器为：{name}");
        return name;
    }

    private static string Fail(string reason)
    {
        StrategyLog.Error(reason);
        return DefaultWeaponName;
    }

    private string Choose(string moduleName, ConditionData data)
    {
        if (!modules.TryGetValue(moduleName, out var situations)) return Fail("没有找到武器模块");
        if (situations.FirstOrDefault(situation => situation.WeaponConditions(data)) is not { } found) return Fail("没有找到符合条件的武器");
        StrategyLog.Info($"选择的武器库为：{moduleName}");
        StrategyLog.Info($"选择武器为：{string.Join(", ", found.Weapons.Select(static weapon => $"{weapon.Name} {weapon.Weight}"))}");
        return SelectWeapon(found.Weapons)?.Name ?? Fail("未找到能用武器");
    }

    private Weapon? SelectWeapon(IReadOnlyList<Weapon> weapons)
    {
        Weapon[] free = [.. weapons.Where(static weapon => !weapon.IsWeaponLimited)];
        var value = random.NextSingle() * free.Sum(static weapon => weapon.Weight);
        var drawn = Array.Find(free, weapon => (value -= weapon.Weight) < 0);
        if (drawn is not null) drawn.Uses++;
        return drawn;
    }

    private sealed record WeaponAndCondition(Predicate<ConditionData> WeaponConditions, IReadOnlyList<Weapon> Weapons);

    /// <summary>An entry of a list. The same weapon in another list is counted apart.</summary>
    private sealed class Weapon
    {
        private readonly int limit;

        /// <summary>Several weapons are several objects: of the members of one, only the last counts. Numbers written as text don't.</summary>
        public Weapon(JsonObject weapon)
        {
            var (name, numbers) = weapon.Last();
            Name = name;
            var members = numbers!.AsObject();
            Weight = members["weight"] is JsonValue weight && weight.TryGetValue(out float chances) ? chances : 0;
            limit = members["max_use_count"] is JsonValue most && most.TryGetValue(out int uses) ? uses : -1;
        }

        public string Name { get; }

        public float Weight { get; }

        public int Uses { get; set; }

        /// <summary>The limit is passed once before it stops anybody, and settings count on it. So the first use is always free.</summary>
        public bool IsWeaponLimited => limit != -1 && Uses > Math.Max(limit, 0);
    }
}
