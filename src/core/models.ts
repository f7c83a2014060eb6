import type { BaseModel_T } from '../framework/BaseModel_T';
import type { LoginModel } from '../login/LoginModel';
import type { IconModel } from '../login/portrait/IconModel';
import type { ConfigModel } from '../login/settings/ConfigModel';
import type { ConcernModel, DrevikModel, OstraleModel } from '../platform/share/channelModels';
import type { FacebookModel } from '../platform/share/FacebookModel';
import type { ShareModel } from '../platform/share/ShareModel';
import { FeatureSet } from './features';
import type { GameModel } from './GameModel';
import type {
  ActivitiesModel,
  ArenaModel,
  BattleModel,
  ChaozhishouchongModel,
  ChargeModel,
  ChatModel,
  DungeonModel,
  FftsModel,
  GongnengYugaoModel,
  GuideModel,
  GuildModel,
  HeroModel,
  ItemsModel,
  MolongkuModel,
  MxwfModel,
  NShilianModel,
  QianggouModel,
  RedModel,
  SceneModel,
  TitleModel,
  TriShopModel,
  VivoModel,
  ZhaomuModel,
  ZhuanshiKhModel,
} from './upcoming';

/** The type of each model; one whose feature is yet to be built is known by its base, or by what is relied on of it. */
export interface Models {
  eqm: BaseModel_T;
  f_gScience: BaseModel_T;
  f_hero: HeroModel;
  f_heroOther: BaseModel_T;
  f_huishou: BaseModel_T;
  f_icon: IconModel;
  f_zhaomu: ZhaomuModel;
  red: RedModel;
  f_getAccRecharge: BaseModel_T;
  f_getActIcon: BaseModel_T;
  f_getActPush: BaseModel_T;
  f_getActivity: BaseModel_T;
  f_getAimTask: BaseModel_T;
  f_getArena: ArenaModel;
  f_getBabyBossModel: BaseModel_T;
  f_getBattle: BattleModel;
  f_getBraveModel: BaseModel_T;
  f_getCampDun: BaseModel_T;
  f_getCampStamp: BaseModel_T;
  f_getChaozhishouchong: ChaozhishouchongModel;
  f_getCharge: ChargeModel;
  f_getChat: ChatModel;
  f_getConfig: ConfigModel;
  f_getConcern: ConcernModel;
  f_getCrossPvp: BaseModel_T;
  f_getDailyCharge: BaseModel_T;
  f_getDailySecKill: BaseModel_T;
  f_getDailyTask: BaseModel_T;
  f_getDress: BaseModel_T;
  f_getDrevik: DrevikModel;
  f_getDungeon: DungeonModel;
  f_getDzlb: BaseModel_T;
  f_getFacebook: FacebookModel;
  f_getFanpai: BaseModel_T;
  f_getFkgwc: BaseModel_T;
  f_getFriend: BaseModel_T;
  f_getFufeits: FftsModel;
  f_getFund: BaseModel_T;
  f_getFyyw: BaseModel_T;
  f_getGMing: BaseModel_T;
  f_getGPoint: BaseModel_T;
  f_getGTrade: BaseModel_T;
  f_getGame: GameModel;
  f_getGboss: BaseModel_T;
  f_getGongnengYugao: GongnengYugaoModel;
  f_getGuajiwanfa: BaseModel_T;
  f_getGuide: GuideModel;
  f_getGuild: GuildModel;
  f_getGuildBattle: BaseModel_T;
  f_getGuildCopy: BaseModel_T;
  f_getGuildHelp: BaseModel_T;
  f_getGward: BaseModel_T;
  f_getHeroHouse: BaseModel_T;
  f_getHeroSanta: BaseModel_T;
  f_getItems: ItemsModel;
  f_getJingLing: BaseModel_T;
  f_getLjhl: BaseModel_T;
  f_getLogin: LoginModel;
  f_getLostTreasure: BaseModel_T;
  f_getMail: BaseModel_T;
  f_getMainlineTask: BaseModel_T;
  f_getMaoXian: MxwfModel;
  f_getMolong: MolongkuModel;
  f_getNShilianModel: NShilianModel;
  f_getNewSevenTarget: ActivitiesModel;
  f_getOstrale: OstraleModel;
  f_getPaimai: BaseModel_T;
  f_getPetDress: BaseModel_T;
  f_getQiandao: BaseModel_T;
  f_getQianggou: QianggouModel;
  f_getQuanMing: BaseModel_T;
  f_getQuanMingCross: BaseModel_T;
  f_getRank: BaseModel_T;
  f_getRecord: BaseModel_T;
  f_getRewardTask: BaseModel_T;
  f_getScene: SceneModel;
  f_getSevenLogin: BaseModel_T;
  f_getshare: ShareModel;
  f_getShenDian: BaseModel_T;
  f_getShenwen: BaseModel_T;
  f_getShiwanYuanbao: BaseModel_T;
  f_getShop: BaseModel_T;
  f_getSjjl: BaseModel_T;
  f_getSpiritEquip: BaseModel_T;
  f_getSpiritTreasure: BaseModel_T;
  f_getStarPlate: BaseModel_T;
  f_getStory: BaseModel_T;
  f_getSxmj: BaseModel_T;
  f_getSxyl: BaseModel_T;
  f_getSzlb: BaseModel_T;
  f_getTequan: BaseModel_T;
  f_getTitAct: ActivitiesModel;
  f_getTitleModel: TitleModel;
  f_getTopTeam: BaseModel_T;
  f_getTowerfun: BaseModel_T;
  f_getTriShop: TriShopModel;
  f_getTuijian: BaseModel_T;
  f_getTuijianTeam: BaseModel_T;
  f_getVip: BaseModel_T;
  f_getVivo: VivoModel;
  f_getWarCollege: BaseModel_T;
  f_getWeekendReward: BaseModel_T;
  f_getWishPool: BaseModel_T;
  f_getXflb: BaseModel_T;
  f_getXjhl: BaseModel_T;
  f_getXslg: BaseModel_T;
  f_getXsth: BaseModel_T;
  f_getXuanyao: BaseModel_T;
  f_getXynd: BaseModel_T;
  f_getYongzheMaoxianzhe: BaseModel_T;
  f_getYxsl: BaseModel_T;
  f_getZhuanshiKh: ZhuanshiKhModel;
  f_getZsvip: BaseModel_T;
  f_getxyzm: BaseModel_T;
}

