/*
 * Maps each section of the configuration data to the tables in it and makes the registry that
 * hands those tables out. The order of keys inside a section is part of the data format, because
 * its tables are read one after another from the same bytes. The types of section and table names
 * are derived from the same object, so a new entry there extends them too. Class names are plain
 * strings here and the table classes are imported as types, which are erased, so loading this
 * module loads no table class. Features bring the classes through `register` in `index.ts`, under
 * the getters listed here.
 */
import type { AnimationDicCVO } from '../../framework/anim/AnimationDicCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { VoiceSettingDicCVO } from '../../framework/res/VoiceSettingDicCVO';
import type { NameDicCVO } from '../../login/CreateRoleNames';
import type { IconDicCVO } from '../../login/portrait/IconDicCVO';
import type { PlatformDicCVO } from '../../platform/PlatformDicCVO';
import type {
  DrevikDicCVO,
  FacebookDicCVO,
  OstraleDicCVO,
  ShareGiftNorDicCVO,
  ShareParamsCVO,
} from '../../platform/share/tables';
import type { DropDictCVO } from '../config/DropDictCVO';
import type { ExpDicCVO } from '../config/ExpDicCVO';
import type { GlobalDicCVO } from '../config/GameConst';
import type { OpenDicCVO } from '../config/OpenCVO';
import type { ViewLinkDicCVO } from '../config/ViewLinkCVO';
import type { ErrorCodeDicCVO } from '../net/ErrorCode';
import type {
  AttrDicCVO,
  BianduiDicCVO,
  BuffDicCVO,
  CardConfigDicCVO,
  CardModelDicCVO,
  ChargeIosCVODic,
  CheckPointDicCVO,
  DailyTaskDictCVO,
  GPointCVODic,
  GuideDicCVO,
  GwardDicCVO,
  HechengDicCVO,
  ItemsDicCVO,
  MoneyIconDicCVO,
  PassiveSkillDicCvo,
  SceneDicCVO,
  SkillTriggerDicCVO,
  SummonDicCVO,
  TitlesCVO,
  ViewIndexDicCVO,
  VivoDicCVO,
} from '../upcoming';
import { FeatureSet, type Members } from './FeatureSet';

/** A configuration table reads its blocks from where the one before it in the section stopped. */
export interface Table {
  /**
   * Must read up to the exact end of its own blocks, including values the table has no use for,
   * because the next table goes on from the position left in `b`. In `share_gift_data`, if
   * `f_getShareGiftNor` stopped one value early, `f_shareParams` would take that value for the
   * start of its own data. Nothing is returned, so the object itself has to keep what it reads.
   */
  f_parse(b: ByteArrayExtend_T): void;
}

