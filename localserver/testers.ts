import { deployment } from '#src/platform/records/deployment';

/** The open ids of those who may change their own records at will: who opens the page with `?player=tester`. */
export const testers: readonly string[] = [`${deployment.debugOpenId}tester`];

const tools: readonly string[] = ['rune/addRunes', 'setPlantBasicInfo', 'fight'];

/** For everybody else these paths don't exist. */
export const isForTesters = (path: string): boolean => path.startsWith('gm/') || tools.includes(path);
