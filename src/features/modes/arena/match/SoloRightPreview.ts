import { RichText } from '#engine';
import type { FetchedOpponent } from '#src/battle/run/opponents/Opponent';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MatchPlayer } from '#src/network/messages/matches';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { Preview } from '../../results/RightPreview';
import { divisionPicture } from '../../seasons/divisions';
import { showPass } from '../../seasons/pass/passMark';
import { describe, talentAt } from '../talents/talentWords';
import type { Rival } from './records';

interface RivalData {
  rival: MatchPlayer;
  standing: Rival;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    SoloRightPreview: RivalData;
  }
}

/** The rival as of the latest fight: row, talent, score, division and pass. */
export class SoloRightPreview extends Preview<RivalData> {
  static override readonly className: string = 'SoloRightPreview';
  protected override readonly panel = PanelConfigs.SoloRightPreview;
  protected override readonly showsStrength = false;

  protected override opponentOf({ rival, standing }: RivalData): FetchedOpponent {
    const { avatar: headIcon, headBox, name } = rival;
    return { dataPlant: PLANT_INFO_to_SAVEPLANTSTAUCK(standing.row), playInfo: { headIcon, name, headBox } };
  }

  protected override fill(data: RivalData | undefined): void {
    super.fill(data);
    if (!data) return;
    const { division, pass, score, talent } = data.standing;
    setText(this.$('_score'), score);
    loadIconSprite(this.$('_division')!, divisionPicture(division));
    showPass(this.$('_pass')!, pass);
    this._drawTalent(talent);
  }

  private _drawTalent(talent: Rival['talent']): void {
    const row = talent && talentAt(talent.id);
    const place = this.$('_talent')!;
    place.active = !!row;
    if (!row) return;
    place.need('frame').getComponent(BoxSwitch)!.index = talent.lv - 1;
    loadIconSprite(place.need('icon'), gg.gameMgr.getPlantPicPath2(row.id, EIconPic.battleTalen) ?? '');
    setText(place.need('name'), row.name);
    place.need('text').needComponent(RichText).text = describe(row, talent.lv, 24);
  }
}