/** The tables whose classes are known; the feature that brings one names it here. */
interface Known {
  /**
   * The fields are sorted by name, more or less, and their order has no effect. Reading order
   * comes from `sections` alone.
   */
  f_getAnimation: AnimationDicCVO;
  f_getAttr: AttrDicCVO;
  f_getBiandui: BianduiDicCVO;
  f_getBuff: BuffDicCVO;
  /**
   * First of the eleven tables in `hero_data`: a mistake in how it reads shifts the ten after it.
   */
  f_getCardConfigDicCVO: CardConfigDicCVO;
  /**
   * Second in `hero_data`, directly before `f_getCardLev`. The other nine tables of that section
   * have no entry in this interface.
   */
  f_getCardModelCVO: CardModelDicCVO;
  /**
   * Shares its class with `f_getChargeIos` but is a table of its own: `registerAll` makes a
   * separate factory for each name, so the two getters never share rows.
   */
  f_getChargeGooglePay: ChargeIosCVODic;
  /**
   * Read before `f_getChargeGooglePay`, although it stands after it here. Both belong to
   * `charge_ios_data`, where the same class reads two runs of blocks in turn, so swapping the two
   * keys there would swap their contents.
   */
  f_getChargeIos: ChargeIosCVODic;
  f_getCheckPoint: CheckPointDicCVO;
  /**
   * `models` has an `f_getDailyTask` too, which gives a `DailyTaskModel`. The registries are
   * separate, so the names don't clash, but `mockFeatures` looks in `models` and `controls` and
   * not here: a mock under this name replaces the model and leaves the table as it is.
   */
  f_getDailyTask: DailyTaskDictCVO;
  /**
   * Also the name of a model, as are `f_getFacebook`, `f_getGPoint`, `f_getGuide`, `f_getGward`,
   * `f_getOstrale`, `f_getScene` and `f_getVivo` below. Check which registry a call goes to before
   * changing one of them.
   */
  f_getDrevik: DrevikDicCVO;
  f_getDrop: DropDictCVO;
  f_getErrorCode: ErrorCodeDicCVO;
  f_getExp: ExpDicCVO;
  f_getFacebook: FacebookDicCVO;
  f_getGlobal: GlobalDicCVO;
  f_getGPoint: GPointCVODic;
  /**
   * Read first in `guide_data`; `f_getStoryTalk` and `f_getStoryTrigger` continue from where it
   * stops.
   */
  f_getGuide: GuideDicCVO;
  f_getGward: GwardDicCVO;
  f_getHecheng: HechengDicCVO;
  f_getIcon: IconDicCVO;
  /**
   * Singular, unlike the model's getter `f_getItems`. Its section is `item_gift_data`, where it is
   * the sole table.
   */
  f_getItem: ItemsDicCVO;
  f_getMoneyIcon: MoneyIconDicCVO;
  f_getName: NameDicCVO;
  f_getOpen: OpenDicCVO;
  f_getOstrale: OstraleDicCVO;
  /**
   * Third in `skill_data`, after `f_getSkill` and `f_getSkillTigger`. The class name ends in `Cvo`
   * rather than `CVO`, here and in `sections`.
   */
  f_getPassiveSkill: PassiveSkillDicCvo;
  f_getPlatform: PlatformDicCVO;
  f_getScene: SceneDicCVO;
  /**
   * Belongs to `share_gift_data`, not to `share_data`, whose four tables are listed under their
   * class names.
   */
  f_getShareGiftNor: ShareGiftNorDicCVO;
  /**
   * The key says `Tigger` while the class says `Trigger`. Table names are taken from the keys of
   * `sections`, so the spelling has to be the same there, here and in the feature that registers
   * the class; changing it in one place breaks the match.
   */
  f_getSkillTigger: SkillTriggerDicCVO;
  /**
   * Last of the five tables in `skill_data`, so it is read correctly only if the four before it
   * each consumed exactly their own blocks.
   */
  f_getSummon: SummonDicCVO;
  f_getTitles: TitlesCVO;
  f_getViewIndex: ViewIndexDicCVO;
  f_getViewLink: ViewLinkDicCVO;
  f_getVivo: VivoDicCVO;
  f_getVoiceSetting: VoiceSettingDicCVO;
  /**
   * Lacks the `f_get` prefix of the others. The prefix has no meaning for this registry: names go
   * into it as they are, whereas `models` uses the prefix to choose between a method and a
   * property.
   */
  f_shareParams: ShareParamsCVO;
}

/**
 * Every section of the configuration data with its tables in reading order: from the getter of the store (for want of
 * one, the class) to the class. Sections of items and of monsters beside these are found by their names.
 */
