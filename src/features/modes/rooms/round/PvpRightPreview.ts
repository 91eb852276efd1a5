import type { FetchedOpponent } from '#src/battle/run/opponents/Opponent';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { markedOnPaper } from '#src/framework/text/markers';
import { talentText } from '#src/framework/text/talentText';
import { setText } from '#src/ui/kit/fill';
import { Preview } from '../../results/RightPreview';
import { divisionPicture } from '../../seasons/divisions';
import { showPass } from '../../seasons/pass/passMark';
import type { PVPData } from '../PvpState';
import { talentRow } from '../TalentMgr';

interface PlayerData {
  player: PVPData;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpRightPreview: PlayerData;
  }
}

/** A player of the room: the last row, the talent, score, division and pass. */
export class PvpRightPreview extends Preview<PlayerData> {
  static override readonly className: string = 'PvpRightPreview';
  protected override readonly panel = PanelConfigs.pvpRightPreview;

  protected override opponentOf({ player }: PlayerData): FetchedOpponent {
    const { headBox, lastBattleRoundList, userAvatar: headIcon, userNickName: name } = player;
    return { dataPlant: PLANT_INFO_to_SAVEPLANTSTAUCK(lastBattleRoundList), playInfo: { headIcon, name, headBox } };
  }

  protected override fill(data: PlayerData | undefined): void {
    super.fill(data);
    if (!data) return;
    const { arenaTalentIds, gamePassPayState, pvpScore, sectionId } = data.player;
    const [talent = 0] = arenaTalentIds;
    setText(this.$('_score'), pvpScore);
    loadIconSprite(this.$('_division')!, divisionPicture(sectionId));
    showPass(this.$('_pass')!, gamePassPayState);
    const row = talentRow(talent);
    this.$('_talent')!.active = !!row;
    if (!row) return;
    loadIconSprite(this.$('_talentIcon')!, gg.gameMgr.getPlantPicPath2(talent, EIconPic.talent) ?? '');
    setText(this.$('_talentName'), row.name);
    setText(this.$('_talentText'), markedOnPaper(talentText(row)));
  }
}
