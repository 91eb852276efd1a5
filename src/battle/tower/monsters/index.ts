import { mushroom } from '#src/battle/plants/mushroom';
import { pepper } from '#src/battle/plants/pepper';
import { towerMonsterSlhy } from './towerMonsterSlhy';
import { towerMonsterSyc } from './towerMonsterSyc';
import { towerMonsterTotem } from './towerMonsterTotem';
import { towerMonsterYm } from './towerMonsterYm';
import { towerMonsterYmzs } from './towerMonsterYmzs';
import { towerMonsterZombie } from './towerMonsterZombie';

/** The units that stand on the floors besides the bosses. Names that differ only in a final number share a class. */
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
