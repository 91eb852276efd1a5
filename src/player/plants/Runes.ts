import { removeNum } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { topic } from '../topic';

type RuneId = string | number;

/** Runes on plants, and what upgrades them. */
export const runes = topic({
  getUserRuneExp(): number {
    return this.getServerData().userRuneExp;
  },

  setUserRuneExp(exp: number): void {
    this.getServerData().userRuneExp = exp;
    gg.eventManager.emit('UserRunExpChange');
  },

  getUserCardRune(plantId: number): RuneId[] | null {
    return this.getServerData().userCardsRuneInfo[plantId] ?? null;
  },

  addUserCardRune(plantId: number, runeId: RuneId): void {
    (this.getServerData().userCardsRuneInfo[plantId] ??= []).push(runeId);
  },

  deletUserCardRune(plantId: number, runeId: RuneId): void {
    removeNum(this.getUserCardRune(plantId) ?? [], runeId);
  },

  setUserCardAllRunes(plantId: number, runeIds: RuneId[]): void {
    this.getServerData().userCardsRuneInfo[plantId] = runeIds;
  },

  get userRuneShardOrange(): number {
    return this.getServerData().userRuneShardOrange;
  },

  set userRuneShardOrange(shards: number) {
    this.getServerData().userRuneShardOrange = shards;
  },

  get userRuneShardPurple(): number {
    return this.getServerData().userRuneShardPurple;
  },

  set userRuneShardPurple(shards: number) {
    this.getServerData().userRuneShardPurple = shards;
  },

  get userRuneShardBlue(): number {
    return this.getServerData().userRuneShardBlue;
  },

  set userRuneShardBlue(shards: number) {
    this.getServerData().userRuneShardBlue = shards;
  },
});
