import { ConditionVO } from '../../core/config/ConditionVO';
import { attrs, byKey } from '../../core/config/columns';
import { OpenCVO } from '../../core/config/OpenCVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { word } from '../../framework/LangManager_T';
import { i16, row, text } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';

/** Number of heroes in the line-up, who all get the team attributes. */
const LINEUP_SIZE = 5;

/** Titles of this group expire. The list of titles shows them only while the player owns them. */
export const TEMPORARY_GROUP = 5;
/**
 * Values of `$_timeType`. Players get a title by using an item. For some `PERMANENT` titles, the first item only gives
 * the title for some days. The title becomes permanent when the player has used enough items of this kind.
 */
export const TimeType = { TEMPORARY: 1, PERMANENT: 2 } as const;

export class TitleCVO extends row({
  id: i16,
  $_name: text,
  $_group: i16,
  sort: i16,
  /** Attributes for the main role. */
  $_attr: attrs,
  /** Attributes for each hero in the line-up. */
  $_team: attrs,
  $_timeType: i16,
  img: text,
  $_getFromStr: text,
  /** Name of the effect that shows the title. Empty if it has none. */
  $_effect: text,
}) {
  declare private teamTotal?: AttrVO;

  /** Team attributes of the whole line-up together. */
  get $_teamAttr(): AttrVO {
    if (!this.teamTotal) {
      this.teamTotal = new AttrVO();
      this.teamTotal.f_addAttrVO(this.$_team, LINEUP_SIZE * FULL_RATE, FULL_RATE);
    }
    return this.teamTotal;
  }
  get f_getTitleBg(): string {
    return 'chenghao_bg_png';
  }
  get f_getTitleFromStr(): string {
    return this.$_getFromStr;
  }
  get f_getTitleTime(): string {
    return word(this.$_timeType === TimeType.TEMPORARY ? 'titleIV12' : 'titleIV7');
  }
  /** True if the title has team attributes instead of attributes for the main role. */
  get f_isTeamArr(): boolean {
    return !this.$_attr.f_keys.length && this.$_team.f_keys.length > 0;
  }
  get f_getAttrVO(): AttrVO {
    return this.$_attr.f_keys.length ? this.$_attr : this.$_teamAttr;
  }
}

export class TitlesCVO extends row({ $_data: byKey(TitleCVO, (r) => r.id) }) {
  declare private openLevel?: number;

  f_getCvo(id: number): TitleCVO | undefined {
    return this.$_data.f_get(id);
  }
  f_getTitleFromStr(id: number): string {
    return this.f_getCvo(id)?.$_getFromStr ?? '';
  }
  get f_cvos(): TitleCVO[] {
    return this.$_data.f_values;
  }
  /** Role level that unlocks titles, 0 if there is no such condition. */
  get f_getTitleOpenLv(): number {
    this.openLevel ??=
      GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_CHENGHAO)?.f_getOpenLimit(ConditionVO.$_LEVEL) ?? 0;
    return this.openLevel;
  }
}
