import { use } from '#engine';
import { bookPage } from '../../books/bookPage';
import { ChallengeBossBook } from './ChallengeBossBook';

export default bookPage('猎星宝典', '*注：首次战胜BOSS可获得星星', use(ChallengeBossBook));
