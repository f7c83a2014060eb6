import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import { LoaderType_T, PathInfo_T } from '../../framework/res/PathInfo_T';

/**
 * Folders of single images in `res4/`. `PathManager` has a method for each of them: `f_getIconPath(7)` returns the path
 * of `res4/icon/7.png`.
 */
const pictures = {
  // Icons and portraits
  f_getIconPath: 'icon',
  f_getSkillIconPath: 'skillicon',
  f_getHeadPath: 'head',
  f_getCardHeadPath: 'cardhead',
  f_getBigCardPath: 'bigcard',
  f_getBigCard2Path: 'bigcard2',
  /**
   * Portraits of a hero and his partner on the banner of their combination skill. The file names are ids of
   * `CardModelCVO`.
   */
  f_getComposeHead: 'composehead',
  /** Names of combination skills on this banner, as images. */
  f_getComposeName: 'composename',

  // Features
  f_getAimTask: 'aimtask',
  f_getArenaPath: 'arena',
  f_getArenaEnterpath: 'arenaenter',
  f_getBabyBossPath: 'babyboss',
  f_getBravePath: 'brave',
  f_getCampDun: 'campdun',
  f_getCommPath: 'common',
  f_getCreateRolePath: 'createrole',
  f_getCrossPvp: 'kfyvy',
  f_getCzscPath: 'czsc',
  f_getDailyActPath: 'dailyact',
  f_getDailyCharge: 'dailycharge',
  f_getDhscpath: 'dhsc',
  f_getDrawsPath: 'draws',
  f_getDress: 'dress',
  f_getDrevikgouwuchePath: 'gouwuche',
  f_getDuoxuanLibaopath: 'dxlb',
  f_getDxPath: 'dxzm',
  f_getDzlbpath: 'dzlb',
  f_getEqmPath: 'eqm',
  f_getFaipaipath: 'fanpai',
  f_getFftsPath: 'ffts',
  f_getFfywPath: 'fyyw',
  f_getFubenEnterpath: 'fubenenter',
  f_getFxylPath: 'fxyl',
  f_getGSciencePath: 'gscience',
  f_getGSkillPath: 'gskill',
  f_getGTradePath: 'gtrade',
  f_getGbossPath: 'gboss',
  f_getGhqdPath: 'ghqd',
  f_getGuildBattlePath: 'guildbattle',
  f_getHeroBookPath: 'herobook',
  f_getHeroHouse: 'herohouse',
  f_getHeroPath: 'hero',
  f_getHeroSanta: 'herosanta',
  f_getHiawai: 'haiwai',
  f_getHuishouPath: 'huishou',
  f_getJingLingPath: 'jingling',
  f_getJtwkPath: 'jtwk',
  f_getJyzhPath: 'jyzh',
  f_getKf1v1Zs: 'kfyvyzs',
  f_getKszdPath: 'kszd',
  f_getLchlPath: 'lchl',
  f_getLostTreasure: 'losttreasure',
  f_getLuckyTablePath: 'luckytable',
  f_getMagicClass: 'magicclass',
  f_getMailPath: 'mail',
  f_getMaoXian: 'maoxian',
  f_getMolongPath: 'mlk',
  f_getNShilianPath: 'nshilian',
  f_getPetDressPath: 'petdress',
  f_getPointPath: 'gpoint',
  f_getQianggouPath: 'qianggou',
  f_getQuanminzhaomupath: 'quanminzhaomu',
  f_getQxdlPath: 'qxdl',
  f_getRankPath: 'rank',
  f_getSevenDaysTarPath: 'sevendaystar',
  f_getSevenLoginPath: 'sevenlogin',
  f_getSharePath: 'share',
  f_getShenmiShoppath: 'shenmishop',
  f_getShopPath: 'shop',
  f_getSjjlPath: 'sjjl',
  f_getSpiritTreasure: 'sptrea',
  f_getStarPlatePath: 'starplate',
  f_getSxmjPath: 'sxmj',
  f_getSxylpath: 'sxyl',
  f_getSzsdpath: 'szsd',
  f_getTopTeamPath: 'topteam',
  f_getTowerFunpath: 'towerfun',
  f_getTowerPath: 'tower',
  f_getTuijianTeam: 'tuijianteam',
  f_getTuisongTip: 'tuisongtip',
  f_getVivoPath: 'vivo',
  f_getWarCollege: 'warcollege',
  f_getXflbpath: 'xflb',
  f_getXinshou: 'xinshou',
  f_getXjhlPath: 'xjhl',
  f_getXuyanyaoPath: 'xuanyao',
  f_getYongzhePath: 'yongzhe',
  f_getZhaomuPath: 'zhaomu',
  f_getZhoukapath: 'zhouka',
  f_getZxjlPath: 'zxjl',
  f_getxyndpath: 'xynd',
  f_senwen: 'shenwen',
} as const;

