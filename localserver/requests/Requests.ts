import type { EVideoScene } from '#src/enums/run';
import type { LoginReply, LoginRequest, OpenIdReply, ServerReply, SessionKeyReply } from '#src/network/messages/http';
import type { Exchange, GameRequests } from '#src/network/messages/requests/index';
import type { Counts } from '#src/player/record/ServerRecord';
import type { ServerEntry } from '#src/start/servers/serverList';
import type { DwActivityConfig, RobotRow, ServerTables } from '#src/tables/server/index';
import type { Call } from './Call';

/** What a good reply holds beside its `error`. */
type Told<R extends ServerReply> = Omit<R, keyof ServerReply>;

interface Spending {
  spendNum: number;
}

interface StaminaBought {
  userPhysicalStrength: number;
  physicalStrengthLastRecoveryTime: number;
}

/** What the platform layer and the start of the game ask; the lobby and the modes have a catalogue of their own. */
interface StartRequests {
  'userInfo/login': Exchange<LoginRequest, Told<LoginReply>>;
  'userInfo/getSessionKey': Exchange<object, Told<SessionKeyReply>>;
  'userInfo/modifyV1': Exchange<LoginRequest>;
  'userInfo/getOpenIdV1': Exchange<object, Told<OpenIdReply>>;
  'userInfo/getUserAccountV1': Exchange<object, Told<OpenIdReply>>;
  'userInfo/getServerConfig': Exchange<object, { serverNameConfig: ServerEntry[] }>;
  'idCard/checkUserIdCardV1': Exchange<{ name: string; idCard: string }, { canPlayGame: boolean }>;

  'config/getAllConfigV1': Exchange<object, ServerTables>;
  'config/getRobotConfigV1': Exchange<object, { robotConfig: readonly RobotRow[] }>;
  'activityOfUpStar/getConfigV1': Exchange<object, DwActivityConfig>;
  'rune/getConfigV1': Exchange<object, { runeConfig: object[]; runeSkillValueConfig: object[] }>;
  'rune/getV1': Exchange<object, { userRunes: Record<string, Record<string, object[]>> }>;

  'itemSpend/spendGoldCoinV1': Exchange<Spending>;
  /** An item is named by its `EAwardType`. */
  'itemSpend/spendItemV1': Exchange<Spending & { itemId: number }>;
  'physicalStrength/spendPhysicalStrengthV1': Exchange<Spending>;
  'physicalStrength/adBuyPhysicalStrengthV1': Exchange<object, StaminaBought>;
  'physicalStrength/diamondsBuyPhysicalStrengthV1': Exchange<object, StaminaBought>;

  'video/addUserVideoNumV1': Exchange<{ id: EVideoScene }, { videoNumMap: Counts }>;
}

type AllRequests = StartRequests & GameRequests;

/**
 * The requests that this server answers, by path. They answer at once: nothing else may run meanwhile.
 * A body comes from outside: what is counted with is checked first.
 */
export type Requests = {
  [P in keyof AllRequests]?: (call: Call, body: AllRequests[P]['body']) => AllRequests[P]['reply'];
};
