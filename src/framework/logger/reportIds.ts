/** Ids whose names end in their number, counted from `base`. */
function series<const P extends string, const N extends number>(
  prefix: P,
  numbers: readonly N[],
  base = 0,
): Record<`${P}${N}`, number> {
  return Object.fromEntries(numbers.map((n) => [prefix + n, base + n])) as Record<`${P}${N}`, number>;
}

const start = {
  LoadStep1: 1001,
  enterMainUI: 1002,
  LoadStep2: 1003,
  LoadStep3: 1004,
  LoadStep4: 1005,
  LoadStep5: 1006,
  LoadStep6: 1007,
  LoadStep7: 1008,
  LoginGameServer: 1009,
  LoginGameServerErr: 1010,
  EnterAdventure: 1011,
  getVersion: 1012,
  getVersionErr: 1013,
  getBigDataVersion: 1014,
  getBigDataVersionErr: 1015,
  AssetLoaderError: -999999,
  StartFight1: 1901,
  StartFight2: 1902,
  StartFight3: 1903,
};

const teachingVideos = {
  baleShow: 2501,
  baleClick: 2502,
  baleOver: 2503,
  pitayaShow: 2511,
  pitayaClick: 2512,
  pitayaOver: 2513,
  pearShow: 2521,
  pearClick: 2522,
  pearOver: 2523,
};

const panels = {
  start_open_panel: 3000,
  end_open_panel: 3001,
};

const rankedRoom = {
  PvpClickMath: 4200,
  PvpMathOK: 4201,
  PvpRoud1OK: 4202,
  PvpRoud2OK: 4203,
  PvpRoud3OK: 4204,
  PvpGameOver: 4205,
  PvpLiveGame: 4206,
  ReportPvpResult: 25510,
  ReportPvpReusltError: 25511,
  ReportPvpReusltTimeOut: 25512,
};

const videos = {
  VideoShow: 90001,
  VideoFail: 90002,
  VideoClose: 90003,
  VideoSkip: 90004,
};

/** Lobby buttons, first purchases and the first fights, each sent with the game version. */
const earlyPlayers = {
  ver2_0_10Port1: 10101,
  ver2_0_20Port1: 10201,
  ver2_0_30Port1: 10301,
  ver2_0_30Port2: 10302,
  ver2_9_0Port01: 19001,
  ver2_9_1Port01: 19101,
  ver2_9_1Port02: 19102,
  ver2_9_2Port01: 19301,
  ver2_9_2Port02: 19302,
  ver2_9_2Port03: 19303,
  ver2_9_6Port01: 19601,
  ver2_9_6Port02: 19602,
  ver2_9_6Port03: 19603,
  ver2_9_6Port04: 19604,
  ver2_9_6Port05: 19605,
  ver2_9_6Port06: 19606,
  ver2_9_7Port01: 19701,
  ver2_9_7Port02: 19702,
  ver2_9_7Port03: 19703,
  ver2_9_7Port04: 19704,
  ver2_9_7Port05: 19705,
  ver2_9_7Port06: 19706,
  ver2_9_7Port07: 19707,
  ver2_9_7Port08: 19708,
  ver2_9_8Port01: 19801,
  ver2_9_8Port02: 19802,
  ver2_9_8Port03: 19803,
  ver2_9_8Port04: 19804,
  ver2_9_8Port05: 19805,
  ver2_9_8Port06: 19806,
  ver2_9_8Port07: 19807,
  ver2_9_8Port08: 19808,
  ver2_9_8Port09: 19809,
  ver2_9_8Port10: 19810,
  ver2_9_8Port11: 19811,
  ver2_9_8Port12: 19812,
  ver2_9_8Port13: 19813,
  ver2_9_8Port14: 19814,
  ver2_9_8Port15: 19815,
  ver2_9_8Port16: 19816,
  ver2_9_8Port17: 19817,
  ver2_9_8Port18: 19818,
  ver2_9_8Port19: 19819,
  ver2_9_8Port20: 19820,
  ver2_9_8Port21: 19821,
  ver2_9_90Port0: 19900,
  ver2_9_90Port1: 19901,
  ver2_9_90Port2: 19902,
  ver2_9_90Port3: 19903,
  ver2_9_90Port4: 19904,
  ver2_9_90Port5: 19905,
  ver2_9_90Port6: 19906,
};

/** Nothing sends these yet. 4001 and 4002 are sent by the draw panel. */
const challenge = {
  Challenge_RoundOver: 4001,
  Challenge_ROundWin: 4002,
  Challenge_LV6GetPlantVideo: 4133,
  Challenge_EnterMaoXian: 4134,
  Challenge_EnterLvChoose: 60001,
  Challenge_BeginChallengeLv: 60002,
  Challenge_EndBeiZhan: 60003,
  Challenge_RoundOver_New: 60004,
  Challenge_GameOver: 60005,
  Challenge_LookBossDetal: 60006,
  Challenge_VideoGetShopPlant: 60007,
  Challenge_VideoGetShopFood: 60008,
  Challenge_VideoShopRefresh: 60009,
  Challenge_VideoSaveYG: 60010,
  Challenge_VideoRelife: 60011,
  Challenge_VideoGetLife: 60012,
};

