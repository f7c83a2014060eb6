/*
 * Checks the channel adapters from the outside: a test opens a channel with `openChannel`, calls
 * the platform manager or plays the host app, and compares the texts collected in `sent` with the
 * expected ones. The table `cases` takes channels through start-up, login, payment, reports and
 * exit; the later tests cover malformed messages, account names, logout, missing products and
 * overseas events. Objects are compared as JSON text, so the order of the keys in the expected
 * values matters.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { ChargeInfo } from '../charge/purchase/ChargeInfo';
import { bridge } from '../engine';
import {
  type Answers,
  call,
  host,
  login,
  mockLibrary,
  mockLibraryClass,
  openChannel,
  purchase,
  role,
  sent,
} from './fixture';
import { ExportConst } from './PlatformConst';

// Removes the spies on `HttpManager` and `FloatMsg` and the stubbed globals such as `wx`, which
// would otherwise stay for the next channel. Plain assignments such as `bridge.call` are not
// undone here; `openChannel` makes them anew.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * What `f_getExportBaseInfo` yields for the fixture's role after the login as 42. Numbers are
 * texts here, and `role_mtime` is empty because `textOf` turns a server time of 0 into ''.
 */
const base = {
  deviceBrand: '',
  systemModel: '',
  systemVersion: '',
  uid: '42',
  server_id: '10001',
  server_name: 'S1',
  role_mtime: '',
  partyName: 'G',
  role_id: '100010000005',
  username: 'A&B',
  role_level: '16',
  balance: '30',
  role_ctime: '1000',
  vip: '3',
};
/**
 * What `f_useData` yields for the same role. Unlike in `base`, `role_id` and `level` are numbers.
 */
const user = { server_id: '10001', server_name: 'S1', role_id: 100010000005, role_name: 'A&B', level: 16 };
const { role_id, role_name, level, server_id, server_name } = user;
const apple = { role_name, role_grade: level, server_id, extrainfo: 'o1' };
const event = (type: string) => call('exportEvent', { ...base, type });
const hostExports = ['exportServerSelected', 'exportCreate', 'exportLevel'].map((name) => call(name, base));
/**
 * The overseas apps send two events on top of the three reports; `event_lv16` contains the
 * fixture's role level of 16.
 */
const overseas = [
  ...hostExports,
  event('event_lv16'),
  call('exportEvent', { ...base, needOnce: 1, type: 'event_sent' }),
];
/**
 * The price is expected times 100: `purchase.money` is 6, so `money` is 600.
 */
const order = { cp_order_id: 'o1', money: 600, coin_unit: 'sdkIV1', ratio: 10, ...user };
/**
 * The reports differ in `type` alone. Level and VIP level are numbers here, not texts as in
 * `base`.
 */
const korveshReport = (type: string) =>
  call('uploadRoleInfo', {
    type,
    role_id,
    role_name,
    role_level: 16,
    server_id,
    server_name,
    balance: '',
    vip: 3,
    party_name: 'G',
    create_time: '',
    level_time: '',
  });
const miniGameRole = { role_id: '100010000005', role_name, role_level: '16', server_id, server_name };
const miniOrder = call('pay', { money: 600, product_name: '60', order_id: 'o1', ...miniGameRole });
/**
 * The form body that follows a paid mini-game order. The name `A&B` must arrive as `A%26B`, or its
 * ampersand would end the field. `money` is 6 here, but 600 in `miniOrder`.
 */
const result =
  'order_id=o1&result=success&packageId=&channelUserId=&role_id=100010000005&role_name=A%26B&server_id=10001&type=2&money=6&chargeId=3&gold=60';

interface Case {
  /** Responses of the channel, by operation. */
  answers: Answers;
  /** Expected values of `$_channel` and `$_pfUid` after the login. The expected account name is always 42. */
  account: readonly [channel: string, pfUid: string];
  /** Expected calls for a login, a purchase, the reports and leaving the game. */
  login: string[];
  pay: string[];
  exports: string[];
  exit: string[];
}

/** Common properties of the channels with a host app. */
const app = (userKey: string): Pick<Case, 'answers' | 'account' | 'login' | 'exit'> => ({
  answers: { login: ['onLoginSuccess', { [userKey]: 42, packageId: 'p1' }], exitPre: ['exitCb'] },
  account: ['p1', ''],
  login: ['login morvi_login', '$_SDK_LOGIN_SUCCEED'],
  exit: ['exitPre ', 'exitCB', 'exit '],
});
const share = (title: string, desc: string) => call('shareConfig', { title, desc, icon: '', shareCustomParam: {} });
/** Common properties of the channels in a web page. */
const page = { exit: ['exitCB', 'changeServer'], account: ['p1', ''] } as const;
/**
 * `pay: null` still counts as an answer, because `mockLibrary` checks with `in`; a callback given
 * to `pay` runs with null. The numeric `channelUserId` 7 must become the text '7' in `$_pfUid`.
 */
