import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { SceneType } from '../../../battle/flow/SceneType';
import { GameManager } from '../../../core/GameManager';
import { isPending } from '../../../core/net/message';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { AttrType } from '../../../hero/attributes/AttrType';
import { NShilianBuffIdCMD } from '../messages';
import { NShilianEvent } from '../NShilianConst';
import type { NShilianHelpHeroData } from '../records';
import { NShilianBuffItemSkin, NShilianCheckBuffTipSkin } from '../skins';

const SECOND = 1000;
const HP_WIDTH = 91;
const nameStyle = { color: 0x9a3412, size: 34 };
const trial = () => models.f_getNShilianModel();
/** Sends the chosen blessing. Does nothing while the server has not answered the previous choice. */
function choose(blessing: number): void {
  if (isPending(NShilianBuffIdCMD)) return;
  trial().$_isBattleFromBuff = true;
  controls.$_nShilian.f_sendBuffId(blessing);
}

/** Lets the player choose one of three blessings. Between two fights, the client chooses one if he takes too long. */
export class NShilianCheckBuffTip extends skinned(ScreenView, NShilianCheckBuffTipSkin) {
  /** Whether the player is between two fights. */
  $_fromBattle = false;
  /** End of the countdown in server seconds. */
  $_endTime = 0;
  private blessings: readonly number[] = [];
  declare private list: Rows<number>;

  override f_start(): void {
    super.f_start();
    trial().$_isBattleFromBattle = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NShilianBuffItem);
    this.button(this.close, this.$_closeImg);
    this.drawLater(this.drawAll);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(trial(), NShilianEvent.$_DAY_CHANGE, this.close);
    this.every(SECOND, this.countDown);
  }
  f_setData(_isFromTeam: boolean, isFromBattle: boolean): void {
    this.$_fromBattle = isFromBattle;
    trial().$_isBattleFromBattle = isFromBattle;
    if (isFromBattle) this.$_endTime = serverSeconds() + GameManager.cvo.f_getNShilianCVO().f_buffTipCloseTime;
    this.drawLater(this.drawAll);
  }
  override f_getBackData(): unknown[] {
    return [];
  }

  private drawAll(): void {
    if (trial().$_dayChanged) {
      this.close();
      return;
    }
    if (!trial().$_battleBuffRandomList.length) {
      trial().$_battleBuffRandomList = GameManager.cvo.f_getNShilianCVO().f_getBuffRandomList();
    }
    this.blessings = trial().$_battleBuffRandomList;
    this.list.show(this.blessings);
    HtmlUtil_T.f_setHtml(this.$_txt0, word('nShilianIV2', trial().f_getNowChallengeLevel()));
    for (const [i, slot] of this.slots.entries()) drawHero(trial().$_team[i], slot);
    this.$_closeImg.visible = !this.$_fromBattle;
    this.$_timeTxt.visible = this.$_fromBattle;
    this.countDown();
  }
  private get slots() {
    return [
      [this.$_icon1, this.$_progress1, this.$_progressBg1],
      [this.$_icon2, this.$_progress2, this.$_progressBg2],
      [this.$_icon3, this.$_progress3, this.$_progressBg3],
      [this.$_icon4, this.$_progress4, this.$_progressBg4],
      [this.$_icon5, this.$_progress5, this.$_progressBg5],
    ] as const;
  }

  private countDown(): void {
    if (!this.$_fromBattle) return;
    const left = this.$_endTime - serverSeconds();
    if (left > 0) {
      this.$_timeTxt.text = word('nShilianIV53', left);
      return;
    }
    // Around midnight, the choice might arrive after the server has ended the run.
    if (trial().f_isMidnight) return;
    this.$_timeTxt.text = '';
    // Do not close the view yet. If the choice gets lost, the client chooses again a second later. If a new day ends the
    // run first, closing the view leads the player out of the battle.
    choose(this.blessings[Math.floor((10 * Math.random()) % this.blessings.length)]);
  }

  /** Closes the view. `flag` is true if the player has tapped outside the view. Such a tap does not close it. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    // Without a blessing or on a new day, there is no next fight, so the player leaves the battle.
    const isLeaving = this.$_fromBattle && (!trial().$_buffId || trial().$_dayChanged);
    super.f_hide();
    if (isLeaving) {
      trial().f_forgetChoice();
      DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
    }
    return true;
  }
}

type Slot = NShilianCheckBuffTip['slots'][number];
/** Draws a hero of the team with its remaining HP. */
function drawHero(hero: NShilianHelpHeroData | undefined, [icon, bar, track]: Slot): void {
  const maxHp = hero?.$_attr.f_getAttrValue(AttrType.$_hp_Max) || 1;
  const hp = Math.max(0, hero?.$_attr.f_getAttrValue(AttrType.$_CUR_HP) ?? 0);
  icon.visible = track.visible = !!hero;
  icon.item = hero?.f_itemsInfo;
  icon.isLent = !!hero?.$_isHelp;
  icon.gray = !hp;
  bar.visible = hp > 0;
  bar.width = Math.min(1, hp / maxHp) * HP_WIDTH;
}

class NShilianBuffItem extends skinned(ScrollerItem2<number>, NShilianBuffItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.pick, this.$_btnBg, this.$_choose);
  }
  override f_drawData(id: number): void {
    const blessing = GameManager.cvo.f_getNShilianCVO().f_getBuffCVO(id);
    if (!blessing) return;
    const { $_buffName, $_desc, $_icon } = blessing;
    const name = HtmlUtil_T.f_addColorSizeTag($_buffName, nameStyle.color, nameStyle.size);
    HtmlUtil_T.f_setHtml(this.$_descTxt, `${name}\n${$_desc}`);
    this.$_buffImg.url = GameManager.$_path.f_getNShilianPath($_icon, 'png');
  }
  /** Sends the choice. The view closes when the server has answered. */
  private pick(): void {
    if (this.$_data) choose(this.$_data);
  }
}