/**
 * Returns the paths of all resources, for example `f_getIconPath(7)`. They are relative to the resource root:
 *
 *   default.res.json           the resource table: the file that contains each image
 *   data.txt                   the configuration data with the language table; data.zip if compressed
 *   compress/sheet/NAME.json   texture sheets, each with its NAME.png; the resource table calls them "sheet/NAME.json"
 *   effect/NAME.json           frame animations, each with its NAME.png
 *   figure/NAME_ske.dbbin      skeletons of figures, each with its NAME_tex.json and NAME_tex.png
 *   skill/NAME_ske.dbbin       skeletons of battle effects, with the same files; names must differ from those of figures
 *   sound/NAME.mp3             music, voices and sound effects
 *   res4/FOLDER/NAME.png       single images, in the folders of `pictures` and in `battle/`
 *   res4/scene/FILE            the layers of the scenes
 *   res4/login/                images shown before the game: server.jpg, server2.png, game.jpg, main_bottomBack2.png
 *
 * A program that creates these files can get plain paths: `new PathManager((key) => key).f_getIconPath(7)`.
 */
export class PathManager<P = PathInfo_T> {
  constructor(
    private readonly path = PathInfo_T.f_getPath as (key: string, type: LoaderType_T, rooted?: boolean) => P,
  ) {}

  f_getSkinName(_group: string, skin: string): string {
    return skin;
  }

  /** A suffix bypasses the cache. `packed` selects the compressed file. */
  f_getCVOPath(suffix: string | number = '', packed = false): P {
    return this.withSuffix(packed ? 'data.zip' : 'data.txt', LoaderType_T.$_BIN, suffix);
  }
  f_getResTablePath(suffix: string | number = ''): P {
    return this.withSuffix('default.res.json', LoaderType_T.$_TEXT, suffix);
  }
  private withSuffix(file: string, type: LoaderType_T, suffix: string | number): P {
    if (suffix === '') return this.path(file, type);
    // Resolve the plain name first, because the file may have a hashed name.
    return this.path(`${Manager_T.$_loader.f_rootToURL(file)}?t=${suffix}`, type, false);
  }

  /** Returns the path of the file that contains an image. */
  f_getTexturePath(picture: string): P {
    const { $_key, $_loaderType } = Model_T.$_resConfig.pathOf(picture);
    return this.path($_key, $_loaderType);
  }
  f_getBigTexturePath(sheet: string): P {
    return this.path(`compress/sheet/${sheet}.json`, LoaderType_T.$_TEXTURE);
  }

  f_getEffectPath(name: string): P {
    return this.path(`effect/${name}.json`, LoaderType_T.$_ANI);
  }
  f_getClothesPath(name: string): P {
    return this.path(`figure/${name}_ske.dbbin`, LoaderType_T.$_DRAGON);
  }
  f_getBattleSkillPath(name: string): P {
    return this.path(`skill/${name}_ske.dbbin`, LoaderType_T.$_DRAGON);
  }

  f_getSoundPath(name: string | number): P {
    return this.path(this.f_getSoundPathKey(name), LoaderType_T.$_BIN);
  }
  f_getSoundPathKey(name: string | number): string {
    return `sound/${name}.mp3`;
  }

  // Images whose file names must be passed with their ending

  f_getSceneRes(file: string): P {
    return this.picture(`scene/${file}`);
  }
  f_getBattlePath(file: string): P {
    return this.picture(`battle/${file}`);
  }
  f_getHeroBook(file: string): P {
    return this.picture(`${pictures.f_getHeroBookPath}/${file}`);
  }

  // Images shown before the player enters the game

  f_getSelectServerBg(): P {
    return this.picture('login/server.jpg');
  }
  f_getSelectServerBg2(): P {
    return this.picture('login/server2.png');
  }
  f_getGameBg(): P {
    return this.picture('login/game.jpg');
  }

  private picture(file: string): P {
    return this.path(`res4/${file}`, LoaderType_T.$_IMAGE);
  }

  static {
    for (const [name, folder] of Object.entries(pictures)) {
      Object.defineProperty(PathManager.prototype, name, {
        value(this: PathManager<unknown>, file: string | number, type = 'png') {
          return this.picture(`${folder}/${file}.${type}`);
        },
      });
    }
  }
}

export type Pictures<P> = Readonly<Record<keyof typeof pictures, (name: string | number, type?: string) => P>>;
export interface PathManager<P = PathInfo_T> extends Pictures<P> {}
