/*
 * Receives the player's pets from the server and sends his choice of companion. Each answer with
 * pets replaces the model's whole content, so nothing is merged with the previous state. An
 * accepted choice changes nothing in the model here: it is only reported, and the model follows
 * when the list of pets arrives.
 */
import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { i16, i32, list, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { PetDressInfo } from './records';

const log = (line: string) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);

/** The player's pets. The server pushes this message after the login and after every change. */
export class PetDressInfoCMD extends message(Protocol.$_CMD_PET_DRESS_INFO, {
  ask: {},
  answer: { $_nowId: i32, $_pets: list(rows(PetDressInfo), i16) },
}) {
  protected override f_onAnswer({ $_nowId, $_pets }: Answer<this>): void {
    // Expired pets and pets without a table row are dropped before the map and the id list are
    // built, so both hold the same pets.
    const pets = $_pets.filter((pet) => pet.f_isOnTime && pet.cvo);
    log(`挂机宠物数据返回，当前佩戴 ${$_nowId}`);
    models.f_getPetDress().f_initData(
      $_nowId,
      new Map(pets.map((pet) => [pet.id, pet])),
      pets.map(({ id }) => id),
    );
  }
}

/** Chooses the pet that accompanies the player; 0 is the default pet. The server then also sends `PetDressInfoCMD`. */
export class PetDressCMD extends message(Protocol.$_CMD_PET_DRESS, {
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    const pet = GameManager.cvo.f_getPetDress().f_getCVO(id);
    // An id without a table row shows no message and only leaves the log line.
    if (pet) FloatMsg.f_show(word('petDressIV20', pet.$_name));
    log(`挂机宠物佩戴成功${id}`);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    log(`挂机宠物佩戴失败，错误码 ${answer.$_result}  ${answer.id}`);
    super.f_onRefusal(answer);
  }
}
