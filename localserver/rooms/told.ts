import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { MatchFight, MatchPlayer } from '#src/network/messages/arena';
import { MatchWinner, type MatchFight as PlainFight } from '#src/network/messages/matches';
import type { Guest, Room, Seat } from './Room';

export const playerOf = ({ avatar, headBox, id, name }: Guest): MatchPlayer => ({ userId: id, avatar, name, headBox });

function winnerOf(left: Seat, right: Seat): MatchWinner {
  if (!left.rank || !right.rank) return MatchWinner.none;
  return left.rank < right.rank ? MatchWinner.left : MatchWinner.right;
}

/**
 * The record of a fight, with all that is told of both seats. Players are named by the ids that others know them by.
 */
export function tellFight({ matches, seats }: Room, match: number, record: FightRecord): MatchFight {
  const { baseLoss, dice, left, loss, right, winner } = matches[match]!;
  const [one, other] = [seats[left]!, seats[right]!];
  const losses = (seat: number) => (winner === seat ? [0, 0] : [loss, baseLoss]);
  const [leftPlayerDeductBlood, leftPlayerBaseDeductBlood] = losses(left);
  const [rightPlayerDeductBlood, rightPlayerBaseDeductBlood] = losses(right);
  const talent = ({ pick }: Seat): string => (pick ? JSON.stringify(pick) : '');
  return {
    ...record,
    leftPlayerDeductBlood,
    leftPlayerBaseDeductBlood,
    rightPlayerDeductBlood,
    rightPlayerBaseDeductBlood,
    leftPlayer: one.guest.id,
    rightPlayer: other.guest.id,
    leftPlayerInfo: playerOf(one.guest),
    rightPlayerInfo: playerOf(other.guest),
    leftHp: Math.max(0, one.before.lives),
    rightHp: Math.max(0, other.before.lives),
    leftPriority: dice[0],
    rightPriority: dice[1],
    leftTalentData: talent(one),
    rightTalentData: talent(other),
    leftPassPayState: one.guest.pass,
    rightPassPayState: other.guest.pass,
    totalResult: winnerOf(one, other),
  };
}

/** The record for a player who was in the fight, named there by the open id that their own client knows. */
export const tellTo = <Fight extends PlainFight>(fight: Fight, userId: string, openId: string): Fight => ({
  ...fight,
  leftPlayer: fight.leftPlayer === userId ? openId : fight.leftPlayer,
  rightPlayer: fight.rightPlayer === userId ? openId : fight.rightPlayer,
});
