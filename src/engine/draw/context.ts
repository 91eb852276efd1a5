import { BrowserAdapter, DOMAdapter, getMaxFragmentPrecision } from 'pixi.js';

/** Attributes of the WebGL context. `index.html` asks for the same ones before any code has loaded. */
const ATTRIBUTES: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

/**
 * Makes the WebGL context of a canvas. PixiJS would make a second one first, only to ask for the precision of shaders,
 * which takes longer than all else at its start. Cards with WebGL 2 are precise enough.
 */
export function makeContext(canvas: HTMLCanvasElement): void {
  if (!canvas.getContext('webgl2', ATTRIBUTES)) return;
  const card = { isContextLost: () => true, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  DOMAdapter.set({ ...BrowserAdapter, createCanvas: () => ({ getContext: () => card }) as never });
  getMaxFragmentPrecision();
  DOMAdapter.set(BrowserAdapter);
}

/** Whether there is no graphics card, so that the processor draws, slowly. */
export function hasNoCard(gl: WebGL2RenderingContext): boolean {
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  return /swiftshader|llvmpipe|basic render|software/i.test(
    gl.getParameter(info?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER),
  );
}
