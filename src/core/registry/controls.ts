import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseCMD_T } from '../net/BaseCMD_T';
import { FeatureSet } from './FeatureSet';
import type { KnownControls } from './known';

/**
 * The class name of each feature's control, by its name in `controls`. The controls are created in this order. At login
 * and logout, they are notified in the same order.
 */
const classes = {
  $_login: 'LoginControl',
  map: 'MapControl',
  $_chat: 'ChatControl',
  $_items: 'ItemsControl',
  $_battle: 'BattleControl',
  $_hero: 'HeroControl',
  $_equip: 'EquipControl',
  $_zhaomu: 'ZhaomuControl',
  $_shop: 'ShopControl',
  $_qiandao: 'QiandaoControl',
  $_guild: 'GuildControl',
  $_gboss: 'GbossControl',
  $_vivo: 'VivoControl',
  $_molong: 'MolongkuControl',
  $_arena: 'ArenaControl',
  $_gward: 'GwardControl',
  $_gTrade: 'GTradeControl',
  $_charge: 'ChargeControl',
  $_mail: 'MailControl',
  $_friend: 'FriendControl',
  $_record: 'RecordControl',
  $_dungeon: 'DungeonControl',
  $_rewardTask: 'RewardTaskControl',
  $_rank: 'RankControl',
  $_dailyTask: 'DailyTaskControl',
  $_shengDian: 'ShengDianControl',
  $_maoXian: 'MaoXianControl',
  $_config: 'ConfigControl',
  $_shenwen: 'ShenwenControl',
  $_buff: 'BuffControl',
  $_story: 'StoryControl',
  $_activity: 'ActivityControl',
  $_yongzhe: 'YongzheControl',
  $_chaozhishouchong: 'ChaozhishouchongControl',
  $_newYearAct: 'NewYearActControl',
  $_dress: 'DressControl',
  $_wishPool: 'WishPoolControl',
  $_titleControl: 'TitleControl',
  $_crossPvp: 'CrossPvpControl',
  $_passSkill: 'PassiveSkillControl',
  $_guildBattle: 'GuildBattleControl',
  $_jingLing: 'JingLingControl',
  $_campDun: 'CampDunControl',
  $_topTeam: 'TopTeamControl',
  $_lostTreasure: 'LostTreasureControl',
  $_heroSanta: 'HeroSantaControl',
  $_luckyTable: 'LuckyTableControl',
  $_xjhl: 'XjhlControl',
  $_jyzh: 'JyzhControl',
  $_warCollege: 'WarCollegeControl',
  $_aimTask: 'AimTaskControl',
  $_sound: 'SoundControl',
  $_spTrea: 'SpTreaControl',
  $_xsth: 'XsthController',
  $_lianchl: 'LianchlControl',
  $_xflb: 'XflbControl',
  $_yxsl: 'YxslControl',
  $_sxyl: 'SxylControl',
  $_nShilian: 'NShilianControl',
  $_dzlb: 'DzlbControl',
  $_share: 'ShareControl',
  $_sxmj: 'SxmjControl',
  $_szlb: 'SzlbControl',
  $_fanpai: 'FanpaiControl',
  $_gPoint: 'GPointControl',
  $_zhouka: 'ZhoukaControl',
  $_starPlate: 'StarPlateControl',
  $_payTable: 'PayTableControl',
  $_xynd: 'XyndControl',
  $_towerfun: 'TowerFunControl',
  $_dxlb: 'DxlbControl',
  $_xyzm: 'HeartWishControl',
  $_petDress: 'PetDressControl',
  $_paimai: 'PaimaiControl',
  $_dailyseckill: 'DailySecKillControl',
  $_vip: 'VipControl',
  $_money: 'MoneyControl',
  $_attr: 'AttrControl',
  $_guide: 'GuideControl',
  $_game: 'GameControl',
  $_card: 'CardControl',
  $_eqm: 'EqmControl',
  $_bag: 'BagControl',
  $_gScience: 'GScienceControl',
  $_fyyw: 'FyywControl',
  $_fkgwc: 'FkgwcControl',
  $_zxjl: 'ZxjlControl',
  $_gMing: 'GMingControl',
  $_newSevenTar: 'NewSevenTargetControl',
};

export type Controls = KnownControls;

/** The modules with the messages of the features. */
export const messageFiles: object[] = [];

type MessageClass = (new () => BaseCMD_T) & { protocol: number };
const isMessage = (value: unknown): value is MessageClass => typeof value === 'function' && 'protocol' in value;

/**
 * The controls, one per feature: `controls.$_arena`. Write `controls.find('$_charge')?.f_clearPay()` in `framework/`,
 * `core/` and `platform/`, because the tests there run without the features.
 */
export class ControlManager extends FeatureSet<Controls> {
  /**
   * Registers all messages and creates all controls. Called at start-up, and again when more features have been loaded.
   */
  start(): this {
    const { $_socket } = Manager_T;
    for (const type of messageFiles.flatMap((file) => Object.values(file)).filter(isMessage)) {
      if (!($_socket.f_getCMD(type.protocol) instanceof type)) $_socket.f_addCMD(type.protocol, type);
    }
    this.makeAll();
    const order = (Object.keys(classes) as (keyof Controls)[]).map((name) => this.find(name) as BaseControl_T);
    BaseControl_T.$_dic.sort((a, b) => order.indexOf(a) - order.indexOf(b));
    return this;
  }
}
export interface ControlManager extends Readonly<Controls> {}

export const controls = new ControlManager(classes);

for (const name of Object.keys(classes) as (keyof Controls)[]) {
  Object.defineProperty(controls, name, { get: () => controls.get(name) });
}
