import { TequanConst } from '../../../charge/privileges/TequanConst';
import { CVOUtil } from '../../../core/config/CVOUtil';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { TuisongTipConst } from '../../../home/push/TuisongTipConst';
import { TuisongTipModel } from '../../../home/push/TuisongTipModel';
import { RedEvent } from '../../../home/red/RedConst';
import { DailyDunOption, DungeonEvent } from '../DungeonConst';
import { f_dailyDun } from '../daily';
import { RcFuBenItemSkin } from '../skins';
import type { DungeonDailyCVO } from '../tables';

/** Horizontal offset of the label from the centre of the button if the button also shows a price, in pixels. */
const LABEL_OFFSET = 33;

const model = () => models.f_getDungeon();
const hasPrivilege = () => models.f_getTequan().f_isChargeActive(TequanConst.$_TYPE_DAILY_DUN);
/** Returns the number of sweeps a day. */
const sweepsPerDay = (type: number) => GameManager.cvo.f_getDungeonDaily().f_getDailyEnterCount(type);

/** Appearance of the button. If it has no label, the mark of a cleared difficulty is shown instead of the button. */
interface Appearance {
  label?: string;
  back?: string;
  isLit?: boolean;
  /** True if the button shows the price when there are no free sweeps left. */
  hasPrice?: boolean;
}
const CHALLENGE: Appearance = { label: 'label_tab_tiaozhan1_png', back: Pic.BUTTON_BLUE, isLit: true };
const LOCKED: Appearance = { label: 'label_btn2_wkq_png', back: Pic.BUTTON_GREY };
/** Button that leads to the privilege card, which gives additional sweeps. */
const MORE: Appearance = { label: 'label_btn2_gengduo_png', back: Pic.BUTTON };
const SWEEP_LABEL = 'label_btn2_saodang_png';

/** A difficulty of a daily dungeon. */
export class RcFuBenItem extends skinned(ScrollerItem2<DungeonDailyCVO>, RcFuBenItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.onTap, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.red, [RedEvent.$_RED_CHANGE], this.f_btnState);
    this.follow(model(), [DungeonEvent.$_SET_DAILY_DUN_BUTTON, DungeonEvent.$_UPDATE_DUN_COUNT], this.f_btnState);
  }
  override f_drawData(row: DungeonDailyCVO): void {
    this.$_diff.source = row.$_diffRes;
    this.$_name.text = row.$_diffLabel;
    this.$_power.value = row.fc;
    this.$_gains.items = row.$_gain;
    this.f_btnState();
  }

  f_btnState(): void {
    const { $_data: row } = this;
    if (!row) return;
    const next = model().f_dailyDunMaxPassDiff(row.id);
    const { label = '', back = '', isLit = false, hasPrice = false } = appearanceOf(row, next);
    const isFree = model().f_getDunBattleCountByType(row.id) < row.f_freeCount;
    const price = hasPrice && !isFree ? row.$_loss[0] : undefined;
    this.$_btnBack.visible = this.$_btnLabel.visible = !!label;
    this.$_cleared.visible = !label;
    this.$_btnLight.visible = isLit;
    this.$_btnBack.source = back;
    this.$_btnLabel.source = label;
    this.$_btnLabel.horizontalCenter = price ? LABEL_OFFSET : 0;
    this.$_money.visible = this.$_price.visible = !!price;
    this.$_money.source = price?.f_iconSource ?? '';
    this.$_price.text = `${price?.num ?? ''}`;
    this.$_need.text = row.$_diff > next ? (missingRequirement(row) ?? '') : '';
    this.$_tuijian.visible = row.$_diff === next;
  }
  private onTap(): void {
    const { $_data: row } = this;
    if (!row) return;
    if (!model().f_isPass(row.$_diff)) {
      const isTooHigh = row.$_diff > model().f_dailyDunMaxPassDiff();
      const reason = missingRequirement(row) ?? (isTooHigh ? word('dungeonIV6') : undefined);
      if (reason) FloatMsg.f_show(CVOUtil.f_toNormalString(reason));
      else f_dailyDun(row.id, row.$_diff);
    } else if (model().f_getDunBattleCountByType(row.id) < sweepsPerDay(row.id)) {
      controls.$_dungeon.f_dailyDunFinish(DailyDunOption.SWEPT, row.id, row.$_diff);
    } else if (hasPrivilege()) FloatMsg.f_show(CVOUtil.f_toNormalString(word('dungeonIV5')));
    else TuisongTipModel.ins().f_openView(TuisongTipConst.TYPE_RCFUBEN);
  }
}

/**
 * Returns the appearance of the button. `next` is the highest unlocked difficulty. Of the cleared difficulties, only
 * the highest one has a button, because the others cannot be swept.
 */
function appearanceOf({ id, $_diff }: DungeonDailyCVO, next: number): Appearance {
  if ($_diff > next) return LOCKED;
  if ($_diff === next && !model().f_dailyDunInfo(id, $_diff)) return CHALLENGE;
  if ($_diff !== model().f_dailyDunInfo2(id)) return {};
  const canSweep = model().f_getDunBattleCountByType(id) < sweepsPerDay(id);
  if (!canSweep && !hasPrivilege()) return MORE;
  return { label: SWEEP_LABEL, back: canSweep ? Pic.BUTTON : Pic.BUTTON_GREY, hasPrice: true };
}
/** Returns a text with the required level or power that the player lacks. Undefined if he lacks neither. */
function missingRequirement(row: DungeonDailyCVO): string | undefined {
  const { f_level = 0, f_fight = 0 } = models.$_role ?? {};
  if (row.f_level > f_level) return word('dungeonIV70', row.f_level);
  return f_fight < row.fc ? word('dungeonIV69', GameUtil.f_getNumShortStr3(row.fc)) : undefined;
}
