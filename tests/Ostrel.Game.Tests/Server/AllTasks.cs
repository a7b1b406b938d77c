/*
 * Builds by reflection a sample instance of each concrete BaseTask subclass in the game assembly,
 * for tests that compare the output of all tasks. Create takes the types in name order and passes
 * each to Fill, which calls the constructor with sample values, then fills lists and sets
 * properties. Sample picks a value by type and calls Fill again for a nested object. Values depend
 * on type, position and name alone, so a run can be compared with a stored file.
 */
using System.Collections;
using System.Reflection;

namespace Ostrel.Game.Tests;

/// <summary>One task of every kind, with a different value under every key.</summary>
internal static class AllTasks
{
    /// <summary>
    /// A type listed here is built once for each first argument; one that is missing is built once
    /// with null, which makes Fill keep its own sample.
    /// </summary>
    private static readonly Dictionary<Type, object[]> FirstArguments = new()
    {
        [typeof(DockShipTask)] =
        [
            ObjectType.Contractor, ObjectType.EndlessContractor, ObjectType.GlobalContractor, ObjectType.Outpost, ObjectType.SocialContractor,
        ],
        [typeof(UnloadShipTask)] =
        [
            ObjectType.Dealer, ObjectType.Marketplace, ObjectType.Refresheable, ObjectType.Shiptreasure, ObjectType.Shipwreck,
            ObjectType.Supplier, ObjectType.Upgradeable,
        ],
        [typeof(LostTreasureTask)] = [LostTreasureTask.Unlock, LostTreasureTask.Activate, LostTreasureTask.Collect],
        [typeof(NotificationTask)] = [NotificationTask.Create, NotificationTask.Update, NotificationTask.Remove],
    };

    public static IEnumerable<ITask> Create()
    {
        foreach (var type in typeof(BaseTask).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(BaseTask))).OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            foreach (var first in FirstArguments.GetValueOrDefault(type, [null!]))
                yield return (ITask)Fill(type, first);
        }
    }

    private static object Fill(Type type, object? first = null)
    {
        // Constructor parameters and set properties share this count: after two parameters the
        // first property set gets number 3. A nested object starts again at 1.
        var number = 0;
        var constructor = type.GetConstructors().Single();
        var arguments = constructor.GetParameters().Select(parameter => Sample(parameter.ParameterType, parameter.Name!, ++number)).ToArray();
        if (first is not null)
            arguments[0] = first;
        var filled = constructor.Invoke(arguments);
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        {
            // A list needs no setter, so it is tested first and gets one filled element.
            if (property.GetValue(filled) is IList list)
                list.Add(Fill(property.PropertyType.GetGenericArguments()[0]));
            else if (property.SetMethod is { IsPublic: true })
                property.SetValue(filled, Sample(property.PropertyType, property.Name, ++number));
        }
        (filled as SaveBuildingsPositionsTask)?.AddMoveBuilding(1, 2, 3);
        return filled;
    }

    private static object Sample(Type type, string name, int number) => (Nullable.GetUnderlyingType(type) ?? type) switch
    {
        var t when t == typeof(int) => number,
        var t when t == typeof(double) => number + 0.5,
        var t when t == typeof(bool) => true,
        var t when t == typeof(string) => name,
        var t when t == typeof(ObjectType) => ObjectType.Ship,
        var t when t == typeof(NotificationType) => NotificationType.Alert,
        var t => Fill(t),
    };
}
