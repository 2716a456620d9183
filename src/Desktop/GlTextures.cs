using Silk.NET.OpenGL;
using Texture = Vorlane.Engine.Texture;

namespace Vorlane.Desktop;

/// <summary>Creates and manages the textures of OpenGL. All of them are texture arrays.</summary>
sealed unsafe class GlTextures
{
    const TextureTarget Pages = TextureTarget.Texture2DArray;

    // Mipmap levels besides the full size: a half, a quarter and an eighth.
    const int SmallerCopies = 3;

    readonly GL gl;
    readonly DriverFences fences;
    readonly Dictionary<Texture, uint> frames = [];
    readonly Dictionary<Texture, TextureUse> uses = [];
    readonly List<(Texture Texture, uint Frame, int Released)> spare = []; // Released: number of the frame
    readonly uint screen, copyFrame;
    readonly Texture blank;
    uint[] smaller = [];
    int frameNumber;

    public GlTextures(GL gl, DriverFences marks)
    {
        (this.gl, this.fences) = (gl, marks);
        screen = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding); // the window's own framebuffer
        copyFrame = gl.GenFramebuffer();
        blank = Create(1, 1, 1, TextureUse.Glyphs);
        Upload(blank, 0, 0, 0, 1, 1, [uint.MaxValue]);
    }

    /// <summary>
    /// Creates a texture with this number of pages. Its pixels are undefined until they are uploaded. use: decides about mipmaps,
    /// and about what lies beyond the borders.
    /// </summary>
    public Texture Create(int width, int height, int pages, TextureUse use)
    {
        var texture = new Texture(width, height, pages);
        uses[texture] = use;
        Allocate(texture);
        return texture;
    }

    /// <summary>
    /// Creates a texture that can be drawn into. To save time, this may be a released texture of the same size, which still holds
    /// its old pixels. pages: number of layers. Call <see cref="BindTarget"/> again before you draw.
    /// </summary>
    public Texture CreateTarget(int width, int height, int pages)
    {
        var texture = new Texture(width, height, pages);
        uses[texture] = TextureUse.Glyphs;
        int index = spare.FindIndex(old => (old.Texture.Width, old.Texture.Height, old.Texture.Pages) == (width, height, pages));
        if (index >= 0)
        {
            (texture.Id, frames[texture]) = (spare[index].Texture.Id, spare[index].Frame);
            spare.RemoveAt(index);
            return texture;
        }
        Allocate(texture);
        frames[texture] = gl.GenFramebuffer();
        BindTarget(texture); // attaches the texture, so that it can be copied from
        return texture;
    }

    // Returns the first and the last mipmap level that are stored. Level 0 is the full size.
    (int First, int Last) LevelsOf(Texture texture) => uses[texture] switch
    {
        TextureUse.Image => (0, SmallerCopies),
        TextureUse.HalfResolutionImage => (1, SmallerCopies),
        _ => default,
    };

    void Allocate(Texture texture)
    {
        texture.Id = (int)gl.GenTexture();
        Bind(0, texture);
        var (first, last) = LevelsOf(texture);
        Set(TextureParameterName.TextureMaxLevel, last - first); // set first, or drivers would reserve memory for all levels
        // A mix of two mipmap levels looks no better than the nearest one, and takes twice as long without a graphics card.
        Set(TextureParameterName.TextureMinFilter, (int)(last > 0 ? GLEnum.LinearMipmapNearest : GLEnum.Linear));
        Set(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        int wrap = (int)(uses[texture] == TextureUse.Repeating ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
        if (last > 0) gl.TexParameter(Pages, TextureParameterName.TextureLodBias, -.5f);
        for (int level = first; level <= last; level++)
            gl.TexImage3D(Pages, level - first, InternalFormat.Rgba8, (uint)texture.Width >> level,
                (uint)texture.Height >> level, (uint)texture.Pages, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, null);
    }

    void Set(TextureParameterName name, int value) => gl.TexParameter(Pages, name, value);

    /// <summary>Binds a texture to a texture unit. Null binds a white pixel.</summary>
    public void Bind(int unit, Texture? texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(Pages, (uint)(texture ?? blank).Id);
    }

    /// <summary>Sets where everything is drawn from now on: a page of a texture, or the screen if the target is null.</summary>
    public void BindTarget(Texture? target, int page = 0)
    {
        fences.Add();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target is null ? screen : frames[target]);
        if (target is not null)
            gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, (uint)target.Id, 0, page);
    }

    /// <summary>Sets the texture from which pixels are copied next. It must come from <see cref="CreateTarget"/>.</summary>
    public void ReadFrom(Texture target) => gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frames[target]);

    /// <summary>Releases all textures except for the white pixel that Bind uses.</summary>
    public void ReleaseAll()
    {
        foreach (var texture in uses.Keys.ToArray())
            if (texture != blank) Release(texture);
    }

    /// <summary>Releases a texture. Those that can be drawn into are kept for a while, to be used again.</summary>
    public void Release(Texture texture)
    {
        if (!uses.Remove(texture)) return;
        if (frames.Remove(texture, out uint frame)) spare.Add((texture, frame, frameNumber));
        else gl.DeleteTexture((uint)texture.Id);
    }

    /// <summary>
    /// Called after each frame. Deletes textures that were released a while ago and haven't been used again. If there are too
    /// many of them, as while a window is being resized, deletes the oldest at once.
    /// </summary>
    public void EndFrame()
    {
        const int patience = 100, max = 16;
        frameNumber++;
        while (spare.Count > max || spare.Count > 0 && frameNumber - spare[0].Released > patience)
        {
            gl.DeleteTexture((uint)spare[0].Texture.Id);
            gl.DeleteFramebuffer(spare[0].Frame);
            spare.RemoveAt(0);
        }
    }

    /// <summary>Enlarges a texture to this number of pages. The present pages keep their pixels.</summary>
    public void Grow(Texture texture, int pages)
    {
        int old = texture.Id, filled = Math.Min(texture.Pages, pages);
        texture.Pages = pages;
        Allocate(texture);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, copyFrame);
        var (first, last) = LevelsOf(texture);
        for (int level = first; level <= last; level++)
            for (int page = 0; page < filled; page++)
            {
                fences.Add();
                gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, (uint)old, level - first, page);
                gl.CopyTexSubImage3D(Pages, level - first, 0, 0, page, 0, 0, (uint)texture.Width >> level, (uint)texture.Height >> level);
            }
        gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, 0, 0, 0); // detached
        gl.DeleteTexture((uint)old);
    }

    /// <summary>
    /// Uploads pixels and their mipmaps. The mipmaps are computed here, because the driver would compute those of all pages again.
    /// </summary>
    public void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        fences.Add();
        Bind(0, texture);
        var (first, last) = LevelsOf(texture);
        if (first == 0) Send(0, page, x, y, width, height, pixels);
        for (int level = 1; level <= last; level++)
        {
            int half = (width + 1) / 2 * ((height + 1) / 2);
            if (smaller.Length < half) smaller = new uint[half];
            Halve(pixels, width, height, smaller);
            (width, height) = ((width + 1) / 2, (height + 1) / 2);
            pixels = smaller.AsSpan(0, width * height);
            Send(level - first, page, x >> level, y >> level, width, height, pixels);
        }
    }

    void Send(int level, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        fixed (uint* data = pixels)
            gl.TexSubImage3D(Pages, level, x, y, page, (uint)width, (uint)height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, data);
    }

    // Halves width and height. The result may overwrite the source, because it is only written where the source has been read.
    static void Halve(ReadOnlySpan<uint> source, int width, int height, Span<uint> result)
    {
        int next = 0;
        for (int y = 0; y < height; y += 2)
        {
            int below = y + 1 < height ? width : 0;
            for (int x = 0; x < width; x += 2)
            {
                int index = y * width + x, beside = x + 1 < width ? 1 : 0;
                result[next++] = Mean(source[index], source[index + beside], source[index + below], source[index + below + beside]);
            }
        }
    }

    // Adds two of the four bytes at a time, with room between them for their sum.
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF;
        uint low = (a & even) + (b & even) + (c & even) + (d & even) + 0x00020002;
        uint high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + 0x00020002;
        return low >> 2 & even | (high >> 2 & even) << 8;
    }
}
