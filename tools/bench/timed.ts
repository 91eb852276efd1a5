declare global {
  interface Window {
    /** Milliseconds of each frame of the page's scene, which is the same each time. */
    measure(side?: 'engine' | 'bare' | 'idle'): Promise<number[]>;
  }
}

/** Makes a step in each of so many frames, and returns the milliseconds of each. */
export async function timed(frames: number, step: (frame: number) => void): Promise<number[]> {
  const costs: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    step(frame);
    costs.push(performance.now() - start);
  }
  return costs;
}
