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

/** What the list shows of a player. */
interface Shown {
  head: Node;
  lives: number;
  /** The last round whose fight the list knows of. */
  round: number;
  /** That fight still has to be told: the player may still be watching it. */
  isDue: boolean;
  /** Its result can be read just now. */
  isTelling: boolean;
}

/** The six players of a room: most lives first, whom the player meets, and what the last fights have cost. */
export class PlayerList extends Component {
  static override readonly className: string = 'PlayerList';

  /** Lives that the player's talent is still to bring; until then the list leaves them out. */
  owed = 0;
  private readonly _shown = new Map<string, Shown>();
  /** The last round in which the player was shown the next opponent. */
  private _called = 0;
  /** What follows the results that can be read just now. */
  private _next: (() => void) | null = null;

  /** Leaves out lives that the player's talent is to bring. They weren't there before, so nobody has lost them. */
  owe(lives: number): void {
    this.owed = lives;
    if (lives > 0) this._shown.delete(PVPMgr.Inst.myPVPData?.openID ?? '');
  }

  /** Where the player's own lives stand; null before the list was drawn. */
  get ownLives(): Node | null {
    return this._shown.get(PVPMgr.Inst.myPVPData?.openID ?? '')?.head.need('lives') ?? null;
  }

  /** With `tells`, changes since the last such call are animated; behind a curtain nobody would see that. */
  draw(tells = true): void {
    const { myPVPData: own, pvpDataList } = PVPMgr.Inst;
    if (!own) return;
    const players = [own, ...pvpDataList];
    // When the room has ended nobody is in it any more, but not all have fallen.
    const isOpen = players.some(({ currentState }) => currentState !== SeatState.out);
    for (const [i, player] of players.entries()) {
      const known = this._shown.get(player.openID);
      if (known && tells) this._tell(known, player, own);
      this._drawHead(known ?? this._seat(i, players, own.currentRoundId), player, own, isOpen);
    }
    if (tells && !this._isTelling) this._arrange(players);
  }

  /** Begins to show a player. */
  private _seat(i: number, players: readonly PVPData[], round: number): Shown {
    const player = players[i]!;
    const head = this.node.children[i]!;
    Object.assign(head, { active: true, data: player, x: this._placeOf(player, players) });
    // Only the others have a preview.
    head.needComponent(Button).enabled = player !== PVPMgr.Inst.myPVPData;
    setText(head.need('name'), headName(player.userNickName));
    const [talent = 0] = player.arenaTalentIds;
    if (talent > 0) loadIconSprite(head.need('talent'), gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
    const shown = { head, lives: this._livesOf(player), round, isDue: false, isTelling: false };
    this._shown.set(player.openID, shown);
    return shown;
  }

  private _placeOf(player: PVPData, players: readonly PVPData[]): number {
    const order = players.toSorted((a, b) => this._livesOf(b) - this._livesOf(a));
    return order.indexOf(player) * STEP + STEP / 2 - this.node.width / 2;
  }
  /** Lets the players slide to their places, once all results were told. */
  private _arrange(players: readonly PVPData[]): void {
    for (const player of players) {
      const { head } = this._shown.get(player.openID)!;
      const x = this._placeOf(player, players);
      if (head.x !== x) tween(head).to(SLIDE, { x }, 'quadInOut').start();
    }
    const next = this._next;
    this._next = null;
    if (next) this.scheduleOnce(next, SLIDE);
  }

  private get _isTelling(): boolean {
    return [...this._shown.values()].some(({ isTelling }) => isTelling);
  }
  /** Calls `next` once the results were read and the players stand in their places: at once when there are none. */
  whenTold(next: () => void): void {
    if (this._isTelling) this._next = next;
    else next();
  }

  /** Returns a player's lives. Talents may change the player's own before the room knows. */
  private _livesOf(player: PVPData): number {
    const isOwn = player === PVPMgr.Inst.myPVPData;
    return Math.max(0, isOwn ? gg.gameMgr.getLifeNum() - this.owed : player.remainHp);
  }

  private _drawHead(shown: Shown, player: PVPData, own: PVPData, isOpen: boolean): void {
    const { head, isTelling } = shown;
    const hasLeft = this._livesOf(player) === 0 || (player.currentState === SeatState.out && isOpen);
    // The result comes first, and then what becomes of the player.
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
    const lives = shown.isDue ? shown.lives : this._livesOf(player);
    head.need('lives').getComponent(BoxSwitch)!.index = lifeLevel(lives);
    setText(head.need('lives'), lives);
  }

  /** Shows how a player's last fight has ended, or what the player's own talent has changed. */
  private _tell(shown: Shown, player: PVPData, own: PVPData): void {
    const isOwn = player === own;
    const lives = this._livesOf(player);
    const lost = shown.lives - lives;
    if (shown.round !== own.currentRoundId) {
      shown.round = own.currentRoundId;
      // A player who was out before had no fight.
      const hasFought = lost !== 0 || player.currentState !== SeatState.out;
      // The other fights that are over by now aren't told any more.
      const isNews = isOwn || player.openID === own.lastRoundUserId || isFighting(player);
      shown.isDue ||= hasFought && isNews;
    }
    const { isDue } = shown;
    const isWatching = isDue && !isOwn && isFighting(player);
    if (isWatching || shown.isTelling) return;
    Object.assign(shown, { lives, isDue: false, isTelling: isDue });
    if (!isDue && (lost === 0 || !isOwn)) return;

    const result = isDue ? player.lastRoundBattleResult : null;
    const hasChanged = lost !== 0 && (result === null || result === SeatResult.lost);
    const change = hasChanged ? `${lost < 0 ? '+' : ''}${-lost}` : '';
    const news = shown.head.need('news');
    setText(news, `${result === null ? '' : results[result]} ${change}`.trim());
    if (hasChanged && lost > 0) gg.audioMgr?.playEffect('pvp/pvp_kouxue');
    stopTweens(news);
    // The lives below it can still be read.
    Object.assign(news, { active: true, opacity: 255, scale: 0, y: 18 });
    const over = (): void => {
      news.active = false;
      if (isDue) this._told(shown);
    };
    tween(news).to(POP, { scale: 1 }).delay(READING).to(POP, { scale: 0 }).call(over).start();
  }

  /** The result was read: the player prepares again, or has fallen. */
  private _told(shown: Shown): void {
    shown.isTelling = false;
    this.draw(!this._isTelling);
    const dead = shown.head.need('dead');
    const mark = dead.active ? dead : shown.head.need('preparing');
    mark.scale = dead.active ? 2.4 : 0;
    tween(mark)
      .to(dead.active ? 0.3 : POP, { scale: 1 }, 'sineIn')
      .start();
  }

  /** A fight covers the list: what couldn't be read to its end isn't told again. */
  override onDisable(): void {
    for (const shown of this._shown.values()) {
      if (!shown.isTelling) continue;
      shown.isTelling = false;
      const news = shown.head.need('news');
      stopTweens(news);
      news.active = false;
    }
    this._next = null;
    this.unscheduleAll();
  }

  /** The players appear one after the other. */
  enter(): void {
    const shown = [...this._shown.values()].toSorted((a, b) => a.head.x - b.head.x);
    for (const [i, { head }] of shown.entries()) {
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
      const shown = player && this._shown.get(player.openID);
      if (!shown) continue;
      tween(shown.head).to(0.14, { y: -14 }, 'quadOut').to(0.18, { y: 0 }, 'backOut').start();
    }
    gg.audioMgr?.playEffect('pvp/playQiziDownAni');
  }
}
