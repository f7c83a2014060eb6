import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { Remote } from '../../../core/ui/componentParts';
import { skinned } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { type CallBackInfo_T, replaceCallback } from '../../../framework/CallBackInfo_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { CardConfigCVO } from '../../../hero/cards/CardConfigCVO';
import { CardType } from '../../../hero/cards/CardType';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { SceneConst } from '../../scenes/SceneConst';
import { currentCheckpoint } from '../progress';
import { CheckPointBossViewSkin } from '../skins';
import type { CheckPointCVO } from '../tables';

/** Screen height for which the pictures of the scenes are drawn. */
const SCENE_HEIGHT = 1280;
/** Letters for the quality of a hero, from the lowest to the highest. */
const QUALITY_LETTERS = ['c', 'b', 'a', 's', 'ss', 'ssr', 'sss'];

/** A checkpoint, whose last wave contains the boss, or the card id of a boss summoned in `pve/warcollege`. */
type Boss = Pick<CheckPointCVO, '$_bossIDs' | '$_sceneID'> | number;

/** Introduces a boss. The fight against the boss of a checkpoint begins when the view closes. */
export class CheckPointBossView extends skinned(ScreenView, CheckPointBossViewSkin) {
  declare private shown: Boss;
  private onClose: CallBackInfo_T | null = null;
  /** True while the battle is paused for this view. `controls.$_story` pauses it, as it does for dialogues. */
  private isPausing = false;
  override f_show(boss: Boss = currentCheckpoint()): void {
    this.shown = boss;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.shown];
  }
  /** Sets a callback that runs when the view closes. */
  f_setCallBack(fun: () => void, thisObject: unknown): void {
    this.onClose = replaceCallback(this.onClose, fun, thisObject);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnBack, this.$_btnLabel);
    this.drawLater(this.f_drawData);
    controls.$_story.f_start();
    this.isPausing = true;
  }

  private get boss(): CardConfigCVO | undefined {
    const table = GameManager.cvo.f_getCardConfigDicCVO();
    if (typeof this.shown === 'number') return table.f_getCVO(this.shown);
    const cards = (this.shown.$_bossIDs.at(-1) ?? []).flatMap((id) => table.f_getCVO(id) ?? []);
    return cards.find((card) => card.$_type === CardType.$_BOSS) ?? cards[0];
  }
  private f_drawData(): void {
    const { boss } = this;
    if (!boss) return;
    this.drawBackground();
    const base = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(boss.$_heroBase) ?? boss;
    this.$_figure.look = boss.f_getCardModel()?.$_resource ?? '';
    this.$_figure.action = FigureAction.$_ATTACK2;
    this.$_name.text = base.$_name;
    const stars = [this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
    for (const [i, star] of stars.entries()) {
      star.source = i < base.f_baseStar ? 'comN2_diamond_star2_png' : 'comN2_diamond_star1_png';
    }
    this.$_campImg.source = base.f_campSource;
    const letter = QUALITY_LETTERS[base.f_getRealZizi() - 1];
    this.$_ziziImg.source = letter ? `label_herobook_${letter}_png` : '';
    this.$_locationImg.source = HeroConst.f_locationSource(base.$_location);
    this.$_location.text = base.f_locationName;
    this.$_heroDesc.text = base.f_heroDes;
    this.f_drawSkill(boss);
  }
  /** Shows the scene of the checkpoint in the background, or a default scene for a summoned boss. */
  private drawBackground(): void {
    const table = GameManager.cvo.f_getScene();
    const id = typeof this.shown === 'number' ? 0 : this.shown.$_sceneID;
    const scene = table.f_getCVO(id || table.f_getSceneId(SceneConst.$_SCENE_TYPE_FUBEN));
    this.$_land.removeChildren();
    for (const layer of [...(scene?.$_farResArr ?? []), ...(scene?.$_midResArr ?? [])]) {
      const picture = table.f_getRes(layer);
      if (!picture) continue;
      const { $_width: width, $_height: height } = picture;
      const url = GameManager.$_path.f_getSceneRes(picture.$_source);
      this.$_land.addChild(Object.assign(new Remote(), { width, height, y: picture.f_getPosY(SCENE_HEIGHT), url }));
    }
  }
  private f_drawSkill(boss: CardConfigCVO): void {
    const skill = boss.f_getAngerSkill();
    if (!skill) return;
    this.$_skillIcon.url = GameManager.$_path.f_getSkillIconPath(skill.$_skillIcon);
    HtmlUtil_T.f_setHtml(this.$_skillName, skill.f_skillName);
    HtmlUtil_T.f_setHtml(this.$_skillDesc, skill.f_desc);
    this.$_skillScroller.scrollPolicyV = this.$_skillDesc.height > this.$_skillScroller.height ? 'on' : 'off';
  }

  override f_dispose(): void {
    const { onClose, isPausing } = this;
    this.onClose = null;
    this.isPausing = false;
    onClose?.f_runCallBack();
    super.f_dispose();
    if (isPausing) controls.$_story.end();
  }
}