const belmaro: Case = {
  ...page,
  answers: { getUser: { userId: 42, packageId: 'p1', channelUserId: 7 }, getURLVar: { focus: 1 }, pay: null },
  account: ['p1', '7'],
  login: ['getURLVar', 'getUser', '$_SDK_LOGIN_SUCCEED', share('sdkIV7', 'sdkIV8')],
  pay: [call('pay', order)],
  exports: [
    call('roleCreated', user),
    call('serverLoginStat', { serverid: 10001, newuser: 1 }),
    call('roleLevelUp', user),
    call('serverLoginStat', { serverid: 10001, newuser: 0 }),
    call('enterGame', user),
  ],
  exit: [...page.exit],
};
/**
 * The answer to `pay` leads to a second call, the post of the result under `apiHttpUrl`. The
 * `openid` ends up in `$_pfUid`, while `$_channel` stays empty.
 */
const miniGame: Case = {
  answers: { login: { userid: 42, openid: 'o9', sign: 'S3CRET' }, pay: 'ok' },
  account: ['', 'o9'],
  login: ['login', '$_SDK_LOGIN_SUCCEED'],
  pay: [miniOrder, call('post', 'http://api/wxgame/pay_order_result.php', result)],
  exports: [call('uploadInfo', miniGameRole)],
  exit: ['exitCB', 'exitMiniProgram {}'],
};

/**
 * The keys are the channel names given to `openChannel`. A report that an adapter leaves empty, as
 * `SdkBase` does, adds no line to `exports`.
 */
const cases: Record<string, Case> = {
  def: {
    ...page,
    account: ['', ''],
    answers: {},
    login: ['$_SDK_LOGIN_SUCCEED'],
    pay: ['doPay {"money":6}'],
    exports: [],
    exit: [...page.exit],
  },
  pelaskS2: { ...app('uid'), pay: ['doPay {"money":6}'], exports: hostExports },
  tavrin: { ...app('uid'), pay: ['doPay {"money":6}'], exports: hostExports },
  ios3: { ...app('userId'), pay: [call('gameIAPService', { product_id: 'p6', ...apple })], exports: hostExports },
  haiwai: {
    ...app('uid'),
    pay: [
      call('doPay', {
        order: 'o1',
        haiwaiMoney: 0.99,
        haiwaiId: 'p6',
        tName: 'Diamonds',
        tDes: '',
        roleInfo: JSON.stringify(base),
      }),
    ],
    exports: overseas,
  },
  haiwaiIos: {
    ...app('userid'),
    pay: [call('gameIAPService', { product_id: 'p6', product_money: '0.99', product_name: 'Diamonds', ...apple })],
    exports: overseas,
  },
  korvesh: {
    answers: { getUser: { userid: 42, packageId: 'p1' } },
    account: ['p1', ''],
    login: ['getUser', '$_SDK_LOGIN_SUCCEED'],
    pay: [
      call('showPay', {
        money: 6,
        extra_info: 'o1',
        role_name,
        role_level: '16',
        server_id,
        server_name,
        product_desc: '',
        product_id: 6,
      }),
    ],
    exports: ['serverSelected', 'roleCreated', 'roleLevelUp'].map(korveshReport),
    exit: [...page.exit],
  },
  tavrinH5: {
    answers: { getUser: { userId: 42, packageId: 'p1' } },
    account: ['p1', ''],
    login: ['getUser', '$_SDK_LOGIN_SUCCEED'],
    pay: [call('pay', order)],
    exports: [
      call('serverSelected', { server_id, server_name }),
      call('roleCreated', { server_id, server_name, role_id, role_name }),
      call('roleLevelUp', user),
    ],
    exit: [...page.exit],
  },
  belmaroH5: belmaro,
  ostraleH5: belmaro,
  varnexH5: {
    ...belmaro,
    login: ['getURLVar', 'getUser', '$_SDK_LOGIN_SUCCEED', share('sdkIV10', 'sdkIV11')],
    exports: [
      call('post', 'https://stats/gc/game/player/create', [
        ['openId', '7'],
        ['time', 1000],
        ['gameId', 'qvlrt'],
        ['serverId', 10001],
        ['playerName', 'A&B'],
        // The MD5 of gameId=qvlrtopenId=7playerName=A&Bsecret=0123456789abcdef0123456789abcdefserverId=10001time=1000
        ['sign', 'c343a696dd9d6f7b6bb965f4391cb898'],
      ]),
      call('roleLevelUp', user),
      call('enterGame', user),
    ],
  },
  wxgame: miniGame,
  qqgame: { ...miniGame, pay: [miniOrder, call('post', 'http://api/qqgame/pay_order_result.php', result)] },
};

