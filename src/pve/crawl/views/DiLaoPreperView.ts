import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Group, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { CONDITIONS, f_dilao } from '../battle';
import { qxdl9Skin } from '../skins';
import type { DungeonDiLaoCVO } from '../tables';
import { DiLaoPrepItemView } from './DiLaoPrepItemView';

const model = () => models.f_getDungeon();

/** Preparation of a fight in the dungeon crawl: the enemies, the player's team and the potions. */
export class DiLaoPreperView extends skinned(ScreenView, qxdl9Skin) {
  declare private row: DungeonDiLaoCVO | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    const { $_QXDL_HP_FULL, $_QXDL_ANGER, $_QXDL_HP } = DungeonConst;
    this.addItem(this.$_item0, $_QXDL_HP_FULL);
    this.addItem(this.$_item1, $_QXDL_ANGER);
    this.addItem(this.$_item2, $_QXDL_HP);
  }
  private addItem(group: Group, item: number): void {
    group.addChild(this.own(new DiLaoPrepItemView(item)));
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_fight, EventType.TOUCH_TAP, this.fight);
    this.follow(model(), [DungeonEvent.$_DILAO_HP_UPDATE], this.drawOwn);
  }
  override f_show(difficulty: number, stage: number): void {
    super.f_show();
    this.row = GameManager.cvo.f_getDungeonDiLao().f_getCvo(difficulty, stage);
    this.drawLater(this.drawStage);
  }
  override f_getBackData(): unknown[] {
    return [this.row?.$_diff, this.row?.id];
  }

  private drawStage(): void {
    const { row } = this;
    if (!row) return;
    this.$_name.text = row.$_name;
    this.$_buffWord.text = word('dungeonIV51', model().$_qxBuffIdList.length);
    const texts = [this.$_cond0, this.$_cond1, this.$_cond2];
    for (const [i, key] of CONDITIONS.entries()) {
      texts[i].text = DungeonConst.f_getCondDescript(key, row.$_conditionData[key] ?? 0) ?? '';
    }
    this.$_gains.items = row.f_drops.map(({ gain }) => gain);
    for (const [i, { isCertain }] of row.f_drops.entries()) this.$_gains.icons[i].isLit = !isCertain;
    this.$_foePower.value = row.$_combat;
    const bars = [this.$_foeHp0, this.$_foeHp1, this.$_foeHp2, this.$_foeHp3, this.$_foeHp4];
    for (const [i, icon] of [this.$_foe0, this.$_foe1, this.$_foe2, this.$_foe3, this.$_foe4].entries()) {
      const card = row.$_bossIds[0]?.[i] ?? 0;
      const hp = card ? model().f_enemyHpOf(card) : null;
      icon.card = card;
      icon.isGray = hp?.hp === 0;
      bars[i].hp = hp;
    }
    this.drawOwn();
  }
  private drawOwn(): void {
    this.$_ownPower.value = model().$_fightPower;
    const bars = [this.$_ownHp0, this.$_ownHp1, this.$_ownHp2, this.$_ownHp3, this.$_ownHp4];
    for (const [i, icon] of [this.$_own0, this.$_own1, this.$_own2, this.$_own3, this.$_own4].entries()) {
      const hero = model().$_saveData[i];
      icon.item = hero;
      icon.gray = !!hero && model().f_isDead(hero);
      bars[i].hp = hero && model().f_hpOf(hero);
    }
  }

  /** Starts the fight, or tells the player why he cannot fight and keeps the view open, without a sound. */
  private fight(): void {
    const { row } = this;
    if (!row) return;
    const { f_nextStage: next, f_qxcurrentId, f_qxdiff } = model();
    const isNext = row.$_diff === f_qxdiff && row.id === f_qxcurrentId + 1;
    if (!isNext) FloatMsg.f_show(word(row.id <= f_qxcurrentId ? 'dungeonIV41' : 'dungeonIV40'));
    else if (!next) FloatMsg.f_show(word('dungeonIV28'));
    else if (!model().$_saveData.length) {
      open(ViewId.DI_LAO_SURE, DungeonConst.$_SURE_TEAM_TIP);
    } else if (!model().f_qxSelf.some((unit) => !unit.f_isJingling)) FloatMsg.f_show(word('dungeonIV24'));
    else {
      playSound('btn_click');
      this.close();
      if (model().$_diyuShow) open(ViewId.DI_LAO_DIFF, next.id);
      else {
        f_dilao(next.id);
        if (next.isBattle) Manager_T.$_view.f_hide(ViewId.DI_LAO);
      }
    }
  }
}
