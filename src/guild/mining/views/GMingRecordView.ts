import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GMingEvent } from '../GMingConst';
import type { GMingFight } from '../records';
import { GMingRecordItemSkin, GMingRecordViewSkin } from '../skins';
import { serverOf } from './GMingBattleEndHpItem';
import { drawHp } from './GMingPitItem';

const MAX_RECORDS = 15;
/** Picture with the result of the player's attack. */
const attackPicture = (isWin: boolean) => (isWin ? 'label_jtwk_jgcg1_png' : 'label_jtwk_jgsb2_png');
/** Picture with the result of an attack on the player. */
const defencePicture = (isWin: boolean) => (isWin ? 'label_jtwk_fscg1_png' : 'label_jtwk_fscg2_png');
const model = () => models.f_getGMing();

/** The player's past fights, latest first. */
export class GMingRecordView extends skinned(PersistentView, GMingRecordViewSkin) {
  declare private fights: Rows<GMingFight>;

  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.fights = rowsIn(this.$_scroller, GMingRecordItem, { emptyText: 'miningNoFights' });
    this.button(this.goBack, this.$_closeBtn);
    controls.$_gMing.f_record();
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GMingEvent.$_RECORD_CHANGE], this.f_drawData);
  }
  private f_drawData(): void {
    const sorted = model().$_recordData.toSorted(([a], [b]) => b.$_battleTime - a.$_battleTime);
    this.fights.show(sorted.slice(0, MAX_RECORDS));
  }
}

export class GMingRecordItem extends skinned(ScrollerItem2<GMingFight>, GMingRecordItemSkin) {
  override f_drawData([attacker, defender]: GMingFight): void {
    this.$_iconLeft.item = attacker.f_getItemInfo(true)[0];
    this.$_iconRight.item = defender.f_getItemInfo(true)[0];
    this.$_winLeft.visible = attacker.$_isWin;
    this.$_winRight.visible = defender.$_isWin;
    this.$_nameLeft.text = word('gMingIV12', serverOf(attacker), attacker.$_playerName);
    this.$_nameRight.text = word('gMingIV12', serverOf(defender), defender.$_playerName);
    drawHp(attacker, this.$_hpBarLeft, this.$_hpTxtLeft);
    drawHp(defender, this.$_hpBarRight, this.$_hpTxtRight);
    this.$_resultImg.source = attacker.f_isMe ? attackPicture(attacker.$_isWin) : defencePicture(defender.$_isWin);
    this.$_timeTxt.text = timeText(attacker.$_battleTime);
  }
}

/** Returns date and time in two lines. `seconds` is server time. */
function timeText(seconds: number): string {
  const date = DateUtil_T.f_getDateBySecs(seconds);
  const join = (numbers: readonly number[], separator: string) =>
    numbers.map(DateUtil_T.f_getFormatValue).join(separator);
  const day = join([date.getFullYear(), date.getMonth() + 1, date.getDate()], '-');
  return `${day}\n${join([date.getHours(), date.getMinutes(), date.getSeconds()], ':')}`;
}
