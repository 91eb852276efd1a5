import { expect, test } from 'vitest';
import { DAY } from '#src/framework/data/TimeUtils';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { loginOf, platformWorld } from './fixture';

test.each([
  [{ bannerfresh_305: '45', bannerfresh_201: '20', bannerfresh: '10' }, 305, false, 45],
  [{ bannerfresh_305: '45', bannerfresh_201: '20', bannerfresh: '10' }, 306, false, 20],
  [{ bannerfresh_305: '45', bannerfresh_201: '20', bannerfresh: '10' }, 1, true, 10],
  [{ bannerfresh_201: '', bannerfresh: '10' }, 305, false, 10],
  [{ bannerfresh: 'often' }, 305, false, 30],
  [{}, 305, false, 30],
])('%j on server %d, old: %s', (map, server, oldServer, expected) => {
  platformWorld({ platform: { isWeb: false, oldServer } });
  vq_common.platform.setServerId(server);
  vq_common.config._setUMSConfig(map);
  expect(vq_common.config.bannerfresh).toBe(expected);
});

test.each([
  [undefined, [6, 6, 8, 8, 6, 6]],
  ['5|5|5|5|5|5', [5, 5, 5, 5, 5, 5]],
  ['5|0||x|7', [5, 0, 8, 8, 7, 6]],
])('places of a team for EditTeams %s', (EditTeams, places) => {
  platformWorld();
  vq_common.config._setUMSConfig(EditTeams ? { EditTeams } : {});
  expect(vq_common.config.editTeams).toEqual(places);
});

test.each([
  ['2|1.0.7', '1.0.7', { open: true, test: true, local: false, stopped: false }],
  ['2|1.0.7', '1.0.8', { open: true, test: false, local: false, stopped: false }],
  ['3|1.0.7', '1.0.7', { open: true, test: false, local: true, stopped: false }],
  ['-1|1.0.7', '1.0.7', { open: false, test: false, local: false, stopped: true }],
  [undefined, '0.0.3', { open: false, test: true, local: false, stopped: false }],
])('server state %s for version %s', (IOS_Pay, version, expected) => {
  platformWorld({ platform: { version } });
  const { config } = vq_common;
  config._setUMSConfig(IOS_Pay ? { IOS_Pay } : {});
  expect({
    open: config.getUms_IOS_PayOpen(),
    test: config.getUms_ISConnectTest(),
    local: config.getUms_LocalServer(),
    stopped: config.getUms_StopServer(),
  }).toEqual(expected);
});

test.each([
  ['tester', false],
  ['player', true],
  ['', true],
])('during maintenance "%s" is kept out: %s; a tester who gets in plays without server storage', (openid, stopped) => {
  platformWorld({ platform: { version: '1.0.7' } });
  vq_common.config._setUMSConfig({ IOS_Pay: '-1|1.0.7', testid: 'other,tester,' });
  vq_common.mpsdk.loginInfo = loginOf({ openid });
  expect([vq_common.config.getUms_StopServer(), platform.isOpenServerSave]).toEqual([stopped, stopped]);
});

test('reports are filtered by id and by range, whichever bound comes first', () => {
  platformWorld();
  vq_common.config._setUMSConfig({ reportfilter: '30~20,1001' });
  const filtered = ['20', '25', '30', '1001', '19', '31', '1002'].filter((id) => vq_common.config.getReportFilter(id));
  expect(filtered).toEqual(['20', '25', '30', '1001']);
});

test('forced sharing pauses in the closed hours', () => {
  const { clock } = platformWorld();
  vq_common.config._setUMSConfig({ forceshare_closetime: '0_8,22_24,x,1_2_3' });
  const at = (hour: number) => {
    vq_common.servertime.setServertime(new Date(2026, 0, 5, hour).getTime());
    clock.advance(1);
    return vq_common.config.forceShare;
  };
  expect([0, 7, 8, 21, 22].map(at)).toEqual([false, false, true, true, false]);
});

test.each([
  [
    10,
    [
      [101, 202],
      [102, 201],
    ],
  ],
  [1, [[101, 201]]],
])('share points of an account that is %d days old', (days, points) => {
  platformWorld();
  const now = 400 * DAY;
  vq_common.servertime.setServertime(now);
  vq_common.mpsdk.loginInfo = loginOf({ openid: 'x', createTime: now - days * DAY });
  expect(points).toContainEqual(vq_common.config.getSharePoint());
});
