/*
 * Shows two lists from the model in one scroller, with one row class for both. The tabs only
 * exchange the array and the tab pictures; the look of a row depends on the `$_type` of its
 * record. Revenge and help rows show a player and offer buttons, while other types are drawn as
 * bandits without buttons. The buttons pass the record's id to the controller, two of them after a
 * question.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GTradeConst, GTradeLabel } from '../GTradeConst';
import type { GTradeDiduiInfo } from '../records';
import { GTradeDiduiItemSkin, GTradeDiduiViewSkin } from '../skins';

/** Tab with the player's enemies. */
const ENEMIES = 1;
/** Tab with the members who ask for help. */
const CALLS = 2;
const TAB_PICTURES = { selected: 'jtz_icon_bg1_png', other: 'jtz_icon_bg2_png' };
const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_WIN } = GTradeConst;
const model = () => models.f_getGTrade();
const table = () => GameManager.cvo.f_getGTrade();
/** Share of the goods that a helper gets, in percent. */
const helpersShare = () => Math.floor(table().f_numbers(GTradeLabel.SHARES)[0] / 100);

/** Lists of the player's enemies and of members who ask for help. */
export class GTradeDiduiView extends skinned(ScreenView, GTradeDiduiViewSkin) {
  /**
   * `declare` emits no initialiser. The field is set in `f_configUI`, which must happen before the
   * first `showTab`, because that method fills the list.
   */
  declare private list: Rows<GTradeDiduiInfo>;

  override f_configUI(): void {
    super.f_configUI();
    for (const part of [this.$_imgTab1, this.$_imgTab2]) {
      // Move the anchor to the centre of the picture, because `showTab` mirrors the picture around its anchor.
      part.anchorX = part.width / 2;
      // Makes up for the moved anchor so that the picture stays in place. With a width of 80 at x
      // 100, the anchor is 40 and x becomes 140, so the left edge is still at 100.
      part.x += part.width / 2;
    }
    this.list = rowsIn(this.$_scroller, GTradeDiduiItem);
    this.list.f_setOffset(10, 8);
    this.button(() => this.showTab(ENEMIES), this.$_imgTab1, this.$_lbTab1);
    this.button(() => this.showTab(CALLS), this.$_imgTab2, this.$_lbTab2);
    this.button(this.close, this.$_imgClose);
    // Both counters are read once here; changing the tab does not update them.
    const { f_leftSheCnt, f_totalSheCnt, f_leftAssistCnt, f_totalAssistCnt } = model();
    this.$_lbNumReveng.html = word('gtradeIV21', f_leftSheCnt, f_totalSheCnt);
    this.$_lbNumHelp.html = word('gtradeIV22', f_leftAssistCnt, f_totalAssistCnt);
    this.showTab(ENEMIES);
  }
  private showTab(tab: number): void {
    const isFirst = tab === ENEMIES;
    this.$_imgTab1.source = isFirst ? TAB_PICTURES.selected : TAB_PICTURES.other;
    // Both pictures are mirrored together: -1 on the first tab and 1 on the second.
    this.$_imgTab1.scaleX = isFirst ? -1 : 1;
    this.$_imgTab2.source = isFirst ? TAB_PICTURES.other : TAB_PICTURES.selected;
    this.$_imgTab2.scaleX = isFirst ? -1 : 1;
    this.list.show(isFirst ? model().$_diduiList : model().$_xiezhuList);
  }
}

class GTradeDiduiItem extends skinned(ScrollerItem2<GTradeDiduiInfo>, GTradeDiduiItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    // A function, so that each button looks up the id when it is used instead of keeping the one
    // from the setup. A row without data gives 0.
    const id = () => this.$_data?.id ?? 0;
    this.$_bandit.url = GameManager.$_path.f_getGTradePath('tufei');
    this.button(() => controls.$_gTrade.f_reveng(id()), this.$_imgReveng);
    this.button(
      () => ask(word('gtradeIV31', this.$_data?.$_name ?? ''), () => controls.$_gTrade.f_askHelp(id())),
      this.$_imgAskHelp,
    );
    this.button(() => ask(word('gtradeIV32', helpersShare()), () => controls.$_gTrade.f_help(id())), this.$_imgHelp);
  }
  override f_drawData(enemy: GTradeDiduiInfo): void {
    const { $_type, $_name, $_robCount } = enemy;
    // Two types stand for players; every other value falls through to the bandit look, where
    // `hasWon` chooses between victory and defeat texts.
    const isRevenge = $_type === $_DIDUI_FUCHOU;
    const isCall = $_type === $_DIDUI_XIEZHU;
    const isPlayer = isRevenge || isCall;
    /** True if the player's guards have defeated the bandits. */
    const hasWon = $_type === $_DIDUI_TUFEI_WIN;
    this.$_head.visible = isPlayer;
    this.$_bandit.visible = !isPlayer;
    this.$_head.player = isPlayer ? enemy.player : null;
    this.$_lbLvl.text = isPlayer ? `${enemy.$_lvl}` : '';
    const goodsText = isCall ? 'gtradeIV27' : 'gtradeIV19';
    // Victory takes priority over `goodsText`. A bandit row without victory therefore uses the
    // same goods text as a revenge row.
    this.$_lb1.html = word(hasWon ? 'gtradeIV30' : goodsText, $_robCount);

    const end = enemy.$_startTime + table().f_number(GTradeLabel.LENGTH);
    // Each kind of player row has its own timer, and the other one gets 0. Bandit rows set both to
    // 0, so no end time from an earlier record stays in the row.
    this.$_time.end = isRevenge ? end : 0;
    this.$_lb4.end = isCall ? end : 0;
    // Every branch sets both texts, which keeps a redrawn row from showing words of its previous
    // record.
    if (isRevenge) {
      this.$_lb2.text = '';
      this.$_lb3.html = word('gtradeIV20', $_name);
    } else if (isCall) {
      this.$_lb2.html = word('gtradeIV28', $_name);
      // The share is rounded down to whole percent: a setting of 2550 gives 25.
      this.$_lb3.html = word('gtradeIV29', helpersShare());
    } else {
      this.$_lb2.text = word(hasWon ? 'gtradeIV25' : 'gtradeIV23');
      this.$_lb3.text = word(hasWon ? 'gtradeIV26' : 'gtradeIV24');
    }
    this.$_imgReveng.visible = this.$_imgAskHelp.visible = isRevenge;
    this.$_imgHelp.visible = isCall;
  }
}
