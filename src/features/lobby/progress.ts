import { gg } from '#src/framework/gg';

export const runs = (): number => gg.userMgr.getAllRoundNum();
