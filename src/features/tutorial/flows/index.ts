import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { firstLoss, sell, shopFood, superPlant, teachingGoal, tenWins } from './battle';
import { bossHunt, missions, raisePlant, teamEdit, teamEditor, trophyRoad } from './lobby';
import { firstTask, secondTask, thirdTask } from './newcomers';
import { newUser } from './newUser';
import { afterShow, beforeShow, firstEntry } from './opening';
import { eitherDraw, wayOfVictories } from './raffle';
import type { Steps } from './Steps';
import { toTower } from './tower';

type Flows = { readonly [Type in GUIDETYPE]?: Steps };

/** Lessons that begin in the lobby. None of them goes on in a run. */
export const ofLobby: Flows = {
  [GUIDETYPE.JBSHENGDIANREWARD]: trophyRoad,
  [GUIDETYPE.LOTTERYCARD]: eitherDraw,
  [GUIDETYPE.PLAYERLEVEL2]: missions,
  [GUIDETYPE.BOSSOPEN]: bossHunt,
  [GUIDETYPE.CULCARDLEVEL]: raisePlant,
  [GUIDETYPE.TEAMEDIT]: teamEdit,
  [GUIDETYPE.NEWTASK1]: firstTask,
  [GUIDETYPE.NEWTASK2]: secondTask,
  [GUIDETYPE.NEWTASK3]: thirdTask,
  [GUIDETYPE.WINGETLOTTERYTICKACTIVE]: wayOfVictories,
  [GUIDETYPE.MOTAOPEEN]: toTower,
};

/** The steps of each lesson. Lessons without steps never run. */
export const flows: Flows = {
  ...ofLobby,
  [GUIDETYPE.FRISTENTER]: firstEntry,
  [GUIDETYPE.NEWUSER]: newUser,
  [GUIDETYPE.SUPERPLANT]: superPlant,
  [GUIDETYPE.FIRSTFIGHT]: afterShow,
  [GUIDETYPE.FIRSTFIGHTTALK]: beforeShow,
  [GUIDETYPE.TEAMEDITCHOOSE]: teamEditor,
  [GUIDETYPE.SELL]: sell,
  [GUIDETYPE.FRISTLOSE]: firstLoss,
  [GUIDETYPE.SHOPFOOD]: shopFood,
  [GUIDETYPE.MUBIAO_TEN]: tenWins,
  [GUIDETYPE.TEACHGAMELV0]: teachingGoal,
};
