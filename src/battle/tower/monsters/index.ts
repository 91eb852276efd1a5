import { mushroom } from '#src/battle/plants/mushroom';
import { pepper } from '#src/battle/plants/pepper';
import { towerMonsterSlhy } from './towerMonsterSlhy';
import { towerMonsterSyc } from './towerMonsterSyc';
import { towerMonsterTotem } from './towerMonsterTotem';
import { towerMonsterYm } from './towerMonsterYm';
import { towerMonsterYmzs } from './towerMonsterYmzs';
import { towerMonsterZombie } from './towerMonsterZombie';

/** Who stands on the floors beside the bosses. Those with a number behind their name share a class. */
export const monsters = {
  towerMonsterMushroom: class towerMonsterMushroom extends mushroom {},
  /** No preparation gives it back its poison. */
  towerMonsterPepper: class towerMonstPepper extends pepper {
    override skillTime = [];
  },
  towerMonsterSlhy,
  towerMonsterSyc,
  towerMonsterTotem,
  towerMonsterYm,
  towerMonsterYmzs,
  towerMonsterZombie,
};
