import { RichText } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';

interface NewcomerData {
  plantID: number;
  /** The plant is the reward of a task, and stays for longer than one run. */
  isNewPlayerPage?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GotPlantNewPlayer: NewcomerData;
  }
}

interface Introduction {
  /** What the spirit is strong at; written in colour. */
  strength?: string;
  skill?: string;
  /** Shown only for a guest that comes for a single run. */
  visit?: string;
  isReward?: boolean;
}

const guest = (round: number): string => `我将在第${round}回合出现，仅限1局！`;

const introductions: Readonly<Record<number, Introduction>> = {
  [ActionPlant.bale]: { strength: '果系大哥：单体快速叠属性！', visit: guest(9) },
  [ActionPlant.pitaya]: { strength: '果系大哥：超强群体伤害！', visit: guest(9) },
  [ActionPlant.pear]: { strength: '果系大哥：全队无限加属性！', skill: guest(7) },
  [ActionPlant.hg]: { skill: '技能:给召唤单位提供加成!', isReward: true },
  [ActionPlant.fruit]: { strength: '2阶强力精灵', skill: '技能:阵亡后随即召唤一个精灵!', isReward: true },
  [ActionPlant.taozi]: { strength: '果系流核心', skill: '技能:属性可以无限加成！', isReward: true },
};

/** A spirit that newcomers get, for good or as a guest, introduces itself. */
export class GotPlantNewPlayer extends PopupPanel<NewcomerData> {
  static override readonly className: string = 'GotPlantNewPlayer';
  protected override readonly panel = PanelConfigs.GotPlantNewPlayer;

  protected override fill({ plantID, isNewPlayerPage }: NewcomerData): void {
    gg.audioMgr?.playEffect('other/overRewardOpen');
    this.initUI(plantID, isNewPlayerPage);
  }

  initUI(plantId: number, isNewPlayerPage = false): void {
    const { strength, skill, visit, isReward = false } = introductions[plantId] ?? {};
    const lines = [strength && `<color=#FF893C>${strength}</color>`, skill, isNewPlayerPage ? null : visit];
    this.$('_skill', RichText)!.text = `<b><i>${lines.filter(Boolean).join('\n')}</i></b>`;
    setText(this.$('_name'), CultivateMgr.Inst.getPlantOrSkinName(plantId));
    setText(this.$('_btClose'), isReward ? '收下' : '确定');
    CultivateMgr.Inst.loadPlantDragonBones({ cardId: plantId }, this.$('_spirit')!, (living) =>
      living?.play('win', 2, 1, () => living.play('idle', 0)),
    );
  }
}
