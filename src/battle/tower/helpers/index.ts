import { tower_helpAgave } from './tower_helpAgave';
import { tower_helpBBSeed } from './tower_helpBBSeed';
import { tower_helpBurnfruits } from './tower_helpBurnfruits';
import { tower_helpGtMachine } from './tower_helpGtMachine';
import { tower_helpLianPeng } from './tower_helpLianPeng';
import { tower_helpPapaya } from './tower_helpPapaya';
import { tower_helpPear } from './tower_helpPear';
import { tower_helpPitaya } from './tower_helpPitaya';
import { tower_helpSpider } from './tower_helpSpider';
import { tower_helpSunFlower } from './tower_helpSunFlower';
import { tower_helpYouzi } from './tower_helpYouzi';

export const helpers = {
  tower_helpAgave,
  tower_helpBBSeed,
  tower_helpBurnfruits,
  tower_helpGtMachine,
  tower_helpLianPeng,
  tower_helpPapaya,
  tower_helpPear,
  tower_helpPitaya,
  tower_helpSpider,
  tower_helpSunFlower,
  tower_helpYouzi,
};
