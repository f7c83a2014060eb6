import { type CallBack, CallBackInfo_T } from '../CallBackInfo_T';

/** The record of a callback that takes the place of an earlier one; none without a function. */
export function replaced(
  old: CallBackInfo_T | null,
  fun: CallBack | null | undefined,
  target?: unknown,
  ...args: unknown[]
): CallBackInfo_T | null {
  old?.f_pool();
  return fun ? CallBackInfo_T.f_create(fun, target, ...args) : null;
}
