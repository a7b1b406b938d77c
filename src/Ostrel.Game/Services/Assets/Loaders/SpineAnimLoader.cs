using System.Text;
using Devari2D;

namespace Ostrel.Game.Services;

internal sealed class SpineAnimLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var id = Request.Key;
        var anim = await GetContentAsync(Path + FileExtensions.Json, stop);
        var atlas = await GetContentAsync(Path + FileExtensions.Atlas, stop);
        var texture = TakeTexture(id);
        if (texture is null)
        {
            var image = await ReadAsync(Path + FileExtensions.Bitmap, file => GNativeImage.Decode(file, id), stop);
            texture = TakeTexture(id, () => GTextureManager.CreateTexture(id, image));
        }
        Size = anim.Length + atlas.Length + (int)(texture.Width * texture.Height) * 4;
        return new SpineData(Encoding.UTF8.GetString(anim), Encoding.UTF8.GetString(atlas), texture);
    }
}
