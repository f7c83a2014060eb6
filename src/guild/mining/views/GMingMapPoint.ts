import { FULL_RATE } from '../../../core/config/rates';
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
import { log } from '../log';
import { GMingMapPointSkin } from '../skins';
import type { GMingCVO } from '../tables';

/** Offset from the position of a point to the upper left corner of its picture. */
const CORNER = { x: -65, y: -129 };
/** Horizontal centre of the name. */
const NAME_CENTRE = 76.5;
const GREEN = 0x26e300;
/** Texts for higher rewards, by the additional rate. An additional `FULL_RATE` (100 %) doubles the reward. */
const HIGHER_REWARD_TEXTS: Readonly<Record<number, string>> = {
  [FULL_RATE]: 'gMingIV33',
  [2 * FULL_RATE]: 'gMingIV34',
  [3 * FULL_RATE]: 'gMingIV35',
};
const model = () => models.f_getGMing();

/** Effect at a mine where all players belong to the same guild. */
export const SINGLE_EFFECT = 'jtwk_zhanling';
/** Returns the upper left corner of a point's picture on the map. */
export const cornerOf = ({ $_posX, $_posY }: GMingCVO) => ({ x: $_posX + CORNER.x, y: $_posY + CORNER.y });
/** Returns the picture of the flag for the player's own guild or for another one. */
export const flagOf = (isOwn: boolean): string => (isOwn ? 'jtwk_qizi3_png' : 'jtwk_qizi2_png');

/** A mine on the map, or the base, where all players begin (id 0). */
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
    this.$_pointName.x = NAME_CENTRE - $_pointNameWidth / 2;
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
    const period = this.row.id ? model().$_doubleData.get(this.row.id) : undefined;
    const now = serverSeconds();
    const isOn = !!period && period.$_doubleStartTime <= now && now <= period.$_doubleEndTime;
    this.$_tipBg.visible = this.$_tipTxt.visible = isOn;
    if (!isOn) return;
    const key = HIGHER_REWARD_TEXTS[period.$_doubleRate];
    this.$_tipTxt.text = key ? word(key) : '';
  }

  private onTap(): void {
    const { id } = this.row;
    if (id) {
      log(`点击了${id}号据点`);
      open(ViewId.G_MING_POINT, id);
    } else if (model().f_myInfo?.$_point) model().f_goTo(0);
  }
}
