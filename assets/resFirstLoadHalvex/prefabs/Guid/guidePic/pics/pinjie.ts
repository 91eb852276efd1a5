import { lesson, sign } from '#src/features/tutorial/lesson';

const tier = (rank: number): string => `resComm/textures/tier/${rank}`;

export default lesson('回合越往后，商店里的精灵品阶越高', [
  tier(1),
  sign('arrow'),
  tier(2),
  sign('arrow'),
  { picture: tier(3), large: true },
]);
