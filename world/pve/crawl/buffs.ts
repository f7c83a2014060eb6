import { BuffType } from '../../../src/battle/skills/buffTable';
import { DiLaoBuffCVO } from '../../../src/pve/crawl/tables';
import { registerSkills } from '../../battle/skills/rows';
import { Owner, ownSkill } from '../../content/ids';
import { block } from '../../tables/write';

const { $_ATTR_CHANGE, $_ATTR_CHANGE_INTERVAL } = BuffType;
const OWN = 1;
const ENEMIES = 2;

/** A buff that a shop sells, with its effect in battle. */
interface Offer {
  name: string;
  text: string;
  /** Effect script of the battle engine. */
  script: string;
  /** Price in stars, which the player earns in the fights of the crawl. */
  price: number;
  /** 1 to 4. */
  quality: number;
  side: typeof OWN | typeof ENEMIES;
  /** For repeated effects: the interval in seconds, and the attribute from which the amount is calculated. */
  every?: readonly [seconds: number, of: string];
}
const attr = (...values: string[]) => `${$_ATTR_CHANGE}_${values.join('|')}`;

const offers: readonly Offer[] = [
  { name: '锋刃', text: '我方攻击提高8%', script: attr('atkPer,800'), price: 3, quality: 1, side: OWN },
  {
    name: '铁壁',
    text: '我方双防提高15%',
    script: attr('pdefPer,1500', 'mdefPer,1500'),
    price: 3,
    quality: 1,
    side: OWN,
  },
  { name: '鹰眼', text: '我方暴击提高12%', script: attr('crit,1200'), price: 4, quality: 2, side: OWN },
  { name: '泄力', text: '敌方攻击降低8%', script: attr('atkPer,-800'), price: 4, quality: 2, side: ENEMIES },
  { name: '坚韧', text: '我方受到的伤害降低10%', script: attr('hurtDec,1000'), price: 6, quality: 3, side: OWN },
  {
    name: '碎甲',
    text: '敌方双防降低25%',
    script: attr('pdefPer,-2500', 'mdefPer,-2500'),
    price: 5,
    quality: 2,
    side: ENEMIES,
  },
  {
    name: '甘泉',
    text: '我方每3秒恢复1%生命',
    price: 7,
    quality: 3,
    side: OWN,
    script: `${$_ATTR_CHANGE_INTERVAL}_nowHp,100+0`,
    every: [3, 'hp'] as const,
  },
  { name: '战神', text: '我方攻击提高18%', script: attr('atkPer,1800'), price: 8, quality: 4, side: OWN },
  { name: '恐惧', text: '敌方攻击降低15%', script: attr('atkPer,-1500'), price: 8, quality: 4, side: ENEMIES },
];
/** Returns the id of a buff. `n` is its 1-based position in `offers`. */
export const buffId = (n: number): number => ownSkill(Owner.DUNGEONS, 2000 + n);

export const buffs = block(
  DiLaoBuffCVO,
  offers.map(({ price, quality, side }, i) => ({
    id: buffId(i + 1),
    $_price: price,
    $_quality: quality,
    $_icon: `qxdl_b${i + 1}`,
    $_side: side,
  })),
);

const FOREVER = -1;
/** In `$_script2`, this number stands for the unit that has the buff: `1|hp` is its HP. */
const OF_HOLDER = 1;
registerSkills({
  buffs: offers.map(({ name, text, script, side, every: [seconds, of] = [0, ''] }, i) => ({
    id: buffId(i + 1),
    $_name: name,
    des: text,
    $_icon: `${buffId(i + 1)}`,
    lev: 1,
    $_superposition: 1,
    $_lastTime: FOREVER,
    $_script: script,
    $_gain: side === OWN,
    ...(seconds && { $_doEffectSpace: 1000 * seconds, $_script2: `${OF_HOLDER}|${of}` }),
  })),
});
