/*
 * Turns JSON text into SkeletonData, asking the loader for the picture of each region. A Reader
 * made for each call goes through bones, slots, skins and animations in that order, because later
 * parts name earlier ones and are resolved to indexes through the two lists it fills. Missing
 * properties mostly get defaults, while unknown names and wrong kinds of value throw, and Read
 * turns those errors into InvalidDataException.
 */
using System.Globalization;
using System.Text.Json;

namespace Devari2D;

/// <summary>Reads a described skeleton. What it does not know is skipped; what is damaged is refused with a text.</summary>
public static class SkeletonJson
{
    /// <summary>
    /// Deeper nesting makes the parser throw a JsonException, which is reported as damage like the
    /// rest.
    /// </summary>
    private static readonly JsonDocumentOptions Options = new() { MaxDepth = 32 };

    /// <summary>
    /// The scale multiplies the places of bones and attachments and the moves of translate keys,
    /// not rotations or scale factors.
    /// </summary>
    public static SkeletonData Read(string json, IAttachmentLoader loader, double scale = 1)
    {
        try
        {
            // The document is disposed on return, so the result must hold no JsonElement and no
            // enumeration that is still to run.
            using var document = JsonDocument.Parse(json, Options);
            return new Reader(document.RootElement, loader, scale).Read();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or KeyNotFoundException
            or IndexOutOfRangeException or OverflowException)
        {
            // Errors of the listed kinds raised inside the loader end up here too.
            throw new InvalidDataException($"Damaged skeleton: {error.Message}", error);
        }
    }

    private sealed class Reader(JsonElement root, IAttachmentLoader loader, double scale)
    {
        private readonly List<BoneData> _bones = [];
        private readonly List<SlotData> _slots = [];

        public SkeletonData Read()
        {
            foreach (var bone in Items(root, "bones"))
                _bones.Add(ReadBone(bone));
            foreach (var slot in Items(root, "slots"))
                _slots.Add(ReadSlot(slot));
            var attachments = ReadSkins();
            // When two animations share a name, the later one replaces the earlier.
            var animations = new Dictionary<string, SkeletonAnimation>();
            foreach (var animation in Members(root, "animations"))
                animations[animation.Name] = ReadAnimation(animation.Value);
            return new SkeletonData([.. _bones], [.. _slots], attachments, animations);
        }

        /// <summary>
        /// The count before adding is the bone's index, so the third bone gets 2. FindBone sees
        /// only bones already read, which refuses a parent listed later and keeps parents ahead of
        /// their children.
        /// </summary>
        private BoneData ReadBone(JsonElement bone) => new(
            Text(bone, "name") ?? throw new FormatException("a bone without a name"),
            _bones.Count,
            Text(bone, "parent") is { } parent ? FindBone(parent) : null,
            Number(bone, "x") * scale,
            Number(bone, "y") * scale,
            Number(bone, "rotation"),
            Number(bone, "scaleX", 1),
            Number(bone, "scaleY", 1));

        private SlotData ReadSlot(JsonElement slot) => new(
            Text(slot, "name") ?? throw new FormatException("a slot without a name"),
            _slots.Count,
            FindBone(Text(slot, "bone") ?? ""),
            Text(slot, "attachment"),
            Color(Text(slot, "color")));

        /// <summary>
        /// Attachments of all skins are merged into one dictionary per slot, so a later skin
        /// replaces an attachment of the same name. Slots without any still get an empty
        /// dictionary, as FindAttachment indexes the array directly.
        /// </summary>
        private Dictionary<string, RegionAttachment>[] ReadSkins()
        {
            var attachments = new Dictionary<string, RegionAttachment>[_slots.Count];
            for (var i = 0; i < attachments.Length; i++)
                attachments[i] = [];
            foreach (var skin in Members(root, "skins"))
            {
                foreach (var slot in skin.Value.EnumerateObject())
                {
                    var found = attachments[FindSlot(slot.Name)];
                    foreach (var attachment in slot.Value.EnumerateObject())
                    {
                        if (ReadAttachment(skin.Name, attachment.Name, attachment.Value) is { } region)
                            found[attachment.Name] = region;
                    }
                }
            }
            return attachments;
        }

