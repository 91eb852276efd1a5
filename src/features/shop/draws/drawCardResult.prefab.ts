import { use } from '#engine';
import { DrawCardResult } from './DrawCardResult';
import { tenCards } from './tenCards';

export default tenCards(use(DrawCardResult));
