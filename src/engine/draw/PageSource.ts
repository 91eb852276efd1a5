import { ExtensionType, extensions, type GlTexture, ImageSource } from 'pixi.js';

/** A page with many pictures, as a texture. */
export class PageSource extends ImageSource {
  constructor(resource: ImageBitmap, resolution: number) {
    super({
      resource,
      resolution,
      alphaMode: 'premultiplied-alpha',
      // Big spirits are shown as small icons too.
      autoGenerateMipmaps: true,
    });
    this.uploadMethodId = 'page';
  }

  /** Frees the bitmap's pixels at once: left to the browser, those of many pages pile up first. */
  override destroy(): void {
    const { resource } = this;
    super.destroy();
    (resource as ImageBitmap | null)?.close();
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'page' },
  id: 'page',
  upload(source: PageSource, texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { pixelWidth: width, pixelHeight: height, resource } = source;
    const { target, format, type, internalFormat } = texture;
    if (texture.width !== width) {
      // With storage of a fixed size the mipmaps are made three times as fast.
      if ('texStorage2D' in gl) gl.texStorage2D(target, source.mipLevelCount, gl.RGBA8, width, height);
      else (gl as WebGLRenderingContext).texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      texture.width = width;
      texture.height = height;
    }
    gl.texSubImage2D(target, 0, 0, 0, format, type, resource as ImageBitmap);
  },
});
