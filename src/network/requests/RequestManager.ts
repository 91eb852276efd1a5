/** Everything that the lobby and the modes ask of the game server. */
export { MallRequest } from '#src/network/purchase/MallRequest';
export { CommonRequest } from './CommonRequest';
export { DrawCardRequest } from './drawCards';
export { HallRequest, LevelePackageRequest, TrophyRewardRequest } from './lobby';
export { LuanDouBookRequest } from './passBook';
export { PVERequest } from './pve';
export { PVPMallRequest, PVPRequest } from './pvp';
