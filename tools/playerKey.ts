import type { PlayerKey } from '#localserver/store';

export const GAME = '10001';
export const SERVER = '201';

/** The key under which the server keeps what belongs to a player of the game. */
export const playerKey = (openId: string): PlayerKey => [GAME, openId, SERVER];
