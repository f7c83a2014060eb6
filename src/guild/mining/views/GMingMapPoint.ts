import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GMingLabel } from '../GMingConst';
import { note } from '../note';
import { GMingMapPointSkin } from '../skins';
import type { GMingCVO } from '../tables';

/** Offset from the position of a point to the upper left corner of its picture. */
const CORNER = { x: -65, y: -129 };
const NAME_MIDDLE = 76.5;
const GREEN = 0x26e300;
const DOUBLES: Readonly<Record<number, string>> = { 10000: 'gMingIV33', 20000: 'gMingIV34', 30000: 'gMingIV35' };
const model = () => models.f_getGMing();

export const SINGLE_EFFECT = 'jtwk_zhanling';
export const cornerOf = ({ $_posX, $_posY }: GMingCVO) => ({ x: $_posX + CORNER.x, y: $_posY + CORNER.y });
/** Flag of the player's own guild, or of another one. */
export const flagOf = (isOwn: boolean): string => (isOwn ? 'jtwk_qizi3_png' : 'jtwk_qizi2_png');

/** A mine on the map, or the base. */
export class GMingMapPoint extends skinned(EUIView_T, GMingMapPointSkin) {
  declare private row: GMingCVO;

  f_setData(row: GMingCVO): void {
    this.row = row;
    Object.assign(this, cornerOf(row));
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_pointImg, $_pointName, $_pointNameWidth, id } = this.row;
    this.$_modalImg.source = `${$_pointImg}_png`;
    this.$_pointName.source = `${$_pointName}_png`;
    this.$_pointName.x = NAME_MIDDLE - $_pointNameWidth / 2;
    for (const part of [this.$_personBg, this.$_personIcon, this.$_personNum]) part.visible = id > 0;
    this.f_drawData();
    this.f_drawDouble();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_modalImg, EventType.TOUCH_TAP, this.onTap);
  }

  f_drawData(): void {
    const { id } = this.row;
    if (!id || !this.$_isDrawInit) return;
    const holders = model().f_getPointHoldNum(id);
    const isSingle = holders > 0 && model().f_isThePointSingle(id);
    this.$_singleImg.effect = isSingle ? SINGLE_EFFECT : '';
    this.$_flagBg.visible = this.$_flagName.visible = isSingle;
    if (isSingle) {
      this.$_flagBg.source = flagOf(model().f_isThePointSingle(id, true));
      this.$_flagName.text = word('gMingIV11', model().f_getPointOneInfo(id)?.$_guildName);
    }
    const isCrowded = holders > GameManager.cvo.f_getGMing().f_number(GMingLabel.CROWD_SIZE);
    this.$_personNum.text = `${holders}`;
    this.$_personNum.textColor = isCrowded ? GameColor.$_RED : GREEN;
  }
  /** Shows or hides the mark for a higher reward. */
  f_drawDouble(): void {
    if (!this.$_isDrawInit) return;
    const double = this.row.id ? model().$_doubleData.get(this.row.id) : undefined;
    const now = serverSeconds();
    const isOn = !!double && double.$_doubleStartTime <= now && now <= double.$_doubleEndTime;
    this.$_tipBg.visible = this.$_tipTxt.visible = isOn;
    if (!isOn) return;
    const key = DOUBLES[double.$_doubleRate];
    this.$_tipTxt.text = key ? word(key) : '';
  }

  private onTap(): void {
    const { id } = this.row;
    if (id) {
      note(`点击了${id}号据点`);
      open(ViewId.G_MING_POINT, id);
    } else if (model().f_myInfo?.$_point) model().f_goTo(0);
  }
}
