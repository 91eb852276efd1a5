import { VirtualList } from '#engine';
import type { PastOpponent } from '#src/battle/run/opponents/Opponent';
import { plantTool } from '#src/battle/run/plantTool';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import type { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';

export interface FightDetailData {
  fightData: readonly PastOpponent[];
  roundData: readonly RoundResult[];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    fightDetail: FightDetailData;
  }
}

const PLACES = [0, 1, 2, 3, 4];
const results = ['败', '平', '胜'];

/** The rounds of a run, and whom each was played against. */
export class FightDetail extends PopupPanel<FightDetailData> {
  static override readonly className: string = 'FightDetail';

  protected override readonly panel = PanelConfigs.fightDetail;

  protected override fill({ fightData, roundData }: FightDetailData = { fightData: [], roundData: [] }): void {
    fillList(this.$('_list', VirtualList), fightData, (cell, { data, userinfo }, round) => {
      const result = roundData[round] ?? 0;
      setText(cell.$('_round'), `${round + 1}回合`);
      setText(cell.$('_result'), results[result] ?? '');
      cell.$('_result', BoxSwitch)!.index = result;
      cell.$('_head', HeadIcon)!.setData(userinfo.headIcon, userinfo.headBox);
      setText(cell.$('_name'), userinfo.name || '');
      setText(cell.$('_cups'), userinfo.cupNum ?? 0);
      showRow(cell, data);
    });
  }
}

/** Fills the `unitPlaces` without gaps. */
function showRow(cell: BaseClass, lineup: PastOpponent['data']): void {
  const units = lineup.filter((unit) => unit !== null);
  for (const place of PLACES) {
    const node = cell.$(`_unit${place}`)!;
    const unit = units[place];
    node.need('icon').active = !!unit;
    node.need('star').active = !!unit && (unit.cultivateLV ?? 1) > 1;
    const id = unit ? ActionPlant[unit.name] : 0;
    const row = unit && plantTool().getCfg(id);
    node.needComponent(BoxSwitch).index = row?.quality ?? 0;
    if (!unit) continue;
    setText(node.need('star'), (unit.cultivateLV ?? 1) - 1);
    loadIconSprite(node.need('icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_head) ?? '');
  }
}
