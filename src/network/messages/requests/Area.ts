import type { Shape } from '../fields';
import type { ResCode } from '../NSErrorCode';

/** One request: what its body holds besides the player's identity, and a good reply besides its `error`. */
export interface Exchange {
  /** A claim, a draw, a purchase, an upgrade: sent until the server answers, and carried out once. */
  readonly once?: true;
  /** Sent once more when nobody answers. */
  readonly again?: true;
  /** The `error` of a good reply where it isn't 0. */
  readonly success?: ResCode.SUCCESS;
  /** The body's game id is a number here, and a text everywhere else. */
  readonly gameIdIsNumber?: true;
  /** Neither the body nor the reply is scrambled. */
  readonly isPlain?: true;
  /** For testers: asked with a GET, whose query holds everything as it is. */
  readonly isGet?: true;
  readonly body?: Shape;
  /** Fields that nobody reads yet may be missing here. */
  readonly reply?: Shape;
}

/** The requests whose paths begin with the name. */
export type Area<Name extends string> = Readonly<Record<`${Name}/${string}`, Exchange>>;
