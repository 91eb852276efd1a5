/** Bodies and replies of the HTTP services, shared by the game and its servers. */

/** `error` 0 is success; otherwise `msg` may tell the player why. */
export interface ServerReply {
  error: number;
  msg?: string;
  /**
   * Time in milliseconds at which the server carried out a request marked `once`. When it repeats the answer, this time
   * stays.
   */
  bookedAt?: number;
}

/** The player who asks, in the query of every game-server call. */
export interface IdentityQuery {
  gameId: string;
  openId: string;
  /** Missing until the login has chosen a server. */
  serverId?: string;
  /** Only GET calls carry the access key. */
  secretKey?: string;
}

/** What the client adds to every posted body. */
export interface Stamp {
  /** Client time in milliseconds. */
  timeStamp: number;
  serverId?: number;
  /**
   * The same for all attempts of a call that is repeated automatically. A server that has carried out the first one
   * answers the others with its first answer.
   */
  requestId?: string;
}

/**
 * A scrambled body: the JSON text of the real one under the session key. The reply's whole text is scrambled too.
 * Before the login there is no key yet: then `parm` is plain JSON, and so is the reply.
 */
export interface ScrambledBody {
  parm: string;
}

export interface PlayerRef {
  gameId: string;
  openId: string;
}

/** Paths of the cloud save, which holds one whole record for each player and `dataKey`. */
export const savePaths = {
  version: '/data/getBigDataVersion',
  read: '/data/getBigData',
  write: '/data/saveBigData',
} as const;

export interface SaveQuery extends PlayerRef {
  dataKey: string;
  /** "null" while no server is chosen. */
  serverId: string;
}

export interface SaveVersionReply {
  code?: number;
  /** Missing when the service failed; without a version in it, nothing is stored yet. */
  data?: { version?: number | string; server_time?: number };
}

export interface SaveReply {
  code?: number;
  /** Base64 of a zip with the record's JSON in the entry "data.txt". */
  data?: string;
}

export interface SaveUpload extends PlayerRef {
  /** Counts the uploads of this player; a number as text. */
  version: string;
  data: string;
  serverId: number | null;
  dataKey: string;
  unionId: string;
}

/** The operations configuration: a flat map of texts, answered to a GET with this query. */
export interface OperationsQuery {
  version: string;
  gameId: string;
}

export type OperationsMap = Readonly<Record<string, string>>;
