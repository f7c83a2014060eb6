import { OpenCVO } from '../../core/config/OpenCVO';
import { open, openAs } from '../../core/links/open';
import { send } from '../../core/net/message';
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
  /** Requests the player's pets. */
  f_getData(): void {
    send(messages.PetDressInfoCMD);
  }
  /** Chooses the pet that accompanies the player; 0 is the default pet. */
  f_dress(id: number): void {
    send(messages.PetDressCMD, { id });
  }

  /** Opens the pet panel, optionally at a tab and with a pet selected. */
  f_showPetDress(
    args: readonly [tab: number, data?: number] | [] = [],
    type: ViewOpenType = ViewOpenType_T.$_NONE,
  ): void {
    openAs(type, ViewId.IDLE_PETS, ...args);
  }

  /** Announces an item that unlocks a pet, and offers to open the pet panel unless it is already open. */
  f_showNewPetTips(text: string, pet: number): void {
    const model = models.f_getPetDress();
    const isOnScreen = Manager_T.$_view.f_isOpenning(ViewId.IDLE_PETS);
    model.$_newGetPetId = isOnScreen ? 0 : pet;
    model.raise(PetDressEvent.$_PET_UPDATE);
    if (isOnScreen) return;
    const { YES, NO } = AlertPanel;
    const endAnnouncement = () => {
      model.$_newGetPetId = 0;
    };
    const openPanel = () => {
      if (OpenCVO.f_isOpenOne(OpenCVO.$_PET_DRESS, true)) {
        this.f_showPetDress([PetDressConst.$_TAB_DRESS, pet], ViewOpenType_T.$_GOTO);
      }
      endAnnouncement();
    };
    AlertPanel.f_show(text, null, openPanel, endAnnouncement, YES | NO, AlignType_T.$_MIDDLE, false, pet);
  }

  /**
   * Lets the player choose one of the items that unlock this pet, and uses it. Set `isForever` if he already has the
   * pet forever. The item is then exchanged for coins instead.
   */
  chooseItem(pet: number, isForever = false): void {
    open(ViewId.DRESS_SELECT, 0, 0, isForever ? 1 : 0, pet);
  }
}
