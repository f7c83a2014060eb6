import { GameUtil } from '../../../core/role/GameUtil';
import { type Group, Image } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import type { Change } from '../../../hero/growth/HeroStarSuccItem';
import type { JingLingCVO } from '../tables';

/** Distance between two stars, in pixels. */
const STAR_DISTANCE = 22;

const percent = (part: number) => `${GameUtil.f_fixNumber(100 * part, 2)}%`;

/**
 * Compares the values that a spirit has at `from` stars with those at `to` stars: the percentage of its attributes that
 * the wearer gets, the bonus of the heroes who help the spirit (see `helpers.ts`), and the chance of the anger skill.
 * If `to` is null, returns only the values for `from`.
 */
export function awakeningChanges(spirit: JingLingCVO, from: number, to: number | null): Change[] {
  const change = (icon: string, key: string, textOf: (star: number) => string): Change => ({
    icon,
    name: word(key),
    before: textOf(from),
    after: to === null ? null : textOf(to),
  });
  return [
    change('jingling_icon_pdjc_png', 'jinglingIV3', (star) => percent(spirit.f_getDressPercent(star))),
    change('jingling_icon_zzjc_png', 'jinglingIV16', (star) => percent(spirit.f_getHelpPercent(star))),
    change('jingling_icon_jncf_png', 'jinglingIV17', (star) => `${Math.round(spirit.f_getSkillAddPer(star) / 100)}%`),
  ];
}

/** Draws one star for each awakening. A spirit without awakenings has one grey star. */
export function drawStars(layer: Group, stars: number): void {
  layer.removeChildren();
  for (let i = 0; i < Math.max(1, stars); i++) {
    const star = Object.assign(new Image(), { source: 'comN2_diamond_star2_png', x: STAR_DISTANCE * i });
    if (!stars) FilterUtil_T.f_setGrayFilter(star);
    layer.addChild(star);
  }
}