const noUpdates = { onUpdateReady() {}, onUpdateFailed() {} };

// Each channel becomes a test of its own. The rest pattern collects the expected calls in
// `expected`.
it.each(Object.entries(cases))(
  'the adapter of the channel %s calls the right functions for login, payment, reports and exit',
  (channel, { answers, account, ...expected }) => {
    const settings = {
      channelScript: 'https://channel/sdk.js',
      channelSecret: '0123456789abcdef0123456789abcdef',
      channelReports: 'https://stats',
    };
    // Must run before the wrapper around `bridge.call` is installed below, because it assigns a
    // `bridge.call` of its own.
    const platform = openChannel(channel, settings);
    const library = mockLibrary(answers);
    const Library = mockLibraryClass(answers);
    const scripts: string[] = [];
    // Calls `onload` at once, so a channel script counts as loaded before `f_init` returns.
    const append = (script: { src: string; onload(): void }) => {
      scripts.push(script.src);
      script.onload();
    };
    // Answers immediately that there is no update, upon which `WXGameSDK` calls `ready`.
    const updates = { ...noUpdates, onCheckForUpdate: (done: (found: object) => void) => done({ hasUpdate: false }) };
    const mini = {
      onShow() {},
      onHide() {},
      showShareMenu() {},
      onShareAppMessage() {},
      getUpdateManager: () => updates,
      getLaunchOptionsSync: () => ({}),
      exitMiniProgram: (library as Record<string, unknown>).exitMiniProgram,
    };
    const globals = { OrvaLib: Library, JSLIB: Library, document: { createElement: () => ({}), head: { append } } };
    const kits = { wx: mini, qq: mini, wxTvSdk: library, qqTvSdk: library, wxTvSdkLogin: {}, qqTvSdkLogin: {} };
    // The globals must be set before the adapter is constructed: `WXGameSDK` reads `wx`, `wxTvSdk`
    // and `wxTvSdkLogin` in its constructor, and an undefined name would throw.
    for (const [name, value] of Object.entries({ ...globals, ...kits })) vi.stubGlobal(name, value);
    const recordCall = bridge.call;
    // Records the call and then answers it as the host app would, before returning. For `login` in
    // the channel `ios3`, `onLoginSuccess` receives `{"userId":42,"packageId":"p1"}`. Without an
    // entry in `answers`, no callback runs.
    bridge.call = (name, text) => {
      recordCall(name, text);
      const [callback, answer] = (answers[name] as [string, object?]) ?? [];
      if (callback) host(callback, JSON.stringify(answer));
    };

    const ready = vi.fn();
    platform.f_init(ready);
    // Nothing needs to be awaited, because the mocks run their callbacks synchronously.
    expect(ready).toHaveBeenCalledOnce();
    // Channels with `H5` in their name, and `korvesh`, must load exactly one script; the others
    // none. `v` is the `version` that the fixture sets.
    expect(scripts).toEqual(/H5|korvesh/.test(channel) ? ['https://channel/sdk.js?v=2021&loadCount=0'] : []);
    // Drops the calls of the start-up. Setting the length keeps the array object that the
    // fixture's mocks write to.
    sent.length = 0;

    // Without a channel, the account comes from the page URL, which has no query here, so the test
    // sets it. This must follow `f_init`, which overwrites the name.
    if (channel === 'def') login().$_clientName = '42';
    platform.f_login(true);
    const { $_clientName, $_channel, $_clientPlatfrom } = login();
    // The channels answer with the number 42, but the name must be stored as text.
    expect($_clientName).toBe('42');
    expect([$_channel, platform.$_curSDK.f_getPfUid()]).toEqual(account);
    expect($_clientPlatfrom).toBe(channel);
    // `splice(0)` returns the calls and empties `sent`, so the next step is compared on its own.
    expect(sent.splice(0)).toEqual(expected.login);

    platform.pay(purchase);
    expect(sent.splice(0)).toEqual(expected.pay);

    platform.f_exportServerSelected();
    platform.f_exportCreate();
    platform.f_exportLevel();
    platform.f_exporOther(ExportConst.$_firstLogin);
    platform.f_enterGame();
    expect(sent.splice(0)).toEqual(expected.exports);

    // The expected `changeServer` of the web channels comes from `SdkBase.f_exit`, which returns
    // to the login screen if the page is still open after `close`.
    platform.f_exitPre();
    platform.f_exit();
    expect(sent).toEqual(expected.exit);
  },
);

