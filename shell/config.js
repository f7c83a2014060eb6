// Settings of this installation. src/core/settings.ts lists all settings, including those for developers.
globalThis.Config = {
  // Name and texts on the loading screen. language_loadInfo appears when loading has failed or takes long.
  language_load: '正在加载',
  language_netErro: '网络不稳定，已为您重新加载',
  language_loadInfo:
    "<nobr>首次加载时间较长请耐心等待......卡住？<u><a href='event:typetext'><font color='#00ff00'>点此刷新</font></a></u></nobr>",
  gameName: 'Quorvale',
  // Not used by this client.
  loadingBack: 'back.jpg',
  loadingVersion: 'back2.png',
  serverBack: 'server.jpg',

  // URLs. Those of folders end with "/". If isWss is true, the secure URLs are used, also for the game server.
  isWss: true,
  resourceUrl: 'resource/resource/',
  apiHttpUrl: 'http://localhost/api/',
  apiHttpsUrl: 'https://localhost/api/',
  // If true, the configuration data are loaded from data.txt instead of data.zip.
  unUseCompress: true,

  // Publishing channel, and whether the player logs in through it.
  platform: 'pelask',
  sdkLogin: true,
  // 0: web page, 1: Android app, 2: iOS app.
  packageType: 1,
  payType: 1,
  checkNewVersion: true,

  isRelease: true,
  // What is written to the browser's console. Set `traceError: true` to see failed downloads, too.
  traceDebug: true,
  showFPS: false,
  // Not used by this client.
  noBattleLog: false,
  showConsole: false,
};
