import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { KnownScreens } from '../registry/known';

type Known = keyof KnownScreens;
type Screen<View extends Known> = KnownScreens[View]['screen'];
type Data<View extends Known> = KnownScreens[View]['data'];

/** Names of the methods that receive the data of views, by view id. Other views receive it in `f_show`. */
export const dataMethods = new Map<number, string>();

/**
 * Opens a view with its data: `open(ViewId.MAIL_CONTENT, mail)`. Returns undefined if the view must not open now.
 *
 * Use `Manager_T.$_view.f_show` only if the id is not known at compile time, as for links. The data is not type-checked
 * there.
 */
export function open<View extends Known>(view: View, ...data: Data<View>): Screen<View> | undefined {
  return show(view, data);
}
/** Opens a view in place of the current ones. Closing it returns to them. */
export function goTo<View extends Known>(view: View, ...data: Data<View>): Screen<View> | undefined {
  return show(view, data, ViewOpenType_T.$_GOTO);
}
/** Opens a view in one of the ways that `ViewOpenType_T` describes. */
export function openAs<View extends Known>(
  type: ViewOpenType,
  view: View,
  ...data: Data<View>
): Screen<View> | undefined {
  return show(view, data, type);
}

function show<View extends Known>(view: View, data: unknown[], ...type: [ViewOpenType?]): Screen<View> | undefined {
  const method = data.length ? dataMethods.get(view) : undefined;
  const { $_view } = Manager_T;
  if (!method) return $_view.f_show(view, data.length ? data : null, ...type) as Screen<View> | undefined;
  const giveData = (screen: object) => (screen as Record<string, (...data: unknown[]) => void>)[method](...data);
  return $_view.f_show(view, null, type[0], giveData) as Screen<View> | undefined;
}
