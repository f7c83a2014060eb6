import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { PersistentView } from '../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { BattleEvent } from '../engine/BattleEvent';
import { modes } from '../flow/modes';
import { BattleDmgTongjiSkin } from './skins';

const Y = 200;
const MIN_TEXT_WIDTH = 240;
/** Width of the left and the right edge of the list together. */
const EDGES = 30;
const TITLE_WIDTH = 189;
/** Width of `$_harmGroup`, the box with the bonus for the stars of the line-up. */
const RATIO_WIDTH = 270;
/** Milliseconds for which `$_harmGroup` is visible. */
const RATIO_TIME = 2000;

/** Lists the damage that each hero has done so far. In modes with `damageList`, it is open during the whole fight. */
export class BattleDmgTongji extends skinned(PersistentView, BattleDmgTongjiSkin) {
  private get model() {
    return models.f_getBattle();
  }
  override f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
    this.f_resize();
    this.drawLater(this.f_drawList);
  }
  f_setData(): void {
    this.drawLater(this.f_drawList);
  }
  override f_resize(): void {
    Manager_T.$_stage.f_updateScale(this, false);
    this.f_move(0, Y);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_drawHarmRatio();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [BattleEvent.$_BATTLE_STATISTICS], this.f_drawList);
  }

  private f_drawList(): void {
    const { $_selfs, f_ownDone } = this.model;
    const damageOf = new Map(f_ownDone.map(({ $_idIndex, $_attack }) => [$_idIndex, $_attack]));
    const name = models.$_role?.f_showNickName;
    const lines: string[] = [];
    for (const unit of [...$_selfs].sort((a, b) => (a.$_objId ?? 0) - (b.$_objId ?? 0))) {
      const card = unit.f_cvo;
      if (!card?.$_isHero && !card?.$_isMonster) continue;
      const damage = damageOf.get(unit.$_objId ?? 0) ?? 0;
      lines.push(`${card.f_getColorName(name, unit.f_tupo + card.f_baseStar)}${word('commonIV47')}${damage}`);
    }
    HtmlUtil_T.f_setHtmlWH(this.$_txt, lines.join('\n'));
    const width = Math.max(this.$_txt.width, MIN_TEXT_WIDTH) + EDGES;
    this.$_back.width = width;
    this.$_back.height = this.$_txt.y + this.$_txt.height + 20 - this.$_back.y;
    this.$_titleBack.x = this.$_back.x + Math.ceil((width - TITLE_WIDTH) / 2);
    this.$_harmGroup.x = width - RATIO_WIDTH;
  }

  /** Shows for a moment how many stars the line-up has, and by how much these stars increase the rewards. */
  private f_drawHarmRatio(): void {
    const { damageList } = modes.of(this.model.$_curType);
    const counted = typeof damageList === 'function' ? damageList() : undefined;
    this.$_harmGroup.visible = !!counted;
    if (!counted) return;
    const [star, ratio] = counted;
    this.$_starTxt.text = String(star);
    this.$_harmRatio.text = String(ratio / 100);
    Manager_T.$_render.f_add(this.f_hideRatio, this, RATIO_TIME, 1);
  }
  private f_hideRatio(): void {
    this.$_harmGroup.visible = false;
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_hideRatio, this);
    super.f_dispose();
  }
}
