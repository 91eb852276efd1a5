import { ActionPlant } from '#src/enums/ActionPlant';

/** The tournament's trial. */
export interface TrialSettings {
  /** Damage that earns a place in the preliminary. */
  aim: number;
  boss: ActionPlant;
  attack: number;
  /** It is whole again in each round. */
  health: number;
  rounds: number;
}

/** With cards of level 8, a plain player gets there in every second run. */
export const trialSettings: TrialSettings = {
  aim: 750,
  boss: ActionPlant.peakQualifierBoss,
  attack: 10,
  health: 1000,
  rounds: 8,
};
