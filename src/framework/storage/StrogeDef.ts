/** Keys of the start and the lobby. Only the first one is kept per server; the consents belong to the device. */
export const StrogeDef = {
  dayPopTeamData: 'dayPopTeamData',
  popGrowupFrist: 'popGrowupFrist',
  isOpenPermissions: 'isOpenPermissions',
  isRealNameAuth: 'isRealNameAuth',
  isAgrreProtocol: 'isAgrreProtocol',
} as const;
