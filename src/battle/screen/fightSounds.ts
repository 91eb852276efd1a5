/** Two thirds of what is heard in fights, the most frequent first. */
export const fightSounds: readonly string[] = [
  'game/pingshou',
  'game/jifei',
  'game/shotEff',
  'fruit/gain',
  'game/addedeff',
  'game/addBuff',
  'game/loseDunEff',
  'game/zhaoHuanY',
  'game/plantlevelup',
  'game/fight',
];
