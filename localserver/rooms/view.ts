import type { MatchFight } from '#src/network/messages/arena';
import type { Told } from '#src/network/messages/requests/index';
import {
  type RoomFight,
  RoomPhase,
  type RoomSeat,
  RoomState,
  type SeatMemory,
  SeatState,
} from '#src/network/messages/rooms';
import { bandOf } from '../standings/modes';
import { opponentOf, Phase, pairOf, type Room, type Seat, Step } from './Room';
import { rules } from './rules';

/** The room as one of its players sees it. This player is named by their own client's key, everybody else by id. */
export class RoomView {
  private readonly _own: number;
  /** Until the player has seen the fight, all seats are shown as they were before it. */
  private readonly _hasSeen: boolean;

  constructor(
    private readonly _room: Room,
    own: Seat,
    private readonly _ownKey: string,
  ) {
    this._own = _room.seats.indexOf(own);
    this._hasSeen = _room.phase !== Phase.fight || own.round > _room.round;
  }

  keyOf(seat: number): string {
    return seat === this._own ? this._ownKey : (this._room.seats[seat]?.guest.id ?? '');
  }

  tell(): Told<'room/getRoomUserInfoV1'> {
    const { phase, seats } = this._room;
    const { row } = seats[this._own]!;
    return {
      ...this.times(),
      roomBattleResult: phase === Phase.prepare ? RoomPhase.preparation : RoomPhase.fights,
      roomState: phase === Phase.over ? RoomState.ended : RoomState.open,
      userRoundInfo: row,
      roomUserInfo: Object.fromEntries(seats.map((seat, i) => [this.keyOf(i), this._seat(seat, i)])),
      userOtherData: this._memory(),
    };
  }

  /** The times of the current phase. Clients count them from its beginning, so a prolonged phase gets a later one. */
  times(): { startTime: number; waitTime: number; combatTime: number } {
    const { mode, phase, since, until } = this._room;
    const { fightTime: combatTime, prepareTime: waitTime } = rules[mode];
    const length = phase === Phase.prepare ? waitTime : phase === Phase.fight ? combatTime : until - since;
    return { startTime: until - length, waitTime, combatTime };
  }

  private _stateOf(seat: Seat): SeatState {
    const { phase, round } = this._room;
    if (seat.rank && (phase !== Phase.fight || seat.round > round || this._hasSeen)) return SeatState.out;
    // A player who has handed in a row goes on to the fight, even if the page was reloaded.
    const isThrough = seat.step === Step.handedIn && seat === this._room.seats[this._own];
    if (phase === Phase.prepare) return isThrough ? SeatState.fighting : SeatState.preparing;
    // Rivals have seen their fights when the player has.
    const isBack = phase === Phase.fight && (seat.guest.player ? seat.round > round : this._hasSeen);
    return isBack ? SeatState.preparing : SeatState.fighting;
  }

  private _seat(seat: Seat, place: number): RoomSeat {
    const { earlier, matches } = this._room;
    const { fought, guest, sunshine } = seat;
    const { lives, result } = this._hasSeen ? seat : seat.before;
    const [next, last] = seat.round > this._room.round ? [[], matches] : [matches, earlier];
    return {
      remainHp: Math.max(0, lives),
      currentState: this._stateOf(seat),
      currentRoundId: seat.round,
      nextRoundUserId: this.keyOf(opponentOf(next, place)),
      lastRoundUserId: this.keyOf(opponentOf(last, place)),
      lastBattleRoundList: fought.row,
      firstPriority: this._diceOf(place),
      arenaTalentIds: guest.talent ? [guest.talent] : [],
      sunshine,
      robotState: !guest.player,
      sectionId: bandOf('rooms', guest.score).sectionId,
      pvpScore: guest.score,
      gamePassPayState: guest.pass,
      userAvatar: guest.avatar,
      userNickName: guest.name,
      lastRoundBattleResult: result,
      headBox: guest.headBox,
    };
  }

  /** The dice of an image belong to the fight of the seat that it meets, so the viewer's own pair comes first. */
  private _diceOf(place: number): number {
    const { matches } = this._room;
    const own = pairOf(matches, this._own);
    const pair = own && (own.left === place || own.right === place) ? own : pairOf(matches, place);
    return pair ? pair.dice[pair.left === place ? 0 : 1] : 1;
  }

  private _memory(): SeatMemory {
    const { bonuses, fallen, kills, step, talentChoice, talentSave } = this._room.seats[this._own]!;
    const { bwcAddHPNum = 0, lucidumAddAttNum = 0, mandelaAddAttNum = 0 } = bonuses;
    return {
      ...(talentSave && { clientOtherData: talentSave }),
      hasBegun: step >= Step.buys,
      killNum: kills,
      lastDeadPlantId: fallen,
      plantHighPriestSwitch: talentChoice,
      bwcAddHPNum,
      lucidumAddAttNum,
      mandelaAddAttNum,
    };
  }

  /** The player's fight of this round. */
  fight(record: MatchFight, openId: string): RoomFight {
    const { id } = this._room.seats[this._own]!.guest;
    return { ...record, leftPlayer: record.leftPlayer === id ? openId : record.leftPlayer };
  }
}
