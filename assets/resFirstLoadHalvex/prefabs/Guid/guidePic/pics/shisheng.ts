import { lesson } from '#src/features/tutorial/lesson';

const cup = 'resComm/textures/currency/cup';

export default lesson('本局目标：拿下10场胜利！', [cup, { picture: cup, large: true }, cup]);
