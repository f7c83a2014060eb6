import type { ArenaHeroCombat } from '../../../battle/pvp/ArenaHeroCombat';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ArenaLookRoleItem } from '../../../social/playercard/ArenaLookRoleView';
import { GIVE_UP, HoleDetail, MolongkuEvent } from '../MolongConst';
import { isReservedForOther } from '../occupy';
import { outputOf, showGain } from '../output';
import type { MolongHoleInfo } from '../records';
import { MolongDetailViewSkin } from '../skins';

const MINUTE = 60;
/** Horizontal position of the name in pixels. It depends on whether the portrait of a holder is shown. */
const NAME_X = { withPortrait: 184, withoutPortrait: 56 };
const model = () => models.f_getMolong();
/** Returns a text that changes when the hole gets another holder, or its holder extends his time. */
const occupationKey = ({ $_ownRid, $_ownStartTs, $_ownEndTs }: MolongHoleInfo) =>
  `${$_ownRid},${$_ownStartTs},${$_ownEndTs}`;

/** Details of a hole: its holder and his heroes, the rewards, and buttons to attack, occupy, extend or give up. */
export class MolongDetailView extends skinned(ScreenView, MolongDetailViewSkin) {
  declare private heroes: Rows<ArenaHeroCombat>;
  /** Remaining minutes if the player holds the hole. When they change, the gathered rewards are requested again. */
  private minutes = 0;
  /** The occupation whose details are shown. When it changes, they are requested again. */
  private occupation = '';

  private get hole() {
    return model().f_holeDetail;
  }
  /** `isStale` is true if the player has gone back to this view, so that its data must be requested again. */
  override f_show(isStale?: unknown): void {
    super.f_show();
    this.f_setData(isStale === true);
  }
  f_setData(isStale?: boolean): void {
    if (isStale) this.refresh();
  }
  override f_getBackData(): unknown[] {
    return [true];
  }
  private refresh(): void {
    controls.$_molong.f_holeDetail(HoleDetail.REFRESH, this.hole.$_holeId);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.heroes = rowsIn(this.$_scroller1, ArenaLookRoleItem, { gap: 2 });
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.attackOrOccupy, this.$_btn1Back);
    this.button(() => controls.$_molong.f_ownHole(this.hole.$_holeId, GIVE_UP), this.$_btn2Back);
    this.button(this.chooseDuration, this.$_btn3Back);
    this.drawHole();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MolongkuEvent.$_UPD_HOLE_DETAIL], this.drawHole);
    this.f_addE(model(), MolongkuEvent.$_UPD_HOLE_LIST, this.refreshIfChanged);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.refresh);
    this.every(1000, this.tick);
  }
  private refreshIfChanged(): void {
    if (this.occupation !== occupationKey(this.hole)) this.refresh();
    this.occupation = occupationKey(this.hole);
  }
  /** Remaining seconds if the player holds the hole, else 0. */
  private get seconds(): number {
    const { f_isSelf, $_ownEndTs } = this.hole;
    return f_isSelf ? $_ownEndTs - serverSeconds() : 0;
  }
  private tick(): void {
    if (!this.hole.f_isSelf) return;
    const minutes = Math.floor(this.seconds / MINUTE);
    if (minutes !== this.minutes || this.seconds <= 0) this.refresh();
    this.minutes = minutes;
  }

  private drawHole(): void {
    const { hole } = this;
    this.occupation = occupationKey(hole);
    const { f_isSelf: isOwn, f_isRoleOwn: isHeldByAnyPlayer, $_ownRid } = hole;
    const output = outputOf(hole.$_holeId);
    this.$_titleImg1.visible = this.$_btn2Back.visible = this.$_btn3Back.visible = isOwn;
    this.$_titleImg2.visible = this.$_btn1Back.visible = !isOwn;
    this.$_btn1Back.word = word($_ownRid ? 'caveChallenge' : 'caveOccupy');
    this.$_cdTxt.end = isOwn ? hole.$_ownEndTs : 0;
    this.minutes = Math.floor(this.seconds / MINUTE);

    const name = word('molongkuIV15', isHeldByAnyPlayer ? hole.f_showOwnName : (hole.cvo?.$_name ?? ''));
    this.$_nameTxt.text = isHeldByAnyPlayer ? name : `${word('molongkuIV16')}\n${name}`;
    this.$_iconBack.player = $_ownRid ? hole.player : null;
    this.$_iconBack.visible = !!$_ownRid;
    this.$_nameTxt.x = $_ownRid ? NAME_X.withPortrait : NAME_X.withoutPortrait;
    this.$_fight.value = hole.fc;
    this.$_fight.visible = this.$_fightImg.visible = hole.fc > 0;

    const [first, second] = output?.$_gains ?? [];
    this.$_out0Txt.text = word('molongkuIV10');
    showGain(this.$_money1Icon, this.$_out1Txt, first, 'molongkuIV40', '');
    showGain(this.$_money2Icon, this.$_out2Txt, second, 'molongkuIV40', '');
    this.$_txtTitle1.text = word(isOwn ? 'molongkuIV19' : 'molongkuIV18');
    const gathered = isHeldByAnyPlayer ? (hole.$_gains ?? []) : null;
    const gatheredTitle = isOwn ? 'molongkuIV32' : 'molongkuIV46';
    this.$_txtTitle2.text = word(gathered ? gatheredTitle : 'molongkuIV45');
    this.heroes.show(hole.$_heroCombats ?? []);
    // The possible rewards are shown without amounts.
    this.$_gains.items = gathered ?? (output?.$_gains ?? []).map(({ $_baseId }) => $_baseId);
  }

  private attackOrOccupy(): void {
    const { $_holeId, $_ownRid } = this.hole;
    if (!$_ownRid) {
      if (!isReservedForOther(this.hole)) this.chooseDuration();
      return;
    }
    if (!model().f_selfHoleInfo) this.close();
    controls.$_molong.f_combat($_holeId, $_ownRid);
  }
  private chooseDuration(): void {
    open(ViewId.MOLONG_DONGKU, this.hole);
  }
}
