import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { type Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { AttrVO } from '../../attributes/AttrVO';
import { YongzheMaoxianzheCMD } from '../messages';
import { YongzheMaoxianzheSkin } from '../skins';
import type { MaoxianzheCVO } from '../tables';
import { YongzheEvent } from '../YongzheConst';
import { YongzheMaoxianzheModel } from '../YongzheMaoxianzheModel';

/** Vertical position of this view in the panels that contain it, in pixels. */
const TOP = 8;
const ATTRIBUTES_PER_PAGE = 5;
/**
 * Horizontal positions of the stars of the current rank (`now`) and the next one. `step` is the distance between two
 * stars, `first` the first star in a full row, and `single` the star that is shown beside a number.
 */
const STAR = { step: 18, first: { now: 123, next: 495 }, single: { now: 179, next: 548 } };
/**
 * Horizontal positions of the number beside the star: for one, two and three digits. `top` is used at the highest rank.
 */
const NUMBER = { now: [155, 135, 115], next: [524, 504, 484], top: 315 };
/** At the highest rank there is no next one to show, so the current rank moves to the centre by this many pixels. */
const TOP_SHIFT = 192;
/** Horizontal positions of the attributes. `top` is used at the highest rank. */
const ATTRIBUTES = { x: 126, top: 200 };
const ADVANCE_EFFECT = 'juese_juexing_useEnd';

const { $_STAR_ONE_GRADE } = YongzheMaoxianzheModel;

/** Returns "held/needed". The held amount is red if it is too low. */
function costText(cost: GainLossVO): string {
  const held = `${cost.f_selfCount}`;
  return `${cost.f_isEnough() ? held : HtmlUtil_T.f_addColorTag(held, GameColor.$_RED)}/${cost.num}`;
}

/** The player's rank as an adventurer, with the cost and the attributes of the next rank. */
export class YongzheMaoxianzheView extends skinned(EUIView_T, YongzheMaoxianzheSkin) {
  /** Page of the attributes, 1-based. */
  private page = 1;
  /** The rank that was drawn last, 0 at first. */
  private drawnRank = 0;

  override f_start(): void {
    super.f_start();
    this.y = TOP;
  }
  private get model(): YongzheMaoxianzheModel {
    return models.f_getYongzheMaoxianzhe();
  }
  private get next(): MaoxianzheCVO | undefined {
    return GameManager.cvo.f_getMaoxianzhe().f_getInfo(this.model.$_curLv + 1);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getDailyActPath('bg');
    this.$_advanceLabel.source = 'label_btn_jinjiebig_png';
    this.button(this.f_advance, this.$_advanceBack, this.$_advanceLabel);
    this.button(() => open(ViewId.YONGZHE_EXCHANGE), this.$_exchangeBtn);
    this.button(this.f_showHelp, this.$_help);
    this.button(() => this.f_showPage(1), this.$_leftBtn);
    this.button(() => this.f_showPage(2), this.$_rightBtn);
    this.f_drawRank();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [YongzheEvent.$_MAOXIANZHE], this.f_drawRank);
    this.followHoldings(this.f_drawRank);
  }
  /** The panels that contain this view call this method with a tab. This view has no tabs. */
  f_setData(_tab?: unknown): void {}
  private f_showHelp(): void {
    explain(word('yongzheIV2'));
  }

  // Drawing

  private f_drawRank(): void {
    const { $_curLv } = this.model;
    const now = GameManager.cvo.f_getMaoxianzhe().f_getInfo($_curLv);
    const { next } = this;
    if (now) {
      this.$_curLogo.source = `yongzhe_huizhan${now.$_quality}_png`;
      this.$_curName.text = now.$_name;
      this.drawStars(now.$_star, 'now');
    }
    if (next) {
      this.$_nextLogo.source = `yongzhe_huizhan${next.$_quality}_png`;
      this.$_nextName.text = next.$_name;
      this.drawStars(next.$_star, 'next');
    } else this.$_curNum.x = NUMBER.top - TOP_SHIFT;
    this.$_curGroup.x = next ? 0 : TOP_SHIFT;
    this.$_nextGroup.visible = !!next;
    this.$_yimanji.visible = !next;
    this.$_advanceBtn.visible = !!next;
    this.drawCosts();
    this.f_showPage(1);
    if (this.drawnRank && $_curLv > this.drawnRank) this.$_effect.effect = ADVANCE_EFFECT;
    this.drawnRank = $_curLv;
    this.f_checkShowGuide();
  }
  /** Draws up to five stars as images, and more as one star with a number. */
  private drawStars(count: number, side: 'now' | 'next'): void {
    const { $_curStar0, $_curStar1, $_curStar2, $_curStar3, $_curStar4 } = this;
    const { $_nextStar0, $_nextStar1, $_nextStar2, $_nextStar3, $_nextStar4 } = this;
    const stars: Image[] =
      side === 'now'
        ? [$_curStar0, $_curStar1, $_curStar2, $_curStar3, $_curStar4]
        : [$_nextStar0, $_nextStar1, $_nextStar2, $_nextStar3, $_nextStar4];
    const number = side === 'now' ? this.$_curNum : this.$_nextNum;
    const isMany = count > $_STAR_ONE_GRADE;
    number.visible = isMany;
    if (isMany) {
      number.value = count;
      number.x = NUMBER[side][`${count}`.length - 1];
    }
    for (const [i, star] of stars.entries()) {
      // The fourth image is the star beside the number.
      star.visible = isMany ? i === 3 : i < count;
      const first = STAR.first[side] + (STAR.step / 2) * ($_STAR_ONE_GRADE - count);
      star.x = isMany ? STAR.single[side] : first + STAR.step * i;
    }
  }
  private drawCosts(): void {
    const costs = this.next?.$_loss ?? [];
    const icons = [this.$_loss0, this.$_loss1];
    const labels = [this.$_needLabel0, this.$_needLabel1];
    for (const [i, icon] of icons.entries()) {
      const cost = costs[i];
      icon.visible = !!cost;
      icon.item = cost?.cvo;
      labels[i].html = cost ? costText(cost) : '';
      // Amounts of money can be long.
      shrinkToFit(labels[i], labels[i].textWidth, labels[i].width);
    }
  }
  private f_showPage(page: number): void {
    this.page = page;
    const table = GameManager.cvo.f_getMaoxianzhe();
    const now = table.f_sumTo(this.model.$_curLv);
    const upgraded = this.next ? table.f_sumTo(this.model.$_curLv + 1) : null;
    this.drawAttributes(now, upgraded);
    now.f_pool();
    upgraded?.f_pool();
  }
  private drawAttributes(now: AttrVO, upgraded: AttrVO | null): void {
    const { $_attr } = controls;
    const all = (upgraded ?? now).f_keys;
    const ids = all.slice(ATTRIBUTES_PER_PAGE * (this.page - 1), ATTRIBUTES_PER_PAGE * this.page);
    const icons = [this.$_icon0, this.$_icon1, this.$_icon2, this.$_icon3, this.$_icon4];
    const arrows = [this.$_upImg0, this.$_upImg1, this.$_upImg2, this.$_upImg3, this.$_upImg4];
    for (const [i, icon] of icons.entries()) {
      icon.visible = i < ids.length;
      icon.source = (icon.visible && $_attr.f_getTypeIcon(ids[i])) || '';
      arrows[i].visible = icon.visible && !!upgraded;
    }
    this.$_attrDesc.text = ids.map((id) => `${word('yongzheIV8')}${$_attr.f_getAttrName(id)}：`).join('\n');
    this.$_curAttr.text = ids.map((id) => now.f_getValueShowStr(id)).join('\n');
    this.$_addAttr.text = upgraded ? ids.map((id) => upgraded.f_getValueShowStr(id)).join('\n') : '';
    this.$_attrGroup.x = upgraded ? ATTRIBUTES.x : ATTRIBUTES.top;
    this.$_leftBtn.visible = all.length > ATTRIBUTES_PER_PAGE && this.page === 2;
    this.$_rightBtn.visible = all.length > ATTRIBUTES_PER_PAGE && this.page === 1;
  }

  // Advancing

  /** Requests the next rank, unless the client still waits for the answer to the previous request. */
  f_advance(): void {
    const guide = models.f_getGuide();
    const { $_TYPE_YONGZHE_JIE_BTN } = GuideConst;
    if (guide.f_isGuiding($_TYPE_YONGZHE_JIE_BTN)) guide.f_continueGuide($_TYPE_YONGZHE_JIE_BTN);
    const { next } = this;
    if (isPending(YongzheMaoxianzheCMD) || !next) return;
    if (GainLossVO.f_isAllEnough(next.$_loss, true)) controls.$_yongzhe.f_maoxianzheLvUp();
  }
  private f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_YONGZHE_JIE_BTN))
      guide.pointAt(this, this.$_advanceBtn, () => this.f_advance());
  }
}
