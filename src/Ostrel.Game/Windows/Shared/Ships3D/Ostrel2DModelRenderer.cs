/*
 * Lets a thumbnail fill the skin of an image that serves only as a receiver, looks for that skin
 * frame by frame, and hands it to the base class once it is there.
 */
namespace Ostrel.Game.Windows;

/// <summary>The ship's picture in the place of its model, for the back-end that cannot draw models.</summary>
public sealed class Ostrel2DModelRenderer(UIFactory factory) : ModelRenderer(factory)
{
    private Image? _hiddenImage;
    private Thumbnail? _thumbnail;
    private int? _frameCall;

    public override void SetData(object? value)
    {
        Release();
        if (value is not ShipModel ship)
            return;
        _hiddenImage ??= Factory.Framework.CreateImage();
        _thumbnail = new Thumbnail(Thumbnail.Ship, ship.TextureShop);
        _thumbnail.AddToSkinable(_hiddenImage);
        _frameCall = SynchronizedTime.NextFrame(TrySetScene);
    }

    public override void Dispose()
    {
        Release();
        _hiddenImage?.Dispose();
        base.Dispose();
    }

    private void TrySetScene()
    {
        if (_hiddenImage!.Skin is not { } picture)
        {
            // Each request brings one call, so it is renewed while the skin is missing.
            _frameCall = SynchronizedTime.NextFrame(TrySetScene);
            return;
        }
        base.SetData(picture);
        (_hiddenImage.Skin, _frameCall) = (null, null);
    }

    private void Release()
    {
        // A call left waiting would go on polling for the former ship, or touch the image after
        // Dispose.
        if (_frameCall is { } call)
            SynchronizedTime.ClearNextFrame(call);
        _thumbnail?.Dispose();
        (_frameCall, _thumbnail) = (null, null);
    }
}
