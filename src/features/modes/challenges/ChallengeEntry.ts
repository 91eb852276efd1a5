import type { Color } from '#engine';
import type { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';

/** A mode that is entered from the hub. */
export interface ChallengeEntry {
  /** Of its card; lessons point there. */
  name: string;
  caption: string;
  picture: string;
  ground: readonly [top: Color, bottom: Color];
  feature: ProStuck;
  /** Its first page. */
  panel: PanelRecord;
  /** What is said where the mode isn't held at all, or nothing. */
  closed?: () => string | undefined;
  /** Whether it can be played right now; always, unless it says otherwise. */
  isLive?: () => boolean;
  /** How far the player has come, or how long he has to wait. */
  text?: () => string;
  /** What `text` tells, above it. */
  tip?: () => string;
  isRed?: () => boolean;
  /** Fetches what the card tells, which is drawn anew then. */
  load?: () => Promise<unknown>;
  /** Leads in; `leave` takes the hub away behind the new page. Without it the page simply opens. */
  enter?: (leave: () => void) => void;
}

export enum Standing {
  missing,
  locked,
  /** Open, but there is nothing to play yet. */
  waiting,
  live,
}