export const sections = {
  hero_data: {
    f_getCardConfigDicCVO: 'CardConfigDicCVO',
    f_getCardModelCVO: 'CardModelDicCVO',
    f_getCardLev: 'CardLevDicCVO',
    f_getCardTupo: 'CardTupoDicCVO',
    f_getCardLabel: 'CardLabelDicCVO',
    f_getCardHeroBook: 'CardHeroBookDicCVO',
    f_getCardTupoColor: 'CardTupoColorDicCVO',
    f_getCardQuality: 'CardQualityDicCVO',
    f_getCardPhase: 'CardPhaseDicCVO',
    f_getCardExchange: 'CardExchangeDicCVO',
    f_getCardExchangeMa: 'CardExchangeMaDicCVO',
  },
  item_gift_data: { f_getItem: 'ItemsDicCVO' },
  charge_data: {
    f_getCharge: 'ChargeDicCVO',
    f_getSysCharge: 'SysChargeDicCVO',
    f_getYueka: 'YuekaDicCVO',
    f_getChaozhishouchong: 'ChaozhiShouchongDicCVO',
    f_getDailyGift: 'DailyGiftDicCVO',
    f_getQianggou: 'QianggouDicCVO',
    f_getQianggouExtra: 'QianggouExtraDicCVO',
    f_getTequan: 'ChargeTequanDicCVO',
    f_getFundCharge: 'FundChargeDicCVO',
    f_getXJHL: 'XjhlDicCVO',
    f_getBraveCharge: 'BraveChargeCVODic',
    f_getXSTH: 'XsthDicCVO',
    f_getXFLB: 'XflbDicCVO',
    f_getLCHL: 'LchlDicCVO',
    f_getDZLB: 'DzlbDicCVO',
    f_getSZLB: 'SzlbDicCVO',
    f_getGuildRPCharge: 'GuildRPChargeDicCVO',
    f_getZhouka: 'ZhoukaDicCVO',
    f_getXslg: 'XslgCVODic',
    f_getDxlb: 'DxlbDicCVO',
    f_getMengJLUnlock: 'SxmjMengJLUnlockDicCVO',
  },
  eqm_data: {
    f_getEqm: 'EqmDicCVO',
    f_getEqmCompose: 'EqmComposeDicCVO',
    f_getEqmRandomAttrDic: 'EqmRandomAttrDic',
    f_getEqmBaowuSkillDic: 'EqmBaowuSkillDic',
  },
  skill_data: {
    f_getSkill: 'SkillDicCVO',
    f_getSkillTigger: 'SkillTriggerDicCVO',
    f_getPassiveSkill: 'PassiveSkillDicCvo',
    f_getSkillExtendAdd: 'SkillExtendAddDicCVO',
    f_getSummon: 'SummonDicCVO',
  },
  dungeon_data: {
    f_getDungeonDaily: 'DungeonDailyCvoDic',
    f_getDungeonTower: 'DungeonTowerCvoDic',
    f_getDungeonDiLao: 'DungeonDiLaoCvoDict',
    f_getDiLaoBuff: 'DiLaoBuffCvoDict',
    f_getDilaoConst: 'DiLaoConstDicCVO',
    f_getDilaoDiff: 'DiLaoDiffDicCVO',
  },
  daily_task_data: {
    f_getDailyTask: 'DailyTaskDictCVO',
    f_getBraveCVO: 'BraveCVODic',
    f_getKnightAct: 'KnightActDicCVO',
    f_getKnightActTask: 'KnightActTaskDicCVO',
  },
  shenwen_data: {
    f_getShenwenBase: 'ShenwenBaseDicCVO',
    f_getShenwenStreng: 'ShenwenStrengDicCVO',
    f_getShenwenLV: 'ShenwenLevelUpDicCVO',
    f_getShenwenQuality: 'ShenwenQualityDicCVO',
    f_getShenwenXilian: 'ShenwenXilianDicCVO',
    f_getShenwenXilianDetail: 'ShenwenXilianDetailDicCVO',
    f_getShenwenConst: 'ShenwenConstDicCVO',
  },
  youli_data: {
    f_getMaoXianLv: 'MaoXianLvDictCVO',
    f_getMaoXianMission: 'MaoXianMissionDictCVO',
    f_getMaoXianEvent: 'MaoXianEventDictCVO',
    f_getMaoXianMonster: 'MaoXianMonsterDictCVO',
    f_getMaoXianHandler: 'MaoXianHandlerDictCVO',
    f_getMaoXianConst: 'MaoXianConstDicCVO',
  },
  guanyin_data: {
    f_getMaoxianzhe: 'MaoxianzheDicCVO',
    f_getWeijie: 'WeijieDicCVO',
    f_getYongzheConst: 'YongzheConstDicCVO',
    f_getYongzheExchange: 'YongzheExchangeDicCVO',
    f_getYongzheGTType: 'YongzheGuildTaskTypeDicCVO',
    f_getYongzheGuildTask: 'YongzheGuildTaskDicCVO',
  },
  mubiao_data: {
    f_getSevenEvent: 'SevenTargetEventDictCVO',
    SevenTargetTaskDictCVO: 'SevenTargetTaskDictCVO',
    SevenTargetProgressDictCVO: 'SevenTargetProgressDictCVO',
    f_getNewSevenTarget: 'SevenDayNewDictCvo',
  },
  newyear_data: {
    f_getNewYearQiandao: 'NewYearQiandaoDicCVO',
    f_getNewYearBoss: 'NewYearBossDicCVO',
    f_getNewYearConst: 'NewYearConstDicCVO',
    f_getNewYearAct: 'NewYearActDicCVO',
  },
  fund_data: {
    f_getFund: 'FundDicCVO',
    f_getFundVIP: 'FundVIPCvoDict',
    f_getFundCondition: 'FundConditionDicCVO',
    f_getFundTower: 'TowerFunDicCVO',
  },
  hero_santa_data: {
    f_getSanTaUnlock: 'HeroSantaUnlockDicCVO',
    f_getSanTaSkill: 'HeroSantaSkillDicCVO',
    f_getSanTaEqm: 'HeroSantaEqmDicCVO',
    f_getSanTaEqmLv: 'HeroSantaEqmLvDicCVO',
    f_getSanTaStarMap: 'HeroSantaStarMapDicCVO',
    f_getSanTaConst: 'HeroSantaConstDicCVO',
    f_getSanTaCompose: 'HeroSantaComposeDicCVO',
    f_getSanTaEqmSkill: 'HeroSantaEqmSkillDicCVO',
  },
  treasure_data: {
    f_getSptreaConst: 'SpiritTreasureConstDicCVO',
    f_getSptreaPhase: 'SpiritTreasurePhaseDicCVO',
    f_getSptreaEvent: 'SpiritTreasureEventDicCVO',
    f_getSptreaMap: 'SpiritTreasureMapDicCVO',
    f_getSptreaGift: 'SpiritTreasureGiftDicCVO',
    f_getSptreaLimit: 'SpiritTreasureLimitDicCVO',
  },
  lost_treasures_data: {
    f_getLostTAct: 'LostTreasureActDicCVO',
    f_getLostTTask: 'LostTreasureTaskDicCVO',
    f_getLostTCharge: 'LostTreasureChargeDicCVO',
    f_getLostTGrade: 'LostTreasureGradeDicCVO',
  },
  camp_dungeon_data: {
    f_getCampDunConst: 'CampDungeonConstDicCVO',
    f_getCampDunOpen: 'CampDunOpenDicCVO',
    f_getCampDunChap: 'CampDunChapterDicCVO',
    CampDunAwardDicCVO: 'CampDunAwardDicCVO',
    f_getCampStLev: 'CampStampLevDicCVO',
    f_getCampStSkill: 'CampStampSkillDicCVO',
    f_getCampStPhase: 'CampStampPhaseDicCVO',
  },
  best_team_data: {
    f_getTopTeamConst: 'TopTeamConstDicCVO',
    TopTeamOpenDicCVO: 'TopTeamOpenDicCVO',
    f_getTopTeamPhase: 'TopTeamPhaseAwardDicCVO',
    f_getTopTeamRank: 'TopTeamRankAwardDicCVO',
    TopTeamLikeDicCVO: 'TopTeamLikeDicCVO',
  },
  spirit_equip_data: {
    f_getSpiritEquip: 'SpiritEquipDicCVO',
    f_getSpiritEquipAttr: 'SpiritEquipAttrDicCVO',
    f_getSpiritEquipSuit: 'SpiritEquipSuitDicCVO',
  },
  war_school_data: {
    f_getWarCollegeConst: 'WarCollegeConstDicCVO',
    f_getWarCollegeSummon: 'WarSummonDicCVO',
    f_getWarCollegeSummonInfo: 'WarSummonInfoDicCVO',
    f_getWarCollegeTask: 'WarCollegeTaskDicCVO',
    WarCollegeRankDicCVO: 'WarCollegeRankDicCVO',
    f_getWarCollegeStar: 'WarCollegeStarDicCVO',
  },
  aim_task_data: {
    f_getAimTaskEnum: 'AimTaskEnumDicCVO',
    f_getAimTaskModel: 'AimTaskModelDicCVO',
    f_getAimTaskGod: 'AimTaskGodDicCVO',
    f_getAimTaskStar: 'AimTaskStarDicCVO',
    f_getAimTaskConst: 'AimTaskConstDicCVO',
    f_getAimTaskGodPin: 'AimTaskGodPinDicCVO',
    f_getMainlineTask: 'MainLineTaskDicCVO',
  },
  kuafu1v1_data: {
    f_getCrossPvpConst: 'CrossPvpConstDicCVO',
    f_getCrossPvpCountAward: 'CrossPvpCountAwardDicCVO',
    f_getCrossPvpRankAward: 'CrossPvpRankAwardDicCVO',
  },
  guild_war_data: {
    f_getGuildWarChapter: 'GuildWarChapterDicCVO',
    f_getGuildWarRankAward: 'GuildWarRankAwardDicCVO',
    GuildWarDamageAwardDicCVO: 'GuildWarDamageAwardDicCVO',
    f_getGuildWarChaCount: 'GuildWarChaCountDicCVO',
    f_getGuildWarConst: 'GuildWarConstDicCVO',
    f_getGuildWarAwardShow: 'GuildWarAwardShowDicCVO',
  },
  wishing_data: {
    f_getWishPoolConst: 'WishPoolConstDicCVO',
    f_getWishPoolLv: 'WishPoolLvAwardDicCVO',
    f_getWishPoolBuy: 'WishPoolBuyDicCVO',
    f_getWishPoolStage: 'WishPoolStageAwardDicCVO',
  },
  share_data: {
    ShareDicCVO: 'ShareDicCVO',
    AddDeskDicCVO: 'AddDeskDicCVO',
    ConcernDicCVO: 'ConcernDicCVO',
    PreventAddictionCVO: 'PreventAddictionCVO',
  },
  acc_recharge_data: { f_getAccRecharge: 'AccRechargeDicCVO', f_getDailyCharge: 'DailyChargeDicCVO' },
  act_push_data: { f_getActPush: 'ActPushDicCVO' },
  animation_data: { f_getAnimation: 'AnimationDicCVO' },
  arena_data: { f_getArena: 'ArenaDicCVO' },
  attr_data: { f_getAttr: 'AttrDicCVO' },
  baby_boss_data: { f_getBabyBossCVO: 'BabyBossCVODic' },
  biandui_data: { f_getBiandui: 'BianduiDicCVO' },
  buff_data: { f_getBuff: 'BuffDicCVO' },
  charge_ios_data: { f_getChargeIos: 'ChargeIosCVODic', f_getChargeGooglePay: 'ChargeIosCVODic' },
  check_point_data: { f_getCheckPoint: 'CheckPointDicCVO' },
  daily_activity_data: { f_getDailyActivity: 'DailyActivityDicCVO' },
  daily_seckill_data: { f_getDailySeckill: 'DailySecKillDicCVO' },
  dress_data: { f_getDress: 'DressDicCVO', f_getDressHero: 'DressHeroDicCVO', f_getDressCharm: 'DressCharmDicCVO' },
  drevik_data: { f_getDrevik: 'DrevikDicCVO' },
  drop_data: { f_getDrop: 'DropDictCVO' },
  dx_zhaomu_data: { f_getDxZhaomu: 'DxZhaomuDicCVO' },
  error_code_data: { f_getErrorCode: 'ErrorCodeDicCVO' },
  exp_data: { f_getExp: 'ExpDicCVO' },
  face_data: { f_getFace: 'FaceDicCVO' },
  facebook_data: { f_getFacebook: 'FacebookDicCVO' },
  fanpai_data: { f_getFanpai: 'FanpaiDicCVO' },
  fkgwc_data: { f_getFkgwc: 'FkgwcDicCVO' },
  fuben_enter_data: { f_getFubenEnter: 'FubenEnterDictCVO' },
  fufei_data: { f_getfufei: 'FftsDicCVO' },
  fyyw_data: { f_getFyyw: 'FfywDictCVO' },
  gboss_data: { f_getGboss: 'GbossDicCVO' },
  gjwf_data: { f_getGjwf: 'GuajiwanfaDicCVO' },
  global_data: { f_getGlobal: 'GlobalDicCVO' },
  gming_data: { f_getGMing: 'GMingDicCVO' },
  gnyg_data: { f_getGnygConst: 'GnygConstDicCVO' },
  gpoint_data: { f_getGPoint: 'GPointCVODic' },
  gscience_data: { f_getGScience: 'GScienceDicCVO' },
  gtrade_data: { f_getGTrade: 'GTradeDicCVO' },
  guide_data: {
    f_getGuide: 'GuideDicCVO',
    f_getStoryTalk: 'StoryTalkDictCVO',
    f_getStoryTrigger: 'StoryTriggerDictCVO',
  },
  guild_data: { f_getGuild: 'GuildDicCVO', f_getGuildHelp: 'GuildHelpDicCVO', f_getGuildRP: 'GuildRedPacketDicCVO' },
  guild_copy_data: { f_getGuildCopy: 'GuildCopyDicCVO' },
  guild_target_data: { f_getGuildTarget: 'GuildTargetCVODic' },
  gward_data: { f_getGward: 'GwardDicCVO' },
  hecheng_data: { f_getHecheng: 'HechengDicCVO' },
  hero_juexing_data: { f_getHeroJueXing: 'HeroJueXingDicCVO' },
  huishou_data: { f_getHuishou: 'HuishouDicCVO' },
  icon_data: { f_getIcon: 'IconDicCVO' },
  jiban_data: { f_getJiban: 'JibanDicCVO' },
  jingling_data: { f_getJingLing: 'JingLingDicCVO' },
  jyzh_data: { f_getjyzh: 'JyzhDictCVO' },
  kf1v1_week_data: { f_getKf1v1Week: 'Kf1v1WeekDicCVO' },
  lianchong_extra_data: { f_getlianchongextra: 'LianchongExtraDicCVO' },
  ljhl_data: { f_getLjhl: 'LjhlDicCVO' },
  map_data: { f_getMap: 'MapDicCVO' },
  molong_data: { f_getMolong: 'MolongkuDicCVO' },
  money_icon_data: { f_getMoneyIcon: 'MoneyIconDicCVO' },
  name_data: { f_getName: 'NameDicCVO' },
  nshilian_data: { f_getNShilianCVO: 'NShilianCVODic' },
  open_data: { f_getOpen: 'OpenDicCVO' },
  ostrale_data: { f_getOstrale: 'OstraleDicCVO' },
  paimai_data: { f_getPaimai: 'PaimaiDicCVO' },
  pet_dress_data: { f_getPetDress: 'PetDressDicCVO' },
  platform_data: { f_getPlatform: 'PlatformDicCVO' },
  qiandao_data: { f_getQiandao: 'QiandaoDicCVO' },
  quanming_data: { f_getQuanMing: 'QuanMingDicCVO' },
  quanming_cross_data: { f_getQuanMingCross: 'QuanMingCrossDicCVO' },
  quick_fight_data: { f_getQuickFight: 'QuickFightCVODict' },
  rank_data: { f_getRankType: 'RankTypeDicCVO', f_getRankStageAward: 'RankStageAwardDicCVO' },
  reward_task_data: { f_getRewardTask: 'RewardTaskDictCVO', f_getRewardTaskLevel: 'RewardTaskLevelDictCVO' },
  scene_data: { f_getScene: 'SceneDicCVO' },
  seven_login_data: { f_getSevenLogin: 'SevenDayLoginDicCVO' },
  share_gift_data: { f_getShareGiftNor: 'ShareGiftNorDicCVO', f_shareParams: 'ShareParamsCVO' },
  shengdian_data: { f_getShengDian: 'ShengDianDictCvo', f_getShengDianDef: 'ShengDianDefDicCVO' },
  shiwan_yuanbao_data: { f_getShiwanYuanbao: 'ShiwanYuanbaoDicCVO' },
  shop_data: { f_getShopType: 'ShopTypeDicCVO', f_getShopItem: 'ShopItemDicCVO', f_getShopIndex: 'ShopIndexDicCVO' },
  sjjl_data: { f_getSjjl: 'SjjlDicCVO' },
  soul_data: { f_getSoul: 'SoulDicCVO', f_getSoulGroup: 'SoulGroupDicCVO', f_getSoulPlace: 'SoulPlaceDicCVO' },
  star_plate_data: { f_getStarPlate: 'StarPlateCVODic' },
  sxmj_data: { f_getSxmjDicCVO: 'SxmjDicCVO' },
  sxyl_data: { f_getSxyl: 'SxylDictCVO' },
  text_data: { f_getTextData: 'TextDataDicCVO', f_getMailContent: 'MailContentDicCVO' },
  titles_data: { f_getTitles: 'TitlesCVO' },
  tri_shop_data: { f_getTriShop: 'TriShopDicCVO', f_getTriShopConst: 'TriShopConstDicCVO' },
  tuijian_team_data: { f_getTuijianTeam: 'TuijianTeamDicCVO' },
  view_index_data: { f_getViewIndex: 'ViewIndexDicCVO' },
  view_link_data: { f_getViewLink: 'ViewLinkDicCVO' },
  vip_data: { f_getVip: 'VipDicCVO', f_getVipPrivilege: 'VipPrivilegeDicCVO' },
  vivo_data: { f_getVivo: 'VivoDicCVO' },
  voice_setting_data: { f_getVoiceSetting: 'VoiceSettingDicCVO' },
  weekend_reward_data: { WeekendRewardCVODic: 'WeekendRewardCVODic' },
  xuanyao_data: { f_getXuanyao: 'XuanyaoDicCVO' },
  xynd_data: { f_getXynd: 'XyndDicCVO' },
  xyzm_data: { f_getxyzm: 'HeartWishDicCVO' },
  yxsl_data: { f_getYxsl: 'YxslDictCVO' },
  zhaomu_data: { f_getZhaomu: 'ZhaomuDictCVO' },
  zhuanpan_data: { f_getZhuanPan: 'LuckyTableDictCVO' },
  zhuanshi_kh_data: { f_getZhuanshiKh: 'ZhuanshiKhDicCVO' },
  zs_pack_data: { f_getzsXsth: 'ZsXsthDicCVO', f_getzsDzlb: 'ZsDzlbDicCVO' },
  zsvip_data: { f_getZsVip: 'ZsVipDicCVO' },
  zxjl_data: { f_getZxjl: 'ZxjlDicCVO' },
} as const;

/**
 * Stays a union of literal names because `sections` has no type annotation. With one such as
 * `Record<string, object>`, this would widen to `string` and a misspelled section would pass the
 * type check.
 */
export type SectionName = keyof typeof sections;
/**
 * Takes the keys of each section separately and joins them into one union. `keyof (typeof
 * sections)[SectionName]` would not do: on a union, `keyof` gives just the keys that its members
 * have in common, and these sections have none. For example, `charge_ios_data` adds
 * `'f_getChargeIos' | 'f_getChargeGooglePay'`, and `mubiao_data` adds `'SevenTargetTaskDictCVO'`
 * among others, since a table without a getter goes by its class name.
 */
export type TableName = { [S in SectionName]: keyof (typeof sections)[S] }[SectionName];
/**
 * Joins the names from `sections` with the types in `Known`; `Table` is what can be said of a
 * table that has no entry there. `FeatureParts.tables` is built on this type, so a feature that
 * lists a class under a getter missing from `sections` fails the type check.
 */
export type Tables = Members<TableName, Known, Table>;

/** Brought by the features, each table by its getter. */
export const tables = new FeatureSet<Tables>(Object.assign({}, ...Object.values(sections)));
