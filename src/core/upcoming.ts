import type { DisplayObject } from '../engine';
import type { Animation_T } from '../framework/anim/Animation_T';
import type { SkeletalAnimation } from '../framework/anim/SkeletalAnimation';
import type { BaseControl_T } from '../framework/BaseControl_T';
import type { BaseModel_T } from '../framework/BaseModel_T';
import type { ByteArrayExtend_T } from '../framework/ByteArrayExtend_T';
import type { PathInfo_T } from '../framework/res/PathInfo_T';
import type { View_T } from '../framework/ui/layered/View_T';
import type { EUIView_T } from '../framework/ui/skin/EUIView_T';
import type { OpenView } from '../framework/ui/ViewManager_T';
import type { KeysObject } from '../framework/util/KeysObject';
import type { Poolable } from '../framework/util/PoolType_T';
import type { GainLossVO } from './config/GainLossVO';
import type { LabelCVO } from './config/LabelCVO';
import type { Table } from './config/tables';

/**
 * What the client relies on of features that are yet to be built: just the members in use. A feature that arrives
 * replaces its interface here by its class.
 */
export interface GuideModel {
  f_afterResize(view: unknown): void;
  f_toCheckShowGuide(type: number): boolean;
  f_isGuiding(type: number): boolean;
  f_continueGuide(type: number, delay?: number): void;
  f_showGuide(): void;
  /** Whether the player has passed that step. */
  f_isPass(step: number): boolean;
  f_checkShowMxGuide(force: boolean): void;
  /** The screens of the login have closed. */
  f_startRender(): void;
  /** The server has noted that step as done. */
  f_afterPassGuide(step: number): void;
  $_guideInfo: GuideInfo | null;
}

