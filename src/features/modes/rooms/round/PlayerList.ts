import { Button, Component, type Node, stopTweens, tween, WHITE } from '#engine';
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
/** Seconds for which a result can be read, and in which it comes and goes. */
const READING = 2;
const POP = 0.1;
const SLIDE = 0.3;
const results: Readonly<Record<SeatResult, string>> = {
  [SeatResult.lost]: '败',
  [SeatResult.won]: '胜',
  [SeatResult.drawn]: '平',
};

const isFighting = ({ currentState }: PVPData): boolean => currentState === SeatState.fighting;

/** The six players of a room: most lives first, whom the player meets, and what the last fights have cost. */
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
  /** What follows the results that can be read just now. */
  private _next: (() => void) | null = null;
  /** Players whose last fight still has to be told: some may still be watching it. */
  private readonly _due = new Set<string>();
  /** Players over whose heads a result can be read just now. */
  private readonly _telling = new Set<string>();

  /** Leaves out lives that the player's talent is to bring. They weren't there before, so nobody has lost them. */
  owe(lives: number): void {
    this.owed = lives;
    if (lives > 0) this._lives.delete(PVPMgr.Inst.myPVPData?.openID ?? '');
  }

  /** Where the player's own lives stand; null before the list was drawn. */
  get ownLives(): Node | null {
    return this._heads.get(PVPMgr.Inst.myPVPData?.openID ?? '')?.need('lives') ?? null;
  }

  /** With `tells`, changes since the last such call are animated; behind a curtain nobody would see that. */
  draw(tells = true): void {
    const { myPVPData: own, pvpDataList } = PVPMgr.Inst;
    if (!own) return;
    const players = [own, ...pvpDataList];
    // When the room has ended nobody is in it any more, but not all have fallen.
    const isOpen = players.some(({ currentState }) => currentState !== SeatState.out);
    const isNewRound = tells && own.currentRoundId !== this._round;
    for (const [i, player] of players.entries()) {
      const head = this._headOf(player, i);
      const known = this._lives.get(player.openID);
      if (known === undefined) {
        head.x = this._placeOf(player, players);
        this._lives.set(player.openID, this._livesOf(player));
      } else if (tells) {
        // A player who was out before had no fight.
        const hasFought = known !== this._livesOf(player) || player.currentState !== SeatState.out;
        // The other fights that are over by now aren't told any more.
        const isNews = [own.openID, own.lastRoundUserId].includes(player.openID) || isFighting(player);
        if (isNewRound && hasFought && isNews) this._due.add(player.openID);
        this._tell(head, player);
      }
      this._drawHead(head, player, own, isOpen);
    }
    if (tells || this._round === 0) this._round = own.currentRoundId;
    if (tells && this._telling.size === 0) this._arrange(players);
  }

  private _placeOf(player: PVPData, players: readonly PVPData[]): number {
    const order = players.toSorted((a, b) => this._livesOf(b) - this._livesOf(a));
    return order.indexOf(player) * STEP + STEP / 2 - this.node.width / 2;
  }
  /** Lets the players slide to their places, once all results were told. */
  private _arrange(players: readonly PVPData[]): void {
    for (const player of players) {
      const head = this._heads.get(player.openID)!;
      const x = this._placeOf(player, players);
      if (head.x !== x) tween(head).to(SLIDE, { x }, 'quadInOut').start();
    }
    const next = this._next;
    this._next = null;
    if (next) this.scheduleOnce(next, SLIDE);
  }

  /** Calls `next` once the results were read and the players stand in their places: at once when there are none. */
  whenTold(next: () => void): void {
    if (this._telling.size > 0) this._next = next;
    else next();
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
    // Only the others have a preview.
    head.needComponent(Button).enabled = player !== PVPMgr.Inst.myPVPData;
    setText(head.need('name'), headName(player?.userNickName));
    const [talent = 0] = player.arenaTalentIds;
    if (talent > 0) loadIconSprite(head.need('talent'), gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
    return head;
  }

  private _drawHead(head: Node, player: PVPData, own: PVPData, isOpen: boolean): void {
    const hasLeft = this._livesOf(player) === 0 || (player.currentState === SeatState.out && isOpen);
    // The result comes first, and then what becomes of the player.
    const isTelling = this._telling.has(player.openID);
    const isOut = hasLeft && !isTelling;
    head.need('ring').getComponent(BoxSwitch)!.index = isOut ? 0 : player === own ? 1 : 2;
    head.need('own').active = player === own;
    showPass(head.need('pass'), player.gamePassPayState);
    head.need('foe').active = !isOut && player.openID === own.nextRoundUserId;
    const state = isOut || isTelling || player === own ? SeatState.out : player.currentState;
    head.need('fighting').active = state === SeatState.fighting;
    head.need('preparing').active = state === SeatState.preparing;
    head.need('dead').active = isOut;
    head.need('talent').tint = isOut ? FALLEN : WHITE;
    // Players who still watch their fight keep the lives that they had before it.
    const lives = this._due.has(player.openID) ? this._lives.get(player.openID)! : this._livesOf(player);
    head.need('lives').getComponent(BoxSwitch)!.index = lifeLevel(lives);
    setText(head.need('lives'), lives);
  }

  /** Shows how a player's last fight has ended, or what the player's own talent has changed. */
  private _tell(head: Node, player: PVPData): void {
    const { openID } = player;
    const isOwn = player === PVPMgr.Inst.myPVPData;
    const isDue = this._due.has(openID);
    const isWatching = isDue && !isOwn && isFighting(player);
    if (isWatching || this._telling.has(openID)) return;
    const lives = this._livesOf(player);
    const lost = this._lives.get(openID)! - lives;
    this._lives.set(openID, lives);
    this._due.delete(openID);
    if (!isDue && (lost === 0 || !isOwn)) return;

    const result = isDue ? player.lastRoundBattleResult : null;
    const hasChanged = lost !== 0 && (result === null || result === SeatResult.lost);
    const change = hasChanged ? `${lost < 0 ? '+' : ''}${-lost}` : '';
    const news = head.need('news');
    setText(news, `${result === null ? '' : results[result]} ${change}`.trim());
    if (hasChanged && lost > 0) gg.audioMgr?.playEffect('pvp/pvp_kouxue');
    stopTweens(news);
    // The lives below it can still be read.
    Object.assign(news, { active: true, opacity: 255, scale: 0, y: 18 });
    if (isDue) this._telling.add(openID);
    const over = (): void => {
      news.active = false;
      if (isDue) this._told(head, openID);
    };
    tween(news).to(POP, { scale: 1 }).delay(READING).to(POP, { scale: 0 }).call(over).start();
  }

  /** The result was read: the player prepares again, or has fallen. */
  private _told(head: Node, openID: string): void {
    this._telling.delete(openID);
    this.draw(this._telling.size === 0);
    const dead = head.need('dead');
    const mark = dead.active ? dead : head.need('preparing');
    mark.scale = dead.active ? 2.4 : 0;
    tween(mark)
      .to(dead.active ? 0.3 : POP, { scale: 1 }, 'sineIn')
      .start();
  }

  /** A fight covers the list: what couldn't be read to its end isn't told again. */
  override onDisable(): void {
    for (const openID of this._telling) {
      const news = this._heads.get(openID)!.need('news');
      stopTweens(news);
      news.active = false;
    }
    this._telling.clear();
    this._next = null;
    this.unscheduleAll();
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

  /** Lets the player and the next opponent hop, once a round and after the results. */
  callPair(): void {
    this.whenTold(() => this._callPair());
  }
  private _callPair(): void {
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
