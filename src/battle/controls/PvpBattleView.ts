import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { PersistentView } from '../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { HeadIcon2 } from '../../login/portrait/HeadIcon2';
import type { PvpBattleViewData } from '../flow/PvpBattleViewData';
import { PvpBattleViewSkin } from './skins';

/**
 * The player bar: names and portraits of both players, at the lower edge of the screen. Modes with the rule `playerBar`
 * show it instead of the hero cards. The view stays open when all other views close.
 */
export class PvpBattleView extends skinned(PersistentView, PvpBattleViewSkin) {
  $_data: PvpBattleViewData | null = null;
  private heads: HeadIcon2[] = [];

  override f_configUI(): void {
    super.f_configUI();
    const places = [
      [this.$_head0Back, this.$_headLayer0, this.$_headLayer1],
      [this.$_head1Back, this.$_headLayer2, this.$_headLayer3],
    ] as const;
    this.heads = this.own(
      places.map(([back, picture, frame]) => {
        const head = Manager_T.$_pool.f_create(HeadIcon2);
        head.f_move(back.x, back.y);
        this.f_addViewChild(head, picture, frame, frame);
        back.visible = false;
        return head;
      }),
    );
    this.f_drawData();
  }

  override f_show(data?: PvpBattleViewData): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
    if (data) this.f_setData(data);
    this.f_resize();
  }
  f_setData(data: PvpBattleViewData): void {
    this.$_data = data;
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_repaint();
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  private f_drawData(): void {
    const { $_data: data, heads } = this;
    if (!data || !heads.length) return;
    HtmlUtil_T.f_setHtml(this.$_name0Txt, HtmlUtil_T.f_escape(data.f_showAtkName));
    HtmlUtil_T.f_setHtml(this.$_name1Txt, HtmlUtil_T.f_escape(data.f_showDefName));
    heads[0].f_setSex(data.$_atkSex);
    heads[0].f_setData(data.$_atkIcon, data.$_atkIconBack);
    heads[1].f_setSex(data.$_defSex);
    heads[1].f_setData(data.$_defIcon, data.$_defIconBack);
  }
  /** Centres the view at the lower edge of the screen. */
  override f_resize(): void {
    const { $_stage } = Manager_T;
    $_stage.f_updateScale(this, false);
    this.x = Math.ceil(($_stage.$_contentWidth - this.width * this.scaleX) / 2);
    this.y = Math.ceil($_stage.$_contentHeight - this.height * this.scaleY);
  }

  override f_dispose(): void {
    this.$_data = null;
    super.f_dispose();
  }
}
