import { RoundResult } from '#src/enums/RoundResult';
import { GAMEINITYGNUM, GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import type { KeptRun } from './keeping';
import { topic } from './topic';

export interface InProgress {
  playing: boolean;
  /** The run is over, but hasn't been settled. */
  needToOver: boolean;
  /** It was paid for and left before anything was bought: it begins anew, with the shop that it has. */
  isUntouched?: true;
}

const no: InProgress = { playing: false, needToOver: false };
const answer = (playing: boolean): InProgress => ({ playing, needToOver: false });

const wins = (results: readonly RoundResult[]): number => results.filter((result) => result === RoundResult.won).length;

/** Without lives, the floor has to be played again. */
function isTowerRun(run: Partial<KeptRun>): boolean {
  const { plantLeftData = [], shopPlantData = [], foodData = [], roundData = [], floor = 0, jbNum } = run;
  const hasBegun = jbNum !== GAMEINITYGNUM.tower || floor > 0;
  if (plantLeftData.length === 0 && !hasBegun) return false;
  if (run.lifeNum === 0) run.towerIsRemake = true;
  if (run.towerIsRemake) {
    upper.tower.resetUnGameFloorGameData();
    return true;
  }
  return hasBegun || floor !== 0 || [roundData, foodData, shopPlantData].some((list) => list.length > 0);
}

/** Is a run in progress that the player can go on with? */
export const keptRuns = topic({
  isPlaying(gameMode?: GAMEMODE): InProgress {
    const mode = gameMode ?? this._gamemode;
    const run = gg.userMgr.getGameData(mode) as Partial<KeptRun> | null;
    switch (mode) {
      case GAMEMODE.nomal:
        return run ? this._isAdventure(run) : no;
      case GAMEMODE.forever:
        return answer(this._isEndless());
      case GAMEMODE.worldBoss:
        return answer((run?.lifeNum ?? 0) > 0);
      case GAMEMODE.pvp:
      case GAMEMODE.peak_finals:
      case GAMEMODE.prepare1v1:
      case GAMEMODE.battle1v1:
        return answer(!!run);
      case GAMEMODE.tower:
        return answer(!!run && isTowerRun(run));
      case GAMEMODE.peak_qualifier: {
        const { roundCount } = upper.peakBattle.qualifierGlobalData;
        return answer(!!run && (run.roundData?.length ?? 0) < roundCount);
      }
      default:
        return no;
    }
  },

  _isAdventure(run: Partial<KeptRun>): InProgress {
    const { plantLeftData: row = [], shopPlantData: shop = [], roundData = [], lifeNum, jbNum } = run;
    const isFresh = roundData.length === 0 && jbNum === GAMEINITYGNUM.nomal;
    if (row.length === 0 && isFresh) return no;
    if (wins(roundData) >= NOMALMODE_WINNUM.nomal || lifeNum === 0) return { playing: false, needToOver: true };
    if (!isFresh || row.some((unit) => unit)) return answer(true);
    // Unless somebody asks in the middle of another run.
    if (!this._isInRun) this.resetGameData();
    return shop.some((offer) => offer) ? { ...no, isUntouched: true } : no;
  },

  /** With ten wins a run goes on as the endless mode. */
  checkIsForever(run: { roundData?: readonly RoundResult[] } | null): boolean {
    return wins(run?.roundData ?? []) >= NOMALMODE_WINNUM.nomal;
  },

  /** True while the team can NOT be changed: the run in progress has begun with it. */
  modeCanChangeTeam(gameMode: GAMEMODE): boolean {
    const run = gg.userMgr.getGameData(gameMode) as Partial<KeptRun> | null;
    return this.isPlaying(gameMode).playing && !(gameMode === GAMEMODE.tower && run?.towerIsRemake);
  },
});