        private RegionAttachment? ReadAttachment(string skin, string key, JsonElement data)
        {
            if (Text(data, "type") is not (null or "region"))
                return null;
            // The name falls back to the key and the path to the name, so a bare entry "head" asks
            // the loader for the path "head".
            var name = Text(data, "name") ?? key;
            if (loader.NewRegionAttachment(skin, name, Text(data, "path") ?? name) is not { } region)
                return null;
            region.X = Number(data, "x") * scale;
            region.Y = Number(data, "y") * scale;
            region.ScaleX = Number(data, "scaleX", 1);
            region.ScaleY = Number(data, "scaleY", 1);
            region.Rotation = Number(data, "rotation");
            region.Color = Color(Text(data, "color"));
            // The trim shift is measured before scale and turn, so it goes through both before it
            // moves the place. With a shift of (4, 0), ScaleX 2 and a rotation of 90, it becomes
            // (8, 0) and then adds 8 to Y.
            var (sin, cos) = Math.SinCos(region.Rotation * Math.PI / 180);
            var (shiftX, shiftY) = (region.TrimShift.X * region.ScaleX, region.TrimShift.Y * region.ScaleY);
            region.X += shiftX * cos - shiftY * sin;
            region.Y += shiftX * sin + shiftY * cos;
            return region;
        }

        private SkeletonAnimation ReadAnimation(JsonElement data)
        {
            var timelines = new List<ITimeline>();
            foreach (var bone in Members(data, "bones"))
            {
                var index = FindBone(bone.Name).Index;
                foreach (var timeline in bone.Value.EnumerateObject())
                {
                    // KeyFrames.End reads the last time and would fail on an empty list, so a
                    // timeline without keys is left out.
                    if (timeline.Value.GetArrayLength() == 0)
                        continue;
                    // A missing coordinate means 0 for a move and 1 for a scale, so that it leaves
                    // the resting value alone. Other timeline names fall through and are skipped.
                    if (timeline.Name == "rotate")
                        timelines.Add(new RotateTimeline(index, Keys(timeline.Value, key => Number(key, "angle"))));
                    else if (timeline.Name == "translate")
                        timelines.Add(new TranslateTimeline(index, Keys(timeline.Value, key => Point(key, 0, scale))));
                    else if (timeline.Name == "scale")
                        timelines.Add(new ScaleTimeline(index, Keys(timeline.Value, key => Point(key, 1, 1))));
                }
            }
            foreach (var slot in Members(data, "slots"))
            {
                var index = FindSlot(slot.Name);
                foreach (var timeline in slot.Value.EnumerateObject())
                {
                    if (timeline.Value.GetArrayLength() == 0)
                        continue;
                    // A key without a name yields null, which empties the slot from that time on.
                    if (timeline.Name == "attachment")
                        timelines.Add(new AttachmentTimeline(index, Keys(timeline.Value, key => Text(key, "name"))));
                    else if (timeline.Name == "color")
                        timelines.Add(new ColorTimeline(index, Keys(timeline.Value, key => Color(Text(key, "color")))));
                }
            }
            if (data.TryGetProperty("drawOrder", out var order) && order.GetArrayLength() > 0)
                timelines.Add(new DrawOrderTimeline(Keys(order, DrawOrder)));
            // Null rather than an empty list, because the animation takes End from any events it
            // is given.
            var events = data.TryGetProperty("events", out var list) && list.GetArrayLength() > 0
                ? Keys(list, key => Text(key, "name") ?? "") : null;
            return new SkeletonAnimation(timelines, events);
        }

        /// <summary>
        /// Fills three arrays that share one index: the time, the value, and the curve leading to
        /// the next key.
        /// </summary>
        private static KeyFrames<T> Keys<T>(JsonElement list, Func<JsonElement, T> read)
        {
            var count = list.GetArrayLength();
            var times = new double[count];
            var values = new T[count];
            var curves = new KeyCurve[count];
            var index = 0;
            foreach (var key in list.EnumerateArray())
            {
                times[index] = Number(key, "time");
                // IndexAt searches by halving and needs rising times. Equal times pass; the later
                // key then wins.
                if (index > 0 && times[index] < times[index - 1])
                    throw new FormatException("keys out of order");
                values[index] = read(key);
                curves[index++] = Curve(key);
            }
            return new KeyFrames<T>(times, values, curves);
        }

