import { Component, type Node, stopTweens, tween, WHITE } from '#engine';
import { headName } from '#src/battle/fight/heads';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { SeatResult, SeatState } from '#src/network/messages/rooms';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { showPass } from '../../seasons/pass/passMark';
import { PVPMgr } from '../PVPMgr';
import type { PVPData } from '../PvpState';
import { lifeLevel } from './lifeLevels';

/** Pixels from one head to the next. */
export const STEP = 108;
/** y above the screen, from which the players appear. */
const ABOVE = 140;
const FALLEN = 0x8a8f99;
const results: Readonly<Record<SeatResult, string>> = {
  [SeatResult.lost]: '败',
  [SeatResult.won]: '胜',
  [SeatResult.drawn]: '平',
};

/** The six players of a room: most lives first, who meets whom, and what the last fight has cost them. */
export class PlayerList extends Component {
  static override readonly className: string = 'PlayerList';

  /** Lives that the player's talent is still to bring; until then the list leaves them out. */
  owed = 0;
  /** Lives by player, as shown last. */
  private readonly _lives = new Map<string, number>();
  private readonly _heads = new Map<string, Node>();
  private _round = 0;
  /** The last round in which the player was shown the next opponent. */
  private _called = 0;

  /** With `tells`, changes since the last such call are animated; behind a curtain nobody would see that. */
  draw(tells = true): void {
    const { myPVPData: own, pvpDataList } = PVPMgr.Inst;
    if (!own) return;
    const players = [own, ...pvpDataList];
    const order = players.toSorted((a, b) => this._livesOf(b) - this._livesOf(a));
    const pairs = this._pairs(players);
    const isNewRound = own.currentRoundId !== this._round;
    for (const [i, player] of players.entries()) {
      const head = this._headOf(player, i);
      const x = order.indexOf(player) * STEP + STEP / 2 - this.node.width / 2;
      const isNew = !this._lives.has(player.openID);
      if (isNew) head.x = x;
      else if (tells) {
        this._tell(head, player, isNewRound);
        if (head.x !== x) tween(head).delay(0.6).to(0.3, { x }, 'quadInOut').start();
      }
      this._drawHead(head, player, own, pairs);
      if (isNew || tells) this._lives.set(player.openID, this._livesOf(player));
    }
    if (tells || this._round === 0) this._round = own.currentRoundId;
  }

  /** Returns a player's lives. Talents may change the player's own before the room knows. */
  private _livesOf(player: PVPData): number {
    const isOwn = player === PVPMgr.Inst.myPVPData;
    return Math.max(0, isOwn ? gg.gameMgr.getLifeNum() - this.owed : player.remainHp);
  }

  private _headOf(player: PVPData, i: number): Node {
    const known = this._heads.get(player.openID);
    if (known) return known;
    const head = this.node.children[i]!;
    this._heads.set(player.openID, head);
    head.active = true;
    head.data = player;
    setText(head.need('name'), headName(player?.userNickName));
    const [talent = 0] = player.arenaTalentIds;
    if (talent > 0) loadIconSprite(head.need('talent'), gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
    return head;
  }

  /** Returns the pairs of players who meet; both of a pair get the same colour. */
  private _pairs(players: readonly PVPData[]): readonly (readonly string[])[] {
    const pairs: string[][] = [];
    for (const { currentState, nextRoundUserId, openID } of players)
      if (currentState !== SeatState.out && !pairs.some((pair) => pair.includes(openID)))
        pairs.push([openID, nextRoundUserId]);
    return pairs;
  }

  private _drawHead(head: Node, player: PVPData, own: PVPData, pairs: readonly (readonly string[])[]): void {
    // When the room has ended nobody is in it any more, but not all have fallen.
    const isOut = this._livesOf(player) === 0 || (player.currentState === SeatState.out && pairs.length > 0);
    const pair = pairs.findIndex(([one, other]) => one === player.openID || other === player.openID);
    head.need('ring').getComponent(BoxSwitch)!.index = isOut ? 0 : Math.max(1, 1 + pair);
    head.need('own').active = player === own;
    showPass(head.need('pass'), player.gamePassPayState);
    head.need('foe').active = !isOut && player.openID === own.nextRoundUserId;
    const state = isOut || player === own ? SeatState.out : player.currentState;
    head.need('fighting').active = state === SeatState.fighting;
    head.need('preparing').active = state === SeatState.preparing;
    head.need('dead').active = isOut;
    head.need('talent').tint = isOut ? FALLEN : WHITE;
    const lives = this._livesOf(player);
    head.need('lives').getComponent(BoxSwitch)!.index = lifeLevel(lives);
    setText(head.need('lives'), lives);
  }

  /** Shows how the player's fight has ended and the lives that it has cost, in a text that floats away. */
  private _tell(head: Node, player: PVPData, isNewRound: boolean): void {
    const lost = this._lives.get(player.openID)! - this._livesOf(player);
    // A player who was out before had no fight, and some players give lives away between two fights.
    const hasFought = isNewRound && (lost !== 0 || player.currentState !== SeatState.out);
    if (!hasFought && lost === 0) return;
    const news = head.need('news');
    const result = hasFought ? results[player.lastRoundBattleResult] : '';
    setText(news, `${result}${lost === 0 ? '' : ` ${lost < 0 ? '+' : ''}${-lost}`}`.trim());
    stopTweens(news);
    // The lives below it can still be read.
    Object.assign(news, { active: true, opacity: 255, scale: 0, y: 18 });
    tween(news)
      .to(0.2, { scale: 1.1 }, 'backOut')
      .delay(1.4)
      .to(0.3, { y: 40, opacity: 0 })
      .call(() => {
        news.active = false;
      })
      .start();
    if (lost > 0 && player === PVPMgr.Inst.myPVPData) gg.audioMgr?.playEffect('pvp/pvp_kouxue');
  }

  /** The players appear one after the other. */
  enter(): void {
    for (const [i, head] of [...this._heads.values()].toSorted((a, b) => a.x - b.x).entries()) {
      head.y = ABOVE;
      tween(head)
        .delay(0.2 + 0.1 * i)
        .to(0.35, { y: 0 }, 'backOut')
        .start();
    }
  }

  /** Lets the player and the next opponent hop, once a round. */
  callPair(): void {
    const { battlePVPData, myPVPData } = PVPMgr.Inst;
    if (!myPVPData || myPVPData.currentRoundId === this._called) return;
    this._called = myPVPData.currentRoundId;
    for (const player of [myPVPData, battlePVPData]) {
      const head = player && this._heads.get(player.openID);
      if (!head) continue;
      tween(head).to(0.14, { y: -14 }, 'quadOut').to(0.18, { y: 0 }, 'backOut').start();
    }
    gg.audioMgr?.playEffect('pvp/playQiziDownAni');
  }
}
