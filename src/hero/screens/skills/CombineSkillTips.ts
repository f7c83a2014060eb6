import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { CombineSkillTipSkin } from '../skins';

/** Milliseconds until the next pop-up is shown. */
const NEXT_TIP_DELAY = 100;

/** Details of a hero's combination skill: a figure that demonstrates it, and the rule that activates it. */
export class CombineSkillTips extends skinned(ScreenView, CombineSkillTipSkin) {
  $_itemInfo: ItemsModelInfo | null = null;
  $_heroCVO: CardConfigCVO | null = null;

  override f_show(info: ItemsModelInfo | null = null, card?: CardConfigCVO | null): void {
    this.$_itemInfo = info;
    this.$_heroCVO = card ?? info?.f_heroCVO ?? null;
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_itemInfo, this.$_heroCVO];
  }
  f_drawData(): void {
    const { $_heroCVO: card, $_itemInfo: info } = this;
    const skill = card?.f_getCombineSkill();
    if (!card || !skill) return;
    this.$_figure.look = card.f_getCardModel(0, false)?.$_resource ?? '';
    this.$_figure.action = FigureAction.$_ATTACK3;
    const star = card.f_itemCvo?.f_baseStar ?? card.f_baseStar;
    const { $_star1, $_star2, $_star3, $_star4, $_star5 } = this;
    for (const [i, image] of [$_star1, $_star2, $_star3, $_star4, $_star5].entries()) {
      image.source = i < star ? 'comN2_diamond_star2_png' : 'comN2_diamond_star1_png';
    }
    this.$_skill.url = GameManager.$_path.f_getSkillIconPath(skill.$_skillIcon);
    this.$_skillNameTxt.html = skill.f_skillName;
    this.$_skillDescTxt.html = skill.f_desc;
    this.$_hero.item = info ?? card.f_itemBase;
    this.$_partnerImg.source = partnerFrame(card);
    this.$_ruleTxt.text = card.f_combinationDesc();
  }

  override f_dispose(): void {
    super.f_dispose();
    models.f_hero.f_checkShowTips(NEXT_TIP_DELAY);
  }
}

/** The same view on a higher layer, so that it can open above other tips. */
export class CombineSkillTips2 extends CombineSkillTips {}

/**
 * Returns the frame that stands for the partner who activates the skill. Heroes of several qualities can be partners;
 * the frame has the colour of the first of these qualities.
 */
export function partnerFrame(card: CardConfigCVO): string {
  const [letter = ''] = card.$_combinationQuality ?? [];
  return `comN2_diamond_${GameManager.cvo.f_getCardQuality().f_getColorZizi(letter)}_png`;
}
