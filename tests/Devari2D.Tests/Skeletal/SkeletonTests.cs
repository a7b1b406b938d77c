/*
 * Reads a small skeleton from Json and plays its one animation, checking bones, slots, draw order,
 * events and the refusal of damaged input. The class is its own attachment loader, so it decides
 * which attachments exist. The constructor makes skeleton and state from the same data and gathers
 * events and completions in one list, which shows their order relative to each other. Tests start
 * an animation, advance it with Play and then read the skeleton.
 */
namespace Devari2D.Tests;

public sealed class SkeletonTests : IAttachmentLoader
{
    /// <summary>
    /// The animation lasts 1 second, its latest key. Keys without a time stand at 0, and the
    /// stepped curve holds x until the next key instead of blending.
    /// </summary>
    private const string Json = """
        {
          "bones": [{ "name": "root" }, { "name": "arm", "parent": "root", "x": 10, "rotation": 90 }],
          "slots": [
            { "name": "back", "bone": "root", "attachment": "a" },
            { "name": "middle", "bone": "arm", "attachment": "a", "color": "ff000080" },
            { "name": "front", "bone": "arm" }],
          "skins": { "default": {
            "back": { "a": { "path": "known" } },
            "middle": { "a": { "path": "known" }, "b": { "path": "unknown" }, "net": { "type": "mesh" } } } },
          "animations": { "wave": {
            "bones": { "arm": {
              "rotate": [{ "angle": 0 }, { "time": 1, "angle": -90 }],
              "translate": [{ "x": 0, "curve": "stepped" }, { "time": 1, "x": 4 }] } },
            "slots": { "middle": { "attachment": [{ "time": 0.5, "name": "b" }] } },
            "drawOrder": [{ "time": 0.5, "offsets": [{ "slot": "back", "offset": 2 }] }],
            "events": [{ "time": 0, "name": "start" }, { "time": 1, "name": "end" }] } }
        }
        """;

    private readonly Skeleton _skeleton;
    private readonly AnimationState _state;
    private readonly List<string> _events = [];

    public SkeletonTests()
    {
        var data = SkeletonJson.Read(Json, this);
        (_skeleton, _state) = (new Skeleton(data), new AnimationState(data));
        _state.OnEvent.Add((_, name) => _events.Add(name));
        _state.OnComplete.Add(_ => _events.Add("complete"));
    }

    [Fact]
    public void RestingBonesPointUpOnAScreenWhoseYPointsDown()
    {
        // No Play comes before this: a new skeleton already has its world transforms.
        var arm = _skeleton.FindBone("arm")!;

        Assert.Equal((10, 0), (arm.WorldX, arm.WorldY));
        // The tip of the arm, 5 along it, is above its joint.
        Assert.Equal(10, 5 * arm.A + arm.WorldX, 6);
        Assert.Equal(-5, 5 * arm.C + arm.WorldY, 6);
    }

    [Fact]
    public void AnimationMovesBonesChangesSlotsAndReportsItsEvents()
    {
        _state.SetAnimation(0, "wave", loop: false);
        Play(0.75);

        // Rotation is 90 - 90 * 0.75 = 22.5, added to the resting pose. X stays at 10 because of
        // the stepped key.
        Assert.Equal(22.5, _skeleton.FindBone("arm")!.Rotation, 6);
        Assert.Equal(10, _skeleton.FindBone("arm")!.X);
        // The key at 0.5 names "b", for which the loader gave null, so the slot is left empty.
        Assert.Null(_skeleton.FindSlot("middle")!.Attachment);
        Assert.Equal(["middle", "front", "back"], _skeleton.DrawOrder.Select(slot => slot.Data.Name));
        Assert.Equal(["start"], _events);

        Play(0.5);
        Play(0.5);

        // The time is now 1.75, past the end: the last keys hold, 90 - 90 and 10 + 4, and nothing
        // is reported twice.
        Assert.Equal((0, 14), (_skeleton.FindBone("arm")!.Rotation, _skeleton.FindBone("arm")!.X));
        Assert.Equal(["start", "end", "complete"], _events);
    }

    [Fact]
    public void LoopReportsEveryRound()
    {
        _state.SetAnimation(0, "wave", loop: true);

        Play(0.6);
        Play(0.6);

        // The second step goes from 0.6 to 1.2: it passes the end, enters the next round at 0.2,
        // and reports the completion after the events of both rounds.
        Assert.Equal(["start", "end", "start", "complete"], _events);
    }

    [Fact]
    public void PlayingAllocatesNothing()
    {
        _state.SetAnimation(0, "wave", loop: false);
        // The first step does its one-time work, such as the "start" event, before the measuring
        // begins. The fifty steps then run to about 0.6, across the attachment and draw order keys
        // at 0.5.
        Play(0.1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++)
            Play(0.01);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void DamagedFileIsRefusedWithAText()
    {
        for (var length = 0; length < Json.Length - 1; length += 7)
            Assert.StartsWith("Damaged skeleton", Assert.Throws<InvalidDataException>(() => SkeletonJson.Read(Json[..length], this)).Message);
        // These three are well-formed JSON with wrong content: a slot on an unknown bone, a colour
        // of ten digits, and a curve of two numbers.
        Assert.Throws<InvalidDataException>(() => SkeletonJson.Read(Json.Replace("\"bone\": \"root\"", "\"bone\": \"lost\""), this));
        Assert.Throws<InvalidDataException>(() => SkeletonJson.Read("""{"bones": [{"name": "b"}], "slots": [{"name": "s", "bone": "b", "color": "FFFFFFFFFF"}]}""", this));
        Assert.Throws<InvalidDataException>(() => SkeletonJson.Read("""{"bones": [{"name": "b"}], "animations": {"a": {"bones": {"b": {"rotate": [{"curve": [0, 1]}]}}}}}""", this));
    }

    RegionAttachment? IAttachmentLoader.NewRegionAttachment(string skin, string name, string path) =>
        path == "known" ? new RegionAttachment() : null;

    /// <summary>
    /// The order matters: Update moves the time, Apply writes the pose for that time into the
    /// bones, and the world transforms are computed from those bones.
    /// </summary>
    private void Play(double seconds)
    {
        _state.Update(seconds);
        _state.Apply(_skeleton);
        _skeleton.UpdateWorldTransform();
    }
}
