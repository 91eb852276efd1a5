import { BrowserAdapter, DOMAdapter, getMaxFragmentPrecision } from 'pixi.js';

/** What the renderer asks for; `index.html` asks for the same before any code is there. */
const ATTRIBUTES: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

/**
 * Makes the context of a canvas. PixiJS would make a second one first, only to ask how exactly the graphics card counts,
 * which takes longer than all else at its start. Cards that know WebGL 2 count exactly enough.
 */
export function makeContext(canvas: HTMLCanvasElement): void {
  if (!canvas.getContext('webgl2', ATTRIBUTES)) return;
  const card = { isContextLost: () => true, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  DOMAdapter.set({ ...BrowserAdapter, createCanvas: () => ({ getContext: () => card }) as never });
  getMaxFragmentPrecision();
  DOMAdapter.set(BrowserAdapter);
}

/** Without a graphics card the processor draws, slowly. */
export function hasNoCard(gl: WebGL2RenderingContext): boolean {
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  return /swiftshader|llvmpipe|basic render|software/i.test(
    gl.getParameter(info?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER),
  );
}