/** Every feature model by the name under which the registry gives it. */
export const models = new FeatureSet<Models>({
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
  f_getLjhl: 'LjhlModel',
  f_getLogin: 'LoginModel',
  f_getLostTreasure: 'LostTreasureModel',
  f_getMail: 'MailModel',
  f_getMainlineTask: 'MainlineTaskModel',
  f_getMaoXian: 'MxwfModel',
  f_getMolong: 'MolongkuModel',
  f_getNShilianModel: 'NShilianModel',
  f_getNewSevenTarget: 'NewSevenTargetModel',
  f_getOstrale: 'OstraleModel',
  f_getPaimai: 'PaimaiModel',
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
  f_getTuijian: 'TuijianModel',
  f_getTuijianTeam: 'TuijianTeamModel',
  f_getVip: 'VipModel',
  f_getVivo: 'VivoModel',
  f_getWarCollege: 'WarCollegeModel',
  f_getWeekendReward: 'WeekendRewardModel',
  f_getWishPool: 'WishPoolModel',
  f_getXflb: 'XflbModel',
  f_getXjhl: 'XjhlModel',
  f_getXslg: 'XslgModel',
  f_getXsth: 'XsthModel',
  f_getXuanyao: 'XuanyaoModel',
  f_getXynd: 'XyndModel',
  f_getYongzheMaoxianzhe: 'YongzheMaoxianzheModel',
  f_getYxsl: 'YxslModel',
  f_getZhuanshiKh: 'ZhuanshiKhModel',
  f_getZsvip: 'ZsvipModel',
  f_getxyzm: 'HeartWishModel',
});
