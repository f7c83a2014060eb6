import { faults } from '../engine';
import { Manager_T } from './Manager_T';
import { PoolObject } from './PoolObject';

// biome-ignore lint/suspicious/noExplicitAny: a callback declares the arguments that it expects
export type CallBack = (...args: any[]) => unknown;

const NO_ARGUMENTS: unknown[] = [];

/** A callback with its `this` object and optional arguments. */
export class CallBackInfo_T extends PoolObject {
  $_callBack: CallBack | null = null;
  $_target: unknown = null;
  $_args = NO_ARGUMENTS;

  static f_create(callBack: CallBack, target?: unknown, ...args: unknown[]): CallBackInfo_T {
    const info = Manager_T.$_pool.f_create(CallBackInfo_T);
    info.$_callBack = callBack;
    info.$_target = target;
    info.$_args = args;
    return info;
  }

  /** Returns the index of the first entry with this callback and target, or -1. */
  static f_contains(list: readonly CallBackInfo_T[], callBack: CallBack, target?: unknown): number {
    return list.findIndex((info) => info.f_equals(callBack, target));
  }

  get f_callBack(): CallBack | null {
    return this.$_callBack;
  }
  get f_target(): unknown {
    return this.$_target;
  }

  f_equals(callBack: CallBack, target?: unknown): boolean {
    return this.$_callBack === callBack && this.$_target === target;
  }

  /** Calls the function. If arguments are given, they also replace the stored ones for later calls. */
  f_runCallBack(...args: unknown[]): unknown {
    if (args.length) this.$_args = args;
    return this.$_callBack?.apply(this.$_target, this.$_args);
  }

  /**
   * Calls the function. If it throws, the error is reported and not passed on. `args` is an array and not a rest
   * parameter, so that a call in each frame allocates no memory.
   */
  f_callSafely(args = this.$_args): void {
    callSafely(this.$_callBack, this.$_target, args);
  }

  override f_disposeSelf(): void {
    this.$_callBack = null;
    this.$_target = null;
    this.$_args = NO_ARGUMENTS;
  }
}

/**
 * Calls a function. If it throws, the error is reported and not passed on, so that the remaining callbacks still run.
 */
export function callSafely(fun: CallBack | null, target: unknown, args = NO_ARGUMENTS): void {
  try {
    fun?.apply(target, args);
  } catch (error) {
    faults.report(`${target?.constructor.name ?? 'callback'} ${fun?.name}`, error);
  }
}

/** Returns the old callback to the pool. Creates and returns the new one, or returns null if there is no function. */
export function replaceCallback(
  old: CallBackInfo_T | null,
  fun: CallBack | null | undefined,
  target?: unknown,
  ...args: unknown[]
): CallBackInfo_T | null {
  old?.f_pool();
  return fun ? CallBackInfo_T.f_create(fun, target, ...args) : null;
}
