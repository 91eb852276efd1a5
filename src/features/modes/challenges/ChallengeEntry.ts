import type { Color } from '#engine';
import type { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';

/** A mode that is entered from the hub. */
export interface ChallengeEntry {
  /** Name of the mode's card, by which tutorials find it. */
  name: string;
  caption: string;
  picture: string;
  ground: readonly [top: Color, bottom: Color];
  feature: ProStuck;
  /** The mode's first page. */
  panel: PanelRecord;
  /** Says why the mode doesn't take place at all; undefined when it does. */
  closed?: () => string | undefined;
  /** Whether the mode can be played right now; without this function it always can. */
  isLive?: () => boolean;
  /** How far the player has come, or how long the wait is. */
  text?: () => string;
  /** Caption above `text`. */
  tip?: () => string;
  isRed?: () => boolean;
  /** A tap is only heard when it opens the mode. */
  isQuiet?: true;
  /** Fetches what the card shows; the card is redrawn afterwards. */
  load?: () => Promise<unknown>;
  /** Enters the mode; `leave` closes the hub behind the new page. Without `enter` the page simply opens. */
  enter?: (leave: () => void) => void;
}

export enum Standing {
  missing,
  locked,
  /** Open, but there is nothing to play yet. */
  waiting,
  live,
}