        private static KeyCurve Curve(JsonElement key)
        {
            if (!key.TryGetProperty("curve", out var curve))
                return KeyCurve.Linear;
            // Fewer than four numbers raise an index error, which Read reports as damage.
            if (curve.ValueKind == JsonValueKind.Array)
                return KeyCurve.Cubic(curve[0].GetDouble(), curve[1].GetDouble(), curve[2].GetDouble(), curve[3].GetDouble());
            return curve.ValueKind == JsonValueKind.String && curve.GetString() == "stepped" ? KeyCurve.Stepped : KeyCurve.Linear;
        }

        /// <summary>A key lists only the slots that leave their place, and by how much; the others fill the gaps in their order.</summary>
        private int[]? DrawOrder(JsonElement key)
        {
            // A key without offsets brings back the resting order.
            if (!key.TryGetProperty("offsets", out var offsets))
                return null;
            var order = new int[_slots.Count];
            // -1 marks a free place. With four slots and slot 0 moved by 2, the order is first
            // [-1, -1, 0, -1] and ends as [1, 2, 0, 3].
            Array.Fill(order, -1);
            var moved = new bool[_slots.Count];
            foreach (var offset in offsets.EnumerateArray())
            {
                var slot = FindSlot(Text(offset, "slot") ?? "");
                var place = slot + (int)Number(offset, "offset");
                // Refuses a place outside the list, a place already taken and a slot moved twice.
                // This keeps each slot in the order exactly once.
                if (place < 0 || place >= order.Length || order[place] >= 0 || moved[slot])
                    throw new FormatException("an impossible draw order");
                order[place] = slot;
                moved[slot] = true;
            }
            var next = 0;
            for (var i = 0; i < order.Length; i++)
            {
                if (order[i] >= 0)
                    continue;
                // There are as many free places as unmoved slots, so this search finds one before
                // the array ends.
                while (moved[next])
                    next++;
                order[i] = next++;
            }
            return order;
        }

        /// <summary>
        /// Returns the first bone of that name and throws instead of returning null.
        /// </summary>
        private BoneData FindBone(string name) =>
            _bones.Find(bone => bone.Name == name) ?? throw new FormatException($"no bone {name}");

        private int FindSlot(string name) =>
            _slots.Find(slot => slot.Name == name)?.Index ?? throw new FormatException($"no slot {name}");

        /// <summary>
        /// A missing list counts as empty, but a value of another kind throws.
        /// </summary>
        private static IEnumerable<JsonElement> Items(JsonElement parent, string name) =>
            parent.TryGetProperty(name, out var list) ? list.EnumerateArray() : [];

        private static IEnumerable<JsonProperty> Members(JsonElement parent, string name) =>
            parent.TryGetProperty(name, out var map) ? map.EnumerateObject() : [];

        /// <summary>
        /// An explicit null counts as missing here, whereas in Number it throws.
        /// </summary>
        private static string? Text(JsonElement parent, string name) =>
            parent.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null ? value.GetString() : null;

        private static double Number(JsonElement parent, string name, double missing = 0) =>
            parent.TryGetProperty(name, out var value) ? value.GetDouble() : missing;

        private static GPoint Point(JsonElement key, double missing, double factor) =>
            new(Number(key, "x", missing) * factor, Number(key, "y", missing) * factor);

        /// <summary>RRGGBBAA; white when there is none.</summary>
        private static GFloat4 Color(string? text)
        {
            if (text is null)
                return new GFloat4(1, 1, 1, 1);
            // Six digits are moved up one byte and given full alpha: FF8000 becomes FF8000FF, read
            // as (1, 0.502, 0, 1). More than eight significant digits overflow and are refused.
            var value = uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            if (text.Length == 6)
                value = (value << 8) | 0xFF;
            return new GFloat4((value >> 24) / 255.0, ((value >> 16) & 0xFF) / 255.0, ((value >> 8) & 0xFF) / 255.0, (value & 0xFF) / 255.0);
        }
    }
}
