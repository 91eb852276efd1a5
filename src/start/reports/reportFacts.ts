import { gg } from '#src/framework/gg';
import { readRefusal, readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import { ownPlantsOf } from '#src/player/plants/ownPlantsOf';
import { upper } from '#src/upper/index';
import type { ReportFacts } from '#src/upper/ReportFacts';

/** What the report texts tell, read from the player's record and the run. */
export const reportFacts: ReportFacts = {
  get level() {
    return gg.userMgr.getServerData().userExpInfo.userRating;
  },
  get cups() {
    return gg.userMgr.getCup();
  },
  get runs() {
    return gg.userMgr.getAllRoundNum();
  },
  get gold() {
    return gg.userMgr.JB;
  },
  get diamonds() {
    return gg.userMgr.getServerData().diamonds;
  },
  get skinCoins() {
    return gg.userMgr.getSkinCoinNum();
  },
  get stamina() {
    return gg.userMgr.TL;
  },
  get goldenMonthCard() {
    return gg.userMgr.isPayGoldCard();
  },
  get normalMonthCard() {
    return gg.userMgr.isPayNormalCard();
  },
  get ownFightItems() {
    return upper.cultivate.fightItemIds;
  },
  plantCount: (quality) => ownPlantsOf(quality).length,
  plantLevels: (quality) => ownPlantsOf(quality).reduce((sum, plant) => sum + plant.level, 0),
  get rankedRoom() {
    return upper.pvp.facts;
  },
  run: {
    get rounds() {
      return gg.gameMgr.gettRoundsType();
    },
    get lives() {
      return gg.gameMgr.getLifeNum();
    },
    get sunshine() {
      return gg.gameMgr.AllGetYgNum;
    },
    row: (isLeft) => gg.gameMgr.battle.getAllPlants(isLeft).flatMap((unit) => unit?.getActionPlant() ?? []),
  },
  passBook: () =>
    new Promise((resolve, reject) => {
      const path = 'meleeBook/homepageV1';
      const answered = (text: string): void => {
        const home = readReply(path, text);
        if (home) resolve(home);
        else reject(readRefusal(text));
      };
      vq_common.serverdata.post(path, {}, answered, reject);
    }),
};
