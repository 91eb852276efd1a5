import type { MatchFight, MatchPlayer } from '#src/network/messages/matches';
import { playerOf } from '../rooms/told';
import { type Entrant, type KeptFight, type Two, two } from './Week';

export interface Viewer {
  userId: string;
  /** As the player's client has it. */
  openId: string;
}

interface Told {
  fight: KeptFight;
  /** Indexes of the two in the list of entrants. */
  seats: Two<number>;
}

/** The record of a fight for one viewer. Only the viewer is named by the open id, all others by their user ids. */
export function tellFight(
  { fight, seats }: Told,
  entrants: readonly Entrant[],
  { openId, userId }: Viewer,
): MatchFight {
  const { baseLoss, dice, lives, loss, record, winner } = fight;
  const [left, right] = two((seat) => playerOf(entrants[seats[seat]!]!.guest));
  const nameOf = (player: MatchPlayer): string => (player.userId === userId ? openId : player.userId);
  const losses = (seat: number) => (winner === seat ? [0, 0] : [loss, baseLoss]);
  const [leftPlayerDeductBlood, leftPlayerBaseDeductBlood] = losses(0);
  const [rightPlayerDeductBlood, rightPlayerBaseDeductBlood] = losses(1);
  return {
    ...(record ?? { action_list: [], battle_result: 2 }),
    leftPlayerDeductBlood,
    leftPlayerBaseDeductBlood,
    rightPlayerDeductBlood,
    rightPlayerBaseDeductBlood,
    leftPlayer: nameOf(left),
    rightPlayer: nameOf(right),
    leftPlayerInfo: left,
    rightPlayerInfo: right,
    leftHp: lives[0],
    rightHp: lives[1],
    leftPriority: dice[0],
    rightPriority: dice[1],
  };
}
