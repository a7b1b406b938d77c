/*
 * Holds the live bones and slots built from one SkeletonData and draws them. The constructor links
 * each bone to its parent and each slot to its bone, then sets the rest pose. Timelines change
 * bones, slots and draw order; afterwards UpdateWorldTransform has to run before Render, which
 * reads the bones' world values.
 */
namespace Devari2D;

/// <summary>One skeleton in its present pose.</summary>
public sealed class Skeleton
{
    private readonly Bone[] _bones;
    private readonly Slot[] _slots;
    private readonly Slot[] _drawOrder;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        _bones = new Bone[data.Bones.Count];
        // A parent must have a lower index than its child, or its entry here would still be null.
        for (var i = 0; i < _bones.Length; i++)
            _bones[i] = new Bone(data.Bones[i], data.Bones[i].Parent is { } parent ? _bones[parent.Index] : null);
        _slots = new Slot[data.Slots.Count];
        for (var i = 0; i < _slots.Length; i++)
            _slots[i] = new Slot(data.Slots[i], _bones[data.Slots[i].Bone.Index]);
        _drawOrder = new Slot[_slots.Length];
        SetToRest();
        UpdateWorldTransform();
    }

    public SkeletonData Data { get; }

    public IReadOnlyList<Bone> Bones => _bones;

    public IReadOnlyList<Slot> Slots => _slots;

    public IReadOnlyList<Slot> DrawOrder => _drawOrder;

    public Bone? FindBone(string name)
    {
        foreach (var bone in _bones)
        {
            if (bone.Data.Name == name)
                return bone;
        }
        return null;
    }

    public Slot? FindSlot(string name)
    {
        foreach (var slot in _slots)
        {
            if (slot.Data.Name == name)
                return slot;
        }
        return null;
    }

    /// <summary>
    /// Some timelines add to or multiply what a bone holds, so without a return to rest their
    /// changes would pile up from pose to pose.
    /// </summary>
    public void SetToRest()
    {
        foreach (var bone in _bones)
            bone.SetToRest();
        foreach (var slot in _slots)
        {
            slot.Color = slot.Data.Color;
            slot.Attachment = Data.FindAttachment(slot.Data.Index, slot.Data.AttachmentName);
        }
        SetDrawOrder(null);
    }

    public void UpdateWorldTransform()
    {
        foreach (var bone in _bones)
            bone.UpdateWorldTransform();
    }

    /// <summary>Draws the pictures of all slots in their order, with the skeleton's origin at the point.</summary>
    public void Render(GContext context, double x, double y, double scaleX, double scaleY, double alpha)
    {
        foreach (var slot in _drawOrder)
        {
            if (slot.Attachment is not { Texture: { } texture } picture)
                continue;
            var bone = slot.Bone;
            // The turn is negated because the picture's y points down. A texture stored on its
            // side gets a quarter turn more, so a rotation of 30 gives -30 degrees, or 60 for such
            // a texture.
            var (sin, cos) = Math.SinCos(-picture.Rotation * Math.PI / 180 + (texture.Rotate ? Math.PI / 2 : 0));
            // The picture is upright in a space whose y points down, the bone's points up.
            var (a, b, c, d) = (bone.A, -bone.B, bone.C, -bone.D);
            var (widthX, widthY) = (cos * picture.ScaleX, sin * picture.ScaleX);
            var (heightX, heightY) = (-sin * picture.ScaleY, cos * picture.ScaleY);
            // The place uses B and D unnegated, since picture.X and picture.Y are already in the
            // bone's space. The alpha argument fades only the fourth colour part.
            context.DrawMatrix(
                texture,
                scaleX * (a * widthX + b * widthY),
                scaleY * (c * widthX + d * widthY),
                scaleX * (a * heightX + b * heightY),
                scaleY * (c * heightX + d * heightY),
                x + scaleX * (bone.WorldX + picture.X * bone.A + picture.Y * bone.B),
                y + scaleY * (bone.WorldY + picture.X * bone.C + picture.Y * bone.D),
                slot.Color.X * picture.Color.X,
                slot.Color.Y * picture.Color.Y,
                slot.Color.Z * picture.Color.Z,
                slot.Color.W * picture.Color.W * alpha);
        }
    }

    /// <summary>Numbers of the slots from back to front; null is the order of the file.</summary>
    internal void SetDrawOrder(int[]? order)
    {
        // An order needs an entry for each slot; [2, 0, 1] draws slot 2 first, hence at the back.
        for (var i = 0; i < _drawOrder.Length; i++)
            _drawOrder[i] = _slots[order?[i] ?? i];
    }
}
