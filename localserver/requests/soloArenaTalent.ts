import { talentMap, unlockTalent } from '../accounts/arena';
import type { Requests } from './Requests';

export const soloArenaTalent: Requests = {
  'soloArenaTalent/unlockTalentV1': ({ account }, { id, levelId }) => {
    unlockTalent(account, id, levelId);
    return { userSoloTalentMap: talentMap(account) };
  },
};
