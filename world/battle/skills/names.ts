import { Camp, type Card, CardType, Location } from '../../content/cast';

// Names of skills

/** Anger skills by card. */
const ANGER: Readonly<Record<number, string>> = {
  1: '勇气斩',
  2: '勇气斩',
  3: '勇者之光',
  4: '勇者之光',
  5: '英雄裁决',
  6: '英雄裁决',
  101: '丰收镰斩',
  102: '三羽连矢',
  103: '麦田壁垒',
  104: '禾风笛音',
  105: '晴空火矢',
  106: '白鹭惊锋',
  107: '檐山镇守',
  108: '琉璃灯辉',
  109: '破晓之弩',
  110: '白昼岩崩',
  111: '曜日裂戟',
  201: '夜翎穿心',
  202: '寒锄破土',
  203: '墨影吞噬',
  204: '烛火鲤跃',
  205: '霜齿撕裂',
  206: '眠鸦三箭',
  207: '幽磬回响',
  208: '雾冢沉眠',
  209: '月梭突袭',
  210: '黯潮吞舟',
  211: '暮筝绝响',
  301: '荆棘双爪',
  302: '焰莓甘露',
  303: '碎砾怒吼',
  304: '焦羽火雨',
  305: '狂穗乱舞',
  306: '蛮荒战鼓',
  307: '毒藤漩涡',
  308: '裂苔孢子',
  309: '赤砧重锤',
  310: '瘴气摄铃',
  311: '骸骨扬帆',
  401: '空屿天幕',
  402: '岁月之锚',
  403: '恒弦双响',
};
/** Normal attacks of heroes by their location in battle. */
const NORMAL: Readonly<Record<number, string>> = {
  [Location.TANK]: '重击',
  [Location.WARRIOR]: '斩击',
  [Location.MAIN]: '挥剑',
  [Location.RANGED]: '射击',
  [Location.SUPPORT]: '灵光弹',
};
/** Anger skills of monsters by their location in battle. */
const BEAST_ANGER: Readonly<Record<number, string>> = {
  [Location.TANK]: '横冲直撞',
  [Location.WARRIOR]: '凶猛撕咬',
  [Location.RANGED]: '毒液喷吐',
};
/** Combination skills by camp. */
const COMBINATION: Readonly<Record<number, string>> = {
  [Camp.DAWN]: '圣光审判',
  [Camp.NIGHT]: '永夜降临',
  [Camp.CHAOS]: '烈焰风暴',
  [Camp.NONE]: '雷霆万钧',
};

export const normalName = ({ type, location }: Card): string => (type === CardType.HERO ? NORMAL[location] : '扑击');
export const angerName = ({ id, type, location }: Card): string =>
  ANGER[id] ?? (type === CardType.BOSS ? '毁灭咆哮' : BEAST_ANGER[location]);
export const combinationName = (card?: Card): string => COMBINATION[card?.camp ?? Camp.NONE];
