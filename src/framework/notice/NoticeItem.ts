import { Component, Label, type Picture, Sprite } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { checkNumLimit } from '../text/numbers';
import { floatAway } from './floatAway';

export enum NoticeType {
  SPIN = 100,
}

/** A floating message that says how much of a currency was gained or spent. */
export class NoticeItem extends Component {
  static override readonly className: string = 'NoticeItem';
  static override readonly settings: readonly string[] = [
    'jb',
    'tl',
    'score',
    'skin',
    'jewel',
    'seed',
    'taskActiveIcon',
    'pvpGold',
  ];

  jb?: Picture;
  tl?: Picture;
  score?: Picture;
  skin?: Picture;
  jewel?: Picture;
  seed?: Picture;
  taskActiveIcon?: Picture;
  pvpGold?: Picture;

  initData(currency: Ecurrency, amount: number): void {
    const icon = this.node.find('layout/lb_item')?.getComponent(Sprite);
    const picture = this._pictureOf(currency);
    if (icon && picture) icon.picture = picture;
    const label = this.node.find('layout/lb_num')?.getComponent(Label);
    if (label) label.text = `${amount > 0 ? '+' : '-'}${checkNumLimit(Math.abs(amount))}`;
    floatAway(this.node);
  }

  /** Returns the picture of a currency; draw tickets have none. */
  private _pictureOf(currency: Ecurrency): Picture | undefined {
    const pictures: Partial<Record<Ecurrency, Picture>> = {
      [Ecurrency.JB]: this.jb,
      [Ecurrency.TL]: this.tl,
      [Ecurrency.Score]: this.score,
      [Ecurrency.SkinCoin]: this.skin,
      [Ecurrency.Jewel]: this.jewel,
      [Ecurrency.Seed]: this.seed,
      [Ecurrency.TaskActive]: this.taskActiveIcon,
      [Ecurrency.PVPGold]: this.pvpGold,
    };
    return pictures[currency];
  }
}
