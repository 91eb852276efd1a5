import { use } from '#engine';
import { bookPage } from './bookPage';
import { LuandouBook } from './LuandouBook';

export default bookPage('乱斗宝典', '*注：乱斗冒险可获得宝典经验', use(LuandouBook));
