import type { PlayerRef, ServerReply } from '../http';
import type { DrawCardRequests } from './drawCards';
import type { LobbyRequests } from './lobby';
import type { MallRequests } from './mall';
import type { PassBookRequests } from './passBook';
import type { PveRequests } from './pve';
import type { PvpRequests } from './pvp';

/** What the lobby and the modes ask of the game server, by path. */
export interface GameRequests
  extends DrawCardRequests,
    LobbyRequests,
    MallRequests,
    PassBookRequests,
    PveRequests,
    PvpRequests {}

export type RequestPath = keyof GameRequests;
/** What a caller tells. */
export type Fields<P extends RequestPath> = GameRequests[P]['body'];
/** What a good reply holds. */
export type Reply<P extends RequestPath> = GameRequests[P]['reply'];
/** As they travel. */
export type RequestBody<P extends RequestPath> = PlayerRef & Fields<P>;
export type RequestReply<P extends RequestPath> = ServerReply & Reply<P>;

export type * from './Exchange';
