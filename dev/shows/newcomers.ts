import { serverTables } from '#content/serverTables';
import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import {
  OptionalCompensationMgr,
  OptionalCompensationSelType,
} from '#src/features/rewards/choices/OptionalCompensationMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { opened } from '../opened';

export const newcomers = (stage: Node): void => {
  opened(PanelConfigs.newPlayerTaskNew)(stage);
  gg.userMgr.data.newPlayerTaskDataNew = { genreId: 1, taskId: 3, completeNum: 0 };
};

/** A plant that is lent for two runs. */
export const guest = opened(PanelConfigs.GotPlantNewPlayer, {
  plantID: ActionPlant.taozi,
  isNewPlayerPage: true,
});

export const choices = (stage: Node): void => {
  const { rewardData } = OptionalCompensationMgr.Inst;
  for (const kind of [OptionalCompensationSelType.allNormal, OptionalCompensationSelType.haveSuper] as const)
    rewardData.set(kind, 3 * kind);
  opened(PanelConfigs.optionalCompensation)(stage);
};

export const drawAgain = opened(PanelConfigs.AgainTenAward, { config: serverTables.flRaffleTicketConfig[0]!, cb() {} });

export const raffle = opened(
  PanelConfigs.welfareCenter,
  { type: EWelfareCenterActivity.tenWin },
  {
    'commercialActivity/flRaffleTicketHomePageV1': {
      flRaffleTicketActivityType: 1,
      flRaffleTicketActivityRewardMap: { 1: '1' },
      flRaffleTicketActivityProgress: 24,
      flRaffleTicketActivityPayState: 0,
    },
  },
);

/** The welfare centre's gifts for levels, of which some are taken and some can be. */
export const levelGifts = opened(PanelConfigs.levelPackage, undefined, {
  'levelPackage/homepageV1': {
    userlevel: 6,
    payState: 1,
    receivedFreeLevelMap: { 1: '1', 2: '1' },
    receivedPayLevelMap: { 1: '1' },
  },
});
