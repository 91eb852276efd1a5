import { use } from '#engine';
import { bookPage } from './bookPage';
import { LuandouBook } from './LuandouBook';

export default bookPage('乱斗宝典', '*注：乱斗模式可获得乱斗魔晶', use(LuandouBook));
