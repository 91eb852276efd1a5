import type { ServerEntry } from '#src/network/messages/requests/userInfo';
import { platform } from '#src/platform/records/current';
import type { Platform } from '#src/platform/records/Platform';
import { mpsdk } from '#src/platform/sdk/current';
import type { SdkAccount } from '#src/platform/sdk/Mpsdk';
import { askEarly } from '#src/platform/server/askEarly';
import { keepTrying } from '../keepTrying';
import { fetchServerList } from '../servers/serverList';

/** Asks `edition`'s address for the server on which the account already plays, if any, and for all servers. */
export async function findServer(
  { openid, unionid }: SdkAccount,
  edition: Platform,
): Promise<{ id: number | null; servers: readonly ServerEntry[] }> {
  const { gameid } = platform;
  const id = await keepTrying(
    async () => {
      const body = { channelGameId: gameid, channelOpenId: openid, unionId: unionid };
      const { primaryAccount } = await askEarly('userInfo/getUserAccountV1', body, edition);
      return primaryAccount?.serverId ?? null;
    },
    (error) => mpsdk.Report.reportEvent(1043, String(error)),
  );
  return { id, servers: await fetchServerList(gameid, edition) };
}
