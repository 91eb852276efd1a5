import { Component, type Node, Particles, type RichText, stopTweens, type Tween, tween } from '#engine';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { Notice } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { gg } from '../gg';
import { ENoticeType } from './ENoticeType';
import { marqueeText } from './noticeText';

const HEIGHT = 235;

/** The strip over which notices scroll from right to left, one at a time, also while a fight runs fast or stands still. */
export class Broadcast extends Component {
  static override readonly className: string = 'Broadcast';
  static override readonly settings: readonly string[] = ['mask', 'richText', 'skeNode'];

  /** The window through which the text is seen. */
  mask!: Node;
  richText!: RichText;
  /** The fireworks: three bursts. */
  skeNode!: Node;

  /** Server time at which the system notice on the bar was first seen. */
  private _startTime = 0;
  private _isShowing = false;
  /** Units a second. */
  private readonly _speed = 70;
  private _fade: Tween<Node> | null = null;
  private _fireworks: Tween<Broadcast> | null = null;

  override onLoad(): void {
    this.node.opacity = 0;
    this.node.y = HEIGHT;
    this.skeNode.active = false;
  }

  /**
   * Scrolls a notice over the strip. False without a notice, and while another one scrolls. Otherwise `done` runs once,
   * at the notice's end, or at once when there is no text to show.
   */
  showNotice(notice: Notice | null, visible = true, done?: () => void): boolean {
    if (this._isShowing || !notice) return false;
    this._isShowing = true;
    this._fade?.stop();
    this.node.opacity = visible ? 255 : 0;
    const finish = (): void => {
      this._isShowing = false;
      done?.();
    };
    const isSystem = notice.type === ENoticeType.SystemNotice;
    const row = isSystem ? null : gg.gameMgr.allConfigData?.noticeConfig.find(({ id }) => id === notice.msgId);
    const text = isSystem ? notice.content : row ? marqueeText(row, notice.params) : '';
    if (!text) {
      finish();
      return true;
    }
    this._startTime = vq_common.servertime.now;
    this.richText.text = text;
    this._scroll(isSystem, finish);
    if (row?.play === 1) this._playFireworks();
    return true;
  }

  show(): void {
    this._fadeTo(255);
  }

  /** Hides the strip; a notice that is scrolling goes on unseen. */
  hide(): void {
    this._fadeTo(0);
  }

  private _fadeTo(opacity: number): void {
    this._fade?.stop();
    this._fade = tween(this.node).to(0.2, { opacity }).inRealTime().start();
  }

  private _scroll(isSystem: boolean, finish: () => void): void {
    const text = this.richText.node;
    const distance = Math.floor(text.width / 2) + Math.floor(this.mask.width / 2);
    stopTweens(text);
    text.x = distance;
    tween(text)
      .to((2 * distance) / this._speed, { x: -distance })
      .call(() => {
        if (isSystem && !this._isTimeOver()) this._scroll(isSystem, finish);
        else finish();
      })
      .inRealTime()
      .start();
  }

  private _isTimeOver(): boolean {
    const minutes = gg.gameMgr.getGlobalConfg(GlobalSetting.noticeMinutes)?.globalNum ?? 0;
    return vq_common.servertime.now - this._startTime > minutes * 60_000;
  }

  /** Three rounds of three bursts; they may outlast the notice. */
  private _playFireworks(): void {
    const burst = (name: string) => (): void => {
      const node = this.skeNode.child(name);
      if (!node) return;
      node.active = true;
      for (const sparks of node.getComponentsInChildren(Particles)) sparks.restart();
    };
    const round = tween<Broadcast>(this)
      .call(() => {
        for (const node of this.skeNode.children) node.active = false;
        this.skeNode.active = true;
      })
      .call(burst('yh1_ske'))
      .delay(1)
      .call(burst('yh2_ske'))
      .delay(1)
      .call(burst('yh3_ske'))
      .delay(2)
      .call(() => {
        this.skeNode.active = false;
      });
    this._fireworks?.stop();
    this._fireworks = tween<Broadcast>(this)
      .delay(0.5)
      .call(() => void gg.audioMgr?.playEffect('main/peakNoOne'))
      .repeat(3, round)
      .inRealTime()
      .start();
  }
}
