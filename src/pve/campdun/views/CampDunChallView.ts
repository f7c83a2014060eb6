import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { CampDunEvent, EMBLEM_EFFECTS } from '../CampDunConst';
import { Lgmj2Skin, Lgmj3Skin } from '../skins';
import type { CampDunChapterCVO } from '../tables';

const model = () => models.f_getCampDun();
const constants = () => GameManager.cvo.f_getCampDunConst();

/** List of the difficulties of a camp's dungeon. */
export class CampDunChallView extends skinned(FullHeightView, Lgmj2Skin) {
  declare $_camp: number;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getCampDun('bg', 'jpg');
    this.button(() => explain(word('campDunIV5')), this.$_help);
    this.button(this.goBack, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_debuff, EventType.TOUCH_TAP, () => {
      const row = GameManager.cvo.f_getCampDunOpen().f_getInfo(this.$_camp);
      if (row) FloatMsg.f_show(word('campDunIV10', row.$_name, row.$_deffRadio));
    });
    this.follow(model(), [CampDunEvent.$_UPDATE_INFO], this.drawCount);
  }
  override f_show(camp = model().$_curCamp): void {
    super.f_show();
    this.f_setData(camp);
  }
  f_setData(camp: number): void {
    this.$_camp = camp;
    const row = GameManager.cvo.f_getCampDunOpen().f_getInfo(camp);
    if (!row || !model().$_campArr.has(camp)) {
      this.goBack();
      return;
    }
    this.$_campIcon.source = row.$_campIcon;
    this.$_campLabel.source = row.$_campLabel;
    this.$_debuff.source = row.$_debuffIcon;
    const bonus = row.$_addAttr.f_getAttrShowStr();
    this.$_bonusText.text = bonus && word('campDunIV3', row.$_name, bonus);
    this.$_effect.effect = EMBLEM_EFFECTS[camp] ?? '';
    this.drawCount();
    rowsIn(this.$_scroller, CampDunChallItem).show(GameManager.cvo.f_getCampDunChap().f_getCampData(camp));
  }
  private drawCount(): void {
    this.$_count.text = word('campDunIV4', model().f_left);
  }
  override f_getBackData(): unknown[] {
    return [this.$_camp];
  }
}

/** Background and label of the button, by state of the difficulty. */
const buttonPictures = {
  locked: [Pic.BUTTON_GREY, 'label_btn2_wkq_png'],
  cleared: [Pic.BUTTON, 'label_btn_sd_png'],
  open: [Pic.BUTTON_BLUE, 'label_btn_tiaozhan_png'],
} as const;
/** Centre of the button's label in pixels. */
const LABEL_X = 559;

/** A difficulty in the list. */
class CampDunChallItem extends skinned(ScrollerItem2<CampDunChapterCVO>, Lgmj3Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.onTap, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CampDunEvent.$_UPDATE_INFO], this.drawState);
  }
  override f_drawData({ $_type, $_diff, $_power }: CampDunChapterCVO): void {
    this.$_diff.source = constants().f_getPicture($_diff);
    this.$_need.text = word('campDunIV1', constants().f_getNeed($_diff), model().f_getName($_type));
    this.$_name.text = GameManager.cvo.f_getCampDunOpen().f_getInfo($_type)?.$_dunName ?? '';
    this.$_power.value = $_power;
    this.drawState();
  }
  private get state(): keyof typeof buttonPictures {
    const { $_type = 0, $_diff = 0 } = this.$_data ?? {};
    const cleared = model().f_getCleared($_type);
    if (cleared >= $_diff) return 'cleared';
    return $_diff > 1 && cleared < $_diff - 1 ? 'locked' : 'open';
  }
  private drawState(): void {
    const { $_data: row, state } = this;
    if (!row) return;
    const isCleared = state === 'cleared';
    this.$_gains.items = isCleared ? row.$_showReward : row.$_firstShow;
    for (const [i, icon] of this.$_gains.icons.entries()) {
      const light = row.$_rewardEff[i];
      icon.isLit = !isCleared && !!light && `${light}_png`;
    }
    [this.$_btnBack.source, this.$_btnLabel.source] = buttonPictures[state];
    this.$_btnLabel.anchorX = this.$_btnLabel.width / 2;
    this.$_btnLabel.x = LABEL_X;
  }
  /** Opens the team selection for the next difficulty, or sweeps a cleared one. */
  private onTap(): void {
    const { $_data: row, state } = this;
    if (!row) return;
    const { $_type, $_diff } = row;
    if (state === 'locked') FloatMsg.f_show(word('campDunIV2'));
    else if (state === 'open') open(ViewId.CAMP_DUN_FIGHT_PRE, $_type, $_diff);
    else if (model().f_left <= 0) FloatMsg.f_show(word('campDunIV30'));
    else controls.$_campDun.f_sendAward($_type, $_diff);
  }
}
