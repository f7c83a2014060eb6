import { OpenCVO } from '../../core/config/OpenCVO';
import { showWith } from '../../core/links/showWith';
import { send } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import * as messages from './messages';
import { PetDressConst, PetDressEvent } from './PetDressConst';

export class PetDressControl extends BaseControl_T {
  f_getData(): void {
    send(messages.PetDressInfoCMD);
  }
  /** Shows a pet; 0 sends the one that is shown to rest. */
  f_dress(id: number): void {
    send(messages.PetDressCMD, { id });
  }

  /** Opens its panel: at a tab, with what that is to show. */
  f_showPetDress(
    args: readonly [tab: number, data?: number] | [] = [],
    type: ViewOpenType = ViewOpenType_T.$_NONE,
  ): void {
    Manager_T.$_view.f_show(ViewId.IDLE_PETS, [...args], type);
  }

  /** Tells of an item that brings a pet, and leads there. */
  f_showNewPetTips(text: string, pet: number): void {
    const model = models.f_getPetDress();
    const { YES, NO } = AlertPanel;
    const done = () => {
      model.$_newGetPetId = 0;
    };
    const go = () => {
      if (OpenCVO.f_isOpenOne(OpenCVO.$_PET_DRESS, true)) {
        this.f_showPetDress([PetDressConst.$_TAB_DRESS, pet], ViewOpenType_T.$_GOTO);
      }
      done();
    };
    model.$_newGetPetId = pet;
    model.raise(PetDressEvent.$_PET_UPDATE);
    AlertPanel.f_show(text, null, go, done, YES | NO, AlignType_T.$_MIDDLE, false, pet);
  }

  /** Uses an item of a pet; where there are several the player chooses. */
  chooseItem(pet: number, isForever = false): void {
    if (showWith(ViewId.DRESS_SELECT, 'f_setData', 0, 0, isForever ? 1 : 0, pet)) return;
    const bag = models.f_getItems().f_getBagStore();
    const [item] = bag.f_getPetIdMap().get(pet)?.keys() ?? [];
    const thing = item && bag.f_getItemByBase(item);
    if (thing) controls.$_items.f_useItems(thing.id, 1, item);
  }
}
