// The settings of this installation. Further ones, for developers too, are listed in src/core/settings.ts.
globalThis.Config = {
  // Texts and pictures of the loading screen
  language_load: '正在加载',
  language_netErro: '网络不稳定，已为您重新加载',
  language_loadInfo:
    "<nobr>首次加载时间较长请耐心等待......卡住？<u><a href='event:typetext'><font color='#00ff00'>点此刷新</font></a></u></nobr>",
  gameName: 'Quorvale',
  loadingBack: 'back.jpg',
  loadingVersion: 'back2.png',
  serverBack: 'server.jpg',

  // Addresses; folders end with "/". With isWss the secure ones are used, for the game server too.
  isWss: true,
  resourceUrl: 'resource/resource/',
  apiHttpUrl: 'http://localhost/api/',
  apiHttpsUrl: 'https://localhost/api/',
  // The configuration data is data.txt as it is, not packed into data.zip.
  unUseCompress: true,

  // The publishing channel, and whether the login goes through it
  platform: 'pelask',
  sdkLogin: true,
  // 0: a page in a browser, 1: an Android package, 2: an Apple package
  packageType: 1,
  payType: 1,
  checkNewVersion: true,

  isRelease: true,
  traceDebug: true,
  showFPS: false,
  noBattleLog: false,
  showConsole: false,
};
