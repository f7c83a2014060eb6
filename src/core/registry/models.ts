import { EventDispatcher } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { callSafely } from '../../framework/CallBackInfo_T';
import { EventFunManager } from '../../framework/EventFunManager';
import type { IHeroModel } from '../../hero/lineup/IHeroModel';
import { RoleEvent } from '../role/RoleEvent';
import type { RoleInfo } from '../role/RoleInfo';
import { FeatureSet } from './FeatureSet';
import type { KnownModels } from './known';

/**
 * The class name of each feature's model, by its name in `models`. At login, all models that do not exist yet are
 * created in this order. Lifecycle methods, such as `f_newDay`, are called in the order of creation.
 */
const classes = {
  eqm: 'EqmModel',
  f_gScience: 'GScienceModel',
  f_hero: 'HeroModel',
  f_heroOther: 'HeroOtherModel',
  f_huishou: 'HuishouModel',
  f_icon: 'IconModel',
  f_zhaomu: 'ZhaomuModel',
  red: 'RedModel',
  f_getAccRecharge: 'AccRechargeModel',
  f_getActIcon: 'ActIconModel',
  f_getActPush: 'ActPushModel',
  f_getActivity: 'ActivityModel',
  f_getAimTask: 'AimTaskModel',
  f_getArena: 'ArenaModel',
  f_getBabyBossModel: 'BabyBossModel',
  f_getBattle: 'BattleModel',
  f_getBraveModel: 'BraveModel',
  f_getCampDun: 'CampDunModel',
  f_getCampStamp: 'CampStampModel',
  f_getChaozhishouchong: 'ChaozhishouchongModel',
  f_getCharge: 'ChargeModel',
  f_getChat: 'ChatModel',
  f_getConfig: 'ConfigModel',
  f_getConcern: 'ConcernModel',
  f_getCrossPvp: 'CrossPvpModel',
  f_getDailyCharge: 'DailyChargeModel',
  f_getDailySecKill: 'DailySecKillModel',
  f_getDailyTask: 'DailyTaskModel',
  f_getDress: 'DressModel',
  f_getDrevik: 'DrevikModel',
  f_getDungeon: 'DungeonModel',
  f_getDzlb: 'DzlbModel',
  f_getFacebook: 'FacebookModel',
  f_getFanpai: 'FanpailModel',
  f_getFkgwc: 'FkgwcModel',
  f_getFriend: 'FriendModel',
  f_getFufeits: 'FftsModel',
  f_getFund: 'FundModel',
  f_getFyyw: 'FyywModel',
  f_getGMing: 'GMingModel',
  f_getGPoint: 'GPointModel',
  f_getGTrade: 'GTradeModel',
  f_getGame: 'GameModel',
  f_getGboss: 'GbossModel',
  f_getGongnengYugao: 'GongnengYugaoModel',
  f_getGuajiwanfa: 'GuajiwanfaModel',
  f_getGuide: 'GuideModel',
  f_getGuild: 'GuildModel',
  f_getGuildBattle: 'GuildBattleModel',
  f_getGuildCopy: 'GuildCopyModel',
  f_getGuildHelp: 'GuildHelpModel',
  f_getGward: 'GwardModel',
  f_getHeroHouse: 'HeroHouseModel',
  f_getHeroSanta: 'HeroSantaModel',
  f_getItems: 'ItemsModel',
  f_getJingLing: 'JingLingModel',
  f_getJyzh: 'JyzhModel',
  f_getKnightAct: 'KnightActModel',
  f_getLianchl: 'LianchlModel',
  f_getLjhl: 'LjhlModel',
  f_getLogin: 'LoginModel',
  f_getLostTreasure: 'LostTreasureModel',
  f_getLuckyTable: 'LuckyTableModel',
  f_getMail: 'MailModel',
  f_getMainlineTask: 'MainlineTaskModel',
  f_getMaoXian: 'MxwfModel',
  f_getMolong: 'MolongkuModel',
  f_getNShilianModel: 'NShilianModel',
  f_getNewSevenTarget: 'NewSevenTargetModel',
  f_getNewYearAct: 'NewYearActModel',
  f_getNewYearBoss: 'NewYearBossModel',
  f_getNewYearQiandao: 'NewYearQiandaoModel',
  f_getOstrale: 'OstraleModel',
  f_getPaimai: 'PaimaiModel',
  f_getPaytable: 'PayTableModel',
  f_getPetDress: 'PetDressModel',
  f_getQiandao: 'QiandaoModel',
  f_getQianggou: 'QianggouModel',
  f_getQuanMing: 'QuanMingModel',
  f_getQuanMingCross: 'QuanMingCrossModel',
  f_getRank: 'RankModel',
  f_getRecord: 'BattleRecordModel',
  f_getRewardTask: 'RewardTaskModel',
  f_getScene: 'SceneModel',
  f_getSevenLogin: 'SevenLoginModel',
  f_getshare: 'ShareModel',
  f_getShenDian: 'ShengDianModel',
  f_getShenwen: 'ShenWenModel',
  f_getShiwanYuanbao: 'ShiwanYuanbaoModel',
  f_getShop: 'ShopModel',
  f_getSjjl: 'SjjlModel',
  f_getSpiritEquip: 'SpiritEquipModel',
  f_getSpiritTreasure: 'SpiritTreasureModel',
  f_getStarPlate: 'StarPlateModel',
  f_getStory: 'StoryModel',
  f_getSxmj: 'SxmjModel',
  f_getSxyl: 'SxylModel',
  f_getSzlb: 'SzlbModel',
  f_getTequan: 'TequanModel',
  f_getTitAct: 'TitleActivityModel',
  f_getTitleModel: 'TitleModel',
  f_getTopTeam: 'TopTeamModel',
  f_getTowerfun: 'TowerFunModel',
  f_getTriShop: 'TriShopModel',
  f_getTuijianTeam: 'TuijianTeamModel',
  f_getVip: 'VipModel',
  f_getVivo: 'VivoModel',
  f_getWarCollege: 'WarCollegeModel',
  f_getWeekendReward: 'WeekendRewardModel',
  f_getWeijie: 'WeijieModel',
  f_getWishPool: 'WishPoolModel',
  f_getXflb: 'XflbModel',
  f_getXjhl: 'XjhlModel',
  f_getXslg: 'XslgModel',
  f_getXsth: 'XsthModel',
  f_getXuanyao: 'XuanyaoModel',
  f_getXynd: 'XyndModel',
  f_getYongzheGuildTask: 'YongzheGuildTaskModel',
  f_getYongzheMaoxianzhe: 'YongzheMaoxianzheModel',
  f_getYueka: 'YuekaModel',
  f_getYxsl: 'YxslModel',
  f_getZhouka: 'ZhoukaModel',
  f_getZhuanshiKh: 'ZhuanshiKhModel',
  f_getZsvip: 'ZsvipModel',
  f_getZxjl: 'ZxjlModel',
  f_getactrank: 'TitleRankActivityModel',
  f_getdxlb: 'Dxlbmodel',
  f_getxyzm: 'HeartWishModel',
};

