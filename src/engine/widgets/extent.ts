/** Where the lower edge of a scaled node lies, seen from its anchor point; for a mirrored node that is its upper one. */
export const lowEdge = (length: number, anchor: number, scale: number): number =>
  length * Math.min(-anchor * scale, (1 - anchor) * scale);
