import { Component, convertPoint, type Node, ScrollView, stopTweens, type Touch, tween } from '#engine';
import { factsOfUnit, tellFacts } from '#src/battle/prepare/facts';
import { UnitView } from '#src/battle/screen/UnitView';
import type { Plant } from '#src/battle/units/Plant';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { ReadyState } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import type { BattleInfo, PlaybackPrepareData, PlayerInfo, SyncBattleLineup } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { setText } from '#src/ui/kit/fill';
import { readRow } from '../fights';
import { shortName } from '../shortName';

type Side = 'left' | 'right';

/** Seconds in which the curtain before a row closes or opens, and for which it waits before either. */
const CURTAIN = 0.35;
const PAUSE = 0.5;

/** How the two players of a live match prepare: their rows, and the time that is left to them. */
export class WatchedPreparation extends Component {
  static override readonly className: string = 'WatchedPreparation';

  private _stopTime = 0;
  /** Who stands at each place. These units belong to no battle. */
  private _units = new Map<Node, Plant>();

  override onLoad(): void {
    const { node } = this;
    node.on('touchStart', this._onTouch, this);
    const places = [...node.need('leftRow').children, ...node.need('rightRow').children];
    for (const place of places) place.on('click', () => this._tellUnit(place), this);
    gg.eventManager.on('Peak_UpdateReadyState', this._drawReady, this);
  }
  override onDestroy(): void {
    gg.eventManager.offTarget(this);
    for (const unit of this._units.values()) unit.destroy();
  }

  show(match: BattleInfo | null, data: PlaybackPrepareData): void {
    this.unscheduleAll();
    this.node.active = true;
    this._closeInfo();
    setText(this.node.need('titlePlate/round'), `-第${data.round}回合-`);
    this._drawPlayer('left', match?.leftPlayer, data.leftHp);
    this._drawPlayer('right', match?.rightPlayer, data.rightHp);
    this._drawReady({ isLeft: true, prepare: data.leftPrepare });
    this._drawReady({ isLeft: false, prepare: data.rightPrepare });
    this._drawRow('left', data.leftBattleLineup);
    this._drawRow('right', data.rightBattleLineup);
    this._stopTime = data.stopTime;
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    this._tick();
  }
  private _tick(): void {
    setText(this.node.need('countdown'), TimeUtils.getTimeMMSS(this._stopTime - vq_common.servertime.now));
  }
  private _drawPlayer(side: Side, player: PlayerInfo | null | undefined, lives: number): void {
    const part = this.node.need(side);
    setText(part.need('name'), shortName(player?.name));
    setText(part.need('lives'), lives);
    void part.need('head').needComponent(HeadIcon).setData(player?.avatar, 0);
  }
  private _drawReady({ isLeft, prepare }: Omit<ReadyState, 'userID'>): void {
    this.node.need(isLeft ? 'left' : 'right').need('ready').active = prepare;
  }
  /** Draws the row of one side; its foremost unit stands next to the middle. */
  private _drawRow(side: Side, text: string): void {
    const isLeft = side === 'left';
    const records = PLANT_INFO_to_SAVEPLANTSTAUCK(readRow(text) ?? []);
    const places = this.node.need(`${side}Row`).children;
    for (const [i, place] of places.entries()) {
      this._units.get(place)?.destroy();
      this._units.delete(place);
      const record = records[isLeft ? places.length - 1 - i : i];
      const unit = record && gg.gameMgr.battle.createUnit(record, isLeft);
      if (!unit) continue;
      this._units.set(place, unit);
      const { node } = UnitView.of(unit);
      place.addChild(node);
      node.setPosition(0, 0);
    }
  }

  /** Both players are done: shows their rows from behind a curtain, and then calls `done`. */
  end({ leftBattleLineup, rightBattleLineup }: SyncBattleLineup, done: () => void): void {
    this.unschedule(this._tick);
    const change = (): void => {
      if (leftBattleLineup) this._drawRow('left', leftBattleLineup);
      if (rightBattleLineup) this._drawRow('right', rightBattleLineup);
    };
    for (const name of ['leftCurtain', 'rightCurtain']) fall(this.node.need(name));
    this.scheduleOnce(change, PAUSE + CURTAIN, { ignoreSpeed: true });
    this.scheduleOnce(done, 2 * (PAUSE + CURTAIN), { ignoreSpeed: true });
  }

  /** Describes the unit at a place above it, until the player touches something else. */
  private _tellUnit(place: Node): void {
    const unit = this._units.get(place);
    if (!unit) return;
    const info = this.node.need('unitInfo');
    tellFacts(info, factsOfUnit(unit));
    const room = (this.node.width - info.width) / 2 - 8;
    info.x = Math.max(-room, Math.min(room, convertPoint(place, this.node).x));
    info.active = true;
  }
  /** A long text stays open when it is touched: it scrolls. */
  private _onTouch({ target }: Touch): void {
    if (!target?.getComponent(ScrollView)) this._closeInfo();
  }
  private _closeInfo(): void {
    this.node.need('unitInfo').active = false;
  }
}

/** Hides a row behind its curtain for a moment. */
function fall(curtain: Node): void {
  stopTweens(curtain);
  curtain.active = true;
  curtain.scaleY = 0;
  tween(curtain)
    .delay(PAUSE)
    .to(CURTAIN, { scaleY: 1 }, 'sineOut')
    .delay(PAUSE)
    .to(CURTAIN, { scaleY: 0 }, 'sineIn')
    .call(() => {
      curtain.active = false;
    })
    .ignoreSpeed()
    .start();
}