export type Models = KnownModels;
type Getter = Extract<keyof Models, `f_get${string}`>;
type Accessors = { readonly [K in Exclude<keyof Models, Getter>]: Models[K] } & {
  readonly [K in Getter]: () => Models[K];
};

/**
 * The models, one per feature: `models.f_getItems()`, `models.red`. Each is created when it is first used and never
 * disposed. Write `models.find('f_getMail')?.count` in `framework/`, `core/` and `platform/`, because the tests there
 * run without the features.
 */
export class ModelManager extends FeatureSet<Models> {
  /** Data of the player's role. Null until a role has entered the game. */
  $_role: RoleInfo | null = null;
  /** Raises the events of the role. Stays the same when another role enters the game. */
  $_roleDispatcher = new EventDispatcher();

  /** Returns the model of the player's own heroes or, if `own` is false, of the player whose profile is open. */
  f_getHero(own = true): IHeroModel {
    return own ? this.get('f_hero') : this.get('f_heroOther');
  }

  /**
   * Creates all models and notifies them. Called when the role has entered the game. `first` is false if the client has
   * only reconnected.
   */
  f_enter(first: boolean): void {
    for (const name of Object.keys(classes) as (keyof Models)[]) {
      if (this.has(name)) callSafely(() => this.get(name), this);
    }
    BaseModel_T.notifyAll('f_afterLogin', first);
    if (!first) EventFunManager.f_dispatchFun(this.$_roleDispatcher, RoleEvent.$_RECONNECT);
  }

  /** Called when the role has left the game. Resets all models. */
  f_clear(): void {
    this.$_role = null;
    BaseModel_T.f_reset();
  }

  override clear(): void {
    super.clear();
    this.$_role = null;
    this.$_roleDispatcher = new EventDispatcher();
  }
}
export interface ModelManager extends Accessors {}

export const models = new ModelManager(classes);

for (const name of Object.keys(classes) as (keyof Models)[]) {
  const get = () => models.get(name);
  Object.defineProperty(models, name, {
    configurable: true,
    ...(name.startsWith('f_get') ? { value: get, writable: true } : { get }),
  });
}
