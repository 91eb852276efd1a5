export * from './enumsPictures';
export * from './enumsRewards';
export * from './enumsRun';
export * from './enumsSkill';
export * from './enumsTeam';
