import { Component, hits, type Touch, tween, WHITE } from '#engine';
import { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import type { Plant } from '#src/battle/units/Plant';
import { EIconPic } from '#src/enums/pictures';
import { TalentType } from '#src/enums/talents';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { captionWidth } from '#src/ui/kit/buttons';
import { setText } from '#src/ui/kit/fill';
import { textSize } from '#src/ui/kit/look';
import { writeTalent } from '../talentInfo';

const HOLD = 0.5;
const USED_UP = 0xaeaeae;

/** Makes the first number green: how far a count such as "2/5" has come, or how much sunshine the next round brings. */
const countText = (label: string): string =>
  `<outline color=#000000 width=2><b>${label.replace(/\d+/, '<color=#00ff00>$&</color>')}</b></outline>`;

/** The talent that the player has brought into the room: a tap uses it, holding the button describes it. */
export class TalentButton extends Component {
  static override readonly className: string = 'TalentButton';

  /** Called when the player wants to use the talent. */
  onUse: (talent: RoomTalent) => void = () => {};
  /** The talent waits for the unit that it is to work on. */
  isArmed = false;
  private _id = 0;
  private _label = '';

  get talent(): RoomTalent | null {
    const { talent } = gg.gameMgr.battle.left;
    return talent instanceof RoomTalent ? talent : null;
  }

  override onLoad(): void {
    const { node } = this;
    node.on('touchStart', () => this.scheduleOnce(this._tell, HOLD, { ignoreSpeed: true }), this);
    node.on('touchEnd', this._onEnd, this);
    node.on('touchCancel', this.hideInfo, this);
  }

  private _tell(): void {
    const info = this.node.need('info');
    info.active = true;
    writeTalent(info, this._id);
  }
  hideInfo(): void {
    this.unschedule(this._tell);
    this.node.need('info').active = false;
  }

  private _onEnd(touch: Touch): void {
    const wasTold = this.node.need('info').active;
    this.hideInfo();
    if (wasTold || !this.talent || !this.isBelow(touch)) return;
    gg.audioMgr?.playEffect('main/mainBtn');
    tween(this.node).to(0.06, { scale: 0.92 }).to(0.12, { scale: 1 }, 'backOut').start();
    this.onUse(this.talent);
  }

  /** Called when the talent begins to wait, or is switched on. */
  lightUp(): void {
    gg.audioMgr?.playEffect('talent/anniutongyong');
    this.draw();
  }

  isBelow(touch: Touch): boolean {
    return hits(this.node, touch.position);
  }

  draw(): void {
    const { talent } = this;
    this.node.active = talent !== null;
    if (!talent) return;
    const { id, label, state } = talent;
    if (id !== this._id) loadIconSprite(this.node.need('icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.talent) ?? '');
    this._id = id;
    this.node.need('ring').getComponent(BoxSwitch)!.index = talent.isActive ? 1 : 0;
    this.node.need('icon').tint = talent.isActive && !talent.isReady ? USED_UP : WHITE;
    const isOn = this.isArmed || (id === TalentType.zhiWuDaJiSi && state.count > 0);
    this.node.need('plate').getComponent(BoxSwitch)!.index = isOn ? 2 : talent.isReady ? 1 : 0;
    if (label !== this._label) this._write(label, talent.isFull ? talent.fullFor : 0);
  }

  /** `full`: seconds for which a full count is shown before it starts again from 0; 0 for other counts. */
  private _write(label: string, full: number): void {
    this._label = label;
    const count = this.node.need('count');
    count.active = label !== '';
    count.width = captionWidth(label, textSize.small) + 20;
    setText(count, countText(label));
    this.unschedule(this._countAnew);
    if (full > 0) this.scheduleOnce(this._countAnew, full, { ignoreSpeed: true });
  }
  private _countAnew(): void {
    setText(this.node.need('count'), countText(this._label.replace(/^\d+/, '0')));
  }

  /** Uses the talent. Returns null, or the message that tells the player why it can't be used. */
  use(unit?: Plant, over?: () => void): string | null {
    const refusal = gg.gameMgr.battle.left.useTalent(unit, over);
    if (refusal !== null) gg.tzUtils.showToast(refusal);
    this.draw();
    return refusal;
  }
}