it('ignores malformed messages of the host app', () => {
  const platform = openChannel('pelask');
  platform.f_init(() => {});
  // Broken JSON, null, a bare number, an answer without an account and an account that is an
  // object: none of them may change the login data or raise an event.
  for (const answer of ['{"uid":', 'null', '5', '{"packageId":"p1"}', '{"uid":{}}']) host('onLoginSuccess', answer);
  host('onGetSystemMsg', '[');
  expect(login()).toMatchObject({ $_clientName: '', $_deviceBrand: '' });
  expect(sent.splice(0)).toEqual(['getSystemMsg getSystemMsg2']);
  // The number 7 must be stored as text, and the missing version as ''.
  host('onGetSystemMsg', '{"deviceBrand":"B","systemModel":7}');
  expect(login()).toMatchObject({ $_deviceBrand: 'B', $_systemModel: '7', $_systemVersion: '' });

  // A failed payment clears the purchase, while a failed login raises the same event as a logout.
  for (const name of ['payErro', 'onLoginFailed', 'onLogout']) host(name, 'why');
  expect(sent.splice(0)).toEqual(['clearPay', '$_SDK_LOGIN_OUT', '$_SDK_LOGIN_OUT']);
  const paste = vi.fn();
  platform.sdk.f_getPaste(paste);
  // The callback serves a single answer, so the second text must not reach it.
  for (const text of ['a', 'b']) host('pasteCb', text);
  expect(paste).toHaveBeenCalledExactlyOnceWith('a');
});

it('the overseas iOS app maps accounts to the names in the settings', () => {
  const platform = openChannel('haiwaiIos', { acc: { 77: 'a77' } });
  platform.f_init(() => {});
  // 77 has an entry in the settings; 78 has none and stays as it is. Plain objects inherit
  // `constructor`, so a lookup that does not check for own keys would yield a function instead of
  // the name.
  const names = ['77', '78', 'constructor'].map((userid) => {
    host('onLoginSuccess', JSON.stringify({ userid }));
    return login().$_clientName;
  });
  expect(names).toEqual(['a77', '78', 'constructor']);
});

it('the overseas iOS app reports a logout with the callback onLoginout instead of onLogout', () => {
  openChannel('haiwaiIos').f_init(() => {});
  sent.length = 0;
  host('onLogout');
  expect(sent).toEqual([]);
  host('onLoginout');
  expect(sent).toEqual(['$_SDK_LOGIN_OUT']);
});

it('does not start a purchase if the app store has no product for it', () => {
  // The fixture's store has a product for an amount of 6 only, so the lookup with 7 finds none.
  const purchaseWithoutProduct = Object.assign(new ChargeInfo(), { money: 7 });
  for (const channel of ['ios', 'haiwai', 'haiwaiIos']) openChannel(channel).pay(purchaseWithoutProduct);
  expect(sent).toEqual([]);
});

// The fifth column is the name on iOS where it differs from Android: spaces and hyphens appear
// there as underscores. Level 44 is reported as `event_lv44`, level 17 not at all.
it.each<[event: keyof typeof ExportConst, text: string, level: number, android: string | null, apple?: string]>([
  ['$_Guide_complete', '', 1, 'fb_mobile_TUTORIAL COMPLETION', 'fb_mobile_TUTORIAL_COMPLETION'],
  ['$_CHECK_POINT_ONE_complete', '2-1', 1, 'event_ka_2-1', 'event_ka_2_1'],
  ['$_CHECK_POINT_ONE_complete', '5-1', 1, null],
  ['$_XJHL', '', 1, 'fb_mobile_initial_checkout'],
  ['$_levelUp', '', 44, 'event_lv44'],
  ['$_levelUp', '', 17, null],
])(
  'the overseas apps report the event %s %s at level %i as %s, or not at all if that is null',
  (event, text, level, android, apple = android ?? undefined) => {
    for (const [channel, name] of Object.entries({ haiwai: android, haiwaiIos: apple })) {
      const platform = openChannel(channel);
      // Must follow `openChannel`, which creates a new role with level 16.
      Object.assign(role(), { $_level: level });
      platform.f_exporOther(ExportConst[event], text);
      // Cuts off the name of the call to parse the JSON behind it, and compares just the `type`.
      expect(sent.map((line) => JSON.parse(line.slice('exportEvent '.length)).type)).toEqual(name ? [name] : []);
    }
  },
);
