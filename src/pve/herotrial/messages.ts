import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i16, i32, i64, list, rows } from '../../framework/layout';
import { YxslInfo } from './records';

/** Fights and bought attempts in all running trials. */
export class YxslInfoCMD extends message(Protocol.$_CMD_YXSL_INFO, { answer: { $_all: list(rows(YxslInfo)) } }) {
  protected override f_onAnswer({ $_all }: Answer<this>): void {
    models.f_getYxsl().f_setactInfo(new Map($_all.map((info) => [info.$_act_id, info])));
  }
}
/** Reports the damage of a fight. */
export class YxslHurtInfoCMD extends message(Protocol.$_CMD_YXSL_HURT_INFO, {
  ask: { id: i16, $_hurt: i64 },
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    acknowledge(YxslHurtInfoCMD);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (!acknowledge(YxslHurtInfoCMD)) return;
    modes.refuse(SceneType.$_HERO_TRIAL);
    super.f_onRefusal(answer);
  }
}
/** Buys an attempt. */
export class YxslBuyCMD extends message(Protocol.$_CMD_YXSL_BUY, {
  once: true,
  ask: { id: i16 },
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('yxslIV12'));
  }
}
