import { headName } from '#src/battle/fight/heads';

const LENGTH = 8;

export const shortName = (name: string | null | undefined): string => headName(name, LENGTH);
