const LENGTH = 8;

export const shortName = (name: string | null | undefined): string =>
  [...(name || '匿名玩家')].slice(0, LENGTH).join('');