/** What the game reports to analytics, by number. */
export const reportIds = {
  ...start,
  ...teachingVideos,
  ...panels,
  ...rankedRoom,
  ...videos,
  ...earlyPlayers,
  ...challenge,
  experienceHlgVideoClick: 622,
  experienceHlgVideoSuccess: 623,
  ...series('TrophyReport', [1, 2, 3, 4, 5, 6, 7, 8], 23000),
  // Feature panels
  ...series(
    'P',
    [
      2001, 2002, 2003, 2004, 2005, 2006, 2007, 2008, 2009, 2101, 2102, 2103, 2104, 2105, 2106, 2107, 2111, 2112, 2113,
      2121, 2131, 2132, 2133, 2134, 2135, 2136, 2137, 2138, 2139, 2140, 2141, 2142, 2143, 2144, 2145, 2146, 2147, 2201,
      2202, 2203, 2204, 2205, 2206, 2207, 2301, 2302, 2303, 2304, 2305, 2401, 2402, 3001, 3002, 3003, 3004, 3011, 3012,
      3013, 3014, 3015, 3016, 3017, 3018, 3021, 3022, 3023, 3024, 3025, 3026, 3027, 3028, 3029, 4001, 4002, 4003, 4004,
      4005, 4006, 4007, 4101, 4102, 4103, 4104, 4105, 4106, 5001, 5002, 5003, 5004, 5005, 5006, 5007, 5008, 5009, 5010,
      5011, 5012, 5013, 5014, 6001, 6002, 6003, 6004, 7001, 7002, 7003, 7004, 7005, 7006, 7007, 7008, 7009, 7010, 7011,
      7012, 20001, 20002, 20003, 20004, 20005, 20006, 20007, 20008, 20009, 20010, 20011, 20101, 20102, 20103, 20104,
      20201, 20202, 20203, 20204, 20205, 20206, 20207, 20208, 20209, 20210, 20211, 20212, 20213, 20214, 20215, 20301,
      20302, 20303, 20304, 20305, 20306, 20307, 20308, 20309, 20310, 20311, 20312, 20313, 20314, 20315, 20316, 20317,
      20318, 20319, 20320, 20321, 20322, 20323, 20324, 20325, 20326, 20327, 20328, 20329, 20330, 20331, 20332, 20333,
      20334, 20335, 20336, 20337, 20401, 20402, 20403, 20404, 20405, 20406, 20407, 20408, 20409, 20410, 20411, 20412,
      20413, 20414, 20415, 20416, 20501, 20502, 20503, 20504, 20505, 20601, 20602, 20701, 20702, 20703, 20704, 20705,
      20706, 20707, 20801, 20802, 20803, 20804, 20805, 20806, 20901, 20902, 20903, 20904, 20905, 20906, 20907, 20908,
      20909, 22001, 22002, 22003, 22004, 22005, 22006, 22007, 22008, 22009, 22010, 24001, 24002, 24003, 24004, 24005,
      24101, 24102, 24103, 24104, 24105, 24201, 24202, 24203, 24204, 24205, 24206, 24207, 24208, 24209, 24210, 24211,
      24212, 24215, 24216, 24217,
    ],
  ),
  // Rounds won in an adventure run, from 1 to 10
  ...series('luandouWin', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], 2150),
  // The new player's way through guide and first runs
  ...series(
    'newUserReport',
    [
      1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31,
      32, 33, 34, 35, 36, 37, 38, 39, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58, 59,
      60, 61, 62, 63, 64, 65, 66, 67, 68, 69, 70, 71, 72, 73, 74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 85, 86, 87,
      88, 89, 90, 91, 92, 93, 94, 95, 96, 97, 98, 99, 100, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112,
      113, 114, 115, 116, 117, 118, 119, 120, 121, 122, 123, 124, 125, 126, 127, 128, 129, 130, 131, 132, 133, 134, 135,
      136, 137, 138, 139, 140, 141, 142, 143, 144, 145, 146, 147, 148, 149, 150, 151, 152, 153, 154, 155, 156, 157, 158,
      159, 160, 161, 162, 163, 164, 165, 166, 167, 168, 169, 170, 171, 172, 173, 174, 175, 176, 301, 401, 402, 501, 502,
      503, 504, 505, 506, 507, 508, 601, 602, 603, 604, 605, 606, 607, 608, 609, 610, 611, 612, 613, 614, 615, 616, 617,
      618, 619, 620, 621, 701, 702, 703, 711, 712, 713, 801, 802, 803, 804, 805, 806, 807, 808, 809, 810, 811, 812, 813,
      814, 815,
    ],
  ),
  // Ranked room and arena
  ...series(
    'ReportPvp',
    [
      1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 201, 202, 203, 204,
      205, 206, 207, 208, 209, 210, 211, 212, 301, 302, 303, 304, 501, 502, 503, 504, 505, 506, 507, 508, 509,
    ],
    25000,
  ),
  ...series('ReportPvp1_', [7, 8, 9, 10, 11, 12, 13, 14, 15], 32000),
};
