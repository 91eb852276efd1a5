import { Emitter } from './Emitter';

export const DESIGN_WIDTH = 1280;
export const DESIGN_HEIGHT = 720;

export interface ScreenEvents {
  /**
   * Comes before `resized`: the scene takes the new size first, so that everything is in place for the other listeners.
   */
  fitted: [];
  /** The visible size has changed; `width` and `height` are already the new ones. */
  resized: [];
  /** The game went to the background (`hidden`) or came back (`shown`), once for each change. */
  hidden: [];
  shown: [];
  /** The player has turned to another window. This one may still be seen. */
  left: [];
}

/** The visible part of the world in design units: narrower screens fit the width, wider ones the height. */
export class Screen extends Emitter<ScreenEvents> {
  width = DESIGN_WIDTH;
  height = DESIGN_HEIGHT;
  isHidden = false;
  /** The window's size in the unit it was given in. */
  window = { width: DESIGN_WIDTH, height: DESIGN_HEIGHT };

  /** Takes the window's size in any unit. */
  fit(windowWidth: number, windowHeight: number): void {
    if (!(windowWidth > 0 && windowHeight > 0)) return;
    this.window = { width: windowWidth, height: windowHeight };
    const ratio = windowWidth / windowHeight;
    const wide = ratio > DESIGN_WIDTH / DESIGN_HEIGHT;
    const width = wide ? DESIGN_HEIGHT * ratio : DESIGN_WIDTH;
    const height = wide ? DESIGN_HEIGHT : DESIGN_WIDTH / ratio;
    if (width === this.width && height === this.height) return;
    this.width = width;
    this.height = height;
    this.emit('fitted');
    this.emit('resized');
  }

  setHidden(hidden: boolean): void {
    if (hidden === this.isHidden) return;
    this.isHidden = hidden;
    this.emit(hidden ? 'hidden' : 'shown');
  }
}
