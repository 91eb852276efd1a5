/** What effects look like belongs to the screen; battles only know how long they take. */
export const EFFECTS = {
  buffEff: { seconds: 0.6 },
  addedEff: { seconds: 0.5 },
  conlliderEff: { seconds: 2 },
  dieSmokeEff: { seconds: 1 },
  zhaoHuanSmokeEff: { seconds: 0.5 },
  relifeEff: { seconds: 0.5 },
  zzEff: { seconds: 0.58 },
  convallariaEff: { seconds: 0.6 },
  nomalDiaolingEff1: { seconds: 2 },
  nomalDiaolingEff2: { seconds: 2 },
  shieldIn: { seconds: 0.5 },
  shieldOut: { seconds: 0.5 },
  sdShotEff: { seconds: 0.4 },
  jiban: { seconds: 0.5 },
} as const satisfies Record<string, { seconds: number }>;

export type EffectName = keyof typeof EFFECTS;
