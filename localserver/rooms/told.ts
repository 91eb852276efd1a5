import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { MatchFight, MatchPlayer } from '#src/network/messages/arena';
import { MatchWinner, type MatchFight as PlainFight } from '#src/network/messages/matches';
import type { KeptFight, Two } from '../tournament/Week';
import { type Guest, isReady, livesOf, type Room, type Seat, Step } from './Room';
import { rivalOf, type Visit } from './reports';

export const playerOf = ({ avatar, headBox, id, name }: Guest): MatchPlayer => ({ userId: id, avatar, name, headBox });

/** What a player is told of both sides during the preparation of a match of two. */
export function tellSides({ place, room, seat }: Visit) {
  const rival = room.seats[rivalOf(place)]!;
  return {
    rivalInfo: playerOf(rival.guest),
    hp: livesOf(room, seat),
    rivalHp: livesOf(room, rival),
    isLeft: room.matches[0]?.left === place,
    prepare: isReady(seat),
    rivalPrepare: isReady(rival),
    begun: seat.step >= Step.buys,
    handedIn: seat.step === Step.handedIn,
    otherData: JSON.stringify(seat.bonuses),
  };
}

function winnerOf(left: Seat, right: Seat): MatchWinner {
  if (!left.rank || !right.rank) return MatchWinner.none;
  return left.rank < right.rank ? MatchWinner.left : MatchWinner.right;
}

/** A fight as everybody may see it. Players are named by the ids that others know them by. */
export function tellPlain(fight: Omit<KeptFight, 'rows'>, [left, right]: Two<MatchPlayer>): PlainFight {
  const { baseLoss, dice, lives, loss, record, winner } = fight;
  const losses = (seat: number) => (winner === seat ? [0, 0] : [loss, baseLoss]);
  const [leftPlayerDeductBlood, leftPlayerBaseDeductBlood] = losses(0);
  const [rightPlayerDeductBlood, rightPlayerBaseDeductBlood] = losses(1);
  return {
    // A fight that couldn't be computed is shown as a draw in which nothing happens.
    ...(record ?? { action_list: [], battle_result: 2 }),
    leftPlayerDeductBlood,
    leftPlayerBaseDeductBlood,
    rightPlayerDeductBlood,
    rightPlayerBaseDeductBlood,
    leftPlayer: left.userId,
    rightPlayer: right.userId,
    leftPlayerInfo: left,
    rightPlayerInfo: right,
    leftHp: lives[0],
    rightHp: lives[1],
    leftPriority: dice[0],
    rightPriority: dice[1],
  };
}

/** A fight of a room, with all that is told of both seats. */
export function tellFight({ matches, seats }: Room, match: number, record: FightRecord | null): MatchFight {
  const { left, right, winner, ...result } = matches[match]!;
  const [one, other] = [seats[left]!, seats[right]!];
  const lives = [Math.max(0, one.before.lives), Math.max(0, other.before.lives)] as const;
  const fight = { ...result, record, lives, winner: winner === null ? null : Number(winner === right) };
  const talent = ({ pick }: Seat): string => (pick ? JSON.stringify(pick) : '');
  return {
    ...tellPlain(fight, [playerOf(one.guest), playerOf(other.guest)]),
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
