import type { BaseControl_T } from '../framework/BaseControl_T';
import type { LoginControl } from '../login/LoginControl';
import type { ConfigControl } from '../login/settings/ConfigControl';
import type { ShareControl } from '../platform/share/ShareControl';
import { FeatureSet, reach } from './features';
import type { GameControl } from './GameControl';
import type { SoundControl } from './SoundControl';
import type {
  AttrControl,
  BattleControl,
  ChargeControl,
  ChatControl,
  HeroControl,
  ItemsControl,
  MapControl,
  MoneyControl,
  TitleControl,
} from './upcoming';

/** The type of each control; one whose feature is yet to be built is known by its base only. */
export interface Controls {
  $_login: LoginControl;
  map: MapControl;
  $_chat: ChatControl;
  $_items: ItemsControl;
  $_battle: BattleControl;
  $_hero: HeroControl;
  $_equip: BaseControl_T;
  $_zhaomu: BaseControl_T;
  $_shop: BaseControl_T;
  $_qiandao: BaseControl_T;
  $_guild: BaseControl_T;
  $_actIcon: BaseControl_T;
  $_gboss: BaseControl_T;
  $_vivo: BaseControl_T;
  $_molong: BaseControl_T;
  $_arena: BaseControl_T;
  $_gward: BaseControl_T;
  $_gTrade: BaseControl_T;
  $_charge: ChargeControl;
  $_mail: BaseControl_T;
  $_friend: BaseControl_T;
  $_record: BaseControl_T;
  $_dungeon: BaseControl_T;
  $_rewardTask: BaseControl_T;
  $_rank: BaseControl_T;
  $_dailyTask: BaseControl_T;
  $_shengDian: BaseControl_T;
  $_maoXian: BaseControl_T;
  $_config: ConfigControl;
  $_shenwen: BaseControl_T;
  $_buff: BaseControl_T;
  $_story: BaseControl_T;
  $_activity: BaseControl_T;
  $_yongzhe: BaseControl_T;
  $_chaozhishouchong: BaseControl_T;
  $_newYearAct: BaseControl_T;
  $_dress: BaseControl_T;
  $_wishPool: BaseControl_T;
  $_titleControl: TitleControl;
  $_crossPvp: BaseControl_T;
  $_passSkill: BaseControl_T;
  $_guildBattle: BaseControl_T;
  $_jingLing: BaseControl_T;
  $_campDun: BaseControl_T;
  $_topTeam: BaseControl_T;
  $_lostTreasure: BaseControl_T;
  $_heroSanta: BaseControl_T;
  $_luckyTable: BaseControl_T;
  $_xjhl: BaseControl_T;
  $_jyzh: BaseControl_T;
  $_warCollege: BaseControl_T;
  $_aimTask: BaseControl_T;
  $_sound: SoundControl;
  $_spTrea: BaseControl_T;
  $_xsth: BaseControl_T;
  $_lianchl: BaseControl_T;
  $_xflb: BaseControl_T;
  $_yxsl: BaseControl_T;
  $_sxyl: BaseControl_T;
  $_nShilian: BaseControl_T;
  $_dzlb: BaseControl_T;
  $_share: ShareControl;
  $_sxmj: BaseControl_T;
  $_szlb: BaseControl_T;
  $_fanpai: BaseControl_T;
  $_gPoint: BaseControl_T;
  $_zhouka: BaseControl_T;
  $_fufeituisong: BaseControl_T;
  $_starPlate: BaseControl_T;
  $_payTable: BaseControl_T;
  $_xynd: BaseControl_T;
  $_towerfun: BaseControl_T;
  $_dxlb: BaseControl_T;
  $_xyzm: BaseControl_T;
  $_petDress: BaseControl_T;
  $_paimai: BaseControl_T;
  $_dailyseckill: BaseControl_T;
  $_vip: BaseControl_T;
  $_money: MoneyControl;
  $_attr: AttrControl;
  $_guide: BaseControl_T;
  $_game: GameControl;
  $_card: BaseControl_T;
  $_eqm: BaseControl_T;
  $_tip: BaseControl_T;
  $_bag: BaseControl_T;
  $_gScience: BaseControl_T;
  $_fyyw: BaseControl_T;
  $_xuanyao: BaseControl_T;
  $_quanmingcross: BaseControl_T;
  $_fkgwc: BaseControl_T;
  $_zxjl: BaseControl_T;
  $_gMing: BaseControl_T;
  $_newSevenTar: BaseControl_T;
}

/** Every feature control by its field, in the order of creation. */
export const controls = new FeatureSet<Controls>({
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
  $_actIcon: 'ActIconControl',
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
  $_fufeituisong: 'FftsControl',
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
  $_tip: 'TipControl',
  $_bag: 'BagControl',
  $_gScience: 'GScienceControl',
  $_fyyw: 'FyywControl',
  $_xuanyao: 'XuanyaoControl',
  $_quanmingcross: 'QuanMingCrossControl',
  $_fkgwc: 'FkgwcControl',
  $_zxjl: 'ZxjlControl',
  $_gMing: 'GMingControl',
  $_newSevenTar: 'NewSevenTargetControl',
});

/** Creates the controls once at start-up; creating one registers its messages. */
export class ControlManager {
  constructor() {
    controls.makeAll();
  }
}
export interface ControlManager extends Readonly<Controls> {}
reach(ControlManager.prototype, controls);
