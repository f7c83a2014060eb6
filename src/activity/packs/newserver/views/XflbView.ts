import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { serverSeconds } from '../../../../core/net/serverTime';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { XflbInfo } from '../messages';
import { xflb1Skin } from '../skins';
import { XflbEvent } from '../XflbModel';
import { XflbItem } from './XflbItem';

/** Time in milliseconds in which a circle turns once. */
const ROTATION_TIME = 30_000;
/** Position of the large picture. */
const PICTURE_POSITION = { x: 446, y: 460 };
/** This large picture needs another position, because its content is not in the middle. */
const SHIFTED_PICTURE = { name: 'shenwen', x: 416, y: 430 };
const model = () => models.f_getXflb();

/** The packs of a new server, with the content of the selected one. */
export class XflbView extends skinned(EUIView_T, xflb1Skin) {
  declare private packs: Rows<XflbInfo>;

  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_ground.url = $_path.f_getXflbpath('bg', 'png');
    this.$_person.url = $_path.f_getXflbpath('ren', 'png');
    for (const [i, circle] of [this.$_circle1, this.$_circle2, this.$_circle3].entries()) {
      circle.url = $_path.f_getXflbpath(`fazheng${i + 1}`, 'png');
    }
    Tween.get(this.$_circle1, { loop: true }).to({ rotation: -360 }, ROTATION_TIME);
    Tween.get(this.$_circle2, { loop: true }).to({ rotation: 360 }, ROTATION_TIME);
    this.packs = rowsIn(this.$_actscroller, XflbItem);
    this.packs.f_initArrow(this.$_arrowL, this.$_arrowR);
    this.button(this.f_onBuy, this.$_buy);
    this.drawPacks();
    model().f_see();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [XflbEvent.$_INFO], this.drawPacks);
    this.follow(model(), [XflbEvent.$_CHANGE_ICON], this.f_setUpInfo);
  }

  private drawPacks(): void {
    this.packs.show(model().$_infoArr);
    this.f_setUpInfo();
  }
  /** Shows the content of the selected pack. */
  private f_setUpInfo(): void {
    const pack = model().f_chosen;
    const row = pack && model().f_row(pack.id);
    if (!row) return;
    const { $_path } = GameManager;
    this.$_title.source = `${row.$_titleres}_png`;
    this.$_middle.url = row.$_mideitemres
      ? $_path.f_getXflbpath(row.$_mideitemres, 'png')
      : $_path.f_getIconPath(row.$_gain[0]?.cvo?.f_imgId ?? 0);
    const { x, y } = row.$_mideitemres === SHIFTED_PICTURE.name ? SHIFTED_PICTURE : PICTURE_POSITION;
    this.$_middle.x = x;
    this.$_middle.y = y;
    this.$_itemscroller.items = row.$_gain;
    this.$_itemscroller.effects = row.$_gain_eff;
    this.$_timetext.end = pack.$_endTime;
    this.$_buy.money = row.$_money;
    const isAvailable = model().f_rest(pack) > 0;
    this.$_buy.visible = this.$_tehuiImage.visible = isAvailable;
    this.$_bought.visible = !isAvailable;
  }

  private f_onBuy(): void {
    const pack = model().f_chosen;
    const row = pack && model().f_row(pack.id);
    if (!row) return;
    if (pack.$_endTime <= serverSeconds()) FloatMsg.f_show(word('xflbIV2'));
    else if (model().f_rest(pack)) pay(row);
    else FloatMsg.f_show(word('xflbIV1'));
  }

  override f_dispose(): void {
    for (const circle of [this.$_circle1, this.$_circle2]) if (circle) Tween.removeTweens(circle);
    super.f_dispose();
  }
}
