import { ActionPlant } from '#src/enums/ActionPlant';

/** Who tells a story. */
export enum GUIDESPEAKER {
  MG = 0,
  TOMOTO = 1,
  MHT = 2,
  PITAYA = 3,
  BALE = 4,
  PEAR = 5,
  TAOZI = 6,
}

interface Speaker {
  name: string;
  plant: ActionPlant;
}

const { bale, ganzhe, mht, pear, pitaya, taozi, tomato } = ActionPlant;

export const speakers: Readonly<Record<GUIDESPEAKER, Speaker>> = {
  [GUIDESPEAKER.MG]: { name: '甘稻夫', plant: ganzhe },
  [GUIDESPEAKER.TOMOTO]: { name: '番茄小弟', plant: tomato },
  [GUIDESPEAKER.MHT]: { name: '猕猴桃', plant: mht },
  [GUIDESPEAKER.PITAYA]: { name: '火龙果', plant: pitaya },
  [GUIDESPEAKER.BALE]: { name: '芭乐巨像', plant: bale },
  [GUIDESPEAKER.PEAR]: { name: '鸭梨将军', plant: pear },
  [GUIDESPEAKER.TAOZI]: { name: '桃太郎', plant: taozi },
};

/** One line of a story. */
export interface Line {
  speaker: GUIDESPEAKER;
  text: string;
}

export const says = (speaker: GUIDESPEAKER, ...texts: readonly string[]): Line[] =>
  texts.map((text) => ({ speaker, text }));
