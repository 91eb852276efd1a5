/** Widths of the edges that keep their size when a picture is stretched, in design units. */
export interface Border {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/**
 * A picture as an asset: its size is known before anything is loaded, also headless. The drawing layer finds the pixels
 * by its path.
 */
export interface Picture {
  /** `<bundle>/<path>`, or an address for remote pictures. */
  readonly path: string;
  readonly width: number;
  readonly height: number;
  readonly border?: Border;
}
