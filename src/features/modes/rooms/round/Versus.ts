import { ClipPlayer, Component, type Node, wait } from '#engine';
import { headName } from '#src/battle/fight/heads';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '#src/ui/kit/fill';
import type { PVPData } from '../PvpState';

/** The fight waits no longer than this for the scene, however busy the machine is. */
const PATIENCE_MS = 2500;

/** Shows who meets whom, just before the fight. */
export class Versus extends Component {
  static override readonly className: string = 'Versus';

  /** Plays the scene. Resolves when it is over, and in any case after `PATIENCE_MS`. */
  async show(own: PVPData | null, other: PVPData | null): Promise<void> {
    const { node } = this;
    this._write(node.need('own'), own);
    this._write(node.need('other'), other);
    node.active = true;
    gg.audioMgr?.playEffect('pvp/pvp_beginChaJian');
    const played = new Promise<void>((over) => node.needComponent(ClipPlayer).play('', {}, over));
    await Promise.race([played, wait(PATIENCE_MS)]);
    if (this.isValid) node.active = false;
  }

  private _write(plate: Node, player: PVPData | null): void {
    setText(plate.need('name'), headName(player?.userNickName));
    const [talent = 0] = player?.arenaTalentIds ?? [];
    plate.need('talent').active = talent > 0;
    if (talent > 0) loadIconSprite(plate.need('talent'), gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
  }
}
