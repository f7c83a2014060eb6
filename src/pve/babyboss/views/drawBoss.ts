import { GameManager } from '../../../core/GameManager';
import type { Digits, Figure } from '../../../core/ui/componentParts';
import type { Group, Image, Label } from '../../../engine';
import type { WordButton } from '../../../framework/ui/widgets/parts/wordButton';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { GainRow } from '../../../items/icons/itemIcon';
import { LvState } from '../BabyBossConst';
import type { Level } from '../tables';

/** Parts that both screens with bosses have. */
interface BossScreen {
  $_title: Image;
  $_boss: Figure;
  $_killedImg: Image;
  $_bubble: Group;
  $_bubbleBack: Image;
  $_bubbleText: Label;
  $_power: Digits;
  $_gains: GainRow;
  $_fight: WordButton;
}
/** Space around the text in the speech bubble, in pixels. */
const BUBBLE_PADDING = 36;

/** Draws the boss of a level and its rewards. `state` is one of `LvState`. */
export function drawBoss(screen: BossScreen, level: Level, state: number): void {
  const isBeaten = state === LvState.BEATEN;
  screen.$_title.source = level.$_titleSource;
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(level.$_bossList[0]);
  screen.$_boss.look = card?.f_getCardModel()?.$_resource ?? '';
  screen.$_boss.isStill = screen.$_killedImg.visible = isBeaten;
  for (const [part, isGray] of [
    [screen.$_boss, isBeaten],
    [screen.$_fight, state !== LvState.OPEN],
  ] as const) {
    if (isGray) FilterUtil_T.f_setGrayFilter(part);
    else part.filters = null;
  }
  HtmlUtil_T.f_setHtml(screen.$_bubbleText, level.$_bubble);
  screen.$_bubbleBack.height = screen.$_bubbleText.height + BUBBLE_PADDING;
  screen.$_bubble.visible = !!level.$_bubble;
  screen.$_power.value = level.$_battlepower;
  screen.$_gains.items = level.$_reward;
  screen.$_gains.effects = level.$_rewardEff;
}
