import { BuffType } from '../../../src/battle/skills/buffTable';
import { DreamType } from '../../../src/pve/dreamboss/SxmjConst';
import { everyNthAttack } from '../../battle/skills/rankedPassives';
import { registerSkills } from '../../battle/skills/rows';
import { good, registerGoods } from '../../content/goods';
import { angerSkill, normalSkill, Owner, ownItem, ownSkill, talent } from '../../content/ids';

/** Item that raises the level of the dream pass. */
export const [PASS_EXP] = registerGoods([
  good(ownItem(Owner.TRIALS, 1), '梦境之尘', 0, 5, 'dream-catcher', 'purple', '击败梦魇后留下的尘埃，提升梦境令的等级'),
]);

/** A boss with his dream. */
interface Dream {
  /** Card of the boss. */
  boss: number;
  /** Landscape in the background. */
  country: string;
  /** One of `DreamType`. */
  type: number;
  /** Each time the boss has made `attacks` attacks, his attack value rises by `growth` percent. */
  attacks: number;
  growth: number;
  story: string;
}
/**
 * The bosses appear in this order, one each day. The functions of this feature use the 1-based position in this list as
 * `style`. The names of the boss's pictures contain this number.
 */
export const dreams: readonly Dream[] = [
  {
    boss: 601,
    country: 'dusk',
    type: DreamType.DAMAGE,
    attacks: 4,
    growth: 6,
    story:
      '沉睡千年的碧龙，在梦里仍盘旋于云端。\n它每一次挥爪，都会从梦境中汲取更多的力量。\n趁它尚未醒来，尽可能重创它！',
  },
  {
    boss: 605,
    country: 'forest',
    type: DreamType.TIME,
    attacks: 3,
    growth: 10,
    story:
      '沼泽的雾气里，巨怪守着一个永不结束的夜晚。\n没有人能在梦中击倒它，只能在它的怒吼下坚持。\n坚持得越久，从梦中带回的宝物就越多。',
  },
  {
    boss: 606,
    country: 'snow',
    type: DreamType.DAMAGE,
    attacks: 4,
    growth: 6,
    story: '深海的章王梦见了一片冰封的海面。\n冰层之下，它的触手正一根一根苏醒。\n在海面裂开之前，给予它最沉重的打击！',
  },
  {
    boss: 610,
    country: 'lava',
    type: DreamType.TIME,
    attacks: 3,
    growth: 10,
    story: '炽纹虎王在燃烧的梦境中奔跑，脚下的岩浆永不熄灭。\n它的火焰只会越烧越旺。\n站稳脚步，看看你能与它对峙多久！',
  },
];

const FOREVER = -1;
const MAX_STACKS = 99;
/** Returns the id of the buff that makes a boss stronger. */
export const buffOf = (style: number): number => ownSkill(Owner.TRIALS, 3000 + style);
/** Returns the id of the passive skill that adds this buff. */
export const skillOf = (style: number): number => ownSkill(Owner.TRIALS, 3100 + style);
registerSkills({
  buffs: dreams.map(({ growth }, i) => ({
    id: buffOf(i + 1),
    $_name: '梦魇',
    des: `攻击提高${growth}%，可叠加${MAX_STACKS}层`,
    $_icon: `${buffOf(i + 1)}`,
    lev: 1,
    $_superposition: MAX_STACKS,
    $_lastTime: FOREVER,
    $_gain: true,
    $_script: `${BuffType.$_ATTR_CHANGE}_atkPer,${100 * growth}`,
  })),
  passives: dreams.map(({ boss, attacks, growth }, i) => ({
    id: skillOf(i + 1),
    $_name: '梦魇',
    $_des0: `每攻击${attacks}次，攻击提高${growth}%`,
    $_skillIcon: `${PASS_EXP.id}`,
    $_skillId: `${normalSkill(boss)}`,
    ...everyNthAttack(buffOf(i + 1))(attacks),
  })),
});

const yellow = (text: string) => `<font color='#ffd75e'>${text}</font>`;
/** Icons and descriptions of the three skills. */
export const skillsOf = ({ boss, attacks, growth }: Dream) => ({
  $_skillList: [angerSkill(boss), PASS_EXP.id, talent(boss, 3)].join(','),
  $_desc1: `${yellow('毁灭')}\n怒气攒满后攻击全体英雄，造成大量伤害`,
  $_desc2: `${yellow('梦魇')}\n每攻击${attacks}次，攻击提高${growth}%，最多叠加${MAX_STACKS}次`,
  $_desc3: `${yellow('威慑')}\n每隔15秒使一名英雄虚弱，攻击降低20%`,
});
