import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { Container, type DisplayObject, type Point, stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { GuideView } from '../home/guide/views/GuideView';
import { findParts, isSeen, placeOf } from './parts';

/** Returns a position near the lower end of the screen. A tap there shows the next text or closes the dialog. */
const continuePosition = () => ({ x: stage.width / 2, y: stage.height * 0.92 });
/** Views that continue or close when the player taps anywhere. */
const TEXT_VIEWS: readonly number[] = [
  ViewId.NPC_TALK,
  ViewId.ZHAOMU_RESULT,
  ViewId.GAME_OVER_WIN,
  ViewId.GONG_XI_HUO_DE,
];

/** Yields an object and everything that it contains. */
function* descendants(o: DisplayObject): Iterable<DisplayObject> {
  yield o;
  if (o instanceof Container) for (const child of o.$children) yield* descendants(child);
}
/** Returns the position to which the guide's ring and finger point, also during a battle. */
export function guidePosition(): Point | undefined {
  for (const o of descendants(stage)) {
    if (o instanceof GuideView && o.$_quanAni.visible) return o.$_quanAni.f_layers[0].localToGlobal(0, 0);
  }
}
/**
 * Returns the position of the next tap of a player who only follows the guide, answers questions and taps to read on.
 * Undefined while he has to wait.
 */
export function nextGuidedTap(): { readonly x: number; readonly y: number } | undefined {
  const finger = guidePosition();
  if (finger) return finger;
  const [answer] = findParts('$__choose1');
  if (Manager_T.$_view.f_isOpenning(ViewId.NPC_TALK) && isSeen(answer)) return placeOf(answer, '$__choose1');
  const isReading = models.f_getGuide().$_guideView?.$_isGuideDuibai;
  return isReading || TEXT_VIEWS.some((view) => Manager_T.$_view.f_isOpenning(view)) ? continuePosition() : undefined;
}
