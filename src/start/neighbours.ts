import type { LoginReply } from '#src/network/messages/http';

type LoginRecord = Readonly<Record<string, unknown>>;

/** What the start asks of the game's features. Each owner puts itself in when it is built. */
export interface Neighbours {
  newPlayerTasks: {
    /** Rewards that were taken, by task id. */
    updateRewardData(taken: unknown): void;
  };
  cardCollection: {
    updateAwardRecordData(taken: unknown): void;
    updateStarAwardRecordData(taken: unknown): void;
  };
  cultivate: {
    updateMyPlantData(): void;
    initCardProficientData(taken: unknown, proficiency: unknown): void;
  };
  dispatch: {
    getDispathNewConfig(): void;
    gethomePageData(): void;
  };
  recharge: {
    requestRechargeData(): void;
  };
  tasks: {
    completeDailyLoginTask(): void;
  };
  run: {
    /** Tells the analytics who the player is, from now on with every report. */
    registTDReport(): void;
  };
  /** These listen to the socket from the start on. */
  peakBattle: { init(): void };
  arena: { init(): void };
}

export type LoginData = NonNullable<LoginReply['data']> & LoginRecord;

export const neighbours: Neighbours = {
  newPlayerTasks: { updateRewardData() {} },
  cardCollection: { updateAwardRecordData() {}, updateStarAwardRecordData() {} },
  cultivate: { updateMyPlantData() {}, initCardProficientData() {} },
  dispatch: { getDispathNewConfig() {}, gethomePageData() {} },
  recharge: { requestRechargeData() {} },
  tasks: { completeDailyLoginTask() {} },
  run: { registTDReport() {} },
  peakBattle: { init() {} },
  arena: { init() {} },
};
