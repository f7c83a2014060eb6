import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { DressEvent } from '../DressEvent';
import { DressCharmItemSkin, DressCharmSkin } from '../skins';
import type { DressCharmCVO } from '../tables';

/** Distance between two rewards in pixels. */
const REWARD_WIDTH = 161;
const charm = () => models.$_role?.f_charm ?? 0;
const rowOf = (level: number) => GameManager.cvo.f_getDressCharm().f_getInfo(level);

/** Shows the charm level, its attributes and the rewards of all levels. */
export class DressCharmView extends skinned(ScreenView, DressCharmSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_path, cvo } = GameManager;
    this.$_back.url = $_path.f_getDress('charmBg', 'jpg');
    this.$_moneyIcon.source = cvo.f_getMoneyIcon().f_getByType(MoneyConst.$_MONEY_CHARM)?.$_source ?? '';
    models.f_hero.f_selectPos = 1;
    const hero = models.f_hero.f_getItemByPos(1);
    this.$_figure.look = hero?.f_heroCVO?.f_getCardModel()?.$_resource ?? '';
    this.button(this.f_onRise, this.$_goBtn);
    this.button(this.goBack, this.$_closeBtn);
    this.makeTrack();
    this.drawLater(this.f_drawData);
  }
  /** Creates the row of rewards, and scrolls to the first one that the player can claim or has yet to reach. */
  private makeTrack(): void {
    const rewarded = allLevels().filter(({ $_award }) => $_award.length);
    for (const [index, { lv }] of rewarded.entries()) {
      const cell = this.own(new DressCharmItem());
      this.$_track.addChildAt(cell, 0);
      cell.f_setData(lv, index);
    }
    const { $_charmLv: level } = models.f_getDress();
    const next = rewarded.findIndex((row) => models.f_getDress().canClaim(row) || row.lv > level);
    this.$_track.width = REWARD_WIDTH * rewarded.length;
    this.drawLater(() => {
      const maxScroll = REWARD_WIDTH * rewarded.length - this.$_scroller.width;
      this.$_track.scrollH = Math.max(0, Math.min(maxScroll, REWARD_WIDTH * (next - 1)));
    });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getDress(), [DressEvent.$_DRESS], this.f_drawData);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  private f_drawData(): void {
    const { $_charmLv: level } = models.f_getDress();
    const [current, next] = [rowOf(level), rowOf(level + 1)];
    if (!current) return;
    const drawLevel = ({ lv, $_name, $_lvIcon }: DressCharmCVO, icon: { source: unknown }, label: { text: string }) => {
      icon.source = `${$_lvIcon}_png`;
      label.text = `${word('dressIV1', lv)}${$_name}`;
    };
    drawLevel(current, this.$_icon1, this.$_level1);
    if (next) drawLevel(next, this.$_icon2, this.$_level2);
    this.$_steps.show(current.$_attr, next?.$_attr, Number.POSITIVE_INFINITY);
    for (const part of [this.$_nextGroup, this.$_costBack, this.$_cost, this.$_goBtn]) part.visible = !!next;
    this.$_yimanji.visible = !next;
    const isEnough = !!next && charm() >= next.$_cost;
    this.$_redPoint.visible = isEnough;
    const held = GameUtil.f_getNumShortStr3(charm());
    this.$_costTxt.html = `${isEnough ? held : HtmlUtil_T.f_addColorTag(held, GameColor.$_RED)}/${next?.$_cost}`;
  }
  private f_onRise(): void {
    const next = rowOf(models.f_getDress().$_charmLv + 1);
    if (!next) return;
    if (charm() >= next.$_cost) controls.$_dress.f_charm();
    else GainLossVO.f_isAllEnough(GainLossVO.f_parse(`charm,${next.$_cost}`), true, true);
  }
}

const allLevels = () => GameManager.cvo.f_getDressCharm().f_getAllInfo();

/** The reward of a charm level. */
export class DressCharmItem extends skinned(EUIView_T, DressCharmItemSkin) {
  declare $_lv: number;

  f_setData(level: number, index: number): void {
    const row = rowOf(level);
    this.$_lv = level;
    this.x = REWARD_WIDTH * index;
    this.currentState = index % 2 ? 'top' : 'bottom';
    this.$_award.item = row?.$_award[0];
    this.$_name.text = `Lv${level} ${row?.$_name}`;
    this.$_xian.visible = index > 0;
    this.f_drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_tap, EventType.TOUCH_TAP, this.f_onTap);
    this.follow(models.f_getDress(), [DressEvent.$_DRESS], this.f_drawState);
  }
  private get canClaim(): boolean {
    const { $_charmLv, $_charmAward } = models.f_getDress();
    return $_charmLv >= this.$_lv && !$_charmAward.includes(this.$_lv);
  }
  private f_drawState(): void {
    if (models.f_getDress().$_charmLv >= this.$_lv) this.$_xian.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_xian);
    this.$_redImg.visible = this.$_lv > 0 && this.canClaim;
  }
  private f_onTap(): void {
    if (this.canClaim) controls.$_dress.f_charmAward(this.$_lv);
    else open(ViewId.DAILY_ACT_BOX_TIPS, rowOf(this.$_lv)?.$_award ?? [], ViewId.DRESS_CHARM);
  }
}
