export const divisionNames = ['青铜', '白银', '黄金', '钻石', '大师'] as const;
export const divisionPicture = (division: number): string => `resComm/textures/division/${division}`;
