import { Runes } from './plants/Runes';

/** The player's record: one class, one file for each of its topics. */
export class UserMgr extends Runes {}
