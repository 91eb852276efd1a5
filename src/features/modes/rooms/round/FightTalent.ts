import { Component } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { writeTalent } from '../talentInfo';

/** The talent of one side of a fight. A tap on it or on the player's head describes it, and a tap elsewhere ends that. */
export class FightTalent extends Component {
  static override readonly className: string = 'FightTalent';

  private _id = 0;

  override onLoad(): void {
    this.node.on('touchStart', this.describe, this);
  }

  show(id: number): void {
    this._id = id;
    this.node.active = id > 0;
    this.hideInfo();
    if (id) loadIconSprite(this.node.need('icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.talent) ?? '');
  }

  hideInfo(): void {
    this.node.need('info').active = false;
  }

  describe(): void {
    const info = this.node.need('info');
    info.active = true;
    writeTalent(info, this._id);
  }
}