export interface GuideInfo {
  f_updatePos(o: unknown, dx?: number, dy?: number): void;
  $_width: number;
  $_height: number;
  // biome-ignore lint/suspicious/noExplicitAny: callbacks take whatever arguments were given with them
  f_updateClickObj(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  f_nextCallBack(fun: (...args: any[]) => void, thisObject: unknown, ...args: unknown[]): void;
}

/** Kinds of guide steps, as the rows of the guide table number them. */
export const GuideConst = {
  /** The back button of a framed panel. */
  $_TYPE_EQM_UP_BACK: 11,
} as const;

export interface TriShopModel {
  /** The server has answered a heartbeat: time to check the red marks. */
  f_heartPost(): void;
}

export interface QianggouModel {
  f_heartPost(): void;
}

/** The ids of attributes; those of a role's own values are negative. */
export const AttrType = {
  $_LEVEL: -2,
  $_EXP_MAX: -4,
  $_FIGHT: -7,
  EXP: -8,
  $_GOLD: -9,
  $_GOLD_BIND: -10,
  $_COIN: -11,
  $_DONATE: -12,
  $_HONOR: -14,
  $_BATTLE_COUNT: -17,
  $_ASSIST_COUNT: -18,
  $_SOUL: -21,
  $_IRON: -22,
  $_STONE: -23,
  $_QINGBAO: -25,
  $_NAME: -26,
  $_SHOUWEI: -27,
  $_GUILD_COIN: -28,
  $_VIP_LEV: -29,
  $_GUANYIN_EXP: -30,
  $_YUANZHENG: -31,
  $_CHARGE_ALL: -32,
  $_VIP_EXP: -33,
  $_HERO_EXP: -34,
  $_ZHAOMU_COIN: -37,
  $_CHARM: -38,
  $_REWARD_COIN: -40,
  $_KF1V1_GUESS: -41,
  $_KF1V1_COIN: -42,
  $_TREASURES: -44,
  $_XSLG: -45,
} as const;

/** Attributes by id. */
export interface AttrVO extends Poolable {
  /** Takes the values by id as its own, with the order of the ids. */
  f_init(values: Record<number, number>, ids: number[]): void;
  put(id: number, value: number): void;
  /** The fighting power that they give. */
  f_fight: number;
  /** Names and values as markup, a line each. */
  f_getAttrShowStr(): string;
}

/** What the player is buying, once the server has given the order its id. */
export interface ChargeInfo {
  name: string;
  order: string;
  /** In the currency of the country. */
  money: number;
  /** How many diamonds one of it buys. */
  rate: number;
  ctype: number;
  id: number;
  gold: number;
  /** All of it, for the application that takes the payment. */
  f_toObjectString(): string;
}

export interface ChargeControl extends BaseControl_T {
  /** The purchase that is under way has come to nothing. */
  f_clearPay(): void;
}

/** A product of an app store. */
export interface ChargeIosCVO {
  id: string;
  /** Its price there. */
  $_value: number;
  $_name: string;
}

export interface ChargeIosCVODic extends Table {
  /** The product of that price and kind, or the next dearer one. */
  f_getCvo(money: number, type: number): ChargeIosCVO | undefined;
}

export interface BattleControl extends BaseControl_T {
  /** Whether the battle logs its steps, skills and buffs. */
  $_isTraceBattle: boolean;
  $_isTraceSkill: boolean;
  $_isTraceBuff: boolean;
  f_onPause(): void;
  f_onResume(): void;
}

export interface BattleModel {
  /** Whether damage between players is weighted. */
  $_isPH: boolean;
  /** Ends the battle at once with its result. */
  f_skipEnd(): void;
  /** A battle is running. */
  f_isBattle: boolean;
  /** The scene of the battle that is being entered, and the cards whose figures, skills and passive skills it needs. */
  $_needToEnterMapId: number;
  $_preloadIds: number[];
  $_preloadIds_psSkill: number[];
  /** A generated card, whose id is not above 0. */
  f_getCardCVO(id: number): CardConfigCVO | undefined;
}

export interface MapControl extends BaseControl_T {
  f_showMain(force?: boolean, setSceneView?: boolean): void;
  f_showYewai(): void;
  f_showOnHook(force?: boolean): void;
  /** The battle of the role's next checkpoint. */
  f_showOnBattleBoss(): void;
  f_mapScene: { f_hide(): void };
}

export interface AttrControl extends BaseControl_T {
  /** Empty for an id that the table does not know. */
  f_getAttrName(id: number): string;
}

export interface HeroControl extends BaseControl_T {
  /** Reads a change of fighting power from its push and shows it. */
  f_onRoleFcChangeCMD(b: ByteArrayExtend_T): void;
}

export interface ItemsControl extends BaseControl_T {
  /** The card of the hero that a hero item stands for. */
  f_heroCVO(item: ItemCVO): CardConfigCVO;
}

export interface MoneyControl extends BaseControl_T {
  /** Tells the player that there is not enough of it, and where there is more. */
  f_showNotEnoughTips(what: GainLossVO | number, showText?: boolean): boolean;
}

export interface ArenaModel {
  /** 0 without a rank. */
  $_rank: number;
}

export interface DungeonModel extends BaseModel_T {
  /** The highest floor of the tower. */
  f_towerId: number;
  /** The end of the dungeon crawl, in server seconds. */
  $_qxdlEndTime: number;
}

export interface FftsModel {
  /** 0 while no paid offer is pushed. */
  f_isOpen(): number;
}

export interface HomeView2 {
  /** After each login; the first one of the run says so. */
  f_loginSucc(first?: boolean): void;
  f_dispose(): void;
  /** The bottom button bar, and its chat bubbles. */
  f_bottom: {
    f_closePanel(): void;
    f_showRoleChatView(show: boolean): void;
    f_showBattleChatView(show: boolean): void;
  } | null;
  f_battle: { f_showChatView(show: boolean): void } | null;
}

export interface RedModel {
  $_checkRed: { f_dispose(): void } | null;
  f_isRed(id: number): boolean;
  f_setRed(id: number, isRed: boolean): void;
}

/** Knows the tabs of the activity hubs. */
export interface EUIActPanelParams {
  /** None for a tab that the tables do not have. */
  f_getParams(tab: number): { $_isShow: boolean; $_redId: number } | undefined;
}

export interface GuildModel {
  /** 0 outside a guild. */
  id: number;
  f_name: string;
  lev: number;
  f_openView(view: number, flag: boolean): boolean;
  f_roleUpDate(before: number, level: number): void;
  /** The guild as players know it; none outside one. */
  f_showName: string | undefined;
}

/** One thing that the player holds. */
export interface ItemsModelInfo {
  f_base_id: number;
  $_quantity: number;
  /** The hero's place in the line-up, 0 for none. */
  pos: number;
  cvo: ItemCVO;
  f_heroCVO: CardConfigCVO | null;
}

export interface StorageHero {
  f_heroIdList: number[];
  /** Fragments of heroes. */
  f_heroClipIdList: number[];
  f_getItemById(id: number): ItemsModelInfo | undefined;
  /** The hero at a battle position. */
  f_getItemByPos(position: number): ItemsModelInfo | undefined;
}

export interface ItemsModel {
  f_getHeroStore(): StorageHero;
  /** What the player holds of an item or a money and may spend. */
  f_getSelfCount(item: number): number;
  f_getUseCount(item: number): number;
  f_onMidnight(): void;
  f_getCountByBase(item: number): number;
}

export interface MolongkuModel {
  /** The end of the round, in server seconds. */
  $_endTs: number;
  $_isCanEnter: boolean;
  f_doMidnight(): void;
}

export interface NShilianModel {
  /** Whether a confirm dialog is open. */
  $_alertPanelOpened: boolean;
}

export interface MxwfModel {
  $_level: number;
  /** 0 when none runs. */
  $_missionId: number;
}

/** A model of timed activities, with the ids of those that run. */
export interface ActivitiesModel {
  f_getActIDArr(): number[];
}

export interface SceneModel {
  f_sceneId: number;
  /** None before the first scene. */
  cvo: SceneCVO | null;
  f_doDelayCheckScene(): void;
  f_backToSceneDisevent(): void;
  f_backToSceneDisevent2(): void;
  /** Shows what is due to pop up by itself, when the screen allows it. */
  f_openActView(): void;
}

export interface TitleModel {
  /** The title that the role shows, 0 for none. */
  $_nowTitleId: number;
  /** Shows the effect of a title in a place, which it hides; `move` and `scale` say how the effect follows the place. */
  f_setAnim(effect: Animation_T, owner: unknown, title: number, place: object, move?: boolean, scale?: boolean): void;
  f_checkBagRed(level: number, before: number): void;
}
export interface TitleControl extends BaseControl_T {
  /** Opens the title screen, or tells from which level on there are titles. */
  f_showView(openType: number): void;
}

export interface VivoModel {
  $_passInfos: KeysObject<number, { $_isPass: boolean }>;
}

/**
 * Reveals drawn heroes one after another. Other screens that reveal heroes extend it: it calls the operations below on
 * itself.
 */
export interface ZhaomuResultView extends EUIView_T {
  /** Its parts are there. */
  $_isInit: boolean;
  /** None while the hero shows on a small card. */
  f_bigCard: { $_skillBack: DisplayObject } | null;
  f_show(): void;
  f_hide(flag: boolean): boolean;
  f_getBackData(): null;
  f_setData(list: ItemsModelInfo[]): void;
  /** Something that the reveal waits for is there; once all is, it begins with the opening effect. */
  f_checkStart(): void;
  /** Reveals the next hero, or closes after the last one. */
  f_checkShowNext2(): void;
  f_closeShowResult(): void;
}

export interface ZhaomuModel {
  f_score: number;
  f_logout(): void;
}

export interface ZhuanshiKhModel {
  f_logout(): void;
}

export interface ChaozhishouchongModel {
  f_updateEvent(): void;
}

/** What models of a feature do when the role has reached a level. */
export interface GongnengYugaoModel {
  /** Shows the first function that opens at that level, for developers. */
  f_openTest(level: number): void;
  f_showLevelUp(): void;
}
export interface ChatControl extends BaseControl_T {
  /** The floating chat button goes. */
  f_hideChatIcon(): void;
}
export interface ChatModel {
  f_checkChatShow(): void;
}
export interface HeroModel extends BaseModel_T {
  /** The base ids of all heroes that the player has ever had. */
  $_ownBaseArr: number[];
  f_updateLel(): void;
}

export const HeroEvent = { $_HERO_ADD: 'A' } as const;

// Events that a new day raises; the first ones on the role dispatcher as well as on models.
export const ActivityEvent = { $_ACTIVITY_VIEW_UPDATE: 'E', $_SEVEN_LOGIN_INFO: 'H', $_FUFEI_TUISONG: 'R' } as const;
export const ActIconEvent = { $_SINGLE_UPDATE: 'A' } as const;
export const DailyActivityId = { $_DAILY_CHARGE: 17 } as const;
export const GuildBattleEvent = { $_CHALLENGE_INFO: 'A' } as const;
export const DungeonEvent = { $_UPDATE_DUN_COUNT: 'D', $_DILAO_INIT: 'P' } as const;
export const CampDunEvent = { $_MID_NIGHT: 'A' } as const;

export interface AttrDicCVO extends Table {
  f_getNumberKey(key: string): number | undefined;
}

export interface CardConfigCVO {
  f_isHero: boolean;
  /** The hero's base id, which names its pictures. */
  $_heroBase: number;
  /** The item that stands for the hero. */
  f_itemCvo: { f_imgId: number };
  f_colorName: string;
  /** The highest level that its growth allows. */
  $_levMax: number;
  /** A letter. */
  $_quality: string;
  /** The name in the card's colour, as markup; a main role goes by the player's name. */
  f_getColorName(roleName: string | null): string;
  /** 3 for a main role, which belongs to one career. */
  $_location: number;
  sex: number;
  /** 0 for none. */
  $_angerSkill: number;
  $_combinationSkill: number;
  $_passiveSkill: number[];
  /** The figure in a costume, without one in that which the hero wears. */
  f_getCardModel(costume?: number): CardModelCVO | undefined;
  /** The hero speaks. */
  f_playMusic(): void;
  f_getNormalSkill(): SkillCVO | undefined;
  f_getAngerSkill(): SkillCVO | undefined;
  f_getCombineSkill(): SkillCVO | undefined;
}

export interface CardModelCVO {
  /** The height of the body. */
  $_bodyH: number;
  /** The name of the skeleton. */
  $_resource: string;
}

export interface CardModelDicCVO extends Table {
  f_getCVO(id: number): CardModelCVO | undefined;
}

export interface HechengDicCVO extends Table {
  /** What a fragment becomes a part of, 0 for nothing. */
  f_clipToItemBase(fragment: number): number;
}

/** The screen of a hero. */
export interface HeroView extends OpenView {
  $_figure: Pick<SkeletalAnimation, 'f_path' | 'f_play'>;
  f_showStarUpEff(): void;
}

export interface ChargeModel extends BaseModel_T {
  /** Recharged today. */
  $_dailyGold: number;
}

export interface CardConfigDicCVO extends Table {
  f_getCVO(id: number, logMissing?: boolean): CardConfigCVO | undefined;
  /** Reads a section of monsters. */
  f_parse2(b: ByteArrayExtend_T): void;
}

export interface CheckPointCVO {
  id: number;
  $_name: string;
  /** 0 behind the last one. */
  $_nextID: number;
  $_sceneID: number;
  $_monsters: number[];
  /** Card ids by wave. */
  $_bossIDs: number[][];
}

export interface CheckPointDicCVO extends Table {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId: number;
  f_getCVO(id: number): CheckPointCVO | undefined;
}

/** Art of a battle, by the names of its files; empty for none. */
export interface SkillCVO {
  $_flyEffectResources: string;
  $_hitEffectResources: string;
  /** Triggers of the buffs that it gives. */
  $_relationBuff: number[];
  f_isSummonSkill: boolean;
  $_summonId: number;
}

export interface SkillTriggerDicCVO extends Table {
  /** `$_behavior` is a buff. */
  f_getCVO(id: number): { $_behavior: number } | undefined;
}

export interface BuffDicCVO extends Table {
  f_getCVO(id: number): { $_effectId: string; $_doEffectResource: string } | undefined;
}

export interface SummonDicCVO extends Table {
  f_getCVO(id: number): { $_effectId: string } | undefined;
}

export interface PassiveSkillDicCvo extends Table {
  f_getCvo(id: number): { $_psEffectResource: string } | undefined;
}

/** The new player's guide, with the scripted battles of the first checkpoints. */
export interface GuideDicCVO extends Table {
  f_maxBattleId: number;
  f_battleMaxIndex(battle: number): number;
  f_battleActions(battle: number, step: number): { f_getPath(): PathInfo_T[] | null | undefined }[] | undefined;
  f_getHeroIdList(battle: number): number[];
  f_getChatCVO(id: number): { f_isSatisfyLev(): boolean } | undefined;
}

export interface DailyTaskDictCVO extends Table {
  /** Reads the last block of the section. */
  f_parseLast(b: ByteArrayExtend_T): void;
}

export interface GPointCVODic extends Table {
  f_getPointCVO(id: number): { $_name: string } | undefined;
  /** How much stronger the defenders are, per 10000. */
  f_getDiffCVO(id: number): { $_upPercent: number } | undefined;
}

export interface GwardDicCVO extends Table {
  f_labelObj: KeysObject<number, LabelCVO>;
}

export const ItemsConst = {
  /** The group of hero items. */
  $_GROUP_HERO: 2,
} as const;

export interface ItemCVO {
  $_group: number;
  /** A fragment. */
  f_isClip: boolean;
  f_quality: number;
  f_name: string;
  f_colorName: string;
}

/** An item's row, as its tip gets it. */
export interface ItemsCVO {
  id: number;
  f_name: string;
  $_objBase: number;
}

export interface ItemsDicCVO {
  f_parseGift(b: ByteArrayExtend_T): void;
  f_parseUtil(b: ByteArrayExtend_T): void;
  f_parseItem(b: ByteArrayExtend_T): void;
  f_getCvo(id: number): ItemCVO | undefined;
}

/** An item's icon in four layers. */
export interface BaseDiamond extends View_T {
  /** A tap opens the item's tip. */
  f_isShowTip: boolean;
  /** The item, by its id, too. */
  cvo: ItemsCVO | number | null;
  f_setCountAlign(align: 'left' | 'center' | 'right'): void;
  f_setCount(count: number, format: unknown, mode: number): void;
  /** Draws the item that the datum describes, with its count. */
  f_setUIData(datum: unknown): void;
}

/** The item icon of layered components. */
export interface Diamond extends View_T {
  f_info: ItemsModelInfo;
}
/** The item icon of skin views. */
export interface EUIDiamond extends View_T {
  cvo: ItemCVO;
  f_setCount(count: number): void;
}
/** The items feature names its icons here. */
export const itemIcons: { Diamond?: new () => Diamond; EUIDiamond?: new () => EUIDiamond } = {};

export const ItemID = {
  /** Pays for another name. */
  $_RENAME: 1101,
} as const;

export const HeroConst = {
  /** How many heroes fight. */
  $_BATTLE_CNT: 5,
} as const;

/** The places of the line-up: from 1 on those that fight, from 11 on those that assist. */
export interface BianduiDicCVO extends Table {
  f_getCVO(position: number): { f_isOpen: boolean; f_openLev: number } | undefined;
}

export interface MoneyIconCVO {
  $_itemId: number;
  $_moneyType: number;
  /** The image and its size. */
  $_source: string;
  $_width: number;
  $_height: number;
  /** What the player knows the money as. */
  f_name: string;
}

export interface MoneyIconDicCVO extends Table {
  f_getByType(type: number): MoneyIconCVO | undefined;
  f_getByLabel(label: string): MoneyIconCVO | undefined;
  f_getByItem(item: number): MoneyIconCVO | undefined;
}

export interface SceneCVO {
  $_type: number;
  /** The pictures of its layers. */
  $_farResArr: number[];
  $_midResArr: number[];
  $_forntResArr: number[];
  /** One of its tracks. */
  f_music: string;
  f_getPreloadPath(): PathInfo_T[];
}

export interface SceneDicCVO extends Table {
  f_getCVO(id: number): SceneCVO | undefined;
  /** The first scene of a type. */
  f_getSceneId(type: number): number;
  f_getRes(id: number): { $_source: string } | undefined;
}

export interface TitlesCVO extends Table {
  /** The effect is empty for a title that is a mere picture. */
  f_getCvo(id: number): { $_effect: string } | undefined;
}

export interface VivoDicCVO extends Table {
  f_getCVO(id: number): { $_name: string } | undefined;
}

/** A tab of an activity hub. */
export interface ViewIndexCVO {
  id: number;
  /** The hub. */
  $_belongView: number;
}

export interface ViewIndexDicCVO extends Table {
  f_getInfo(tab: number): ViewIndexCVO | undefined;
  /** The tabs of a hub in their order. */
  f_getInfoArr(hub: number): ViewIndexCVO[];
}
