import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE, isAdventure } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { RunWindow, RunWindows } from '../record/SaveRecord';
import { topic } from '../topic';

const PEACH_PACK_FRUITS: readonly number[] = [
  ActionPlant.taozi,
  ActionPlant.bale,
  ActionPlant.pitaya,
  ActionPlant.pear,
];

/** Plants that are lent, or come into the shop more often, for a number of runs. */
export const plantOffers = topic({
  isMyHavePlant(plantId: number): boolean {
    return !!this.getMyPlant(plantId) || this.isHaveTimeCard(plantId);
  },

  isHaveTimeCard(plantId: number): boolean {
    const card = this.data.timePlantCards[plantId];
    if (!card || !isAdventure(gg.gameMgr.getGameMode())) return false;
    const runs = this.getAllRoundNum();
    return card.getRound <= runs && runs < endOf(card);
  },

  putToTimePlantCard(plantId: number, runs: number): void {
    const cards = this.data.timePlantCards;
    const card = cards[plantId];
    // a run that has begun without the plant doesn't count, also if only its settlement is missing
    const { needToOver, playing } = gg.gameMgr.isPlaying(GAMEMODE.nomal);
    if (card) card.offRound += runs;
    else cards[plantId] = { getRound: this.getAllRoundNum() + (playing || needToOver ? 1 : 0), offRound: runs };
    this.saveData(2);
  },

  delTimePlantCard(): void {
    const cards = this.data.timePlantCards;
    for (const [id, card] of Object.entries(cards)) {
      if (this.getAllRoundNum() < endOf(card)) continue;
      delete cards[id];
      gg.gameMgr.putToExpireTimeCard(Number(id));
    }
  },

  getAllTimeCard(): RunWindows {
    return this.data.timePlantCards;
  },

  putBuyGuoOffRefres(plantId: number, offRound = 2): void {
    if (!this.getBuyGuoRefreshOff(plantId))
      this.data.buyGuoRefreshOff[plantId] = { getRound: this.getAllRoundNum(), offRound };
    this.saveData(2);
  },

  getBuyGuoRefreshOff(plantId: number): boolean {
    return this._isBoosted(this.data.buyGuoRefreshOff, plantId, 0);
  },

  getBuyGuoRefreshOffRound(plantId: number): number {
    const boost = this.data.buyGuoRefreshOff[plantId];
    return boost ? this.getAllRoundNum() - boost.getRound : -1;
  },

  isHaveGuoOff(): boolean {
    const active = Object.keys(this.data.buyGuoRefreshOff).filter((id) => this.getBuyGuoRefreshOff(Number(id)));
    return active.length > 0;
  },

  putBuyPlantRefreshOff(plantId: number, offRound = 3): void {
    if (PEACH_PACK_FRUITS.includes(plantId)) this.putBuyGuoOffRefres(plantId);
    if (!this.getBuyPlantRefreshOff(plantId))
      this.data.buyTeamRefreshOff[plantId] = { getRound: this.getAllRoundNum(), offRound };
    this.saveData(2);
  },

  getBuyPlantRefreshOff(plantId: number): boolean {
    return this._isBoosted(this.data.buyTeamRefreshOff, plantId, 1);
  },

  /**
   * Says whether a plant still comes into the shop more often. Drops a boost that is over, so that it can be granted
   * again.
   */
  _isBoosted(boosts: RunWindows, plantId: number, ahead: number): boolean {
    const boost = boosts[plantId];
    if (!boost) return false;
    const isActive = endOf(boost) >= this.getAllRoundNum() + ahead;
    if (!isActive) delete boosts[plantId];
    return isActive;
  },
});

const endOf = ({ getRound, offRound }: RunWindow): number => getRound + offRound;
