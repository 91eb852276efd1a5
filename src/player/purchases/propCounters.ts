import { EAwardType } from '#src/enums/EAwardType';

/** Where the server's record counts an item. */
export const propCounters = {
  [EAwardType.MEDICAL]: 'userMedicalBox',
  [EAwardType.PACKET]: 'userFirstAidKit',
  [EAwardType.SUNCARD]: 'userSunshineCard',
  [EAwardType.PERFECTSTART]: 'userSunlightStorageTank',
  [EAwardType.ADFREE]: 'userAdFreeCard',
  [EAwardType.perfectAdCard]: 'userPerfectStartCard',
  [EAwardType.lookRightCard]: 'userPveScoutCard',
} as const;

type PropType = keyof typeof propCounters;

export const isProp = (type: number): type is PropType => type in propCounters;
