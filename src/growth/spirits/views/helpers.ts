import { GameManager } from '../../../core/GameManager';
import { GameUtil } from '../../../core/role/GameUtil';
import { word } from '../../../framework/LangManager_T';
import type { Change } from '../../../hero/growth/HeroStarSuccItem';
import { JingLingConst } from '../JingLingConst';
import type { JingLingInfo } from '../records';

// A spirit has five places for helpers, which are heroes who make it stronger. Helpers belong to a function called
// cultivation (`PeiYang`), which is not part of this version of the game, so all places are locked for now.

const percent = (part: number) => GameUtil.f_fixNumber(100 * part, 2);

/** Returns a row for each place of a helper: the attribute that he adds, or a text if the place is locked. */
export function helperChanges(info: JingLingInfo): Change[] {
  return info.f_getPosStateArr().map((state, place) => {
    const key = state === JingLingConst.$_POS_OPEN ? info.cvo?.f_getHelpKeyByPos(place) : undefined;
    if (key === undefined) return { icon: '', name: word('jinglingIV7'), before: '', after: null };
    const { $_icon: icon = '', $_name: name = '' } = GameManager.cvo.f_getAttr().f_getInfo(key) ?? {};
    return { icon, name, before: `${percent(info.f_helpPercent)}%`, after: `${percent(info.f_helpPercentNext)}%` };
  });
}

/** Returns the total bonus of the helpers as text. */
export const helpText = (info: JingLingInfo): string =>
  word('jinglingIV4', percent(info.f_helpPercent), info.$_jueXingLv);
