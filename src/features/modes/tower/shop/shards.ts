import { EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';

const { BlueRunePiece, OrangeRunePiece, PurpleRunePiece } = EAwardType;

/** What runes are paid with, in the order of the shop's pages. */
export const shards = [BlueRunePiece, PurpleRunePiece, OrangeRunePiece] as const;
const fields = {
  [BlueRunePiece]: 'userRuneShardBlue',
  [PurpleRunePiece]: 'userRuneShardPurple',
  [OrangeRunePiece]: 'userRuneShardOrange',
} as const;
const names: Readonly<Record<number, string>> = {
  [BlueRunePiece]: '蓝色',
  [PurpleRunePiece]: '紫色',
  [OrangeRunePiece]: '橙色',
};

const fieldOf = (kind: number) => fields[kind as keyof typeof fields];

export const shardsOf = (kind: number): number => gg.userMgr[fieldOf(kind)] ?? 0;

/** Takes shards off the player's record; the server has already charged them. */
export function payShards(kind: number, count: number): void {
  gg.userMgr[fieldOf(kind)] = Math.max(0, shardsOf(kind) - count);
}

/** Whether the player has at least `count` shards of this kind; if not, shows a message. */
export function hasShards(kind: number, count: number): boolean {
  if (shardsOf(kind) >= count) return true;
  gg.tzUtils.showToast(`${names[kind]}灰烬数量不足`);
  return false;
}
