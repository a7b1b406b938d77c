using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows a player's picture from the web. A harbour flag stands for it while it loads, and when there is none to be had.</summary>
public sealed class PhotoLoader : IDisposable
{
    private Thumbnail? _photo;

    public void Retrieve(Image holder, string? url)
    {
        Dispose();
        holder.Picture.ShowIcon(FriendVO.JohnDoeIcon);
        if (string.IsNullOrEmpty(url))
            return;
        _photo = new Thumbnail(Thumbnail.Avatar, url, resetTargetSkin: false);
        _photo.AddToSkinable(holder);
    }

    public void Dispose()
    {
        _photo?.Dispose();
        _photo = null;
    }
}
