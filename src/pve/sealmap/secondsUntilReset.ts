import { GameManager } from '../../core/GameManager';
import { SealMapConstant } from './FfywConst';

const DAY = 86_400;

/** Returns the seconds until the next reset of the map. `seconds` is the current second of the day. */
export function secondsUntilReset(seconds: number): number {
  const resets = SealMapConstant.RESET_HOURS.map((label) => 3600 * GameManager.cvo.f_getFyyw().f_getNumber(label));
  return (resets.find((at) => at > seconds) ?? DAY + resets[0]) - seconds;
}
