import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { CAMPS, CampDunEvent, EMBLEM_EFFECTS } from '../CampDunConst';
import { Lgmj1Skin } from '../skins';

const model = () => models.f_getCampDun();

/** Lists the camp dungeons and their opening days. */
export class CampDunSelectView extends skinned(ScreenView, Lgmj1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getCampDun('bg_01', 'png');
    this.button(this.goBack, this.$_close);
    this.drawCamps();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const camp of CAMPS) this.f_addE(this[`$_camp${camp}`], EventType.TOUCH_TAP, () => open(camp));
    this.follow(model(), [CampDunEvent.$_UPDATE_INFO], this.drawCamps);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  private drawCamps(): void {
    const now = serverSeconds();
    const midnight = now + DateUtil_T.f_getNextDayDiff(1000 * now);
    for (const camp of CAMPS) {
      const isOpen = model().$_campArr.has(camp);
      this[`$_effect${camp}`].effect = isOpen ? EMBLEM_EFFECTS[camp] : '';
      this[`$_time${camp}`].end = isOpen ? midnight : 0;
      this[`$_days${camp}`].text = isOpen ? '' : word('campDunIV9', daysOf(camp));
    }
    this.$_count.text = word('campDunIV4', model().f_left);
  }
}

function open(camp: number): void {
  if (model().$_campArr.has(camp) && GameManager.cvo.f_getCampDunOpen().f_getInfo(camp))
    goTo(ViewId.CAMP_DUN_CHALL, camp);
  else FloatMsg.f_show(word('campDunIV7'));
}
/**
 * Returns the weekdays on which a camp's dungeon is open, as text. The names of all weekdays begin with the same
 * character, and the second one tells them apart, so only the first name is complete.
 */
function daysOf(camp: number): string {
  const days = GameManager.cvo.f_getCampDunOpen().f_getInfo(camp)?.$_weeks ?? [];
  const names = days.map((day) => GameUtil.f_getWeekDayStr(Number(day) % 7));
  return names.map((name, i) => (i ? name.charAt(1) : name)).join('、');
}
