import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { TowerGameMgr } from '../TowerGameMgr';

const SHADOW = 0x2a2050;

/** The season's bosses: those that are beaten have a mark, those that are still ahead are shadows. */
export class TowerMark extends PopupPanel {
  static override readonly className: string = 'TowerMark';
  protected override readonly panel = PanelConfigs.towerMark;

  protected override fill(): void {
    const tower = TowerGameMgr.INST;
    const here = tower.ownLevel;
    const beaten = tower.towerIsAllOver() ? tower.levelCount : here - 1;
    const levels = Array.from({ length: tower.levelCount }, (_, i) => i + 1);
    this.$('_bosses', CustomList)!.setList(levels, (cell, level) => {
      const boss = Number(tower.getNextBossConfig(level)?.team);
      const head = cell!.$('_head')!;
      head.tint = level <= beaten + 1 ? 0xffffff : SHADOW;
      loadIconSprite(head, gg.gameMgr.getPlantPicPath2(boss, EIconPic.plant_head) ?? '');
      setText(cell!.$('_level'), `${level}层`);
      cell!.$('_mark')!.active = level <= beaten;
    });
  }
}
